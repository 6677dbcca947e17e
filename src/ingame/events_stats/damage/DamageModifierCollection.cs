namespace Teka.StatSystem;

abstract class BaseDamageModifierCollection
{
    public abstract void AddAModifier(BaseDamageModifier modifier, BaseDuration? duration);
    public abstract void RemoveModifier(BaseDamageModifier modifier);
    public abstract void RemoveModifier(EDamageSource source);
    protected abstract void OnModificationEnd(DamageModifierEndEvent endEvent);
}

/// <summary>Damage modifiers by the source that they change. Positive ones favour whoever holds the collection.</summary>
abstract class DamageModifierCollection : BaseDamageModifierCollection
{
    static readonly List<DamageModifier> none = [];

    /// <summary>In the order in which they came. A source without modifiers has no entry.</summary>
    public Dictionary<EDamageSource, List<DamageModifier>> Modifiers { get; } = [];

    public bool IsEmpty() => Modifiers.Count == 0;
    public bool IsAffecting(EDamageSource source) => Modifiers.ContainsKey(source);
    public bool Contains(BaseDamageModifier modifier) => modifier is DamageModifier damageModifier && Of(modifier.AffectedSource).Contains(damageModifier);

    /// <summary>Without a duration it lasts as long as the dungeon.</summary>
    public override void AddAModifier(BaseDamageModifier modifier, BaseDuration? duration)
    {
        if (modifier is not DamageModifier damageModifier)
            return;
        if (IsEmpty())
            GameEvents.AddEventListener<DamageModifierEndEvent>(OnModificationEnd);
        if (!Modifiers.TryGetValue(modifier.AffectedSource, out List<DamageModifier>? ofSource))
            Modifiers.Add(modifier.AffectedSource, ofSource = []);
        ofSource.Add(damageModifier);
        // Last, because the duration of a status that has just gone ends at once and takes the modifier out again.
        (duration ?? BaseDuration.EndOfDungeon).Start(modifier);
        RaiseChange(damageModifier);
    }

    public override void RemoveModifier(BaseDamageModifier modifier)
    {
        if (modifier is not DamageModifier damageModifier || !Modifiers.TryGetValue(modifier.AffectedSource, out List<DamageModifier>? ofSource))
            return;
        ofSource.Remove(damageModifier);
        if (ofSource.Count == 0)
            Modifiers.Remove(modifier.AffectedSource);
        if (IsEmpty())
            GameEvents.RemoveEventListener<DamageModifierEndEvent>(OnModificationEnd);
        RaiseChange(damageModifier);
    }

    public override void RemoveModifier(EDamageSource source)
    {
        if (source == EDamageSource.Any)
            ClearAll();
        else
            Clear(source, EDamageModifierAxis.All);
    }

    public void ClearAll()
    {
        Modifiers.Clear();
        GameEvents.RemoveEventListener<DamageModifierEndEvent>(OnModificationEnd);
        RaiseChange(null);
    }

    /// <param name="source">Any takes those of every source.</param>
    public void Clear(EDamageSource source, EDamageModifierAxis side)
    {
        IEnumerable<DamageModifier> held = source == EDamageSource.Any ? Modifiers.Values.SelectMany(ofSource => ofSource) : Of(source);
        foreach (DamageModifier modifier in held.Where(IsOfSide).ToList())
            RemoveModifier(modifier);

        bool IsOfSide(DamageModifier modifier) => side switch
        {
            EDamageModifierAxis.All => true,
            EDamageModifierAxis.Buff => modifier.Value > 0,
            EDamageModifierAxis.Debuff => modifier.Value < 0,
            _ => false,
        };
    }

    public void ClearBuffs(EDamageSource source)
    {
        Clear(source, EDamageModifierAxis.Buff);
        RaiseChange(null);
    }

    public void ClearDebuffs(EDamageSource source)
    {
        Clear(source, EDamageModifierAxis.Debuff);
        RaiseChange(null);
    }

    /// <summary>What is left of the hit. It can be below 0, which hits for 0.</summary>
    public abstract int ApplyModifiers(Damage damage);

    protected override void OnModificationEnd(DamageModifierEndEvent endEvent)
    {
        if (Contains(endEvent.Modifier))
            RemoveModifier(endEvent.Modifier);
    }

    /// <summary>Adds up the modifiers of the hit's own source, then those of any source. Percentages are of the hit as it came in.</summary>
    /// <param name="testConditions">Leaves out modifiers of the hit's own source whose condition it does not meet.</param>
    /// <param name="substitution">Set where a modifier puts its own value in the hit's place; the change then means nothing.</param>
    /// <param name="isLeftOut">Says which modifiers do not count.</param>
    /// <param name="coming">Counted as if they were held already.</param>
    protected float GetChange(Damage damage, bool testConditions, out int? substitution, Predicate<DamageModifier>? isLeftOut = null, List<DamageModifier>? coming = null)
    {
        float additions = 0, percentages = 0;
        substitution = AddUp(damage.Source, testConditions);
        if (substitution == null && damage.Source != EDamageSource.Any)
            substitution = AddUp(EDamageSource.Any, false);
        return additions + percentages * damage.Amount * 0.01f;

        int? AddUp(EDamageSource source, bool testConditions)
        {
            foreach (DamageModifier modifier in coming == null ? Of(source) : [.. Of(source), .. coming.Where(modifier => modifier.AffectedSource == source)])
            {
                if (testConditions && !modifier.DamageMatch.IsMatchOrEmpty(damage) || isLeftOut?.Invoke(modifier) == true)
                    continue;
                switch (modifier.ApplicationType)
                {
                    case EDamageModifierType.Addition:
                        additions += modifier.Value;
                        break;
                    case EDamageModifierType.Percent:
                        percentages += modifier.Value;
                        break;
                    case EDamageModifierType.Substitution:
                        return (int)MathF.Round(modifier.Value);
                }
            }
            return null;
        }
    }

    List<DamageModifier> Of(EDamageSource source) => Modifiers.GetValueOrDefault(source, none);

    void RaiseChange(DamageModifier? modifier) => GameEvents.RaiseEvent(new DamageModifierEvent(this, modifier));
}

/// <summary>What changes the damage that a character deals.</summary>
class DamageOutput : DamageModifierCollection
{
    public override int ApplyModifiers(Damage damage)
    {
        float change = GetChange(damage, false, out int? substitution);
        return substitution ?? (int)MathF.Floor(damage.Amount + change);
    }
}

/// <summary>What changes the damage that a character takes.</summary>
class DamageResistance : DamageModifierCollection
{
    public override int ApplyModifiers(Damage damage) => Apply(damage, null, null);

    /// <summary>What will be left of a hit that is still to come.</summary>
    /// <param name="isAfterTurn">It comes after the holder's turn, when the statuses that end with it are gone.</param>
    public int Forecast(Damage damage, bool isAfterTurn, List<DamageModifier>? coming)
        => Apply(damage, isAfterTurn ? static modifier => modifier.GetDuration() is StatusDuration { Status.IsInLastTurn: true } : null, coming);

    int Apply(Damage damage, Predicate<DamageModifier>? isLeftOut, List<DamageModifier>? coming)
    {
        float change = GetChange(damage, true, out int? substitution, isLeftOut, coming);
        return substitution ?? (damage.Amount - change).TrueRound();
    }
}
