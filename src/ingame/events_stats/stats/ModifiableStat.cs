namespace Teka.StatSystem;

interface IModifiableStat
{
    void AddModifier(BaseModifier modifier);
    void RemoveModifier(BaseModifier modifier);
    void ClearModifiers(EEffectAffinity affinity);
}

static class ModifiableStats
{
    /// <summary>Changes it for a time. Without a duration that is the dungeon.</summary>
    public static void AddModifier(this IModifiableStat stat, BaseModifier modifier, BaseDuration? duration)
    {
        stat.AddModifier(modifier);
        // Last, because the duration of a status that has just gone ends at once and takes the modifier out again.
        (duration ?? BaseDuration.EndOfDungeon).Start(modifier);
    }
}

/// <summary>A stat that modifiers change, in their order, each result rounded.</summary>
class ModifiableStat(string name = "NullStat", EStat type = EStat.None, int value = 0) : BaseStat(name, type, value), IModifiableStat
{
    /// <summary>In order of application.</summary>
    readonly List<BaseModifier> modifiers = [];

    public override int Value => ApplyModifiers(RawValue, EEffectAffinity.All);
    public bool IsModified => modifiers.Count > 0;

    public virtual void AddModifier(BaseModifier modifier)
    {
        modifiers.AddInOrder(modifier);
        modifier.SetModifiedStat(this);
        RaiseRefresh();
    }

    public virtual void RemoveModifier(BaseModifier modifier)
    {
        modifiers.Remove(modifier);
        RaiseRefresh();
    }

    public virtual void ClearModifiers(EEffectAffinity affinity)
    {
        if (!IsModified)
            return;
        modifiers.RemoveAll(modifier => IsOfSide(modifier, affinity));
        RaiseRefresh();
    }

    public void ClearEmptyModifiers()
    {
        foreach (BaseModifier empty in modifiers.FindAll(modifier => modifier.Value == 0))
            RemoveModifier(empty);
    }

    /// <summary>The live list.</summary>
    public List<BaseModifier> GetModifiers() => modifiers;

    public int GetBuffValue() => ApplyModifiers(RawValue, EEffectAffinity.Buff);
    public int GetDebuffValue() => ApplyModifiers(RawValue, EEffectAffinity.Debuff);

    /// <summary>The factors added up, as the badges of stats show them; 1 without any.</summary>
    public int GetTotalMultiplier()
    {
        float total = 0;
        bool isMultiplied = false;
        foreach (BaseModifier modifier in modifiers)
        {
            if (modifier.ModifierType != EModifierType.Multiplication)
                continue;
            total += modifier.Value;
            isMultiplied = true;
        }
        return isMultiplied ? (int)total : 1;
    }

    /// <summary>What the modifiers make of nothing.</summary>
    public int GetTotalMod(EEffectAffinity cullAffinity)
    {
        int total = 0;
        foreach (BaseModifier modifier in modifiers)
        {
            if (modifier.ModifierType == EModifierType.Multiplication || IsOfSide(modifier, cullAffinity))
                total = modifier.Apply(total);
        }
        return total;
    }

    /// <summary>Factors help and hurt alike, so they only count where nothing is filtered.</summary>
    public int ApplyModifiers(int value, EEffectAffinity cullAffinity)
    {
        foreach (BaseModifier modifier in modifiers)
        {
            if (IsOfSide(modifier, cullAffinity) && (cullAffinity == EEffectAffinity.All || modifier.ModifierType != EModifierType.Multiplication))
                value = modifier.Apply(value);
        }
        return value;
    }

    static bool IsOfSide(BaseModifier modifier, EEffectAffinity side) => side == EEffectAffinity.All || modifier.Affinity == side;
}

/// <summary>The modifiable stat of characters and abilities.</summary>
class CharacterStat(string name = "NullStat", EStat type = EStat.None, int value = 0) : ModifiableStat(name, type, value)
{
    public CharacterStat(int value) : this("", EStat.None, value) { }
}
