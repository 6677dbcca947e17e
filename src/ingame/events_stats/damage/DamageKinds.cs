/*
 * Sorts damage and its changes by kind, by source and by arithmetic; the modifier collections
 * group modifiers by source and branch on the other two enums when they add up or clear.
 */
namespace Teka.StatSystem;

enum EDamageType
{
    None = 0,
    Blunt = 1,
    Slash = 2,
    Pierce = 3,
    Magic = 4,
    Any = 5,
}

/// <summary>What dealt the damage.</summary>
enum EDamageSource
{
    None = 0,
    Any = 1,
    Attack = 2,
    Skill = 3,
    Nuisance = 4,
    Curse = 5,
    Potion = 6,
    Relic = 7,
    Weapon = 8,
    Status = 9,
    Power = 10,
    Dungeon = 11,
    Misc = 12,
}

enum EDamageModifierType
{
    None = 0,
    Addition = 1,
    Percent = 2,
    Substitution = 3,
}

/// <summary>The helpful and the harmful side of damage modifiers.</summary>
enum EDamageModifierAxis
{
    None = -2,
    All = -1,
    Buff = 0,
    Debuff = 1,

    /// <summary>
    /// Shares the value 0 with Buff, so a switch cannot tell the two apart.
    /// </summary>
    Resistance = Buff,
    Weakness = Debuff,
}
