/*
 * Describes the columns of sheets on abilities, campaigns, encounters and pools. Unlike the row
 * types of the loaded sheets, none of these classes carries XlsxAble, though each still has its
 * keys and its list class. Yes/no columns are kept as text and converted by UtilText at each
 * access. Repeated columns are gathered into lists on first read, and these then stay as they are,
 * so they have to be read after the columns are filled.
 */
using LumiKDX.Serializer;
using LumiKDX.Utilities;

namespace LumiKDX.DataConversion;

// Sheets that the designers keep and the game does not load. Their columns are only named here.

public class CardAbilities
{
    /// <summary>
    /// Id and type come first, then three blocks of effect, target and trigger: block n starts at
    /// key 3n - 1, which gives 2, 5 and 8.
    /// </summary>
    [Key(0)] public string? Abilityid { get; set; }
    [Key(1)] public string? Type { get; set; }
    [Key(2)] public string? Effect1 { get; set; }
    [Key(3)] public string? Target1 { get; set; }
    [Key(4)] public string? Trigger1 { get; set; }
    [Key(5)] public string? Effect2 { get; set; }
    [Key(6)] public string? Target2 { get; set; }
    [Key(7)] public string? Trigger2 { get; set; }
    [Key(8)] public string? Effect3 { get; set; }
    [Key(9)] public string? Target3 { get; set; }
    [Key(10)] public string? Trigger3 { get; set; }

    /// <summary>
    /// Read together with the two lists below: one position gives the effect, its target and its
    /// trigger. Empty blocks stay in as null to keep the three in step.
    /// </summary>
    public List<string?> GetEffectList => field ??= [Effect1, Effect2, Effect3];
    public List<string?> GetTargetList => field ??= [Target1, Target2, Target3];
    public List<string?> GetTriggerList => field ??= [Trigger1, Trigger2, Trigger3];
}

public class CardAbilities_xlsx : JsonXlsxAbleList<CardAbilities>;

/// <summary>
/// The same layout as CardAbilities but with two blocks, so its lists have two positions. Code that
/// serves both has to go by the count and not by a fixed three.
/// </summary>
public class PotionAbilities
{
    [Key(0)] public string? Abilityid { get; set; }
    [Key(1)] public string? Type { get; set; }
    [Key(2)] public string? Effect1 { get; set; }
    [Key(3)] public string? Target1 { get; set; }
    [Key(4)] public string? Trigger1 { get; set; }
    [Key(5)] public string? Effect2 { get; set; }
    [Key(6)] public string? Target2 { get; set; }
    [Key(7)] public string? Trigger2 { get; set; }

    public List<string?> GetEffectList => field ??= [Effect1, Effect2];
    public List<string?> GetTargetList => field ??= [Target1, Target2];
    public List<string?> GetTriggerList => field ??= [Trigger1, Trigger2];
}

public class PotionAbilities_xlsx : JsonXlsxAbleList<PotionAbilities>;

/// <summary>
/// There is no type column here, so the blocks start one key earlier than in CardAbilities: 1, 4
/// and 7. The two row types cannot stand in for each other, although their lists look alike.
/// </summary>
public class RelicEffectsData
{
    [Key(0)] public string? Abilityid { get; set; }
    [Key(1)] public string? Effect1 { get; set; }
    [Key(2)] public string? Target1 { get; set; }
    [Key(3)] public string? Trigger1 { get; set; }
    [Key(4)] public string? Effect2 { get; set; }
    [Key(5)] public string? Target2 { get; set; }
    [Key(6)] public string? Trigger2 { get; set; }
    [Key(7)] public string? Effect3 { get; set; }
    [Key(8)] public string? Target3 { get; set; }
    [Key(9)] public string? Trigger3 { get; set; }

    public List<string?> GetEffectList => field ??= [Effect1, Effect2, Effect3];
    public List<string?> GetTargetList => field ??= [Target1, Target2, Target3];
    public List<string?> GetTriggerList => field ??= [Trigger1, Trigger2, Trigger3];
}

