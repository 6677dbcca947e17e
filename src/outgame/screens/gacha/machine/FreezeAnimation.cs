namespace Outgame.UI.Screens;

/// <summary>The works jam, the lights go out, and then the fire bell rings for a full house.</summary>
sealed class FreezeAnimation : Component
{
    [Authored(Required = true), States("Idle", "In_F", "In_L")] Animator introduction = null!;
    [Authored(Required = true)] AlertAnimation alert = null!;

    IMachine machine = null!;
    IScreenGachaMain gachaMain = null!;

    public void Prepare(IMachine owner, IScreenGachaMain screen) => (machine, gachaMain) = (owner, screen);

    public Wait PlayNoise()
    {
        gachaMain.PlaySE("se_331_freeze_noise");
        machine.CameraAnimation("Shake");
        return introduction.PlayThrough("In_F");
    }

    /// <summary>The dark cannot be skipped.</summary>
    public Wait PlaySwitchOff()
    {
        machine.ChangeAnimationState(GachaMachine.AnimationState.None);
        gachaMain.StopSE();
        gachaMain.PlaySE("se_332_switch_turnoff");
        return introduction.PlayThrough("In_L");
    }

    /// <summary>Ends when all is white.</summary>
    public IEnumerator<Wait> PlayAlert()
    {
        machine.ChangeAnimationState(GachaMachine.AnimationState.Freeze);
        machine.CameraAnimation("Zoom");
        introduction.Play("Idle");
        gachaMain.PlaySE("se_333_alart");
        alert.StartAnimation();
        yield return alert.DelayWhiteOutTime;
        yield return machine.PlayInLongWhiteCurtain();
    }

    public void CleanUp()
    {
        introduction.Play("Idle");
        alert.Object.Switch(false);
    }
}

/// <summary>The bells and the caption, and after them the three heroines on their flags.</summary>
sealed class AlertAnimation : Component
{
    [Authored(Required = true), States("Idle", "In")] Animator alertLamp = null!, telop = null!;
    [Authored] List<Animator> cutins = [];

    [Authored] public float DelayWhiteOutTime { get; set; }

    public void StartAnimation()
    {
        Object.Switch(true);
        StartRoutine(Ring());
    }

    IEnumerator<Wait> Ring()
    {
        telop.Play("In");
        yield return alertLamp.PlayThrough("In");
        telop.Play("Idle");
        cutins.ForEach(cutin => cutin.Play("Loop"));
    }
}
