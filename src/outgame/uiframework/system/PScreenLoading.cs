namespace Outgame.UI.Core;

/// <summary>
/// Drives the loading screen. Its owner shows it, updates it with the progress, and at last names what is to open, sets <see cref="LoadingFinished"/>
/// and updates it once more. Turning to a page while it is up does the same.
/// </summary>
sealed class PScreenLoading() : PanelProperties
{
    [Flags]
    public enum NeedToShow { None = 0, Tips = 1, KeyVisual = 2 }

    public bool needProgressBar;

    /// <summary>From 0 to 100.</summary>
    public float percents;

    public bool LoadingFinished;

    /// <summary>It is up and loading. The screen sets it.</summary>
    public bool IsActive;

    public LayoutEnumerations OpenLayout, CloseLayout;
    public ScreenEnumerations OpenScreen, CloseScreen;

    /// <summary>Runs a second after the screen stands: the heavy work begins here.</summary>
    public Action? OnStarted;

    /// <summary>Runs when the screen has gone.</summary>
    public Action? OnFinished;

    public Tips.ShowPlace TipPlace;
    public NeedToShow Show = NeedToShow.Tips;

    public PScreenLoading(Tips.ShowPlace place, NeedToShow screenType = NeedToShow.Tips) : this() => (TipPlace, Show) = (place, screenType);
}
