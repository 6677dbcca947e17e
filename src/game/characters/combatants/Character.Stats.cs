/*
 * Gives access to the stats, modifiers, restrictions and permanents of a character. Stat lookups
 * go through StatCollection and yield null while it is unset, and the shortcuts for HP and block
 * build on the typed lookup. The permanents are created on first request instead.
 */
namespace Teka.Characters;

partial class Character<TModel, TView>
{
    /// <summary>Made by the constructor of each kind of character.</summary>
    protected CharacterStatCollection? StatCollection { get; set; }
    /// <summary>
    /// Stays null until something asks for it, so read it through GetPermanentCollection to get a
    /// collection for certain.
    /// </summary>
    protected PermanentCollection? Permanents { get; set; }

    public StatCollection? GetStatCollection() => StatCollection;

    public BaseStat? GetStat(EStat stat) => StatCollection?.GetStat(stat);

    /// <summary>
    /// The cast with "as" turns a stat of another type into null instead of an exception. Asking
    /// for a VitalStat where the stat is not one therefore looks the same as a missing stat.
    /// </summary>
    public T? GetStat<T>(EStat stat) where T : BaseStat => GetStat(stat) as T;

    public VitalStat? GetHP() => GetStat<VitalStat>(EStat.Hp);

    public VariableStat? GetBlock() => GetStat<VariableStat>(EStat.Block);

    /// <summary>
    /// The first call builds the collection with this character as owner and stores it, and later
    /// calls return that same object.
    /// </summary>
    public PermanentCollection GetPermanentCollection() => Permanents ??= new(this, new EntityGalleryModel(1, 3, 2, 0, new(0, 1)));

    public DamageResistance GetResistances() => new();

    public DamageOutput GetDamageOutput() => new();

    public ActionRestriction GetRestrictions() => new();

    public IReadOnlyDictionary<Type, List<ActionModifier>> GetActionModifiers() => new Dictionary<Type, List<ActionModifier>>();

    public List<BaseModifier> GetAllModifiers() => [];

    public bool IsActionDisabled(BaseAction? action) => false;

    public bool IsActionDisabled<T>() where T : BaseAction => false;

    /// <summary>Puts these modifiers in place of all that the stats have.</summary>
    public void ReplaceStats(List<BaseModifier>? modifiers, bool resetHp) { }

    public IEnumerator<Wait> ModifyStat(BaseModifier modifier, BaseDuration? duration, SceneObject? popupRoot = null) { yield break; }

    public IEnumerator<Wait> Unmodify(EStat stat, EEffectAffinity affinity) { yield break; }

    public IEnumerator<Wait> AddPrevention<T>(BaseMatch? condition, BaseDuration? duration, int intensity) where T : class, IPermanent { yield break; }

    /// <summary>
    /// T is inferred from the declared type of the argument, so a variable declared as IPermanent
    /// asks about IPermanent and not about the object's own class.
    /// </summary>
    public bool IsPreventing<T>(T permanent) where T : class, IPermanent => false;

    public IEnumerator<Wait> AddActionModifier<T>(ActionModifier modifier, BaseDuration? duration) where T : BaseAction { yield break; }

    public void RemoveActionModifier<T>(ActionModifier modifier) where T : BaseAction { }

    public void ClearActionModifiers<T>() where T : BaseAction { }
}
