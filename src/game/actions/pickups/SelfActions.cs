namespace Teka.ActionSystem;

// What an item does to itself.

class EnableSelf(IActionUser? actionUser = null) : BasePickupAction<IPickable>(actionUser, null)
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class DisableSelf(IActionUser? actionUser = null) : BasePickupAction<IPickable>(actionUser, null)
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class ResetSelf(IActionUser? actionUser = null) : BasePickupAction<IPickable>(actionUser, null)
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
