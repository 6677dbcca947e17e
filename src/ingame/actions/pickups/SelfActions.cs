namespace Teka.ActionSystem;

// What the carrier of an ability does to its own abilities.

/// <summary>Never shows the popup of its item.</summary>
abstract class SilentSelfAction() : BasePickupAction<IPickable>(null, null)
{
    protected override void SetSourceAbility(BaseAbility ability)
    {
        base.SetSourceAbility(ability);
        OnRessolve = null;
    }
}

class EnableSelf : SilentSelfAction
{
    protected override IEnumerator<Wait> DoResolve()
    {
        SourceAbility?.Source?.EnableAbilities();
        yield return default;
    }
}

class DisableSelf : SilentSelfAction
{
    protected override IEnumerator<Wait> DoResolve()
    {
        SourceAbility?.Source?.DisableAllExceptEnable();
        yield return default;
    }
}

class ResetSelf() : BasePickupAction<IPickable>(null, null)
{
    protected override IEnumerator<Wait> DoResolve()
    {
        SourceAbility?.Source?.ResetCountdown();
        yield return default;
    }
}
