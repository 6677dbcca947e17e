/*
 * Holds the rows of three sheets that shape a run: the dungeons, the rules laid over them and the
 * floors they are made of. In each row type the type's own Key numbers run from 0 without gaps.
 * Columns that repeat, such as Floor1 to Floor12, are also offered as lists, which are built from
 * the columns on first read and then kept, so a row has to be filled before its lists are read.
 * Each row type is paired with an empty _xlsx class that closes JsonXlsxAbleList over it.
 */
using LumiKDX.Serializer;
using LumiKDX.Utilities;

namespace LumiKDX.DataConversion;

/// <summary>
/// The members without a Key are derived from the keyed ones. A further floor or talk part
/// therefore needs both a Key of its own and a place in its list.
/// </summary>
[XlsxAble("Enemies")]
public class DungeonData
{
    [Key(0)] public string? Dungeonid { get; set; }
    [Key(1)] public string? Dungeonname { get; set; }
    [Key(2)] public float Difficultymodifier { get; set; }
    [Key(3)] public string? Backgroundset { get; set; }
    [Key(4)] public string? Bgmsheet { get; set; } // "battle_bgm/" + the name of a sheet
    [Key(5)] public string? Tag { get; set; } // its family, for which heroines may have a deck of their own
    /// <summary>
    /// An int that nothing was written to is 0 as well, so an unset value falls under the same rule
    /// as a written 0.
    /// </summary>
    [Key(6)] public int Floors { get; set; } // 0: as many as are listed
    /// <summary>
    /// Kept as text, like Random. IsEndless and IsRandom do the conversion, so the sheet's wording
    /// stays out of the callers.
    /// </summary>
    [Key(7)] public string? Endless { get; set; }
    [Key(8)] public string? Random { get; set; }

    /// <summary>
    /// Floor n has key n + 8, from 9 for the first to 20 for the twelfth.
    /// </summary>
    [Key(9)] public string? Floor1 { get; set; }
    [Key(10)] public string? Floor2 { get; set; }
    [Key(11)] public string? Floor3 { get; set; }
    [Key(12)] public string? Floor4 { get; set; }
    [Key(13)] public string? Floor5 { get; set; }
    [Key(14)] public string? Floor6 { get; set; }
    [Key(15)] public string? Floor7 { get; set; }
    [Key(16)] public string? Floor8 { get; set; }
    [Key(17)] public string? Floor9 { get; set; }
    [Key(18)] public string? Floor10 { get; set; }
    [Key(19)] public string? Floor11 { get; set; }
    [Key(20)] public string? Floor12 { get; set; }

    /// <summary>
    /// Talk parts follow straight on: part n has key n + 20, so part 10 ends at 30.
    /// </summary>
    [Key(21)] public string? Talkpart1 { get; set; }
    [Key(22)] public string? Talkpart2 { get; set; }
    [Key(23)] public string? Talkpart3 { get; set; }
    [Key(24)] public string? Talkpart4 { get; set; }
    [Key(25)] public string? Talkpart5 { get; set; }
    [Key(26)] public string? Talkpart6 { get; set; }
    [Key(27)] public string? Talkpart7 { get; set; }
    [Key(28)] public string? Talkpart8 { get; set; }
    [Key(29)] public string? Talkpart9 { get; set; }
    [Key(30)] public string? Talkpart10 { get; set; }

    /// <summary>
    /// Converted anew on each get and never kept, so a change to Endless shows at once. The setter
    /// replaces the text itself.
    /// </summary>
    public bool IsEndless { get => UtilText.StringToBool(Endless); set => Endless = UtilText.BoolToString(value); }
    public bool IsRandom { get => UtilText.StringToBool(Random); set => Random = UtilText.BoolToString(value); }
    /// <summary>
    /// Position i holds the column numbered i + 1. Columns without a value stay in as null, so the
    /// count is 12 at first and says nothing of how many floors are listed. Setting Floor3 after
    /// the first read does not reach the list, and all readers share the one List.
    /// </summary>
    public List<string?> GetFloorList => field ??= [Floor1, Floor2, Floor3, Floor4, Floor5, Floor6, Floor7, Floor8, Floor9, Floor10, Floor11, Floor12];
    public List<string?> GetTalkPartList => field ??= [Talkpart1, Talkpart2, Talkpart3, Talkpart4, Talkpart5, Talkpart6, Talkpart7, Talkpart8, Talkpart9, Talkpart10];
}

public class DungeonData_xlsx : JsonXlsxAbleList<DungeonData>;

/// <summary>What holds for a whole run.</summary>
[XlsxAble("Enemies"), InheritedKeysFrom(4)]
public class DungeonRulesData : FourAbilities
{
    [Key(0)] public string? Ruleid { get; set; }
    [Key(1)] public string? Rulename { get; set; }
    [Key(2)] public string? Dungeons { get; set; } // ids with commas and no blanks between them; none: everywhere
    /// <summary>
    /// The last key of its own. InheritedKeysFrom(4) names the next number, so another column here
    /// takes 4 and the attribute has to go up to 5, or it would meet the inherited keys.
    /// </summary>
    [Key(3)] public string? Description { get; set; }
}

public class DungeonRulesData_xlsx : JsonXlsxAbleList<DungeonRulesData>;

