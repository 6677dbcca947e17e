namespace Outgame.UI.Core;

/// <summary>The record of a panel of the results.</summary>
abstract class ResultProperties : PanelProperties
{
    public RunReport Report => DungeonSession.Instance.Report ?? throw new InvalidOperationException("no run has ended");
}

/// <summary>Time for a little show that a press brings to its end at once.</summary>
sealed class Showtime
{
    public bool IsHurried { get; set; }

    /// <param name="show">Is told how far it is, from 0 to 1.</param>
    public Wait Over(float seconds, Action<float>? show = null) => Wait.For(Run(seconds, show));

    IEnumerator<Wait> Run(float seconds, Action<float>? show)
    {
        for (float time = 0; time < seconds && !IsHurried; time += Clock.FrameTime)
        {
            show?.Invoke(time / seconds);
            yield return default;
        }
        show?.Invoke(1);
    }

    /// <summary>Quick at first, then settling.</summary>
    public static float Settling(float part) => 1 - MathF.Pow(1 - part, 3);

    /// <summary>Beyond its size and back.</summary>
    public static float Popping(float part) => 1 + 2.7f * MathF.Pow(part - 1, 3) + 1.7f * MathF.Pow(part - 1, 2);

    public void Sound(string name)
    {
        if (!IsHurried)
            AudioManager.Instance.PlaySE(name);
    }
}

/// <summary>One of the three leaves of the results: it plays, tells what there is to celebrate, and then frees the way on.</summary>
abstract class ResultStep<T> : PanelController<T> where T : ResultProperties, new()
{
    [Authored(Required = true)] Button PressArea = null!;

    Routine? playing;

    protected RunReport Report => Properties.Report;

    protected Showtime Time { get; private set; } = new();

    public void ClickPressArea() => Time.IsHurried = true;

    /// <summary>Lays out how things stood before the run.</summary>
    protected abstract void Prepare();

    protected abstract IEnumerator<Wait> Play();

    protected static Wait Tell(ScreenProperties dialog)
    {
        UI.Show(dialog);
        return UI.UntilClosed(dialog.ID);
    }

    protected override void OnCreate() => PressArea.Clicked.Add(ClickPressArea);

    protected override void OnPropertiesSet()
    {
        if (IsBeingShown)
            return;
        Time = new();
        PressArea.Object.Switch(true);
        Prepare();
    }

    protected override void OnShowAnimationEnd() => playing = StartRoutine(PlayThrough());

    protected override void CheckProperties() => playing?.Stop();

    IEnumerator<Wait> PlayThrough()
    {
        yield return Wait.For(Play());
        PressArea.Object.Switch(false);
        UI.Record<PScreenBattleResultWindow>().IsNext = true;
        UI.UpdateScreen(ScreenEnumerations.ScreenBattleResultWindow);
    }
}
