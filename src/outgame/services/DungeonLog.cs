namespace Outgame.UI.Utility;

/// <summary>How a run has ended, in the numbers by which its missions are judged.</summary>
sealed class DungeonLog
{
    /// <summary>0 cleared, 1 retired, 2 failed.</summary>
    public int Result;

    /// <summary>The dungeon's clears, this run included.</summary>
    public int TimesCleared;

    public int MaxHP, CurrentHP, TalismansOwn, PotionsPicked;

    /// <summary>The coins that are left.</summary>
    public int MH;

    public int CardsOwn, MaxPlayedPerTurn, AssistPlayed, TechnicalPlayed;
}
