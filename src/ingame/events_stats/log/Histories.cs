namespace Teka;

/// <summary>The card histories that a log book keeps.</summary>
enum ECardHistory
{
    None = 0,
    Played = 1,
    Drawn = 2,
    Discarded = 3,
    Exiled = 4,
}

/// <summary>The damage totals that a log book keeps.</summary>
enum EDamageHistory
{
    None = 0,
    Blocked = 1,
    Dealt = 2,
    Taken = 3,
    Healed = 4,
    GainedBlock = 5,

    BlockedDamage = Blocked,
    DealDamage = Dealt,
    TakenDamage = Taken,
}
