namespace Outgame.UI.Core;

sealed class PScreenNetworkLoading : CustomProperties;

/// <summary>The spinner. It has no transition, so that it can be closed at any moment; it only shows itself when a call takes long.</summary>
sealed class ScreenNetworkLoading : CustomController<PScreenNetworkLoading>;

sealed class PScreenOutgameBackground : CustomProperties;

/// <summary>The dark stage behind every page, seen while one makes way for the next.</summary>
sealed class ScreenOutgameBackground : CustomController<PScreenOutgameBackground>;

sealed class PScreenCommonObi : CustomProperties
{
    public float Height;
}

/// <summary>Bars along the upper and the lower edge.</summary>
sealed class ScreenCommonObi : CustomController<PScreenCommonObi>
{
    [Authored(Required = true)] SceneObject Upper = null!, Lower = null!;

    protected override void OnPropertiesSet() => Upper.SizeOffset = Lower.SizeOffset = new(0, Properties.Height);
}

sealed class PScreenCommonTapEffect : CustomProperties;

/// <summary>Every press leaves a pinch of gold, whatever it meets.</summary>
sealed class ScreenCommonTapEffect : CustomController<PScreenCommonTapEffect>, IUpdate
{
    [Authored(Required = true)] WidgetItemBoxTapEffect TapWidget = null!;

    public void Update()
    {
        if (Pointer.HasGoneDown)
            TapWidget.Add(new(Pointer.Position));
    }
}