public class RelicEffectsData_xlsx : JsonXlsxAbleList<RelicEffectsData>;

/// <summary>
/// One yes/no column for each kind of room. The kinds are those of RatioData and UnlockData without
/// Empty, so the keys are one lower here: Battle is 1, there it is 2.
/// </summary>
public class RepetitionData
{
    [Key(0)] public string? Patternid { get; set; }
    [Key(1)] public string? Battle { get; set; }
    [Key(2)] public string? Midboss { get; set; }
    [Key(3)] public string? Rest { get; set; }
    [Key(4)] public string? Shop { get; set; }
    [Key(5)] public string? Special { get; set; }
    [Key(6)] public string? Treassure { get; set; }

    /// <summary>
    /// The text column is the only store. The getter converts it on each call and the setter writes
    /// text back, so the two cannot drift apart. The members below work in the same way.
    /// </summary>
    public bool IsBattle { get => UtilText.StringToBool(Battle); set => Battle = UtilText.BoolToString(value); }
    public bool IsMidboss { get => UtilText.StringToBool(Midboss); set => Midboss = UtilText.BoolToString(value); }
    public bool IsRest { get => UtilText.StringToBool(Rest); set => Rest = UtilText.BoolToString(value); }
    public bool IsShop { get => UtilText.StringToBool(Shop); set => Shop = UtilText.BoolToString(value); }
    public bool IsSpecial { get => UtilText.StringToBool(Special); set => Special = UtilText.BoolToString(value); }
    public bool IsTreassure { get => UtilText.StringToBool(Treassure); set => Treassure = UtilText.BoolToString(value); }
}

public class RepetitionData_xlsx : JsonXlsxAbleList<RepetitionData>;

public class CampaignData
{
    [Key(0)] public string? Campaignid { get; set; }
    [Key(1)] public string? Campaignname { get; set; }
    /// <summary>
    /// Text, like Endless and Random; the members further down whose names begin with Is give them
    /// as bool.
    /// </summary>
    [Key(2)] public string? Bossrepetition { get; set; }
    [Key(3)] public string? Endless { get; set; }
    [Key(4)] public string? Random { get; set; }
    /// <summary>
    /// Dungeon n has key n + 4, up to 14 for the tenth.
    /// </summary>
    [Key(5)] public string? Dungeon1 { get; set; }
    [Key(6)] public string? Dungeon2 { get; set; }
    [Key(7)] public string? Dungeon3 { get; set; }
    [Key(8)] public string? Dungeon4 { get; set; }
    [Key(9)] public string? Dungeon5 { get; set; }
    [Key(10)] public string? Dungeon6 { get; set; }
    [Key(11)] public string? Dungeon7 { get; set; }
    [Key(12)] public string? Dungeon8 { get; set; }
    [Key(13)] public string? Dungeon9 { get; set; }
    [Key(14)] public string? Dungeon10 { get; set; }

    /// <summary>
    /// Not kept after conversion, unlike GetDungeonList: a later change to the text is seen here
    /// but not in a list that was already read.
    /// </summary>
    public bool IsBossrepetition { get => UtilText.StringToBool(Bossrepetition); set => Bossrepetition = UtilText.BoolToString(value); }
    public bool IsEndless { get => UtilText.StringToBool(Endless); set => Endless = UtilText.BoolToString(value); }
    public bool IsRandom { get => UtilText.StringToBool(Random); set => Random = UtilText.BoolToString(value); }
    /// <summary>
    /// Ten positions in column order, with null for the columns that name no dungeon.
    /// </summary>
    public List<string?> GetDungeonList => field ??= [Dungeon1, Dungeon2, Dungeon3, Dungeon4, Dungeon5, Dungeon6, Dungeon7, Dungeon8, Dungeon9, Dungeon10];
}

public class CampaignData_xlsx : JsonXlsxAbleList<CampaignData>;

