/*
 * Three kinds of equipment, weapon, armor and accessory, each made of a model class that hands its
 * values unchanged to EquipmentModel and an entity class that ties this model to the shared
 * EquipmentView. The kinds add no data of their own: they differ in their type, which generic code
 * can tell apart, and in the text that GetPickupType returns. A further kind needs the same pair
 * of classes, with both constructors passed on to the base.
 */
namespace Teka.Pickups;

class WeaponModel(string? id, string? name, Sprite? sprite, string? description, int price, ERarity rarity, string? visualEffect, string? soundEffect, List<AbilityModel>? abilities)
    : EquipmentModel(id, name, sprite, description, price, rarity, visualEffect, soundEffect, abilities);

class Weapon : Equipment<WeaponModel, EquipmentView>
{
    public Weapon(WeaponModel? model) : base(model) { }

    public Weapon(WeaponModel? model, EquipmentView? view) : base(model, view) { }

    public override string GetPickupType() => "武器";
}

class ArmorModel(string? id, string? name, Sprite? sprite, string? description, int price, ERarity rarity, string? visualEffect, string? soundEffect, List<AbilityModel>? abilities)
    : EquipmentModel(id, name, sprite, description, price, rarity, visualEffect, soundEffect, abilities);

class Armor : Equipment<ArmorModel, EquipmentView>
{
    public Armor(ArmorModel? model) : base(model) { }

    public Armor(ArmorModel? model, EquipmentView? view) : base(model, view) { }

    public override string GetPickupType() => "防具";
}

class AccessoryModel(string? id, string? name, Sprite? sprite, string? description, int price, ERarity rarity, string? visualEffect, string? soundEffect, List<AbilityModel>? abilities)
    : EquipmentModel(id, name, sprite, description, price, rarity, visualEffect, soundEffect, abilities);

class Accessory : Equipment<AccessoryModel, EquipmentView>
{
    public Accessory(AccessoryModel? model) : base(model) { }

    public Accessory(AccessoryModel? model, EquipmentView? view) : base(model, view) { }

    public override string GetPickupType() => "アクセ";
}
