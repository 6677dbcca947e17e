/*
 * Defines passive items that can carry enchants. EquipmentModel adds no data of its own and hands
 * everything to PassiveItemModel, with null for the last argument. Equipment owns the list of
 * enchants and shows it to others through IEnchantable.
 */
namespace Teka.Pickups;

class EquipmentModel(string? id, string? name, Sprite? sprite, string? description, int price, ERarity rarity, string? visualEffect, string? soundEffect,
    List<AbilityModel>? abilities) : PassiveItemModel(id, name, sprite, description, price, rarity, visualEffect, soundEffect, abilities, null);

/// <summary>What the heroine wears. It carries enchants, which are small items of their own.</summary>
abstract class Equipment<T, U> : PassiveItem<T, U>, IEnchantable where T : EquipmentModel where U : PassiveItemView
{
    /// <summary>
    /// Created empty with the item, so it is never null.
    /// </summary>
    readonly List<Enchant> enchants = [];

    protected Equipment(T? model) : base(model) { }

    protected Equipment(T? model, U? view) : base(model, view) { }

    public virtual void Enchant(List<string> enchantsIDList, bool onObtain) { }
    /// <summary>
    /// The parameter has the same name as the field and hides it here. Inside this method the
    /// item's own list is reached only as this.enchants.
    /// </summary>
    public virtual void Enchant(List<Enchant> enchants, bool onObtain) { }
    /// <summary>
    /// Gives out the item's own list and not a copy, so adding to it also raises CountEnchants.
    /// </summary>
    public List<Enchant> GetEnchants() => enchants;
    public int CountEnchants() => enchants.Count;

    public override SceneObject? GetPickupGoal() => null;
    public override bool CanObtain() => true;
    protected override bool EndObtain() => true;
    protected override void Dispose() { }
    public override void Replace(string id) { }
    public override void Replace(ERarity rarity, IntRange upgradeRange) { }
    public override IEnumerator<Wait> Replicate(int replications) { yield break; }
    public override void OnTap(TapEvent tap) { }
    protected override void OnTrashView() { }
}

class EquipmentView : PassiveItemView;