/// <summary>
/// Close to CampaignData, but without a name column and with pools in place of dungeons. All keys
/// after the id are therefore one lower: Bossrepetition is 1 and the pools run from 4 to 13. The
/// pools have no list and are read one by one.
/// </summary>
public class CampaignTest
{
    [Key(0)] public string? Campaignid { get; set; }
    [Key(1)] public string? Bossrepetition { get; set; }
    [Key(2)] public string? Endless { get; set; }
    [Key(3)] public string? Random { get; set; }
    [Key(4)] public string? Dungeonpool1 { get; set; }
    [Key(5)] public string? Dungeonpool2 { get; set; }
    [Key(6)] public string? Dungeonpool3 { get; set; }
    [Key(7)] public string? Dungeonpool4 { get; set; }
    [Key(8)] public string? Dungeonpool5 { get; set; }
    [Key(9)] public string? Dungeonpool6 { get; set; }
    [Key(10)] public string? Dungeonpool7 { get; set; }
    [Key(11)] public string? Dungeonpool8 { get; set; }
    [Key(12)] public string? Dungeonpool9 { get; set; }
    [Key(13)] public string? Dungeonpool10 { get; set; }

    public bool IsBossrepetition { get => UtilText.StringToBool(Bossrepetition); set => Bossrepetition = UtilText.BoolToString(value); }
    public bool IsEndless { get => UtilText.StringToBool(Endless); set => Endless = UtilText.BoolToString(value); }
    public bool IsRandom { get => UtilText.StringToBool(Random); set => Random = UtilText.BoolToString(value); }
}

public class CampaignTest_xlsx : JsonXlsxAbleList<CampaignTest>;

/// <summary>
/// Four float columns, one for each rarity. Nothing here makes them add up to a given total, so a
/// reader should not count on one.
/// </summary>
public class RankData
{
    [Key(0)] public string? Patternid { get; set; }
    [Key(1)] public float Common { get; set; }
    [Key(2)] public float Uncomon { get; set; }
    [Key(3)] public float Legendary { get; set; }
    [Key(4)] public float Epic { get; set; }
}

public class RankData_xlsx : JsonXlsxAbleList<RankData>;

/// <summary>
/// Has the same columns after the id, with the same keys, as UnlockData, but as float where that
/// has int. A kind of room added to one belongs at the same key in the other.
/// </summary>
public class RatioData
{
    [Key(0)] public string? Ratioid { get; set; }
    [Key(1)] public float Empty { get; set; }
    [Key(2)] public float Battle { get; set; }
    [Key(3)] public float Midboss { get; set; }
    [Key(4)] public float Rest { get; set; }
    [Key(5)] public float Shop { get; set; }
    [Key(6)] public float Special { get; set; }
    [Key(7)] public float Treassure { get; set; }
}

public class RatioData_xlsx : JsonXlsxAbleList<RatioData>;

/// <summary>
/// Whole numbers per kind of room. An unset column is 0 and cannot be told from a written 0.
/// </summary>
public class UnlockData
{
    [Key(0)] public string? Unlockid { get; set; }
    [Key(1)] public int Empty { get; set; }
    [Key(2)] public int Battle { get; set; }
    [Key(3)] public int Midboss { get; set; }
    [Key(4)] public int Rest { get; set; }
    [Key(5)] public int Shop { get; set; }
    [Key(6)] public int Special { get; set; }
    [Key(7)] public int Treassure { get; set; }
}

public class UnlockData_xlsx : JsonXlsxAbleList<UnlockData>;

