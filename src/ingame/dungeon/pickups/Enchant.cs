namespace Teka.Pickups;

class EnchantModel(string? id, string? name, Sprite? sprite, string? description, List<AbilityModel>? abilities)
    : EquipmentModel(id, name, sprite, description, 0, ERarity.None, null, null, abilities);

/// <summary>An improvement of a piece of equipment.</summary>
class Enchant : Equipment<EnchantModel, EnchantView>
{
    readonly IEnchantable? attachedEquipment;

    public Enchant(IEnchantable? attachedEquipment, EnchantModel? model) : base(model) => this.attachedEquipment = attachedEquipment;

    public Enchant(IEnchantable? attachedEquipment, EnchantModel? model, EnchantView? view) : base(model, view) => this.attachedEquipment = attachedEquipment;

    public override string GetPickupType() => "強化";

    /// <summary>The player knows the piece, not what is on it.</summary>
    public override IEnumerator<Wait> TriggerPopup()
    {
        yield return Wait.For((attachedEquipment as IPassiveAbilityContainer)?.TriggerPopup());
    }

    /// <summary>Takes effect without counting as newly obtained.</summary>
    public void Attach()
    {
        SetUser(Player.Hero);
        EndObtain();
    }

    public override void OnTap(TapEvent tap) { }
    protected override void OnTrashView() { }
}

class EnchantView : PassiveItemView;
