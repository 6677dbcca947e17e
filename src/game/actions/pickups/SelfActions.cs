/*
 * Describes actions by which an item enables, disables or resets itself. They pass a null target
 * to the base, as the item meant is the action's own. Enabling and disabling share a base that
 * clears OnRessolve; resetting does not.
 */
namespace Teka.ActionSystem;

// What an item does to itself.

/// <summary>Never shows the popup of its item.</summary>
abstract class SilentSelfAction(IActionUser? actionUser) : BasePickupAction<IPickable>(actionUser, null)
{
    protected override void SetSourceAbility(BaseAbility ability)
    {
        base.SetSourceAbility(ability);
        // Has to follow the base call: cleared before it, OnRessolve could be filled again by the
        // base.
        OnRessolve = null;
    }
}

class EnableSelf(IActionUser? actionUser = null) : SilentSelfAction(actionUser)
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class DisableSelf(IActionUser? actionUser = null) : SilentSelfAction(actionUser)
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class ResetSelf(IActionUser? actionUser = null) : BasePickupAction<IPickable>(actionUser, null)
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
