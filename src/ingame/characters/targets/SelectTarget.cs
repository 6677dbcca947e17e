namespace Teka.Targets;

/// <summary>The player taps whom the card hits.</summary>
class SelectTarget(BaseTargetModel model) : ChoiceTarget(model, -1)
{
    /// <summary>Grows with each choice and with its end, so that a choice knows when its time has passed.</summary>
    int choices;

    static SelectTarget() => RunScope.OnReset(Unresolved.Clear);

    /// <summary>Choices that are still open.</summary>
    public static List<SelectTarget> Unresolved { get; } = [];

    /// <summary>None before anything was picked.</summary>
    public List<ITargetable>? SelectedTargets { get; set; }
    protected override List<ITargetable>? Picked => SelectedTargets;

    public static bool IsAnyPending() => Unresolved.Count > 0;

    /// <summary>No open choice is aimed at the zone in which the entity lies.</summary>
    public static bool IsPreviewable(ITargetable targetable) => !IsSelectable(targetable);

    public static bool IsSelectable(ITargetable targetable)
    {
        foreach (SelectTarget target in Unresolved)
            if (target.Zone == targetable.GetCurrentZone())
                return true;
        return false;
    }

    public override void AddTargetable(ITargetable targetable)
    {
        SelectedTargets ??= [];
        base.AddTargetable(targetable);
    }

    /// <summary>Chance picks in the player's place.</summary>
    public override IEnumerator<Wait> AutoSelect()
    {
        SelectedTargets = GetTargetZone()?.Select(ETargetSelection.Random, Amount, TargetCondition, Offset);
        Selected = SelectedTargets;
        yield return default;
    }

    public override IEnumerator<Wait> Select()
    {
        int choice = ++choices;
        Unresolved.Add(this);
        Clear();
        SelectedTargets = [];
        GameEvents.AddEventListener<TargetSelectEvent>(OnTargetSelect);
        try
        {
            if (IsMust || IsAnySelectable())
                GetTargetZone()?.Inspect();
            if (choice == choices)
                yield return default;
            while (choice == choices && !IsComplete())
                yield return default;
            if (IsComplete() && GameState.IsOngoing(EGameState.Battling) && !Battle.IsEmpty())
                GameEvents.RaiseEvent(new TargetReadyEvent(this));
            // The last enemy may get up again: a card that was held up meanwhile would ask for nobody.
            else if (choice == choices)
                GameEvents.RaiseEvent(new CancelPlayEvent());
        }
        finally
        {
            Unresolved.Remove(this);
            // The card may have been raised again at once.
            if (!Unresolved.Contains(this))
            {
                GetTargetZone()?.Uninspect();
                GameEvents.RemoveEventListener<TargetSelectEvent>(OnTargetSelect);
            }
        }
    }

    /// <summary>Ends an open choice as well: the card was taken back.</summary>
    public override void ClearPreview()
    {
        base.ClearPreview();
        choices++;
    }

    bool IsComplete() => (SelectedTargets?.Count ?? 0) >= (TargetModel?.Amount ?? 1) || !IsMust && !IsAnySelectable() || Battle.IsEmpty();
}
