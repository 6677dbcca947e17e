/*
 * Keeps the list of entities an action will hit, along with the amount and condition that limit
 * it. New picks the subclass from the model, and each subclass supplies PreSelect, which makes a
 * selection from scratch. Select discards the old list and calls PreSelect, while GetSelected
 * reuses a list that has exactly Amount entries after validating it. The typed GetSelected adds a
 * last fallback and is the one that filters by type. Amount and condition can change here without
 * touching the model.
 */
namespace Teka.Targets;

/// <summary>
/// Selects whom an action hits. A complete selection is kept and checked before each use; whoever has become invalid is replaced.
/// Clones share the selection: clearing one clears all.
/// </summary>
abstract class BaseTarget(BaseTargetModel? targetModel, int priority)
{
    BaseMatch? ownCondition;
    BaseAction? sourceAction;

    public BaseTargetModel? TargetModel { get; } = targetModel;
    /// <summary>A played card shows and asks for its targets from the highest down.</summary>
    public int Priority { get; } = priority;
    public EZone Zone => TargetModel?.Zone ?? EZone.None;
    public ETargetSelection Selection => TargetModel?.Selection ?? ETargetSelection.None;
    public int Offset => TargetModel?.Offset ?? 0;
    public bool IsMust => TargetModel?.IsMust ?? false;
    /// <summary>How many now. The model keeps what the data says.</summary>
    public int Amount { get => Math.Max(0, field); set; } = targetModel?.Amount ?? 1;
    /// <summary>
    /// Takes the model's condition at first use; AddCondition later swaps in a combined one for
    /// this target only.
    /// </summary>
    public BaseMatch? TargetCondition => ownCondition ??= TargetModel?.TargetCondition;
    public virtual List<ITargetable>? Selected { get; set; }

    /// <summary>
    /// Each read makes a new target, so a selection made on one is not found on the next.
    /// </summary>
    public static BaseTarget RandomEnemy => new Target(EZone.EnemyZone, ETargetSelection.Random);
    public static BaseTarget Hero => new Target(Player.Hero is { } hero ? [hero] : []);

    /// <summary>Falls back on whoever is there when it has nothing.</summary>
    bool IsFlexible => Selection is ETargetSelection.Target or ETargetSelection.Random or ETargetSelection.Top or ETargetSelection.Bottom;

    /// <summary>The kind of target that the model asks for; none without a model.</summary>
    public static BaseTarget? New(BaseTargetModel? model, ITargetable? self, ITargetable? user, BaseTarget? previousTarget) => model switch
    {
        null => null,
        { TargetArchive: not EArchiveTarget.None } => new ArchiveTarget(model.TargetArchive, model.ArchiveIndex, model.Selection, model.Offset, model.Amount, model.TargetHistory, model.TargetCondition as CardMatch),
        _ => model.Selection switch
        {
            ETargetSelection.This => self == null ? null : new SelfTarget(self),
            ETargetSelection.User => user == null ? null : new SelfTarget(user),
            ETargetSelection.All => new AllTarget(model),
            ETargetSelection.Target when ZoneManager.IsZoneOf<Card>(model.Zone) => new CardSelectTarget(model),
            ETargetSelection.Target when model.Zone == EZone.PotionZone => new PotionSelectTarget(model),
            ETargetSelection.Target => new SelectTarget(model),
            ETargetSelection.Random => new RandomTarget(model),
            ETargetSelection.SameTarget => previousTarget == null ? null : new SameTarget(previousTarget, model.TargetCondition),
            ETargetSelection.TriggerSubject or ETargetSelection.TriggerCause or ETargetSelection.ReviveSource => new ReactionTarget(model),
            ETargetSelection.Hero => new HeroTarget(model.TargetCondition),
            _ => new Target(model),
        },
    };

    /// <summary>The same target for another owner, aimed at the same entities.</summary>
    public static BaseTarget? Copy(BaseTarget? target, ITargetable? self, ITargetable? user)
    {
        // Built from the model, so an amount or condition changed since then starts again from the
        // data. No previous target is passed, so a SameTarget model yields null here.
        BaseTarget? copy = New(target?.TargetModel, self, user, null);
        // A SelectTarget keeps its picks in a list of its own. Both branches fill a new list, so
        // clearing the copy leaves the source's selection intact.
        if (copy is SelectTarget picks && target is SelectTarget source)
            picks.SelectedTargets = [.. (source.SelectedTargets ?? []).Where(entity => entity != null)];
        else if (copy != null && target?.Selected != null)
            copy.Selected = [.. target.Selected.Where(entity => entity != null)];
        return copy;
    }

    /// <summary>
    /// Hands out the list itself, unchecked; a later Clear empties it for the caller too.
    /// </summary>
    public List<ITargetable>? GetRawSelection() => Selected;

