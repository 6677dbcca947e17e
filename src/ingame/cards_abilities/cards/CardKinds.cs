namespace Teka.Cards;

/// <summary>The type of a card; <see cref="Attack"/> to <see cref="Attack_Magic"/> are the attacks.</summary>
enum ECardType
{
    Any = -2,
    None = -1,
    Attack = 0,
    Attack_Slash = 1,
    Attack_Blunt = 2,
    Attack_Pierce = 3,
    Attack_Magic = 4,
    Skill = 5,
    Power = 6,
    Nuisance = 7,
    Curse = 8,
    Material = 9,
    Gacha = 10,
}

/// <summary>A heroine, or the group that a card belongs to.</summary>
enum EHero
{
    Any = 0,
    None = 1,
    Neutral = 2,
    Avrel = 3,
    Nimsa = 4,
    Ostrel = 5,
}

enum ECardPile
{
    None = 0,
    DrawPile = 1,
    DiscardPile = 2,
    ExilePile = 3,
}
