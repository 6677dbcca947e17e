namespace Outgame.UI.Utility;

/// <summary>How far the player has come in the home's tutorials, and what they hold back from her.</summary>
sealed class TutorialManager
{
    public const string ProgressKey = "TutorialCleared", BattleKey = "BrevikBattleCleared";

    /// <summary>The first marker id after the main tutorial.</summary>
    public const int MainTutorialEnd = 2701;

    /// <summary>Where a new player begins. No tutorial has its steps yet, so she counts as having been through them.</summary>
    const int NewPlayersProgress = MainTutorialEnd;

    bool blocksLoginBonus;

    public static TutorialManager Instance => OutgameContext.Get<TutorialManager>();

    public static bool TutorialCleared => Preferences.GetInt(ProgressKey, NewPlayersProgress) >= MainTutorialEnd;

    public static bool TutorialBattleCleared
    {
        get => TutorialCleared || Preferences.GetInt(BattleKey) >= 1;
        set => Preferences.Set(BattleKey, value ? 1 : 0);
    }

    /// <summary>While this is set, granted login bonuses wait to be shown.</summary>
    public static bool BlockLoginBonus
    {
        get => Instance.blocksLoginBonus;
        set => Instance.blocksLoginBonus = value;
    }

    /// <summary>Whoever leads the player through the steps, if anybody does.</summary>
    public static ITutorialGuide? Guide => OutgameContext.Find<ITutorialGuide>();

    /// <summary>The account was played on another device, or with preferences that are lost. Her tables hold her record by now.</summary>
    public static void RestoreProgress()
    {
        Preferences.Set(ProgressKey, Guide?.ProgressByRecord() ?? MainTutorialEnd);
        TutorialBattleCleared = true;
        Guide?.ReinitializeAllTutorials();
    }
}
