/*
 * Lets stats draw their value from other stats. A StatLinker names the feeding stat, the kind of
 * link and a weight; a LinkableStat holds a list of them and sends its raw value through
 * ApplyLinkers, then through ApplyModifiers. SecondaryStat and AbilityStat keep that path.
 * Announcing changes and managing links are separate interfaces, so a stat such as EventCountStat
 * can broadcast without accepting links.
 */
namespace Teka.StatSystem;

interface ILinkBroadcaster
{
    /// <summary>From now on announces a change of itself whenever a stat changes that feeds it.</summary>
    void BoradcastLinkChanges();
    void IgnoreStatChanges();
}

interface ILinkableStat : ILinkBroadcaster
{
    void AddLinker(StatLinker linker);
    void RemoveLinker(StatLinker linker);
    void ReplaceLinker(EStat targetStat, StatLinker replacement);
    /// <summary>
    /// Takes the replacement and not the target stat that ReplaceLinker asks for, so whoever
    /// replaces a link has to keep that instance to name it again.
    /// </summary>
    void UnReplaceLinker(StatLinker replacement);
    void ClearLinkers();
}

/// <summary>Feeds one stat into another.</summary>
class StatLinker(BaseStat? linkingStat, ELinkType link, float weight)
{
    /// <summary>
    /// Can be null, so test it before reading a value from it.
    /// </summary>
    public BaseStat? LinkingStat { get; } = linkingStat;
    public ELinkType Link { get; } = link;
    public float Weight { get; } = weight;
    /// <summary>
    /// Taken from the numeric value of the link type, so renumbering ELinkType changes it. Links of
    /// the same type have equal orders.
    /// </summary>
    public int Order { get; } = (int)link;

    public int Apply(int sourceValue, int linkedValue) => sourceValue;
    public int ApplyLink(int value) => value;
    public int Maximize(int value) => value;
    public int ApplyRaw(int value) => value;
    public int ApplyModifiersOnly(int value) => value;
}

/// <summary>A link as an ability's data names it: which stat of the user feeds which stat of the ability.</summary>
readonly record struct StatLink(EStat OriginStat, EStat LinkingStat, ELinkType LinkType = ELinkType.Substitution, float LinkWeight = 1);

/// <summary>A stat that other stats feed, before its modifiers apply.</summary>
class LinkableStat : CharacterStat, ILinkableStat
{
    /// <summary>
    /// The base constructor runs with its defaults: the name is NullStat, the type EStat.None and
    /// the value 0.
    /// </summary>
    public LinkableStat(bool broadcast = false) { }

    public LinkableStat(string name, EStat type, int value, bool broadcast = false) : base(name, type, value) { }

    /// <summary>
    /// Wraps the one linker in a new list and goes on to the list constructor.
    /// </summary>
    public LinkableStat(string name, EStat type, int value, StatLinker linker, bool broadcast = false) : this(name, type, value, [linker], broadcast) { }

    /// <summary>
    /// The list is kept and not copied, so later changes by the caller show up in this stat. Null
    /// gives a new empty list.
    /// </summary>
    public LinkableStat(string name, EStat type, int value, List<StatLinker>? linkers, bool broadcast = false) : base(name, type, value) => Linkers = linkers ?? [];

    public List<StatLinker> Linkers { get; } = [];
    /// <summary>
    /// StatLinker defines no equality of its own, so keys compare by reference: two linkers with
    /// the same stat, type and weight are different entries.
    /// </summary>
    public Dictionary<StatLinker, StatLinker> Replacements { get; } = [];
    /// <summary>
    /// ApplyLinkers runs first and ApplyModifiers gets its result, so modifiers act on the linked
    /// value and not on the raw one. Both run at each read. A subclass can override the link step,
    /// but ApplyModifiers is not virtual.
    /// </summary>
    public override int Value => ApplyModifiers(ApplyLinkers(RawValue), EEffectAffinity.All);

    /// <summary>The highest value that the stat can show.</summary>
    public int GetMaxValue() => Value;
    public virtual void AddLinker(StatLinker linker) { }
    public virtual void RemoveLinker(StatLinker linker) { }
    public virtual void ReplaceLinker(EStat targetStat, StatLinker replacement) { }
    public virtual void UnReplaceLinker(StatLinker replacement) { }
    public virtual void ClearLinkers() { }
    public virtual void BoradcastLinkChanges() { }
    public virtual void IgnoreStatChanges() { }
    public virtual int ApplyLinkers(int value) => value;
    public virtual int MaximizeLinkers(int value) => value;
    public bool IsLinkedTo(BaseStat stat) => false;
    public bool IsRandomValue() => false;
}

/// <summary>
/// Adds only a type of its own; values, links and modifiers behave as in LinkableStat.
/// </summary>
class SecondaryStat : LinkableStat
{
    public SecondaryStat(string name, EStat type, int value, bool broadcast = false) : base(name, type, value, broadcast) { }
    public SecondaryStat(string name, EStat type, int value, List<StatLinker>? linkers, bool broadcast = false) : base(name, type, value, linkers, broadcast) { }
}

/// <summary>The level or the repetitions of an ability.</summary>
class AbilityStat : LinkableStat
{
    /// <summary>
    /// The ability is assigned after the base constructor has finished, so an override that ran
    /// during it would still see null.
    /// </summary>
    public AbilityStat(BaseAbility? ability, string name, EStat type, int value) : base(name, type, value) => Ability = ability;
    public AbilityStat(BaseAbility? ability, string name, EStat type, int value, List<StatLinker>? linkers) : base(name, type, value, linkers) => Ability = ability;

    protected BaseAbility? Ability { get; }
    public override int Value => base.Value;
}
