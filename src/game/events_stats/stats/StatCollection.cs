/*
 * Keeps stats in a dictionary by kind and looks them up for their owner. The lookups rest on
 * Stats: the typed GetStat goes through the untyped one, and GetAllStats filters the same values.
 * The derived collections add the ability or character that the stats belong to.
 */
namespace Teka.StatSystem;

interface IStatCollection
{
    T? GetStat<T>(EStat stat) where T : BaseStat;
    List<T> GetAllStats<T>() where T : BaseStat;
    bool Contains(EStat stat);
}

/// <summary>The owner of stats: a character.</summary>
interface IHasStatCollection : ITargetable
{
    BaseStat? GetStat(EStat stat);
    StatCollection? GetStatCollection();
    IEnumerator<Wait> ModifyStat(BaseModifier modifier, BaseDuration? duration, SceneObject? popupRoot = null);
    IEnumerator<Wait> Unmodify(EStat stat, EEffectAffinity affinity);
}

/// <summary>The stats of one owner, one of each kind.</summary>
class StatCollection : IStatCollection
{
    public Dictionary<EStat, BaseStat> Stats { get; } = [];

    public BaseStat? GetStat(EStat stat) => Stats.GetValueOrDefault(stat);
    /// <summary>
    /// Null means either that the kind is missing or that the stored stat is not a T: asking for a
    /// VitalStat where a plain VariableStat is stored gives null although Contains is true.
    /// </summary>
    public virtual T? GetStat<T>(EStat stat) where T : BaseStat => GetStat(stat) as T;
    /// <summary>
    /// Builds a new list, so adding to it or removing from it leaves Stats as it is.
    /// </summary>
    public virtual List<T> GetAllStats<T>() where T : BaseStat => [.. Stats.Values.OfType<T>()];
    public virtual bool Contains(EStat stat) => Stats.ContainsKey(stat);
    public void AddModifier(BaseModifier modifier, BaseDuration? duration) { }
    public void RemoveModifier(BaseModifier modifier) { }
    public void ClearModifiers(EStat stat, EEffectAffinity affinity) { }
    public virtual SceneObject? GetTransform() => null;
}

class AbilityStatCollection(BaseAbility ability) : StatCollection
{
    protected BaseAbility Ability { get; } = ability;
}

class CharacterStatCollection(ICharacter? character) : StatCollection
{
    protected ICharacter? Character { get; } = character;
    public static Sprite? Str_Up => null;
    public static Sprite? Str_Down => null;
    public static Sprite? Agi_Up => null;
    public static Sprite? Agi_Down => null;

    public override SceneObject? GetTransform() => null;
}

class HeroStatCollection(PlayerCharacter? character) : CharacterStatCollection(character);
