namespace Teka.Targets;

/// <summary>The player taps whom the card hits.</summary>
class SelectTarget(BaseTargetModel model) : Target(model, -1)
{
    /// <summary>Choices that are still open.</summary>
    public static List<SelectTarget> Unresolved { get; } = [];
    public List<ITargetable> SelectedTargets { get; set; } = [];

    public static bool IsAnyPending() => Unresolved.Count > 0;
    /// <summary>No open choice is aimed at the zone in which the entity lies.</summary>
    public static bool IsPreviewable(ITargetable targetable) => true;
    public static bool IsSelectable(ITargetable targetable) => false;

    public void AddTargetable(ITargetable targetable) { }
    public void RemoveTargetable(ITargetable targetable) { }
    public override IEnumerator<Wait> AutoSelect() { yield break; }
    public override IEnumerator<Wait> Select() { yield break; }
    protected override List<ITargetable>? PreSelect() => SelectedTargets;
    public override void StartPreview() { }
    public override void ClearPreview() { }
    public override void Clear() { }
}
