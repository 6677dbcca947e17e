/*
 * Computes a stat from other stats: the raw value passes through the linkers in order, then
 * through the inherited modifiers. Value is worked out anew at each read, so an announcement
 * carries no number and only tells listeners to read again. While broadcasting, a stat listens for
 * RefreshStatEvent and announces itself when a linked source changes, which passes a change along
 * a chain of stats. AbilityStat puts one more step on top of the finished value.
 */
namespace Teka.StatSystem;

interface ILinkBroadcaster
{
    /// <summary>From now on announces a change of itself whenever a stat changes that feeds it.</summary>
    void BoradcastLinkChanges();
    /// <summary>
    /// Takes back BoradcastLinkChanges, so whoever started the announcements can end them.
    /// </summary>
    void IgnoreStatChanges();
}

interface ILinkableStat : ILinkBroadcaster
{
    void AddLinker(StatLinker linker);
    void RemoveLinker(StatLinker linker);
    void ReplaceLinker(EStat targetStat, StatLinker replacement);
    void UnReplaceLinker(StatLinker replacement);
    void ClearLinkers();
}

/// <summary>A stat that other stats feed, before its modifiers apply.</summary>
class LinkableStat : CharacterStat, ILinkableStat
{
    /// <param name="broadcast">Announces from the start when one of its sources changes.</param>
    public LinkableStat(bool broadcast = false) => StartBroadcast(broadcast);

    /// <summary>
    /// The cast picks the constructor that takes a list; a bare null would fit the one for a single
    /// linker as well.
    /// </summary>
    public LinkableStat(string name, EStat type, int value, bool broadcast = false) : this(name, type, value, (List<StatLinker>?)null, broadcast) { }

    public LinkableStat(string name, EStat type, int value, StatLinker linker, bool broadcast = false) : this(name, type, value, [linker], broadcast) { }

    public LinkableStat(string name, EStat type, int value, List<StatLinker>? linkers, bool broadcast = false) : base(name, type, value)
    {
        foreach (StatLinker linker in linkers ?? [])
            Linkers.AddInOrder(linker);
        // Comes after the linkers are in, because starting walks that list to start their sources
        // too.
        StartBroadcast(broadcast);
    }

    /// <summary>In order of application.</summary>
    public List<StatLinker> Linkers { get; } = [];
    /// <summary>Linkers whose source no longer counts as a change of this stat, with what stands in for them.</summary>
    public Dictionary<StatLinker, StatLinker> Replacements { get; } = [];
    public override int Value => ApplyModifiers(ApplyLinkers(RawValue), EEffectAffinity.All);

    /// <summary>The highest value that the stat can show.</summary>
    public int GetMaxValue() => ApplyModifiers(MaximizeLinkers(RawValue), EEffectAffinity.All);

    public virtual void AddLinker(StatLinker linker) => Linkers.AddInOrder(linker);

    public virtual void RemoveLinker(StatLinker linker)
    {
        Linkers.Remove(linker);
        Replacements.Remove(linker);
    }

    /// <summary>
    /// Changes only what is announced: OnStatChange skips a replaced linker, while ApplyLinkers
    /// goes on using the original. Both the kind of the source and the Link have to agree, and a
    /// second replacement of the same linker takes the place of the first.
    /// </summary>
    public virtual void ReplaceLinker(EStat targetStat, StatLinker replacement)
    {
        foreach (StatLinker linker in Linkers)
        {
            if (linker.LinkingStat?.StatType == targetStat && linker.Link == replacement.Link)
                Replacements[linker] = replacement;
        }
    }

    public virtual void UnReplaceLinker(StatLinker replacement)
    {
        foreach (StatLinker linker in Linkers)
        {
            // Removing here is allowed during the loop because the loop runs over Linkers, not
            // over Replacements.
            if (Replacements.GetValueOrDefault(linker) == replacement)
                Replacements.Remove(linker);
        }
    }

    public virtual void ClearLinkers() => Linkers.Clear();

    public virtual void BoradcastLinkChanges()
    {
        // Sources that are linked themselves have to announce their own changes first, or a change
        // further down the chain would not get here.
        foreach (StatLinker linker in Linkers)
            (linker.LinkingStat as ILinkBroadcaster)?.BoradcastLinkChanges();
        GameEvents.AddEventListener<RefreshStatEvent>(OnStatChange);
    }

    /// <summary>
    /// Reaches the sources through the present list, so it has to run while the linkers that were
    /// started are still in it.
    /// </summary>
    public virtual void IgnoreStatChanges()
    {
        foreach (StatLinker linker in Linkers)
            (linker.LinkingStat as ILinkBroadcaster)?.IgnoreStatChanges();
        GameEvents.RemoveEventListener<RefreshStatEvent>(OnStatChange);
    }

    public virtual int ApplyLinkers(int value)
    {
        // Each linker receives the result of the one before, so their order can change the
        // outcome.
        foreach (StatLinker linker in Linkers)
            value = linker.ApplyLink(value);
        return value;
    }

    public virtual int MaximizeLinkers(int value)
    {
        foreach (StatLinker linker in Linkers)
            value = linker.Maximize(value);
        return value;
    }

    public bool IsLinkedTo(BaseStat stat) => Linkers.Exists(linker => linker.LinkingStat == stat);
    public bool IsRandomValue() => Linkers.Exists(linker => linker.LinkingStat is RandomizableStat);

    void StartBroadcast(bool broadcast)
    {
        if (broadcast)
            BoradcastLinkChanges();
    }

    void OnStatChange(RefreshStatEvent change)
    {
        // RaiseRefresh sends the same kind of event that is heard here, so the stat's own
        // announcement comes back; without this check a stat linked to itself would announce
        // without end.
        if (change.Stat == this)
            return;
        foreach (StatLinker linker in Linkers)
        {
            if (linker.LinkingStat != change.Stat || Replacements.ContainsKey(linker))
                continue;
            RaiseRefresh();
            // One announcement is enough, even where several linkers share the source.
            return;
        }
    }
}

class SecondaryStat : LinkableStat
{
    public SecondaryStat(string name, EStat type, int value, bool broadcast = false) : base(name, type, value, broadcast) { }
    public SecondaryStat(string name, EStat type, int value, List<StatLinker>? linkers, bool broadcast = false) : base(name, type, value, linkers, broadcast) { }
}

/// <summary>The level or the repetitions of an ability.</summary>
class AbilityStat : LinkableStat
{
    public AbilityStat(BaseAbility? ability, string name, EStat type, int value) : base(name, type, value) => Ability = ability;
    public AbilityStat(BaseAbility? ability, string name, EStat type, int value, List<StatLinker>? linkers) : base(name, type, value, linkers) => Ability = ability;

    protected BaseAbility? Ability { get; }

    /// <summary>The level also follows what its user has learned about actions of this kind.</summary>
    public override int Value
    {
        get
        {
            int value = base.Value;
            // Only a level is changed here, repetitions keep the base value. The lookup goes by
            // the exact class of the action, so modifiers listed under a base class of it are not
            // found.
            if (StatType == EStat.AbilityLevel && Ability?.Model?.Action is { } action && Ability.Source?.GetUser() is ICharacter user
                && user.GetActionModifiers().TryGetValue(action.GetType(), out List<ActionModifier>? modifiers))
            {
                // Sorts a copy and leaves the user's list as it is; modifiers of equal Order keep
                // their place in that list.
                foreach (ActionModifier modifier in modifiers.OrderBy(modifier => modifier.Order))
                    value = modifier.Apply(value);
            }
            return value;
        }
    }
}
