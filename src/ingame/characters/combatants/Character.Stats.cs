/*
 * Holds what changes a character's numbers and what it may do: stats, damage modifiers,
 * restrictions, preventions and action modifiers. The stat collection may be null, and lookups
 * then give null, while the other helpers are made on first use. IsActionDisabled reads the field
 * and so creates nothing. Preventions and action modifiers are filed under the exact type
 * argument, so the same type must be given when adding and when asking.
 */
namespace Teka.Characters;

partial class Character<TModel, TView>
{
    readonly Dictionary<Type, List<ActionModifier>> actionModifiers = [];
    /// <summary>
    /// Per type of permanent, the bar for each condition; a bar holds while its value is at least
    /// 1.
    /// </summary>
    readonly Dictionary<Type, Dictionary<BaseMatch, VariableStat>> preventions = [];
    DamageResistance? resistances;
    DamageOutput? damageOutput;
    ActionRestriction? restrictions;

    /// <summary>Made by the constructor of each kind of character.</summary>
    protected CharacterStatCollection? StatCollection { get; set; }
    protected PermanentCollection? Permanents { get; set; }

    public StatCollection? GetStatCollection() => StatCollection;

    public BaseStat? GetStat(EStat stat) => StatCollection?.GetStat(stat);

    public T? GetStat<T>(EStat stat) where T : BaseStat => GetStat(stat) as T;

    public VitalStat? GetHP() => GetStat<VitalStat>(EStat.Hp);

    public VariableStat? GetBlock() => GetStat<VariableStat>(EStat.Block);

    public PermanentCollection GetPermanentCollection() => Permanents ??= new(this, new EntityGalleryModel(1, 3, 2, 0, new(0, 1)));

    public DamageResistance GetResistances() => resistances ??= new();

    public DamageOutput GetDamageOutput() => damageOutput ??= new();

    public ActionRestriction GetRestrictions() => restrictions ??= new();

    public IReadOnlyDictionary<Type, List<ActionModifier>> GetActionModifiers() => actionModifiers;

    /// <summary>
    /// Gathers modifiers from the modifiable stats only, into a new list, so adding to or removing
    /// from it leaves the stats alone.
    /// </summary>
    public List<BaseModifier> GetAllModifiers()
    {
        var all = new List<BaseModifier>();
        foreach (ModifiableStat stat in StatCollection?.GetAllStats<ModifiableStat>() ?? [])
            all.AddRange(stat.GetModifiers());
        return all;
    }

    public bool IsActionDisabled(BaseAction? action) => restrictions?.IsDisabled(action) ?? false;

    public bool IsActionDisabled<T>() where T : BaseAction => restrictions?.IsDisabled<T>() ?? false;

    /// <summary>Rewrites the stats themselves, as the group of an enemy asks for it.</summary>
    /// <param name="resetHp">Without it the life stays as it is.</param>
    public void ReplaceStats(List<BaseModifier>? modifiers, bool resetHp)
    {
        if (modifiers is not { Count: > 0 })
            return;
        foreach (BaseModifier modifier in modifiers)
        {
            // Skips empty entries, stats this character lacks, and HP unless it may be reset.
            if (modifier == null || GetStat(modifier.TargetStat) is not { } stat || stat.StatType == EStat.Hp && !resetHp)
                continue;
            // Written into the raw value, so no modifier remains to be removed, and two for one
            // stat build on each other.
            stat.RawValue = modifier.Apply(stat.RawValue);
            // Filled again after the raw value has changed, so that the life starts at its new
            // maximum.
            if (stat is VitalStat hp && stat.StatType == EStat.Hp)
                hp.SetToMax();
            Raise(new RefreshStatEvent(stat));
        }
        RefreshView();
    }

    public IEnumerator<Wait> ModifyStat(BaseModifier modifier, BaseDuration? duration, SceneObject? popupRoot = null)
    {
        BaseStat? stat = GetStat(modifier.TargetStat);
        // Read before the modifier is added, so that the popup shows the real change: from 3 to 1
        // gives -2 with the down icon.
        int old = stat?.Value ?? 0;
        StatCollection?.AddModifier(modifier, duration);
        if (stat is ViewableStat viewable)
        {
            int change = stat.Value - old;
            SceneObject? root = popupRoot ?? GetPopupCenter();
            if (change < 0)
                Popup.DebuffUpPopup(change, viewable.DownIcon, root);
            else
                Popup.BuffUpPopup(change, viewable.UpIcon, root);
        }
        yield return default;
    }

    public IEnumerator<Wait> Unmodify(EStat stat, EEffectAffinity affinity)
    {
        StatCollection?.ClearModifiers(stat, affinity);
        yield return default;
    }

    /// <summary>Keeps statuses or powers that match off this character. Bars on the same condition add up.</summary>
    public IEnumerator<Wait> AddPrevention<T>(BaseMatch? condition, BaseDuration? duration, int intensity) where T : class, IPermanent
    {
        condition ??= new AND();
        if (!preventions.TryGetValue(typeof(T), out Dictionary<BaseMatch, VariableStat>? bars))
            preventions[typeof(T)] = bars = [];
        if (!bars.TryGetValue(condition, out VariableStat? bar))
            bars[condition] = bar = new VariableStat(0);
        // Each call adds its own modifier with its own duration, so two bars of 1 make 2, and the
        // condition still holds when one of them ends.
        bar.AddModifier(Modifier.Plus(intensity, duration, bar));
        yield return default;
    }

    public bool IsPreventing<T>(T permanent) where T : class, IPermanent
    {
        if (!preventions.TryGetValue(typeof(T), out Dictionary<BaseMatch, VariableStat>? bars))
            return false;
        // Dictionary allows removal during enumeration in current .NET, but not adding. Spent bars
        // are cleared on the way, as far as the loop gets before a match.
        foreach (var (condition, bar) in bars)
            if (bar.Value < 1)
                bars.Remove(condition);
            else if (condition.IsMatch(permanent))
                return true;
        return false;
    }

    public IEnumerator<Wait> AddActionModifier<T>(ActionModifier modifier, BaseDuration? duration) where T : BaseAction
    {
        duration?.Start(modifier);
        if (!actionModifiers.TryGetValue(typeof(T), out List<ActionModifier>? list))
            actionModifiers[typeof(T)] = list = [];
        list.Add(modifier);
        yield return default;
    }

    public void RemoveActionModifier<T>(ActionModifier modifier) where T : BaseAction => actionModifiers.GetValueOrDefault(typeof(T))?.Remove(modifier);

    /// <summary>
    /// Empties the list but keeps it under its type for the next modifier.
    /// </summary>
    public void ClearActionModifiers<T>() where T : BaseAction => actionModifiers.GetValueOrDefault(typeof(T))?.Clear();
}
