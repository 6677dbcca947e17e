namespace Teka.Zones;

/// <summary>Where an entity can be. Tables may use either name of a zone that has two.</summary>
enum EZone
{
    None = 0,
    All = 1,
    Random = 2,
    MyZone = 3,
    UserZone = 4,
    Trigger = 5,
    /// <summary>The draw pile.</summary>
    CombatDeck = 6,
    /// <summary>The deck of the run.</summary>
    DungeonDeck = 7,
    Hand = 8,
    DiscardPile = 9,
    ExilePile = 10,
    PlayStack = 11,
    EnemyZone = 12,
    HeroZone = 13,
    Graveyard = 14,
    /// <summary>Everybody of the enemy zone and of the hero zone.</summary>
    Battlefield = 15,
    PotionZone = 16,
    RelicZone = 17,

    CampaignDeck = DungeonDeck,
    Discard = DiscardPile,
    Exile = ExilePile,
    Enemies = EnemyZone,
    Allies = HeroZone,
    Dead = Graveyard,
}
