/*
 * Forms the common base of targets: the model says where and how to look, and subclasses supply
 * the selection through PreSelect and GetSelected. Zone, selection, offset and the like are read
 * through to the model, with neutral values when there is none. Amount is the exception, since it
 * is copied out and can change for each target.
 */
namespace Teka.Targets;

/// <summary>Selects whom an action hits. Clones share the selection: clearing one clears all.</summary>
abstract class BaseTarget(BaseTargetModel? targetModel, int priority)
{
    public BaseTargetModel? TargetModel { get; } = targetModel;
    /// <summary>A played card shows and asks for its targets from the highest down.</summary>
    public int Priority { get; } = priority;
    public EZone Zone => TargetModel?.Zone ?? EZone.None;
    public ETargetSelection Selection => TargetModel?.Selection ?? ETargetSelection.None;
    public int Offset => TargetModel?.Offset ?? 0;
    public bool IsMust => TargetModel?.IsMust ?? false;
    /// <summary>
    /// Taken from the model once, or 1 without a model. Later changes stay with this target and
    /// leave the model as it was.
    /// </summary>
    public int Amount { get; set; } = targetModel?.Amount ?? 1;
    public BaseMatch? TargetCondition => TargetModel?.TargetCondition;
    public virtual List<ITargetable>? Selected { get; set; }

    /// <summary>
    /// Builds a new target on each read, so keep the result if the selection must be looked at
    /// again.
    /// </summary>
    public static BaseTarget RandomEnemy => new Target(EZone.EnemyZone, ETargetSelection.Random);
    /// <summary>
    /// Binds the heroine who is there at the moment of the read. With none, it binds an empty list,
    /// not null.
    /// </summary>
    public static BaseTarget Hero => new Target(Player.Hero is { } hero ? [hero] : []);

    /// <summary>The kind of target that the model asks for; none without a model.</summary>
    public static BaseTarget? New(BaseTargetModel? model, ITargetable? self, ITargetable? user, BaseTarget? previousTarget) => null;
    public static BaseTarget? Copy(BaseTarget? target, ITargetable? self, ITargetable? user) => null;

    public List<ITargetable>? GetRawSelection() => null;
    public void SetSourceAction(BaseAction? action) { }
    public virtual BaseAction? GetSourceAction() => null;
    public void DecreaseAmount(int amount) { }
    public void IncreaseAmount(int amount) { }
    public void AddCondition(BaseMatch? condition) { }
    public bool IsLockOn() => false;
    /// <summary>Needs no choice of the player.</summary>
    public bool IsAutoTargetable() => true;
    public int ScanSelectables() => 0;
    public bool IsAnySelectable() => ScanSelectables() > 0;
    public virtual BaseZone? GetTargetZone() => null;
    public virtual bool ValidationCheck(ITargetable? targetable) => false;
    public ITargetable? GetReplacement() => null;
    /// <summary>
    /// A shallow copy: Amount is separate from then on, but both refer to the same Selected list.
    /// Emptying that list reaches both, while assigning a new one reaches only one.
    /// </summary>
    public BaseTarget Clone() => (BaseTarget)MemberwiseClone();
    public virtual void Clear() { }
    public virtual IEnumerator<Wait> AutoSelect() { yield break; }
    public virtual IEnumerator<Wait> Select() { yield break; }
    public virtual List<ITargetable> GetSelected() => [];
    /// <summary>
    /// Leaves out entries that are not a T, so the result can be shorter than the selection, and it
    /// is a new list.
    /// </summary>
    public List<T> GetSelected<T>() where T : class => [.. GetSelected().OfType<T>()];
    protected abstract List<ITargetable>? PreSelect();
    public virtual bool IsAnyAvailable() => false;
    public virtual void StartPreview() { }
    public virtual void ClearPreview() { }
    public virtual List<SceneObject> GetVfxCenters() => [];
}
