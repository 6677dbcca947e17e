/*
 * Turns taps into a list of picks that subclasses store behind Picked. OnTargetSelect adds or
 * removes the tapped entity, and PreSelect hands that same list to the selection logic of the
 * base, so nothing is chosen on the player's behalf there.
 */
namespace Teka.Targets;

/// <summary>The player taps whom he picks; another tap takes it back.</summary>
abstract class ChoiceTarget(BaseTargetModel model, int priority) : Target(model, priority)
{
    /// <summary>None before the first choice.</summary>
    protected abstract List<ITargetable>? Picked { get; }

    public virtual void AddTargetable(ITargetable targetable)
    {
        Picked?.Add(targetable);
        targetable.PreviewSelected();
    }

    public void RemoveTargetable(ITargetable targetable)
    {
        // Removes the highlight only if the entity really was picked.
        if (Picked?.Remove(targetable) == true)
            targetable.UnpreviewSelect();
    }

    protected sealed override List<ITargetable>? PreSelect() => Picked;

    public override void StartPreview()
    {
        foreach (ITargetable entity in SelectAll(TargetCondition))
            if (ValidationCheck(entity))
                entity.PreviewSelectable();
            else
                entity.PreviewUnselectable();
    }

    public override void ClearPreview()
    {
        foreach (ITargetable entity in SelectAll(null))
            if (ValidationCheck(entity))
                entity.ClearPreview();
        // Picks are cleared separately, since one may have left the zone or become invalid since
        // it was tapped.
        Picked?.ForEach(entity => entity.ClearPreview());
    }

    public override void Clear()
    {
        base.Clear();
        Picked?.Clear();
    }

    protected virtual void OnTargetSelect(TargetSelectEvent tapped)
    {
        if (tapped.Target is not { } target)
            return;
        // Asked before validity, so that a pick that has become invalid can still be taken back.
        if (Picked?.Contains(target) == true)
            RemoveTargetable(target);
        else if (ValidationCheck(target))
            AddTargetable(target);
    }
}
