/*
 * Gives worn items their enchants and their detail window. Ids are turned into Enchant items tied
 * to this piece, then the list overload deletes the old ones and puts the new ones in effect.
 * Enchant derives from Equipment too, so changes to the shared overrides here reach it unless it
 * overrides them.
 */
namespace Teka.Pickups;

class EquipmentModel(string? id, string? name, Sprite? sprite, string? description, int price, ERarity rarity, string? visualEffect, string? soundEffect,
    List<AbilityModel>? abilities) : PassiveItemModel(id, name, sprite, description, price, rarity, visualEffect, soundEffect, abilities, null);

/// <summary>What the heroine wears. It carries enchants, which are small items of their own.</summary>
abstract class Equipment<T, U> : PassiveItem<T, U>, IEnchantable where T : EquipmentModel where U : PassiveItemView
{
    List<Enchant>? enchants;
    IBaseWindow? detailWindow;

    protected Equipment(T? model) : base(model) { }

    protected Equipment(T? model, U? view) : base(model, view) { }

    /// <summary>An empty list leaves it as it is; any other takes the place of all enchants.</summary>
    public virtual void Enchant(List<string> enchantsIDList, bool onObtain)
    {
        // Unknown ids are skipped and repeated ones each make an enchant. If no id is known, the
        // old enchants stay.
        List<Enchant> made = [];
        foreach (string id in enchantsIDList ?? [])
            if (DatabaseManager.Find<EnchantModel>(id) is { } model)
                made.Add(new Enchant(this, model));
        if (made.Count > 0)
            Enchant(made, onObtain);
    }

    /// <summary>
    /// Unlike the overload for ids, an empty list here removes all enchants. Do not pass the list
    /// from GetEnchants: it is cleared before the new ones are read.
    /// </summary>
    public virtual void Enchant(List<Enchant> enchants, bool onObtain)
    {
        List<Enchant> carried = GetEnchants();
        carried.ForEach(before => before.Delete());
        carried.Clear();
        foreach (Enchant enchant in enchants)
        {
            // Obtaining is for a fresh gain; Attach only sets the user and ends the obtaining.
            if (onObtain)
                enchant.ObtainImmediate();
            else
                enchant.Attach();
            carried.Add(enchant);
        }
    }

    /// <summary>
    /// Created on first use and handed out live, so callers' changes affect the piece.
    /// </summary>
    public virtual List<Enchant> GetEnchants() => enchants ??= [];
    public virtual int CountEnchants() => GetEnchants().Count;

    public override SceneObject? GetPickupGoal() => null;
    public override bool CanObtain() => true;

    protected override bool EndObtain()
    {
        // Enchant.Attach gets here without a view, so refreshing depends on one being attached.
        if (AttachedView != null)
            RefreshView();
        return true;
    }

    protected override void Dispose() { }
    public override void Replace(string id) { }
    public override void Replace(ERarity rarity, IntRange upgradeRange) { }

    public override IEnumerator<Wait> Replicate(int replications)
    {
        yield return default;
    }

    public override void OnTap(TapEvent tap)
    {
        SFX.Play(ESFX.TapMisc);
        // A second tap opens no second window while the first is open; a null or closed one is
        // replaced.
        if (detailWindow?.IsOpen() != true)
            detailWindow = Window.Show(new ItemDetailWindow<IPickable>(this));
    }

    protected override void OnTrashView()
    {
        // Enchants are deleted before the base cleans up. Enchant's own override is empty, so this
        // goes no deeper.
        GetEnchants().ForEach(enchant => enchant.Delete());
        base.OnTrashView();
    }
}

class EquipmentView : PassiveItemView;
