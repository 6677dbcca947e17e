/*
 * Builds the concrete targets on two foundations: a zone with a way of selecting, or a list of
 * entities bound in advance. The constructors of Target funnel into the one that takes a model,
 * and bound entities are stored afterwards. Subclasses replace GetSelected or PreSelect where the
 * answer comes from elsewhere, such as the owner, a linked target or an archive.
 */
namespace Teka.Targets;

/// <summary>Selects from a zone, or stands for entities that are known already.</summary>
class Target : BaseTarget
{
    public Target(BaseTargetModel? model, int priority = 1) : base(model, priority) { }
    public Target(EZone zone, ETargetSelection selection, BaseMatch? targetMatch = null, int offset = 0, int amount = 1, int priority = 1)
        : this(new TargetModel(zone, selection, targetMatch, offset, amount), priority) { }
    /// <summary>
    /// Wraps the entity in a list of one and follows the same path as a list of known entities.
    /// </summary>
    public Target(ITargetable entity, int priority = 1) : this([entity], priority) { }

    /// <summary>
    /// The list is kept, not copied, so later changes to it show in BoundTargets. The count given
    /// to the model is taken now: three entities pass 3, and adding a fourth later doesn't alter
    /// that.
    /// </summary>
    public Target(List<ITargetable> entities, int priority = 1) : this(new TargetModel(EZone.None, ETargetSelection.None, null, 0, entities.Count), priority) => BoundTargets = entities;

    public List<ITargetable>? BoundTargets { get; set; }

    /// <summary>
    /// Null for a target built from a zone, unless somebody sets BoundTargets; callers must tell
    /// this from an empty list.
    /// </summary>
    protected override List<ITargetable>? PreSelect() => BoundTargets;
    public override bool ValidationCheck(ITargetable? targetable) => false;
    public bool IsZoneMatch(ITargetable targetable) => false;
}

/// <summary>
/// Derives straight from BaseTarget, so it has no bound entities, and code that expects a Target
/// won't accept it.
/// </summary>
class AllTarget(BaseTargetModel model) : BaseTarget(model, 1)
{
    public override List<ITargetable> GetSelected() => [];
    protected override List<ITargetable>? PreSelect() => [];
}

class HeroTarget(BaseMatch? condition) : Target(new TargetModel(EZone.HeroZone, ETargetSelection.Hero, condition))
{
    public override List<ITargetable> GetSelected() => [];
    protected override List<ITargetable>? PreSelect() => [];
}

class SelfTarget(ITargetable? targetable, int priority, BaseTargetModel? model) : Target(model, priority)
{
    protected ITargetable? Self { get; } = targetable;

    public override List<ITargetable> GetSelected() => [];
    protected override List<ITargetable>? PreSelect() => [];
    public override void StartPreview() { }
    public override bool IsAnyAvailable() => false;
    public override List<SceneObject> GetVfxCenters() => [];
}

class RandomTarget(BaseTargetModel model, int priority = 1) : Target(model, priority)
{
    public override void StartPreview() { }
    public override void ClearPreview() { }
}

/// <summary>Whom the ability before has hit.</summary>
class SameTarget(BaseTarget? linkedTarget, BaseMatch? targetCondition) : Target(new TargetModel(EZone.None, ETargetSelection.SameTarget, targetCondition))
{
    protected BaseTarget? LinkedTarget { get; } = linkedTarget;

    public override List<ITargetable> GetSelected() => [];
    protected override List<ITargetable>? PreSelect() => [];
    public override void Clear() { }
}

/// <summary>Who took part in the event that fired the ability.</summary>
class ReactionTarget(BaseTargetModel model) : Target(model)
{
    /// <summary>
    /// Gives a new target on each read, so changing one result can't affect another.
    /// </summary>
    public static Target Empty => new([]);

    public BaseTarget React(BaseEvent? baseEvent) => Empty;
}

class ArchiveTarget(EArchiveTarget archive, int index, ETargetSelection selection, int offset, int amount, ECardHistory cardLog, CardMatch? match)
    : Target(new ArchiveTargetModel(archive, index, selection, cardLog, offset, amount, match, false))
{
    public override List<ITargetable> GetSelected() => [];
    protected override List<ITargetable>? PreSelect() => [];
}
