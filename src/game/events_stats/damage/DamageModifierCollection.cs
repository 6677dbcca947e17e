/*
 * Keeps damage modifiers in lists under the damage source that they affect, behind an abstract
 * base that names the operations. DamageOutput and DamageResistance use the same kind of storage
 * for the two directions of damage, each instance with a dictionary of its own. ApplyModifiers
 * receives the hit as a struct copy and returns a number, so the caller's Damage keeps its amount.
 */
namespace Teka.StatSystem;

/// <summary>
/// Deals only in BaseDamageModifier and holds no storage; where the modifiers are kept is up to the
/// subclass.
/// </summary>
abstract class BaseDamageModifierCollection
{
    public abstract void AddAModifier(BaseDamageModifier modifier, BaseDuration? duration);
    public abstract void RemoveModifier(BaseDamageModifier modifier);
    public abstract void RemoveModifier(EDamageSource source);
    protected abstract void OnModificationEnd(DamageModifierEndEvent endEvent);
}

/// <summary>Damage modifiers by the source that they change.</summary>
class DamageModifierCollection : BaseDamageModifierCollection
{
    /// <summary>
    /// A source without an entry makes the indexer throw, so read with TryGetValue. The property
    /// has no setter, but whoever holds the collection can change the dictionary and its lists.
    /// </summary>
    public Dictionary<EDamageSource, List<DamageModifier>> Modifiers { get; } = [];

    public bool IsEmpty() => true;
    public bool IsAffecting(EDamageSource source) => false;
    public bool Contains(BaseDamageModifier modifier) => false;
    public override void AddAModifier(BaseDamageModifier modifier, BaseDuration? duration) { }
    public override void RemoveModifier(BaseDamageModifier modifier) { }
    public override void RemoveModifier(EDamageSource source) { }
    protected override void OnModificationEnd(DamageModifierEndEvent endEvent) { }
    public void ClearAll() { }
    public void Clear(EDamageSource source, EDamageModifierAxis side) { }
    public void ClearBuffs(EDamageSource source) { }
    public void ClearDebuffs(EDamageSource source) { }
    /// <summary>
    /// The getter of Damage.Amount stops at 0, so a hit built with -5 counts as 0 here.
    /// </summary>
    public virtual int ApplyModifiers(Damage damage) => damage.Amount;
}

/// <summary>What changes the damage that a character deals.</summary>
class DamageOutput : DamageModifierCollection;

/// <summary>What changes the damage that a character takes.</summary>
class DamageResistance : DamageModifierCollection
{
    public override int ApplyModifiers(Damage damage) => damage.Amount;
}
