/*
 * Defines the talisman as a kind of passive item. The model hands all its values on to the passive
 * item model, and Relic binds that model type to its view type. Both constructors only forward to
 * the base, so the talisman keeps no state of its own here. The pickup hooks answer with fixed
 * values: there is no goal object, and it cannot be obtained.
 */
namespace Teka.Pickups;

class RelicModel(string? id, string? name, Sprite? sprite, string? description, int price, ERarity rarity, string? visualEffect, string? soundEffect,
    List<AbilityModel>? abilities, BaseMatch? unlockCondition)
    : PassiveItemModel(id, name, sprite, description, price, rarity, visualEffect, soundEffect, abilities, unlockCondition);

/// <summary>A talisman.</summary>
class Relic : PassiveItem<RelicModel, RelicView>
{
    public Relic(RelicModel? model) : base(model) { }

    public Relic(RelicModel? model, RelicView? view) : base(model, view) { }

    public override string GetPickupType() => "タリスマン";
    public override SceneObject? GetPickupGoal() => null;
    public override bool CanObtain() => false;
    protected override bool EndObtain() => false;
    protected override void Dispose() { }
    public override void Replace(string id) { }
    public override void Replace(ERarity rarity, IntRange upgradeRange) { }
    /// <summary>
    /// Ends at its first step, so a caller that runs it waits for nothing and gets no copies,
    /// whatever the count.
    /// </summary>
    public override IEnumerator<Wait> Replicate(int replications) { yield break; }
    public override void OnTap(TapEvent tap) { }
    public override void OnLongPress(PointerDownEvent? press) { }
    protected override void OnTrashView() { }
}

class RelicView : PassiveItemView;
