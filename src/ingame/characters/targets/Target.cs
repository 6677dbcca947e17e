/*
 * Works out whom an action hits. Target.PreSelect copies BoundTargets when the entities are known
 * and otherwise draws from the zone; the subclasses replace that step, GetSelected or both. They
 * differ in what they keep: HeroTarget and SameTarget store their result in Selected, while
 * AllTarget, SelfTarget and ArchiveTarget work it out at every call. A ReactionTarget is bound by
 * React, which needs the event, and a SameTarget reads the target it is linked to.
 */
namespace Teka.Targets;

/// <summary>Selects from a zone, or stands for entities that are known already.</summary>
class Target : BaseTarget
{
    public Target(BaseTargetModel? model, int priority = 1) : base(model, priority) { }

    public Target(EZone zone, ETargetSelection selection, BaseMatch? targetMatch = null, int offset = 0, int amount = 1, int priority = 1)
        : this(new TargetModel(zone, selection, targetMatch, offset, amount), priority) { }

    public Target(ITargetable entity, int priority = 1) : this(new TargetModel(entity.GetCurrentZone(), ETargetSelection.None), priority) => BoundTargets = [entity];

    public Target(List<ITargetable> entities, int priority = 1) : this(new TargetModel(EZone.None, ETargetSelection.None, null, 0, entities.Count), priority) => BoundTargets = entities;

    /// <summary>
    /// Null means that the zone decides. An empty list means that the target is bound to nobody:
    /// PreSelect gives nothing and ValidationCheck turns everyone down.
    /// </summary>
    public List<ITargetable>? BoundTargets { get; set; }

    /// <summary>A list of its own: clearing the selection must not forget whom the target stands for.</summary>
    protected override List<ITargetable>? PreSelect() => BoundTargets?.ToList() ?? GetTargetZone()?.Select(Selection, Amount, TargetCondition, Offset) ?? [];

    public override bool ValidationCheck(ITargetable? targetable)
    {
        // For bound entities membership is enough; zone, condition and play state are not looked
        // at.
        if (BoundTargets != null)
            return targetable != null && BoundTargets.Contains(targetable);
        // Whatever is not IPlayable gives null here, which passes; a playable in preview or being
        // played does not.
        return targetable != null && (targetable as IPlayable)?.GetState() is not (EPlayableState.Preview or EPlayableState.Playing)
            && IsZoneMatch(targetable) && TargetCondition.IsMatchOrEmpty(targetable);
    }

    public bool IsZoneMatch(ITargetable? targetable)
        => targetable != null && (targetable.GetCurrentZone() == Zone || Zone == EZone.Battlefield && targetable is ICharacter);
}

/// <summary>Everybody in the zone, whoever that is at the moment.</summary>
class AllTarget(BaseTargetModel model) : BaseTarget(model, 1)
{
    public override List<ITargetable>? GetSelected() => PreSelect();

    protected override List<ITargetable>? PreSelect() => GetTargetZone() == null ? null : SelectAll(TargetCondition).FindAll(ValidationCheck);
}

class HeroTarget(BaseMatch? condition) : Target(new TargetModel(EZone.HeroZone, ETargetSelection.Hero, condition))
{
    public override List<ITargetable>? GetSelected() => Selected = PreSelect();

    protected override List<ITargetable>? PreSelect() => Player.Hero is { } hero ? [hero] : [];
}

/// <summary>The carrier of the ability, or who uses it.</summary>
class SelfTarget(ITargetable targetable, int priority = 1) : Target(targetable, priority)
{
    readonly ITargetable self = targetable;

    public override List<ITargetable>? GetSelected() => PreSelect();

    protected override List<ITargetable>? PreSelect() => [self];

    public override void StartPreview() => self.PreviewSelfTarget();

    /// <summary>
    /// ValidationCheck finds the entity in BoundTargets, where the constructor put it, so neither
    /// its zone nor its state matters.
    /// </summary>
    public override bool IsAnyAvailable() => ValidationCheck(self);

    public override List<SceneObject> GetVfxCenters()
        => self.GetRawView() is { } view && view.Exists() && view.Object.IsActive && (self.GetVfxCenterTransform() ?? self.GetArtTransform()) is { } center ? [center] : [];
}

/// <summary>Draws anew for every repeat of the action. While a card is held, a light wanders over those who can be hit.</summary>
class RandomTarget(BaseTargetModel model, int priority = 1) : Target(model, priority)
{
    Routine? preview;

    public override void StartPreview() => preview = GameTick.RunCoroutine(RandomPreview());

    public override void ClearPreview()
    {
        // No condition is passed, so that entities which ceased to match since the preview began
        // are cleared too.
        SelectAll(null).ForEach(entity => entity.ClearPreview());
        preview?.Stop();
        preview = null;
    }

