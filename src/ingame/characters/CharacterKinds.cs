namespace Teka.Characters;

enum ECharacterSize
{
    None = 0,
    Minute = 1,
    Tiny = 2,
    Small = 3,
    Medium = 4,
    Large = 5,
    Huge = 6,
    Colossal = 7,
}

/// <summary>The poses of a heroine; the names are also those of the animation triggers.</summary>
enum ECharacterPose
{
    None = 0,
    Idle = 1,
    Attack_Begin = 2,
    Attack_End = 3,
    Attack_Blunt = 4,
    Attack_Slash = 5,
    Attack_Pierce = 6,
    Attack_Magic = 7,
    Skill = 8,
    Power = 9,
    Block = 10,
    Damage_Guard = 11,
    Damage = 12,
    Victory = 13,
    Defeat = 14,
    TurnStart = 15,
}

enum ECharacterRace
{
    None = 0,
    Knight = 1,
    Wizard = 2,
    Chief = 3,
    Zombie = 4,
    Mecha = 5,
    Beast = 6,
    LivingArmor = 7,
    Slime = 8,
    Insect = 9,
    Bird = 10,
    Doll = 11,
    Elemental = 12,
    Plant = 13,
    Dragon = 14,
    MosselHeartChan = 15,
}

/// <summary>The rank of an enemy, of a group of enemies and of a battle.</summary>
enum ECharacterCategory
{
    Any = 0,
    None = 1,
    Minion = 2,
    Normal = 3,
    Elite = 4,
    Boss = 5,
}

enum ECharacterAlliance
{
    None = 0,
    Player = 1,
    Enemy = 2,
}
