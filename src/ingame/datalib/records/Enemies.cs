/*
 * Holds the rows for enemies, for the skills they use and for the groups they appear in. An
 * enemy's skill columns come in blocks of four, and four lists turn these blocks into parallel
 * sequences that are read with one index. A group names up to five enemies and offers them as a
 * list in the same way. The lists are made on first read and kept, so the columns must have their
 * values before that.
 */
using LumiKDX.Serializer;

namespace LumiKDX.DataConversion;

/// <summary>An enemy with up to eight skills. Among those whose condition holds it rolls between the ones of highest priority.</summary>
[XlsxAble("Enemies")]
public class EnemyData
{
    [Key(0)] public string? Enemyid { get; set; }
    [Key(1)] public string? Enemyname { get; set; }
    [Key(2)] public string? Sprite { get; set; } // a template of the bundle "pref_enemies"
    [Key(3)] public string? Category { get; set; } // Minion, Normal, Elite or Boss
    [Key(4)] public string? Race { get; set; }
    [Key(5)] public string? Size { get; set; }
    /// <summary>
    /// Text and not a number, because one column takes both a fixed value and a range.
    /// </summary>
    [Key(6)] public string? Hprange { get; set; } // 40, or 38~44
    [Key(7)] public int Gold { get; set; }

    /// <summary>
    /// Skill n starts at key 4n + 4 and takes four keys: skill, chance, condition, priority. Skill
    /// 8 thus holds 36 to 39.
    /// </summary>
    [Key(8)] public string? Skill1 { get; set; }
    [Key(9)] public int Chance1 { get; set; }
    [Key(10)] public string? Condition1 { get; set; }
    [Key(11)] public int Priority1 { get; set; }
    [Key(12)] public string? Skill2 { get; set; }
    [Key(13)] public int Chance2 { get; set; }
    [Key(14)] public string? Condition2 { get; set; }
    [Key(15)] public int Priority2 { get; set; }
    [Key(16)] public string? Skill3 { get; set; }
    [Key(17)] public int Chance3 { get; set; }
    [Key(18)] public string? Condition3 { get; set; }
    [Key(19)] public int Priority3 { get; set; }
    [Key(20)] public string? Skill4 { get; set; }
    [Key(21)] public int Chance4 { get; set; }
    [Key(22)] public string? Condition4 { get; set; }
    [Key(23)] public int Priority4 { get; set; }
    [Key(24)] public string? Skill5 { get; set; }
    [Key(25)] public int Chance5 { get; set; }
    [Key(26)] public string? Condition5 { get; set; }
    [Key(27)] public int Priority5 { get; set; }
    [Key(28)] public string? Skill6 { get; set; }
    [Key(29)] public int Chance6 { get; set; }
    [Key(30)] public string? Condition6 { get; set; }
    [Key(31)] public int Priority6 { get; set; }
    [Key(32)] public string? Skill7 { get; set; }
    [Key(33)] public int Chance7 { get; set; }
    [Key(34)] public string? Condition7 { get; set; }
    [Key(35)] public int Priority7 { get; set; }
    [Key(36)] public string? Skill8 { get; set; }
    [Key(37)] public int Chance8 { get; set; }
    [Key(38)] public string? Condition8 { get; set; }
    [Key(39)] public int Priority8 { get; set; }

    /// <summary>
    /// One index serves this list and the three below: position 2 gives Skill3, Chance3, Condition3
    /// and Priority3. An unused slot stays in as null so that the later ones keep their place.
    /// </summary>
    public List<string?> GetSkillList => field ??= [Skill1, Skill2, Skill3, Skill4, Skill5, Skill6, Skill7, Skill8];
    /// <summary>
    /// Chances and priorities are plain ints, so an unset slot shows as 0 and not as null. Whether
    /// a slot is in use can be told from GetSkillList, not from here.
    /// </summary>
    public List<int> GetChanceList => field ??= [Chance1, Chance2, Chance3, Chance4, Chance5, Chance6, Chance7, Chance8];
    public List<string?> GetConditionList => field ??= [Condition1, Condition2, Condition3, Condition4, Condition5, Condition6, Condition7, Condition8];
    public List<int> GetPriorityList => field ??= [Priority1, Priority2, Priority3, Priority4, Priority5, Priority6, Priority7, Priority8];
}

public class EnemyData_xlsx : JsonXlsxAbleList<EnemyData>;

/// <summary>A skill that enemies name with their own numbers: <c>単体攻撃(6x2)</c>.</summary>
[XlsxAble("Enemies"), InheritedKeysFrom(6)]
public class SkillsData : FourAbilities
{
    [Key(0)] public string? Skillid { get; set; }
    [Key(1)] public string? Skillname { get; set; }
    [Key(2)] public string? Description { get; set; }
    [Key(3)] public string? Details { get; set; }
    [Key(4)] public string? Icon { get; set; } // a picture of the bundle "art"
    /// <summary>
    /// Key 5 is the last of its own, and InheritedKeysFrom(6) lets the ability columns follow. The
    /// two numbers have to move together.
    /// </summary>
    [Key(5)] public string? Type { get; set; } // Attack, Defend, Buff, Debuff or Misc
}

public class SkillsData_xlsx : JsonXlsxAbleList<SkillsData>;

/// <summary>Enemies that are met together.</summary>
[XlsxAble("Enemies")]
public class EnemyGroupData
{
    [Key(0)] public string? Groupid { get; set; }
    [Key(1)] public string? Category { get; set; }
    [Key(2)] public string? Sprite { get; set; } // how a boss shows on the map
    /// <summary>
    /// Text for the same reason as Hprange: it takes a single number or a range.
    /// </summary>
    [Key(3)] public string? Gold { get; set; } // 0, or 5~10
    [Key(4)] public string? Loot { get; set; }
    [Key(5)] public string? Modifiers { get; set; } // Hp(20%),Strength(2)
    [Key(6)] public string? Enemy1 { get; set; }
    [Key(7)] public string? Enemy2 { get; set; }
    [Key(8)] public string? Enemy3 { get; set; }
    [Key(9)] public string? Enemy4 { get; set; }
    [Key(10)] public string? Enemy5 { get; set; }

    /// <summary>
    /// Keeps the order of the columns and has five positions with null for the empty ones, so
    /// readers have to skip those.
    /// </summary>
    public List<string?> GetEnemyList => field ??= [Enemy1, Enemy2, Enemy3, Enemy4, Enemy5];
}

public class EnemyGroupData_xlsx : JsonXlsxAbleList<EnemyGroupData>;
