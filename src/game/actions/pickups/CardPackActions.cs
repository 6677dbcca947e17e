/*
 * Describes actions that open card packs or resize them. The opening actions name their loot
 * either by a LootCollection or by an id, and the constructor used decides which of the two is
 * filled. Without arguments they take the default loot for the normal character category.
 */
namespace Teka.ActionSystem;

class OpenCardPack : GameAction, ICrossCombatAction
{
    public OpenCardPack() : this(LootCollection.GetDefault(ECharacterCategory.Normal)) { }
    public OpenCardPack(string lootID) : base(null, 0, 1) => LootID = lootID;
    public OpenCardPack(LootCollection? loot) : base(null, 0, 1) => Loot = loot;

    /// <summary>
    /// At most one of Loot and LootID is set, so a reader has to check both; a null argument leaves
    /// both null.
    /// </summary>
    protected LootCollection? Loot { get; }
    protected string? LootID { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Opens one pack after the other until a card matches.</summary>
class OpenCardPacksUntil : GameAction, ICrossCombatAction, ILoadableAction
{
    public OpenCardPacksUntil() : this(LootCollection.GetDefault(ECharacterCategory.Normal), null) { }

    public OpenCardPacksUntil(string lootID, BaseMatch? until) : base(null, 0, 1)
    {
        LootID = lootID;
        Until = until;
    }

    public OpenCardPacksUntil(LootCollection? loot, BaseMatch? until) : base(null, 0, 1)
    {
        Loot = loot;
        Until = until;
    }

    protected LootCollection? Loot { get; }
    protected string? LootID { get; }
    /// <summary>
    /// Null when built without arguments, in which case there is no condition to end the series.
    /// </summary>
    protected BaseMatch? Until { get; }

    /// <summary>Cuts an open series short before the run is saved and left.</summary>
    public static void CleanupCurrent() { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class ResizeCardpacks : BasePlayerAction, ICrossCombatAction, ILoadableAction
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
