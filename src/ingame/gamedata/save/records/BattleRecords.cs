/*
 * Holds the saved form of a battle: its piles of cards, the enemy group, the log and the course of
 * rounds and turns. These are plain records, except that list setters turn null into an empty
 * list, so readers can walk the lists unchecked; single records may be null. The Key numbers tie
 * properties to the written data, so a new property needs a number unused in its class.
 */
using LumiKDX.Serializer;

namespace LumiKDX.TekaSaveData;

class BattleSaveData : SaveData
{
    [Key(10)] public string? BattleType { get; set; }
    [Key(20)] public DeckSaveData? DrawPile { get; set; }
    [Key(30)] public DeckSaveData? Hand { get; set; }
    [Key(40)] public DeckSaveData? PlayStack { get; set; }
    [Key(50)] public DeckSaveData? Discard { get; set; }
    [Key(60)] public DeckSaveData? Exile { get; set; }
    [Key(70)] public RoundHistoryData? RoundHistory { get; set; }
    [Key(80)] public TurnHistoryData? TurnHistory { get; set; }
    [Key(90)] public EnemyGroupSaveData? EnemyGroup { get; set; }
    /// <summary>Entered, but not begun.</summary>
    [Key(91)] public bool IsStarting { get; set; }
    [Key(92)] public LogSaveData? BattleLog { get; set; }
}

class RoundHistoryData : SaveData
{
    [Key(10)] public List<RoundSaveData> History { get; set => field = value ?? []; } = [];
    [Key(20)] public RoundSaveData? Current { get; set; }
    /// <summary>Cards that the opening hand still owes.</summary>
    [Key(30)] public int LoadHand { get; set; }
}

class RoundSaveData : SaveData
{
    [Key(10)] public bool IsPlayerRound { get; set; }
    [Key(20)] public int Index { get; set; }
    [Key(30)] public bool IsCurrent { get; set; }
    [Key(40)] public LogSaveData? RoundLog { get; set; }
    [Key(50)] public bool IsReady { get; set; }
}

class TurnHistoryData : SaveData
{
    /// <summary>
    /// Assigning null leaves an empty list, here and in Pending and Concluded, whereas Current can
    /// be null.
    /// </summary>
    [Key(10)] public List<TurnSaveData> History { get; set => field = value ?? []; } = [];
    [Key(20)] public TurnSaveData? Current { get; set; }
    [Key(30)] public List<TurnSaveData> Pending { get; set => field = value ?? []; } = [];
    [Key(40)] public List<TurnSaveData> Concluded { get; set => field = value ?? []; } = [];
}

class TurnSaveData : SaveData
{
    /// <summary>
    /// A heroine's turn also needs ActorIndex set to -1, since a new record starts at 0.
    /// </summary>
    [Key(10)] public bool IsHeroTurn { get; set; }
    [Key(20)] public int TurnIndex { get; set; }
    [Key(30)] public bool IsCurrent { get; set; }
    [Key(40)] public LogSaveData? TurnLog { get; set; }
    /// <summary>The enemy's place in its group; -1 for the heroine.</summary>
    [Key(50)] public int ActorIndex { get; set; }
}
