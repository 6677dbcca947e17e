/*
 * Carries cards, relics, potions, equipment, statuses and powers between the live run and their
 * saved records. An adapter is made either from a live carrier, whose state it copies into a
 * record, or from a record already read. GetSaveData hands out the record; the property named
 * after the carrier goes through Rebuild, which looks up the model, makes a new carrier and lays
 * the saved state over it with ApplySave. Subclasses add to the record after the base constructor
 * has made it, so a null carrier leaves it null throughout.
 */
namespace Teka.SaveSystem;

/// <summary>Turns a part of the run into its saved record, or back.</summary>
abstract class SaveState;

/// <summary>A saved carrier of abilities. Durations of abilities begin anew; their countdowns go on.</summary>
abstract class AbilityContainerSave<T> : SaveState where T : AbilityContainerData, new()
{
    /// <summary>
    /// Null after a null carrier or a null record; Rebuild then gives null and ApplySave changes
    /// nothing.
    /// </summary>
    readonly T? data;

    protected AbilityContainerSave(IAbilityContainer? container)
    {
        if (container == null)
            return;
        data = new() { ID = container.GetID(), IsEnabled = container.GetIsEnabled() };
        // Records follow the order of GetAbilities, on which PermanentsSave relies when it adds
        // durations by index. An ability without a trigger is written with countdown 0.
        foreach (BaseAbility ability in container.GetAbilities() ?? [])
            data.Abilities.Add(new() { ID = ability.ID, TriggerCountdown = ability.Trigger?.GetCountdown() ?? 0 });
    }

    protected AbilityContainerSave(T? data) => this.data = data;

    public T? GetSaveData() => data;

    /// <summary>Lays the saved state over a carrier and gives it back.</summary>
    public virtual IAbilityContainer? ApplySave(IAbilityContainer? container)
    {
        if (container == null || data == null)
            return container;
        container.SetEnable(data.IsEnabled);
        // Abilities are matched by ID, not by place: one without a record keeps the countdown it
        // has, and a record without a partner is passed over.
        foreach (BaseAbility ability in container.GetAbilities())
            foreach (AbilitySaveData saved in data.Abilities)
                if (saved?.ID != null && ability?.ID == saved.ID)
                    ability.Trigger?.SetCountdown(saved.TriggerCountdown);
        return container;
    }

    /// <summary>A new carrier of the saved kind in the saved state.</summary>
    protected TCarrier? Rebuild<TModel, TCarrier>(Func<TModel?, TCarrier> make) where TModel : EntityModel where TCarrier : class, IAbilityContainer
    {
        if (data == null)
            return null;
        // An ID that the database does not know still reaches make, with a null model; only a
        // missing record gives a null carrier.
        TCarrier carrier = make(DatabaseManager.Find<TModel>(data.ID));
        ApplySave(carrier);
        return carrier;
    }
}

class CardSave : AbilityContainerSave<CardSaveData>
{
    public CardSave(IAbilityContainer? card) : base(card) { }

    public CardSave(CardSaveData? data) : base(data) { }

    public Card? Card
    {
        // Each read builds another card and starts the cost changes on it, so keep the result
        // instead of reading twice.
        get
        {
            Card? card = Rebuild<CardModel, Card>(model => new(model));
            ApplyCosts(card);
            return card;
        }
    }

    public void ApplyCosts(Card? card)
    {
        // Records that do not parse or that change another stat are skipped. ModifyCost hands back
        // a routine, which GameTick has to run.
        foreach (ModifierSaveData record in GetSaveData()?.CostModifiers ?? [])
            if (Modifier.Parse(record) is { TargetStat: EStat.EnergyCost } modifier && card != null)
                GameTick.RunCoroutine(card.ModifyCost(modifier));
    }
}

class RelicSave : AbilityContainerSave<RelicSaveData>
{
    public RelicSave(IAbilityContainer? relic) : base(relic) { }
    public RelicSave(RelicSaveData? data) : base(data) { }
    public Relic? Relic => Rebuild<RelicModel, Relic>(model => new(model));
}

