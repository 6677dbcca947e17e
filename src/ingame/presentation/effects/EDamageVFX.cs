namespace Teka;

/// <summary>The effects that the damage sheet plays.</summary>
enum EDamageVFX
{
    None = 0,
    LoseHp = 1,
    Default = 2,
    Default_Great = 3,
    Pierce = 4,
    Pierce_Great = 5,
    Blunt = 6,
    Blunt_Great = 7,
    Slash = 8,
    Slash_Great = 9,
    Magic = 10,
    Magic_Great = 11,
    Target_Select = 12,
    Target_Random = 13,
    Target_AoE = 14,
}
