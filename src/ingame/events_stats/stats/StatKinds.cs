namespace Teka.StatSystem;

/// <summary>Every number that a rule can read or change.</summary>
enum EStat
{
    None = 0,
    Any = 1,
    All = 2,
    Level = 3,
    Hp = 4,
    Block = 5,
    Energy = 6,
    Gold = 7,
    Strength = 8,
    Agility = 9,
    HandRetain = 10,
    BlockRetain = 11,
    BlockPreserve = 12,
    HandOpening = 13,
    PotionSlots = 14,
    Draw = 15,
    Discard = 16,
    Exile = 17,
    AbilityStat = 18,
    AbilityLevel = 19,
    AbilityRepetition = 20,
    AbilityDuration = 21,
    EnergyUsage = 22,
    Stacks = 23,
    Intensity = 24,
    EnergyCost = 25,
    UpgradeLevel = 26,
    RestHeal = 27,
    GoldGain = 28,
    WealthGain = 29,
    ZoneCount = 30,
    Combo = 31,
    AttackCombo = 32,
    SkillCombo = 33,
    AssistCombo = 34,
    GachaBoost = 35,
    WildStat = 36,
    EventCount = 37,
    PackSize = 38,

    Atk = Strength,
    Def = Agility,
}

/// <summary>Whether an effect helps or hurts its owner; <see cref="All"/> filters nothing.</summary>
enum EEffectAffinity
{
    None = 0,
    All = 1,
    Buff = 2,
    Debuff = 3,
}

/// <summary>How a modifier changes a stat. The value is also its place in the order of application.</summary>
enum EModifierType
{
    None = -2,
    Substruction = -1,
    Addition = 0,
    Percentage = 1,
    Multiplication = 2,
    Substitution = 3,
}

/// <summary>How one stat feeds another.</summary>
enum ELinkType
{
    None = 0,
    Addition = 1,
    Percentage = 2,
    Multiplication = 3,
    SharedSubstitution = 4,
    Modulus = 5,
    Substitution = 6,
}

/// <summary>What a random range shows: a new roll at each read, or one of its ends.</summary>
enum ERangeStatType
{
    Random = 0,
    Max = 1,
    Min = 2,
}

/// <summary>How healthy a vital stat is, by quarters.</summary>
enum EVitalState
{
    None = 0,
    Great = 1,
    Okay = 2,
    Low = 3,
    Critical = 4,
}
