namespace Outgame.UI.Utility;

/// <summary>What the boot asks of the tutorials. It is put into the <see cref="OutgameContext"/>.</summary>
interface ITutorialGuide
{
    /// <summary>The home's scene has been loaded: the moment to queue the opening battle.</summary>
    void InitializeOffline();

    /// <summary>The player's tables and the bundles are there.</summary>
    void InitializeOnline();

    /// <summary>The home is about to open.</summary>
    void LateInit();

    /// <summary>Does what the current step needs when the player comes back to it, and answers where she stands then.</summary>
    (LayoutEnumerations Layout, IReadOnlyList<ScreenEnumerations> Screens) RestoreMarker();

    void NextTutorial();

    void TransitionTutorialDungeon(UserInfo user, string dungeonID, Action onFinished);

    /// <summary>The first marker of the first tutorial that the player's record does not show as cleared.</summary>
    int ProgressByRecord();

    /// <summary>Reads the stored progress again and ends the tutorial that runs.</summary>
    void ReinitializeAllTutorials();
}
