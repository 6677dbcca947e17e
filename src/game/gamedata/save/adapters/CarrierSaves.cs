/*
 * Defines the saves of single things that a run holds: cards, relics, potions, equipment,
 * statuses, powers and modifiers. AbilityContainerSave is the shared base for carriers of
 * abilities; its type parameter ties each class to its own kind of record, and ApplySave hands
 * back the carrier it was given, null included, unless a derived class overrides it. Each concrete
 * class adds one typed, nullable property for the thing itself.
 */
namespace Teka.SaveSystem;

/// <summary>Turns a part of the run into its saved record, or back.</summary>
abstract class SaveState;

/// <summary>A saved carrier of abilities.</summary>
abstract class AbilityContainerSave<T> : SaveState where T : AbilityContainerData
{
    protected AbilityContainerSave(IAbilityContainer? container) { }

    protected AbilityContainerSave(T? data) { }

    public T? GetSaveData() => null;

    /// <summary>Lays the saved state over a carrier and gives it back.</summary>
    public virtual IAbilityContainer? ApplySave(IAbilityContainer? container) => container;
}

/// <summary>
/// The live constructor takes any IAbilityContainer, here and in the relic, potion and equipment
/// saves, so the compiler does not stop a carrier of the wrong kind; the caller has to pass the
/// right one.
/// </summary>
class CardSave : AbilityContainerSave<CardSaveData>
{
    public CardSave(IAbilityContainer? card) : base(card) { }
    public CardSave(CardSaveData? data) : base(data) { }
    public Card? Card => null;
}

class RelicSave : AbilityContainerSave<RelicSaveData>
{
    public RelicSave(IAbilityContainer? relic) : base(relic) { }
    public RelicSave(RelicSaveData? data) : base(data) { }
    public Relic? Relic => null;
}

class PotionSave : AbilityContainerSave<PotionSaveData>
{
    public PotionSave(IAbilityContainer? potion) : base(potion) { }
    public PotionSave(PotionSaveData? data) : base(data) { }
    public Potion? Potion => null;
}

abstract class EquipmentSave<T> : AbilityContainerSave<T> where T : EquipmentSaveData
{
    protected EquipmentSave(IAbilityContainer? equipment, List<Enchant>? enchants) : base(equipment) { }
    protected EquipmentSave(T? data) : base(data) { }
}

class WeaponSave : EquipmentSave<WeaponSaveData>
{
    public WeaponSave(IAbilityContainer? weapon, List<Enchant>? enchants) : base(weapon, enchants) { }
    public WeaponSave(WeaponSaveData? data) : base(data) { }
    public Weapon? Weapon => null;
}

class ArmorSave : EquipmentSave<ArmorSaveData>
{
    public ArmorSave(IAbilityContainer? armor, List<Enchant>? enchants) : base(armor, enchants) { }
    public ArmorSave(ArmorSaveData? data) : base(data) { }
    public Armor? Armor => null;
}

class AccessorySave : EquipmentSave<AccessorySaveData>
{
    public AccessorySave(IAbilityContainer? accessory, List<Enchant>? enchants) : base(accessory, enchants) { }
    public AccessorySave(AccessorySaveData? data) : base(data) { }
    public Accessory? Accessory => null;
}

/// <summary>
/// Narrows the live constructor to IPermanent, which must remain convertible to IAbilityContainer
/// for the call to the base to compile.
/// </summary>
abstract class PermanentsSave<T> : AbilityContainerSave<T> where T : PermanentsSaveData
{
    protected PermanentsSave(IPermanent? permanent) : base(permanent) { }
    protected PermanentsSave(T? data) : base(data) { }
}

class StatusSave : PermanentsSave<StatusSaveData>
{
    public StatusSave(IPermanent? status) : base(status) { }
    public StatusSave(StatusSaveData? data) : base(data) { }
    public Status? Status => null;
}

class PowerSave : PermanentsSave<PowerSaveData>
{
    public PowerSave(IPermanent? power) : base(power) { }
    public PowerSave(PowerSaveData? data) : base(data) { }
    public Power? Power => null;
}

/// <summary>
/// Stands outside AbilityContainerSave, since a modifier is not handled as a carrier here. It
/// therefore declares its own GetSaveData and has no ApplySave.
/// </summary>
class ModifierSave : SaveState
{
    public ModifierSave(BaseModifier? modifier) { }
    public ModifierSave(ModifierSaveData? data) { }
    public ModifierSaveData? GetSaveData() => null;
    public BaseModifier? Modifier => null;
}
