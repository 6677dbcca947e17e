namespace Teka;

/// <summary>What a run reports for the dungeon's missions.</summary>
class DungeonLog
{
    public int Result { get; set; }
    public int TimesCleared { get; set; }
    public int MaxHP { get; set; }
    public int CurrentHP { get; set; }
    public int TalismansOwn { get; set; }
    public int PotionsPicked { get; set; }
    /// <summary>Gold held at the end.</summary>
    public int MH { get; set; }
    public int CardsOwn { get; set; }
    public int MaxPlayedPerTurn { get; set; }
    public int AssistPlayed { get; set; }
    public int TechnicalPlayed { get; set; }
}