/// <summary>
/// After four general columns come four blocks of six: scope, trigger, query, operation, value and
/// effect. Block n starts at key 6n - 2, so the fourth runs from 22 to 27.
/// </summary>
public class EnemyAbilityData
{
    [Key(0)] public string? Abilityid { get; set; }
    [Key(1)] public string? Abilityname { get; set; }
    [Key(2)] public string? Description { get; set; }
    [Key(3)] public string? Type { get; set; }
    [Key(4)] public string? Scope1 { get; set; }
    [Key(5)] public string? Trigger1 { get; set; }
    [Key(6)] public string? Triggerquery1 { get; set; }
    [Key(7)] public string? Operationtriggerq1 { get; set; }
    /// <summary>
    /// The value is text like the query and the operation beside it, so this row does not settle
    /// what type it is compared as.
    /// </summary>
    [Key(8)] public string? Valuetriggerquery1 { get; set; }
    [Key(9)] public string? Effect1 { get; set; }
    [Key(10)] public string? Scope2 { get; set; }
    [Key(11)] public string? Trigger2 { get; set; }
    [Key(12)] public string? Triggerquery2 { get; set; }
    [Key(13)] public string? Operationtriggerq2 { get; set; }
    [Key(14)] public string? Valuetriggerquery2 { get; set; }
    [Key(15)] public string? Effect2 { get; set; }
    [Key(16)] public string? Scope3 { get; set; }
    [Key(17)] public string? Trigger3 { get; set; }
    [Key(18)] public string? Triggerquery3 { get; set; }
    [Key(19)] public string? Operationtriggerq3 { get; set; }
    [Key(20)] public string? Valuetriggerquery3 { get; set; }
    [Key(21)] public string? Effect3 { get; set; }
    [Key(22)] public string? Scope4 { get; set; }
    [Key(23)] public string? Trigger4 { get; set; }
    [Key(24)] public string? Triggerquery4 { get; set; }
    [Key(25)] public string? Operationtriggerq4 { get; set; }
    [Key(26)] public string? Valuetriggerquery4 { get; set; }
    [Key(27)] public string? Effect4 { get; set; }

    /// <summary>
    /// The first of six lists with a common index: position 2 gives Scope3, Trigger3 and so on to
    /// Effect3. Each keeps its nulls, and a fifth block would have to be added to all six.
    /// </summary>
    public List<string?> GetScopeList => field ??= [Scope1, Scope2, Scope3, Scope4];
    public List<string?> GetTriggerList => field ??= [Trigger1, Trigger2, Trigger3, Trigger4];
    public List<string?> GetTriggerQueryList => field ??= [Triggerquery1, Triggerquery2, Triggerquery3, Triggerquery4];
    public List<string?> GetOperationTriggerQList => field ??= [Operationtriggerq1, Operationtriggerq2, Operationtriggerq3, Operationtriggerq4];
    public List<string?> GetValueTriggerQueryList => field ??= [Valuetriggerquery1, Valuetriggerquery2, Valuetriggerquery3, Valuetriggerquery4];
    public List<string?> GetEffectList => field ??= [Effect1, Effect2, Effect3, Effect4];
}

public class EnemyAbilityData_xlsx : JsonXlsxAbleList<EnemyAbilityData>;

/// <summary>
/// Ten bosses, each followed by its ratio: boss n has key 2n - 1 and its ratio 2n. The ratios
/// differ in type: the first is int, the second and third are float and the rest are text.
/// GetRatioList evens this out.
/// </summary>
public class BosspoolData
{
    [Key(0)] public string? Bosspoolid { get; set; }
    [Key(1)] public string? Boss1 { get; set; }
    [Key(2)] public int Ratio1 { get; set; }
    [Key(3)] public string? Boss2 { get; set; }
    [Key(4)] public float Ratio2 { get; set; }
    [Key(5)] public string? Boss3 { get; set; }
    [Key(6)] public float Ratio3 { get; set; }
    [Key(7)] public string? Boss4 { get; set; }
    [Key(8)] public string? Ratio4 { get; set; }
    [Key(9)] public string? Boss5 { get; set; }
    [Key(10)] public string? Ratio5 { get; set; }
    [Key(11)] public string? Boss6 { get; set; }
    [Key(12)] public string? Ratio6 { get; set; }
    [Key(13)] public string? Boss7 { get; set; }
    [Key(14)] public string? Ratio7 { get; set; }
    [Key(15)] public string? Boss8 { get; set; }
    [Key(16)] public string? Ratio8 { get; set; }
    [Key(17)] public string? Boss9 { get; set; }
    [Key(18)] public string? Ratio9 { get; set; }
    [Key(19)] public string? Boss10 { get; set; }
    [Key(20)] public string? Ratio10 { get; set; }

