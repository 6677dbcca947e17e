/*
 * Passes the posting ability on to each held action in list order; the batch itself never joins
 * the chain, so its two resolve steps have no effect.
 */
namespace Teka.ActionSystem;

/// <summary>Several actions that one posting fans out to.</summary>
class ActionBatch(List<BaseAction>? actions) : BaseAction(null, 0, 0), INonRessolveableAction
{
    public List<BaseAction> Actions { get; } = actions ?? [];

    public override void PostFor(BaseAbility ability)
    {
        foreach (BaseAction action in Actions)
            action.PostFor(ability);
    }

    protected override IEnumerator<Wait> TryResolve() { yield return default; }
    protected override IEnumerator<Wait> DoResolve() { yield return default; }
}