    public void SetSourceAction(BaseAction? action) => sourceAction = action;

    public virtual BaseAction? GetSourceAction() => sourceAction;

    /// <summary>
    /// Starts from the clamped value, so no debt builds up: 1 decreased by 3 stores -2 but reads 0,
    /// and an increase by 2 then gives 2. A negative argument changes nothing.
    /// </summary>
    public void DecreaseAmount(int amount) => Amount -= Math.Max(0, amount);

    public void IncreaseAmount(int amount) => Amount += Math.Max(0, amount);

    public void AddCondition(BaseMatch? condition)
    {
        if (condition != null)
            ownCondition = TargetCondition is { } present ? new AND(present, condition) : condition;
    }

    /// <summary>Whether repeats of the action hit the same entities.</summary>
    public bool IsLockOn() => this is not RandomTarget || TargetModel?.IsLockOn == true;

    /// <summary>Needs no choice of the player.</summary>
    public bool IsAutoTargetable() => this is not ChoiceTarget;

    public int ScanSelectables() => GetTargetZone()?.GetSelectables(null).Count ?? 0;

    public bool IsAnySelectable() => ScanSelectables() > 0;

    public virtual BaseZone? GetTargetZone() => ZoneManager.GetZone(Zone);

    public virtual bool ValidationCheck(ITargetable? targetable) => targetable != null && TargetCondition.IsMatchOrEmpty(targetable);

    /// <summary>Anybody of the zone.</summary>
    public ITargetable? GetReplacement() => GetTargetZone()?.Select(ETargetSelection.Random);

    /// <summary>
    /// A shallow copy: amount and condition can then change separately, but both point to the same
    /// Selected list until one of them selects anew.
    /// </summary>
    public BaseTarget Clone() => (BaseTarget)MemberwiseClone();

    public virtual void Clear()
    {
        // Emptying the list, and not just dropping it, is what reaches the clones.
        Selected?.Clear();
        Selected = null;
    }

    public virtual IEnumerator<Wait> AutoSelect()
    {
        yield return Wait.For(Select());
    }

    public virtual IEnumerator<Wait> Select()
    {
        yield return default;
        Clear();
        Selected = PreSelect();
    }

    /// <summary>
    /// A list of any other length is thrown away whole: with Amount 2 and one entry left, PreSelect
    /// runs again and the remaining entry is not kept as such.
    /// </summary>
    public virtual List<ITargetable>? GetSelected() => Selected = Selected != null && Selected.Count == Amount ? Validate(Selected) : PreSelect();

    public List<T> GetSelected<T>() where T : class
    {
        List<ITargetable>? selected = GetSelected();
        // Only null leads to a replacement; an empty list stays empty. Entities that are not a T
        // are left out of the result but stay in Selected.
        if (selected == null)
        {
            selected = IsFlexible && GetReplacement() is { } replacement ? [replacement] : [];
            Selected = selected;
        }
        return [.. selected.OfType<T>()];
    }

    /// <summary>A fresh selection.</summary>
    protected abstract List<ITargetable>? PreSelect();

    public virtual bool IsAnyAvailable()
    {
        // These two take their entities from another target or a trigger, so searching a zone says
        // nothing about them.
        if (this is SameTarget or ReactionTarget)
            return false;
        // The zone is read unfiltered and ValidationCheck decides, so a subclass that overrides
        // the check is respected.
        foreach (ITargetable entity in SelectAll(null))
            if (ValidationCheck(entity))
                return true;
        return false;
    }

    public virtual void StartPreview() => GetSelected()?.ForEach(entity => entity?.PreviewAoeTarget());

    public virtual void ClearPreview()
    {
        GetSelected()?.ForEach(entity => entity?.ClearPreview());
        // Unlike Clear, this drops only the reference and does not empty the list.
        Selected = null;
    }

    public virtual List<SceneObject> GetVfxCenters()
    {
        // An area effect plays once at the middle of the zone; other effects play at each selected
        // entity that still has a view.
        if (Selection == ETargetSelection.All)
            return GetTargetZone()?.GetCenter() is { } center ? [center] : [];
        var centers = new List<SceneObject>();
        foreach (ITargetable entity in Selected ?? [])
            if (entity?.GetRawView().Exists() == true && entity.GetVfxCenterTransform() is { } at)
                centers.Add(at);
        return centers;
    }

    protected List<ITargetable> SelectAll(BaseMatch? condition) => GetTargetZone()?.Select(ETargetSelection.All, 1, condition, 0) ?? [];

    List<ITargetable> Validate(List<ITargetable> selection)
    {
        var valid = new List<ITargetable>(selection.Count);
        foreach (ITargetable entity in selection)
            if (ValidationCheck(entity))
                valid.Add(entity);
            else if (GetReplacement() is { } replacement)
                valid.Add(replacement);
        return valid;
    }
}