class PotionSave : AbilityContainerSave<PotionSaveData>
{
    public PotionSave(IAbilityContainer? potion) : base(potion) { }
    public PotionSave(PotionSaveData? data) : base(data) { }
    public Potion? Potion => Rebuild<PotionModel, Potion>(model => new(model));
}

abstract class EquipmentSave<T> : AbilityContainerSave<T> where T : EquipmentSaveData, new()
{
    protected EquipmentSave(IAbilityContainer? equipment, List<Enchant>? enchants) : base(equipment)
    {
        // The base constructor has run by now, so the record is missing only when the equipment
        // was null; null enchants become an empty list.
        if (GetSaveData() is { } data)
            data.Enchants = [.. (enchants ?? []).Select(enchant => enchant.GetID())];
    }

    protected EquipmentSave(T? data) : base(data) { }
}

class WeaponSave : EquipmentSave<WeaponSaveData>
{
    public WeaponSave(IAbilityContainer? weapon, List<Enchant>? enchants) : base(weapon, enchants) { }
    public WeaponSave(WeaponSaveData? data) : base(data) { }
    /// <summary>
    /// Built once and kept, unlike a relic or a potion, so later readers share one weapon. A null
    /// result is not kept, and the next read tries again.
    /// </summary>
    public Weapon? Weapon => field ??= Rebuild<WeaponModel, Weapon>(model => new(model));
}

class ArmorSave : EquipmentSave<ArmorSaveData>
{
    public ArmorSave(IAbilityContainer? armor, List<Enchant>? enchants) : base(armor, enchants) { }
    public ArmorSave(ArmorSaveData? data) : base(data) { }
    public Armor? Armor => field ??= Rebuild<ArmorModel, Armor>(model => new(model));
}

class AccessorySave : EquipmentSave<AccessorySaveData>
{
    public AccessorySave(IAbilityContainer? accessory, List<Enchant>? enchants) : base(accessory, enchants) { }
    public AccessorySave(AccessorySaveData? data) : base(data) { }
    public Accessory? Accessory => field ??= Rebuild<AccessoryModel, Accessory>(model => new(model));
}

abstract class PermanentsSave<T> : AbilityContainerSave<T> where T : PermanentsSaveData, new()
{
    protected PermanentsSave(IPermanent? permanent) : base(permanent)
    {
        if (GetSaveData() is not { } data)
            return;
        data.Stacks = permanent?.GetStacks()?.CurrentValue ?? 0;
        List<BaseAbility> abilities = permanent?.GetAbilities() ?? [];
        // Both lists come from GetAbilities on the same permanent, so index i means the same
        // ability in each. ApplySave does not read these ticks back.
        for (int i = 0; i < data.Abilities.Count; i++)
            data.Abilities[i].DurationTicks = abilities[i].GetDuration()?.RemainingTicks ?? 0;
    }

    protected PermanentsSave(T? data) : base(data) { }

    protected int Stacks => GetSaveData()?.Stacks ?? 0;
}

class StatusSave : PermanentsSave<StatusSaveData>
{
    public StatusSave(IPermanent? status) : base(status) { }
    public StatusSave(StatusSaveData? data) : base(data) { }
    public Status? Status => Rebuild<StatusModel, Status>(model => new(model, Stacks));
}

class PowerSave : PermanentsSave<PowerSaveData>
{
    public PowerSave(IPermanent? power) : base(power)
    {
        if (power is TemporaryPower temporary)
            GetSaveData()!.Duration = ModifierSave.ToData(temporary);
    }

    public PowerSave(PowerSaveData? data) : base(data) { }

    public Power? Power => Rebuild<PowerModel, Power>(model =>
    {
        // Without a duration the power is a plain one that stays. Otherwise the duration is
        // started on the new TemporaryPower here, before Rebuild applies the ability state.
        if (BaseDuration.NewDuration(GetSaveData()?.Duration) is not { } duration)
            return new(model, Stacks);
        var temporary = new TemporaryPower(model, Stacks);
        duration.Start(temporary);
        return temporary;
    });
}
