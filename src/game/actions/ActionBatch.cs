/*
 * Bundles actions under one BaseAction, with no user and zero intensity and repeats.
 */
namespace Teka.ActionSystem;

/// <summary>Several actions that one posting fans out to.</summary>
class ActionBatch(List<BaseAction>? actions) : BaseAction(null, 0, 0), INonRessolveableAction
{
    /// <summary>
    /// Null becomes an empty list; a given list is shared with every clone.
    /// </summary>
    public List<BaseAction> Actions { get; } = actions ?? [];

    public override void PostFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> TryResolve() { yield break; }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
