namespace Outgame.UI.Screens;

/// <summary>The wall with the works, and the house lights.</summary>
sealed class BackGroundAnimation : Component
{
    [Authored(Required = true), States("Idle", "In", "Light", "Loop", "Stall")] Animator parts = null!;
    [Authored(Required = true)] Particles dustParticle = null!, mistParticle = null!;
    [Authored(Required = true)] Image bgImage = null!;
    [Authored(Required = true)] Sprite normalBg = null!, freezeBg = null!;

    public Wait PlayIn()
    {
        dustParticle.Play();
        return parts.PlayThrough("In");
    }

    public void PlayMistEffect() => mistParticle.Play();

    public void PlayLoop(bool isFreeze)
    {
        bgImage.Sprite = isFreeze ? freezeBg : normalBg;
        parts.Play("Loop");
    }

    public void Stall() => parts.Play("Stall");

    public void CleanUp()
    {
        dustParticle.CleanUp();
        mistParticle.CleanUp();
        parts.Play("Idle");
    }
}

/// <summary>The playbill that is let down before the owl comes.</summary>
sealed class MachineDisplay : Component
{
    public const string LiftDown = "se_301_monitor_liftdown";

    [Authored(Required = true), States("Idle", "In", "Out")] Animator parts = null!;

    public Wait PlayIn(IScreenGachaMain gachaMain)
    {
        gachaMain.PlaySE("se_302_monitor_idle");
        gachaMain.PlaySE(LiftDown);
        return parts.PlayThrough("In");
    }

    public Wait PlayOut(IScreenGachaMain gachaMain)
    {
        gachaMain.PlaySE("se_303_monitor_liftup");
        return parts.PlayThrough("Out");
    }

    public void CleanUp() => parts.Play("Idle");
}

/// <summary>The owl. It flies in, works its wings while the draw is mixed, and cannot hide it when the prize is good.</summary>
sealed class MachineBody : Component
{
    [Authored(Required = true), States("Idle", "In", "Loop", "Stall", "Pleased", "Cheer")] Animator parts = null!;

    public Wait PlayIn(IScreenGachaMain gachaMain)
    {
        gachaMain.PlaySE("se_306_factory_spotlight");
        gachaMain.PlaySE("se_304_factory_ambience");
        gachaMain.PlaySE("se_305_factory_computer_move");
        return parts.PlayThrough("In");
    }

    public void Rejoice(int rarity)
    {
        if (rarity > GachaInfo.R)
            parts.Play(rarity == GachaInfo.SSR ? "Cheer" : "Pleased");
    }

    public void PlayLoop() => parts.Play("Loop");

    public void PlayIdle() => parts.Play("Idle");

    /// <summary>If it has not come yet, it stays away.</summary>
    public void Stall()
    {
        if (parts.State != "Idle")
            parts.Play("Stall");
    }
}
