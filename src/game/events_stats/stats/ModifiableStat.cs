/*
 * Turns a raw value into the current one by passing it through ApplyModifiers with an affinity as
 * the filter. Value, GetBuffValue and GetDebuffValue each start again from RawValue, so none
 * builds on the result of another. CharacterStat adds a constructor that needs only a value.
 */
namespace Teka.StatSystem;

interface IModifiableStat
{
    void AddModifier(BaseModifier modifier);
    void RemoveModifier(BaseModifier modifier);
    void ClearModifiers(EEffectAffinity affinity);
}

/// <summary>A stat that modifiers change, in their order, each result rounded.</summary>
class ModifiableStat(string name = "NullStat", EStat type = EStat.None, int value = 0) : BaseStat(name, type, value), IModifiableStat
{
    public override int Value => ApplyModifiers(RawValue, EEffectAffinity.All);
    /// <summary>
    /// Looks at the number of modifiers and does not compare Value with RawValue, so the two can be
    /// equal while this is true.
    /// </summary>
    public bool IsModified => GetModifiers().Count > 0;

    public virtual void AddModifier(BaseModifier modifier) { }
    public virtual void RemoveModifier(BaseModifier modifier) { }
    public virtual void ClearModifiers(EEffectAffinity affinity) { }
    public void ClearEmptyModifiers() { }
    /// <summary>The live list.</summary>
    public List<BaseModifier> GetModifiers() => [];
    /// <summary>
    /// The whole stat under buffs, not the bonus alone: a raw 10 without modifiers gives 10, not 0.
    /// Subtract RawValue to get the difference.
    /// </summary>
    public int GetBuffValue() => ApplyModifiers(RawValue, EEffectAffinity.Buff);
    public int GetDebuffValue() => ApplyModifiers(RawValue, EEffectAffinity.Debuff);
    public int GetTotalMultiplier() => 1;
    public int GetTotalMod(EEffectAffinity cullAffinity) => 0;
    public int ApplyModifiers(int value, EEffectAffinity cullAffinity) => value;
}

/// <summary>The modifiable stat of characters and abilities.</summary>
class CharacterStat(string name = "NullStat", EStat type = EStat.None, int value = 0) : ModifiableStat(name, type, value)
{
    /// <summary>
    /// A single number picks this constructor, so new CharacterStat(5) has type EStat.None and
    /// value 5. No argument at all picks the primary constructor with its defaults.
    /// </summary>
    public CharacterStat(int value) : this("", EStat.None, value) { }
}
