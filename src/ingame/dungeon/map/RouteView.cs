namespace Teka.DungeonMap;

/// <summary>The line of a route. It hangs under one gate of its source while it is highlighted and under the other one while it is not.</summary>
class RouteView : EntityView
{
    /// <summary>Routes lie on the page, beneath the cells.</summary>
    const int Order = 10;

    [Authored] Image? image;
    [Authored] Colour normalColor = Colour.White, navitatonColor = Colour.White;
    /// <summary>The pieces of which a way is laid.</summary>
    [Authored] Sprite? ahead, reachable, preview;

    public Image? Image => image.Exists() ? image : image = Get<Image>();

    public void SetSprite(Sprite? sprite)
    {
        if (Image is { } line)
            line.Sprite = sprite;
    }

    public void ShowState(Route route) => SetSprite(route.IsNavigating ? preview : route.Source == Floor.CurrentCell ? reachable : ahead);

    public void ShowNavigation(IDungeonCell? sourceDungeonCell)
    {
        Hang(sourceDungeonCell, sourceDungeonCell?.GetNavigationGate(), sourceDungeonCell?.GetNormalGate(), isOthers: static route => !route.IsNavigating);
        if (Image is not { } line)
            return;
        line.Tint = navitatonColor;
        Object.MoveToFront();
    }

    public void HideNavigation(IDungeonCell? sourceDungeonCell)
    {
        if (Image is { } line)
            line.Tint = normalColor;
        Hang(sourceDungeonCell, sourceDungeonCell?.GetNormalGate(), sourceDungeonCell?.GetNavigationGate(), isOthers: static route => route.IsNavigating);
    }

    protected override void OnShow() => EnableSorting(ESortingLayer.Default, Order);

    /// <summary>Moves to a gate. The other one stays open only for the routes that still hang there.</summary>
    void Hang(IDungeonCell? source, SceneObject? gate, SceneObject? other, Predicate<Route> isOthers)
    {
        if (source == null || !gate.Exists())
            return;
        Object.SetParent(gate);
        Object.LocalPosition = default;
        gate.Switch(true);
        if (other != gate)
            other?.Switch(source.GetBranches().Exists(isOthers));
    }
}
