/*
 * Holds the state of a run as a tree of records with GameSaveData at the root. Every list and
 * dictionary property but Lootable guards itself: the setter swaps a null for an empty collection
 * and the initializer covers a value that is never set, so code that walks them needs no null
 * check. Nested records have no such guard and can be null. EnemySaveData serves both for the
 * enemies of a group and for the kills in a log.
 */
using LumiKDX.Serializer;

namespace LumiKDX.TekaSaveData;

/// <summary>A whole saved run.</summary>
class GameSaveData : SaveData
{
    /// <summary>
    /// Player and hero start as fresh records, the other sections as null. The setter still accepts
    /// null, so a reader cannot count on the initializer.
    /// </summary>
    [Key(10)] public PlayerSaveData? PlayerData { get; set; } = new();
    [Key(20)] public HeroSaveData? HeroData { get; set; } = new();
    [Key(30)] public DungeonSaveData? DungeonData { get; set; }
    /// <summary>None outside a battle.</summary>
    [Key(40)] public BattleSaveData? BattleData { get; set; }
    [Key(50)] public EncounterSaveData? EncounterData { get; set; }
    [Key(60)] public ScoreLogData? ScoreData { get; set; }
    [Key(70)] public int PurchaseCount { get; set; }
    [Key(81)] public int PurchasesOwed { get; set; }
    [Key(90)] public int MostPlayedCards { get; set; }
    /// <summary>The first map had not opened, so nothing has had its effect yet.</summary>
    [Key(91)] public bool IsOpening { get; set; }
    /// <summary>Where the rules' chance stood.</summary>
    [Key(92)] public string? Dice { get; set; }
    /// <summary>See <see cref="Teka.SaveSystem.SaveFile"/>. It keeps the highest key.</summary>
    [Key(999)] public string? Seal { get; set; }
}

class PlayerSaveData : SaveData
{
    /// <summary>
    /// Starts empty, but unlike the lists below, its setter lets a null through.
    /// </summary>
    [Key(10)] public string? PlayerName { get; set; } = "";
    [Key(20)] public float PlayTime { get; set; }
    [Key(30)] public DeckSaveData? DeckData { get; set; }
    [Key(40)] public int Gold { get; set; }
    [Key(51)] public List<RelicSaveData> RelicList { get; set => field = value ?? []; } = [];
    [Key(61)] public List<PotionSaveData> PotionList { get; set => field = value ?? []; } = [];
    [Key(70)] public WeaponSaveData? Weapon { get; set; }
    [Key(80)] public ArmorSaveData? Armor { get; set; }
    [Key(90)] public List<AccessorySaveData> Accessories { get; set => field = value ?? []; } = [];
    [Key(91)] public int RemovalCount { get; set; }
    [Key(92)] public int PotionSlots { get; set; }
}

/// <summary>
/// The shared keys run from 10 to 50 and those of both subclasses begin at 100, so a new shared
/// property fits in between without meeting a key of either.
/// </summary>
class CharacterSaveData : SaveData
{
    [Key(10)] public int CurrentHP { get; set; }
    [Key(20)] public int CurrentBlock { get; set; }
    [Key(30)] public List<StatusSaveData> StatusData { get; set => field = value ?? []; } = [];
    [Key(40)] public List<PowerSaveData> PowersData { get; set => field = value ?? []; } = [];
    [Key(50)] public List<ModifierSaveData> ModifiersData { get; set => field = value ?? []; } = [];
}

class HeroSaveData : CharacterSaveData
{
    [Key(100)] public string? HeroType { get; set; }
    [Key(200)] public int CurrentEnergy { get; set; }
}

class EnemySaveData : CharacterSaveData
{
    [Key(100)] public string? EnemyID { get; set; }
    [Key(101)] public int MaxHp { get; set; }
    /// <summary>
    /// Not enough to find the skill when the same id occurs twice; IntentTwin then tells which one.
    /// </summary>
    [Key(102)] public string? IntentID { get; set; }
    [Key(103)] public List<string> SkillHistory { get; set => field = value ?? []; } = [];
    [Key(104)] public bool IsMinion { get; set; }
    [Key(105)] public int StolenGold { get; set; }
    /// <summary>Which of its skills of that id it means to use: one may stand there twice, with other numbers.</summary>
    [Key(106)] public int IntentTwin { get; set; }
}

class EnemyGroupSaveData : SaveData
{
    /// <summary>
    /// A null becomes an empty list here, whereas Lootable stays null, so for that one null and
    /// empty remain two different states.
    /// </summary>
    [Key(10)] public List<EnemySaveData> EnemyDataList { get; set => field = value ?? []; } = [];
    [Key(20)] public string? GroupID { get; set; }
    /// <summary>Ids of those who have not run away.</summary>
    [Key(30)] public List<string>? Lootable { get; set; }
    [Key(40)] public int ExtraGold { get; set; }
}

class ScoreLogData : SaveData
{
    [Key(10)] public List<ScoreData> DataList { get; set => field = value ?? []; } = [];
}

class ScoreData : SaveData
{
    [Key(10)] public string ID { get; set => field = value ?? ""; } = "";
    [Key(20)] public int Ticks { get; set; }
    [Key(30)] public int TotalPoints { get; set; }
}

/// <summary>The log book of one section.</summary>
class LogSaveData : SaveData
{
    [Key(10)] public Dictionary<string, int> EventLog { get; set => field = value ?? []; } = [];
    /// <summary>
    /// The guard covers the dictionary itself, not the lists inside it.
    /// </summary>
    [Key(20)] public Dictionary<string, List<string>> CardLog { get; set => field = value ?? []; } = [];
    [Key(30)] public Dictionary<string, int> DamageLog { get; set => field = value ?? []; } = [];
    [Key(40)] public List<EnemySaveData> KillLog { get; set => field = value ?? []; } = [];
    [Key(50)] public Dictionary<string, List<string>> PickupLog { get; set => field = value ?? []; } = [];
}
