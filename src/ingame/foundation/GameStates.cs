namespace Teka;

/// <summary>What the run is doing right now. The values lie on the stack of <see cref="GameState"/>.</summary>
enum EGameState
{
    None = 0,
    /// <summary>The bottom of the stack.</summary>
    Idle = 1,
    InMap = 2,
    Battling = 3,
    Looting = 4,
    Shopping = 5,
    Camping = 6,
    InTreassure = 7,
    InHappening = 8,
    /// <summary>The player chooses a target for an action.</summary>
    Target = 9,
    /// <summary>The player chooses cards or potions in a window.</summary>
    SelectTargetPickup = 10,
    Inspector = 11,
    Encounter = 12,
    UpgradeSelection = 13,
    UpgradeWindow = 14,
    RemoveSelection = 15,
    RemoveWindow = 16,
    Tutorial = 17,
    /// <summary>The player looks at the map during an encounter.</summary>
    MapPreview = 18,
    /// <summary>A story scene plays.</summary>
    TalkPart = 19,
    BattleResults = 20,
    /// <summary>A window holds the battle.</summary>
    BattlePause = 21,
    IsTalking = 22,
    CutIn = 23,
    EndingGame = 24,
    /// <summary>A payment with premium stones is open.</summary>
    IAP = 25,
}
