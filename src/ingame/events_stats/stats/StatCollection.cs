/*
 * Keeps stats in a dictionary under their EStat and passes modifiers on to the stat they name.
 * Subclasses fill it through Add, usually while being constructed, as AbilityStatCollection does.
 * Lookups answer null for a missing stat, and modifier calls that find no IModifiableStat do
 * nothing.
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
    /// Null can also mean that the stat exists but is of another type, so Contains may be true all
    /// the same.
    /// </summary>
    public virtual T? GetStat<T>(EStat stat) where T : BaseStat => GetStat(stat) as T;
    public virtual List<T> GetAllStats<T>() where T : BaseStat => [.. Stats.Values.OfType<T>()];
    public virtual bool Contains(EStat stat) => Stats.ContainsKey(stat);

    /// <summary>Adds it to the stat that it names. Without a duration it lasts as long as the dungeon.</summary>
    public void AddModifier(BaseModifier modifier, BaseDuration? duration) => (GetStat(modifier.TargetStat) as IModifiableStat)?.AddModifier(modifier, duration);

    /// <summary>
    /// Looks the stat up by TargetStat. Modifier.Plus names EStat.None, so such a modifier is
    /// removed through the stat it was bound to instead.
    /// </summary>
    public void RemoveModifier(BaseModifier modifier) => (GetStat(modifier.TargetStat) as IModifiableStat)?.RemoveModifier(modifier);

    public void ClearModifiers(EStat stat, EEffectAffinity affinity)
    {
        // Only here does All stand for each stat; AddModifier and RemoveModifier look it up as an
        // ordinary key.
        if (stat != EStat.All)
        {
            (GetStat(stat) as IModifiableStat)?.ClearModifiers(affinity);
            return;
        }
        // The dictionary is enumerated directly, so adding a stat in reaction to a cleared
        // modifier would make the loop throw.
        foreach (IModifiableStat each in Stats.Values.OfType<IModifiableStat>())
            each.ClearModifiers(affinity);
    }

    public virtual SceneObject? GetTransform() => GameView.CanvasTransform;

    /// <summary>
    /// A second stat of the same type throws. Atk and Strength are one enum value and so share one
    /// entry.
    /// </summary>
    protected void Add(BaseStat stat) => Stats.Add(stat.StatType, stat);
}

class AbilityStatCollection : StatCollection
{
    public AbilityStatCollection(BaseAbility ability)
    {
        // Without a model the ability gets level 0 but still one repetition.
        Add(new AbilityStat(ability, "AbilityLevel", EStat.AbilityLevel, ability.Model?.AbilityLevel ?? 0));
        Add(new AbilityStat(ability, "AbilityRepetition", EStat.AbilityRepetition, ability.Model?.Repetitions ?? 1));
    }
}
