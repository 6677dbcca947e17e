/*
 * Adds relics, which work from the inventory whether or not they have a view. EndObtain puts one
 * into the inventory and Dispose takes it out. A tap accepts it from open loot or, if it is owned,
 * opens the inspector on it. Losing the view ends the abilities only of a relic that is not in the
 * inventory.
 */
namespace Teka.Pickups;

class RelicModel(string? id, string? name, Sprite? sprite, string? description, int price, ERarity rarity, string? visualEffect, string? soundEffect,
    List<AbilityModel>? abilities, BaseMatch? unlockCondition)
    : PassiveItemModel(id, name, sprite, description, price, rarity, visualEffect, soundEffect, abilities, unlockCondition);

/// <summary>A talisman. It acts while it is owned, seen or not, and nobody owns the same one twice unless it is hidden.</summary>
class Relic : PassiveItem<RelicModel, RelicView>
{
    public Relic(RelicModel? model) : base(model) { }

    public Relic(RelicModel? model, RelicView? view) : base(model, view) { }

    public override string GetPickupType() => "タリスマン";

    public override SceneObject? GetPickupGoal()
    {
        var disc = PlayerInventory.RelicDisc?.GetRawView() as EntityDiscView;
        // Flies to the first free slot, or to the last one when all are taken; without a disc view
        // there is no goal.
        return (disc?.GetFirstFreeSlot() ?? disc?.GetLastSlot())?.Object;
    }

    /// <summary>
    /// A hidden relic skips both tests for a duplicate. Others are refused when the same model is
    /// owned or a twin is still on its way. Without a hero nothing counts as disabled.
    /// </summary>
    public override bool CanObtain()
        => (IsHiddenView() || !PlayerInventory.HasRelic(Model) && !Pickup.IsTwinArriving(this)) && Player.Hero?.IsActionDisabled<Obtain<Relic>>() != true;

    protected override bool EndObtain()
    {
        if (AttachedView != null)
            RefreshView();
        PlayerInventory.AddRelic(this);
        if (AttachedView != null)
            Animate("Pickup");
        return true;
    }

    protected override void Dispose()
    {
        TrashView();
        PlayerInventory.RemoveRelic(this);
    }

    public override void Replace(string id) => Replace(DatabaseManager.Find<RelicModel>(id));

    public override void Replace(ERarity rarity, IntRange upgradeRange) => Replace(DatabaseManager.FindRandom<RelicModel>(new RelicMatch(rarity)));

    public override IEnumerator<Wait> Replicate(int replications) => PickupCopies.Obtain(this, EZone.RelicZone, replications);

    public override void OnTap(TapEvent tap)
    {
        SFX.Play(ESFX.TapMisc);
        // During the choice of a target, a relic that can be chosen leaves the tap to that choice.
        // Any other cancels it and goes on as for a plain tap.
        if (GameState.IsOngoing(EGameState.Target))
        {
            if (SelectTarget.IsSelectable(this))
                return;
            Raise(new CancelPlayEvent());
        }
        Choose();
        if (PlayerInventory.HasRelic(this) && PlayerInventory.GetRelics() is { } owned)
        {
            // The index has to come from the filtered list: with A, a hidden B and C owned, C
            // stands at 1 here, not at 2.
            List<Relic> shown = owned.FindAll(relic => !relic.IsHiddenView());
            EntityInspector.Inspect(new EntitySlide<Relic>(shown, shown.IndexOf(this)));
        }
    }

    /// <summary>Takes it out of the pack that is open.</summary>
    public void Choose()
    {
        // The check sits here, so OnTap can call this for any relic and nothing happens outside of
        // looting.
        if (!GameState.IsOngoing(EGameState.Looting) || IsShowingKeywords())
            return;
        Raise(new AcceptItemEvent(this));
        SFX.Play(ESFX.TapAccept);
    }

    public override void OnLongPress(PointerDownEvent? press)
    {
        if (EntityInspector.IsInspecting(this) || GameState.IsOngoing(EGameState.Looting))
            base.OnLongPress(press);
    }

    protected override void OnCountdown() => PlayerInventory.RelicDisc?.FocusOn(this);

    /// <summary>What is owned acts on without a view: those who are scrolled out of the disc have none.</summary>
    protected override void OnTrashView()
    {
        if (PlayerInventory.HasRelic(this))
            return;
        // Reached only by a relic that is not owned: its stat preview and its abilities end with
        // its view.
        UnPreviewStats();
        DisableAbilities();
    }
}

class RelicView : PassiveItemView;