/// <summary>How a floor is dealt. Cells hold groups back to back, each for some rows: cell counts as (1~3,2~4), where the higher one is not reached;
/// chances as (1~3,0.5) or (1~3,0.5,High,1) with priority and limit; weights of enemy groups as (1~3,2).</summary>
[XlsxAble("Enemies")]
public class FloorData
{
    [Key(0)] public string? Floorid { get; set; }
    [Key(1)] public string? Floorname { get; set; }
    [Key(2)] public string? Happeninggroup { get; set; }
    [Key(3)] public string? Shoprarity1 { get; set; }
    [Key(4)] public string? Shoprarity2 { get; set; }
    [Key(5)] public string? Shoprarity3 { get; set; }

    [Key(6)] public int Lines { get; set; } // the number of the last row; row 0 is the start
    /// <summary>
    /// By the notation above, (1~3,2~4) gives rows 1 to 3 two or three cells each, since 4 is not
    /// reached.
    /// </summary>
    [Key(7)] public string? Cellrange { get; set; }
    [Key(8)] public string? Battle { get; set; }
    [Key(9)] public string? Elite { get; set; }
    [Key(10)] public string? Boss { get; set; }
    [Key(11)] public string? Camp { get; set; }
    [Key(12)] public string? Shop { get; set; }
    [Key(13)] public string? Treassure { get; set; }
    [Key(14)] public string? Happening { get; set; }
    [Key(15)] public string? Escape { get; set; } // never without its own limit: (3,1,Normal,1)

    /// <summary>
    /// Each group column is followed by its weight column: boss group n has key 14 + 2n and its
    /// spawn 15 + 2n. Elite and normal groups go on in the same way from keys 22 and 30.
    /// </summary>
    [Key(16)] public string? Bossgroup1 { get; set; }
    [Key(17)] public string? Bossspawn1 { get; set; }
    [Key(18)] public string? Bossgroup2 { get; set; }
    [Key(19)] public string? Bossspawn2 { get; set; }
    [Key(20)] public string? Bossgroup3 { get; set; }
    [Key(21)] public string? Bossspawn3 { get; set; }
    [Key(22)] public string? Elitegroup1 { get; set; }
    [Key(23)] public string? Elitespawn1 { get; set; }
    [Key(24)] public string? Elitegroup2 { get; set; }
    [Key(25)] public string? Elitespawn2 { get; set; }
    [Key(26)] public string? Elitegroup3 { get; set; }
    [Key(27)] public string? Elitespawn3 { get; set; }
    [Key(28)] public string? Elitegroup4 { get; set; }
    [Key(29)] public string? Elitespawn4 { get; set; }
    [Key(30)] public string? Normalgroup1 { get; set; }
    [Key(31)] public string? Normalspawn1 { get; set; }
    [Key(32)] public string? Normalgroup2 { get; set; }
    [Key(33)] public string? Normalspawn2 { get; set; }
    [Key(34)] public string? Normalgroup3 { get; set; }
    [Key(35)] public string? Normalspawn3 { get; set; }
    [Key(36)] public string? Normalgroup4 { get; set; }
    [Key(37)] public string? Normalspawn4 { get; set; }
    [Key(38)] public string? Normalgroup5 { get; set; }
    [Key(39)] public string? Normalspawn5 { get; set; }
    [Key(40)] public string? Normalgroup6 { get; set; }
    [Key(41)] public string? Normalspawn6 { get; set; }
    [Key(42)] public string? Normalgroup7 { get; set; }
    [Key(43)] public string? Normalspawn7 { get; set; }
    [Key(44)] public string? Normalgroup8 { get; set; }
    [Key(45)] public string? Normalspawn8 { get; set; }
    [Key(46)] public string? Normalgroup9 { get; set; }
    [Key(47)] public string? Normalspawn9 { get; set; }
    [Key(48)] public string? Normalgroup10 { get; set; }
    [Key(49)] public string? Normalspawn10 { get; set; }
    [Key(50)] public string? Normalgroup11 { get; set; }
    [Key(51)] public string? Normalspawn11 { get; set; }

    public List<string?> GetShopRarityList => field ??= [Shoprarity1, Shoprarity2, Shoprarity3];
    /// <summary>
    /// Runs in step with GetBossSpawnList: position 1 is Bossgroup2 here and Bossspawn2 there.
    /// Nulls are kept in both, because dropping one would pair the later groups with the wrong
    /// weights.
    /// </summary>
    public List<string?> GetBossGroupList => field ??= [Bossgroup1, Bossgroup2, Bossgroup3];
    public List<string?> GetBossSpawnList => field ??= [Bossspawn1, Bossspawn2, Bossspawn3];
    public List<string?> GetEliteGroupList => field ??= [Elitegroup1, Elitegroup2, Elitegroup3, Elitegroup4];
    public List<string?> GetEliteSpawnList => field ??= [Elitespawn1, Elitespawn2, Elitespawn3, Elitespawn4];
    /// <summary>
    /// Paired by position with GetNormalSpawnList, as the elite lists are with each other. A
    /// twelfth group would have to be added to both lists at the same place.
    /// </summary>
    public List<string?> GetNormalGroupList => field ??= [Normalgroup1, Normalgroup2, Normalgroup3, Normalgroup4, Normalgroup5, Normalgroup6, Normalgroup7, Normalgroup8, Normalgroup9, Normalgroup10, Normalgroup11];
    public List<string?> GetNormalSpawnList => field ??= [Normalspawn1, Normalspawn2, Normalspawn3, Normalspawn4, Normalspawn5, Normalspawn6, Normalspawn7, Normalspawn8, Normalspawn9, Normalspawn10, Normalspawn11];
}

public class FloorData_xlsx : JsonXlsxAbleList<FloorData>;