    IEnumerator<Wait> RandomPreview()
    {
        List<ITargetable> candidates = SelectAll(TargetCondition);
        // With no candidates the index is -1 and the routine ends at once. Otherwise it runs until
        // ClearPreview stops it.
        int index = candidates.Count - 1;
        while (index >= 0)
        {
            if (ValidationCheck(candidates[index]))
            {
                candidates[index].UnpreviewRandomTarget();
                // Goes downwards and wraps. The step comes before the light, so with three
                // candidates the first one lit is 1, then 0, then 2.
                index = index > 0 ? index - 1 : candidates.Count - 1;
                candidates[index].PreviewRandomTarget();
            }
            yield return GameTick.wait150ms;
        }
    }
}

/// <summary>Whom the ability before has hit. The first use decides, until it is cleared.</summary>
class SameTarget(BaseTarget? linkedTarget, BaseMatch? targetCondition)
    : Target(new TargetModel(linkedTarget?.Zone ?? EZone.None, linkedTarget?.Selection ?? ETargetSelection.SameTarget, targetCondition, linkedTarget?.Offset ?? 0, linkedTarget?.Amount ?? 1))
{
    readonly List<ITargetable> captured = [];

    protected BaseTarget? LinkedTarget { get; } = linkedTarget;

    public override List<ITargetable>? GetSelected()
    {
        // An empty capture is not remembered, so the next call asks again. Selected comes before
        // GetSelected, because GetSelected on the linked target may draw afresh instead of naming
        // those already hit.
        if (captured.Count == 0)
            foreach (ITargetable entity in LinkedTarget?.Selected ?? LinkedTarget?.GetSelected() ?? [])
                if (entity != null && targetCondition.IsMatchOrEmpty(entity))
                    captured.Add(entity);
        // The condition is tested again on each call: who no longer matches is left out here but
        // stays captured, and returns once it matches.
        return Selected = targetCondition == null ? captured : captured.FindAll(targetCondition.IsMatch);
    }

    protected override List<ITargetable>? PreSelect()
    {
        if (LinkedTarget == null)
            return [];
        // Looks at the linked selection without capturing it or causing a draw. If nothing is
        // selected, the result is null without a condition and empty with one.
        return targetCondition == null ? LinkedTarget.Selected : LinkedTarget.Selected?.FindAll(targetCondition.IsMatch) ?? [];
    }

    public override void Clear()
    {
        base.Clear();
        captured.Clear();
    }
}

/// <summary>Who took part in the event that fired the ability.</summary>
class ReactionTarget(BaseTargetModel model) : Target(model)
{
    public static Target Empty => new([]);

    public BaseTarget React(BaseEvent? baseEvent)
    {
        // The order of the arms matters: a TriggerCause or ReviveSource whose event does not fit
        // ends at null and does not fall through to the subject. Null leaves the choice to the
        // zone, whereas the empty list from Only, for an entity that fails the condition, binds
        // the target to nobody.
        BoundTargets = (Selection, baseEvent) switch
        {
            (ETargetSelection.TriggerCause, IBilateralEvent both) => Only(both.GetCauser()),
            (ETargetSelection.ReviveSource, ReviveEvent revival) => Only(revival.Source as ITargetable),
            (ETargetSelection.TriggerCause or ETargetSelection.ReviveSource, _) => null,
            (_, ISubjectableEvent told) => Only(told.GetSubject()),
            _ => null,
        };
        if (BoundTargets != null)
            Selected = PreSelect();
        return this;
    }

    List<ITargetable> Only(ITargetable? entity) => entity != null && TargetCondition.IsMatchOrEmpty(entity) ? [entity] : [];
}

/// <summary>Cards that were played, drawn or put away in an earlier turn or round.</summary>
class ArchiveTarget(EArchiveTarget archive, int index, ETargetSelection selection, int offset, int amount, ECardHistory cardLog, CardMatch? match)
    : Target(new ArchiveTargetModel(archive, index, selection, cardLog, offset, amount, match, false))
{
    public override List<ITargetable>? GetSelected() => PreSelect();

    protected override List<ITargetable>? PreSelect()
    {
        CombatSection? section = archive switch
        {
            EArchiveTarget.Turn => Turn.Find<Turn>(index, Turn.FirstFor(Player.Hero)),
            EArchiveTarget.Round => Round.Find<PlayerRound>(index) as PlayerRound,
            _ => null,
        };
        // A new list, so that the Reverse below leaves the history in its order.
        List<ITargetable> cards = [.. section?.GetLog().GetCards(cardLog, TargetCondition as CardMatch) ?? []];
        int skipped = Math.Abs(offset);
        switch (selection)
        {
            case ETargetSelection.All:
                return cards;
            case ETargetSelection.Random:
                List<ITargetable> shuffled = cards.Randomize();
                return shuffled.GetRange(0, Math.Min(Amount, shuffled.Count));
            case ETargetSelection.Top:
                // The offset is added to what is taken and then skipped: offset 1 and amount 2
                // take three cards and drop the first, leaving the second and third.
                return [.. cards.Take(Math.Max(0, offset + Amount)).Skip(skipped)];
            case ETargetSelection.Bottom:
                // Everything from there to the first one.
                cards.Reverse();
                // Amount sets no limit here, and the latest in the list comes first: of five cards
                // with offset 2 this gives the third, second and first.
                return [.. cards.Skip(skipped)];
            default:
                return [];
        }
    }
}