    /// <summary>
    /// Goes with GetRatioList by position. Bosses that are not set stay in as null, so that each
    /// ratio still meets its own boss.
    /// </summary>
    public List<string?> GetBossList => field ??= [Boss1, Boss2, Boss3, Boss4, Boss5, Boss6, Boss7, Boss8, Boss9, Boss10];
    /// <summary>
    /// Makes ten floats of the mixed columns: Ratio1 widens from int, Ratio2 and Ratio3 go in as
    /// they are, and the seven text ones pass through StringToFloat and are spread in behind them.
    /// The order has to stay that of the bosses: position 3 is Ratio4, which belongs to Boss4. The
    /// texts are converted once, at the first read.
    /// </summary>
    public List<float> GetRatioList => field ??= [Ratio1, Ratio2, Ratio3, .. new[] { Ratio4, Ratio5, Ratio6, Ratio7, Ratio8, Ratio9, Ratio10 }.Select(UtilText.StringToFloat)];
}

public class BosspoolData_xlsx : JsonXlsxAbleList<BosspoolData>;

/// <summary>
/// Has the same columns and keys as DungeonPools, yet the two are separate types with separate list
/// classes, so a row of one cannot be passed as the other.
/// </summary>
public class DungeonPoolData
{
    [Key(0)] public string? Poolid { get; set; }
    [Key(1)] public string? Dungeon1 { get; set; }
    [Key(2)] public string? Dungeon2 { get; set; }
    [Key(3)] public string? Dungeon3 { get; set; }
    [Key(4)] public string? Dungeon4 { get; set; }
    [Key(5)] public string? Dungeon5 { get; set; }
    [Key(6)] public string? Dungeon6 { get; set; }
    [Key(7)] public string? Dungeon7 { get; set; }
    [Key(8)] public string? Dungeon8 { get; set; }
    [Key(9)] public string? Dungeon9 { get; set; }
    [Key(10)] public string? Dungeon10 { get; set; }
}

public class DungeonPoolData_xlsx : JsonXlsxAbleList<DungeonPoolData>;

/// <summary>
/// A change to the columns here does not reach DungeonPoolData, as the two share no base class.
/// </summary>
public class DungeonPools
{
    [Key(0)] public string? Poolid { get; set; }
    [Key(1)] public string? Dungeon1 { get; set; }
    [Key(2)] public string? Dungeon2 { get; set; }
    [Key(3)] public string? Dungeon3 { get; set; }
    [Key(4)] public string? Dungeon4 { get; set; }
    [Key(5)] public string? Dungeon5 { get; set; }
    [Key(6)] public string? Dungeon6 { get; set; }
    [Key(7)] public string? Dungeon7 { get; set; }
    [Key(8)] public string? Dungeon8 { get; set; }
    [Key(9)] public string? Dungeon9 { get; set; }
    [Key(10)] public string? Dungeon10 { get; set; }
}

public class DungeonPools_xlsx : JsonXlsxAbleList<DungeonPools>;

/// <summary>
/// Both bounds are stored as they are read. Nothing here puts them in order or says whether the
/// upper one is included.
/// </summary>
public class GroundFloorData
{
    [Key(0)] public string? Groundfloorid { get; set; }
    [Key(1)] public int Minrooms { get; set; }
    [Key(2)] public int Maxrooms { get; set; }
}

public class GroundFloorData_xlsx : JsonXlsxAbleList<GroundFloorData>;

/// <summary>
/// Ties the parts of an encounter together: four text columns named after the ratio, unlock,
/// repetition and rank sheets. They stay plain text here, and no row of those sheets is looked up
/// or checked.
/// </summary>
public class EncountersData
{
    [Key(0)] public string? Encountersid { get; set; }
    [Key(1)] public string? Ratiodata { get; set; }
    [Key(2)] public string? Unlockdata { get; set; }
    [Key(3)] public string? Repetitiondata { get; set; }
    [Key(4)] public string? Rankdata { get; set; }
}

public class EncountersData_xlsx : JsonXlsxAbleList<EncountersData>;
