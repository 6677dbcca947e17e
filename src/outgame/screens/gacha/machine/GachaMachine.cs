/*
 * Directs the show of one draw from the opening to the button that leads on. PropertiesSet hands
 * the plan to the parts and runs Perform, which plays the acts up to a planned freeze or the
 * white-out, then goes on to Freeze or CardAnimation. Freeze leads through Alert to CardAnimation
 * as well, so every path ends at the tickets. Current decides what a skip does, and the freeze
 * part changes it through IMachine while the alert plays.
 */
using FreezeTiming = Outgame.UI.Screens.GachaInfo.FreezeTiming;

namespace Outgame.UI.Screens;

/// <summary>
/// One draw's show: the playbill, the owl, stones into the bowl, the glasses, the tickets. One routine runs at a time;
/// a skip stops it, with all its waits, and starts the one of a later stage.
/// </summary>
sealed class GachaMachine : Component, IMachine
{
    /// <summary>What a skip does now. In <c>None</c> it does nothing.</summary>
    public enum AnimationState { None, Playing, Freeze, Card }

    public const string CardMusic = "bgm_home_002b";

    const float FreezeDelay = 1, SoundFadeTime = 1.5f;

    [Authored(Required = true)] BackGroundAnimation bg = null!;
    [Authored(Required = true)] MachineDisplay machineDisplay = null!;
    [Authored(Required = true)] MachineBody machineBody = null!;
    [Authored(Required = true)] Mixer mixer = null!;
    [Authored(Required = true)] CardViewController cardController = null!;
    [Authored(Required = true)] FreezeAnimation freeze = null!;
    [Authored(Required = true), States("Idle", "Flash", "In", "Long", "Loop")] Animator whiteCurtain = null!;
    [Authored(Required = true), States("Idle", "Zoom", "Shake")] Animator shake = null!;
    [Authored(Required = true)] Button skipButton = null!;
    [Authored(Required = true)] GachaReturnButton returnPlate = null!;

    IScreenGachaMain gachaMain = null!;
    GachaInfo info = null!;
    /// <summary>
    /// The routine now running. Run replaces it, so two acts never drive the same parts.
    /// </summary>
    Routine? stage;

    public AnimationState Current { get; private set; }

    /// <summary>Begins the show. A machine serves one draw.</summary>
    public void PropertiesSet(GachaInfo plan, IScreenGachaMain screen)
    {
        (info, gachaMain) = (plan, screen);
        // The parts need the plan and the screen before Perform starts to use them.
        mixer.Prepare(info, this, gachaMain);
        cardController.Prepare(info, gachaMain);
        freeze.Prepare(this, gachaMain);
        skipButton.Clicked.Add(Skip);
        returnPlate.Prepare(Leave);
        Current = AnimationState.Playing;
        AudioManager.Instance.EasedPlayBGM(ScreenPanelGachaList.Music, Ease.InQuint, 0.3f, delay: 0.5f);
        Run(Perform());
    }

    public void Skip()
    {
        switch (Current)
        {
            // Must stand before the next case, which also takes Playing. A planned freeze cannot
            // be skipped past: the skip jumps to the alert, even during the stall and the noise.
            case AnimationState.Playing when info.Timing != FreezeTiming.None:
                // StopBGM would let the music play on for a while, into the alert.
                gachaMain.StopImmediatelyBGM();
                ClearForAlert();
                Run(Alert());
                break;
            case AnimationState.Playing or AnimationState.Freeze:
                // The routine that is stopped may have left the curtain white, and it would cover
                // the tickets.
                whiteCurtain.Play("Idle");
                Run(CardAnimation());
                break;
            case AnimationState.Card:
                // Stopped first, because CardAnimation would otherwise see all tickets finished
                // and call PlayTapMessage a second time.
                stage?.Stop();
                cardController.ForceFinish();
                PlayTapMessage();
                break;
        }
    }

    public void PlayFlashWhiteCurtain() => whiteCurtain.Play("Flash");

    public Wait FlashWhiteCurtain() => whiteCurtain.PlayThrough("Flash");

    public Wait PlayInWhiteCurtain()
    {
        // The white-out sound starts first, and its channel is passed on as the one to leave out
        // of the fade.
        gachaMain.FadeOutSE(gachaMain.PlaySE("se_314_whiteout"), SoundFadeTime);
        return whiteCurtain.PlayThrough("In", "Loop");
    }

    /// <summary>
    /// The wait is for Loop, the state named as target, not for Long.
    /// </summary>
    public Wait PlayInLongWhiteCurtain() => whiteCurtain.PlayThrough("Long", "Loop");

    /// <summary>
    /// Lets the freeze part close skipping with None during the switch-off and open it again with
    /// Freeze.
    /// </summary>
    public void ChangeAnimationState(AnimationState next) => Current = next;

    public void CameraAnimation(string animationName) => shake.Play(animationName);

    void Run(IEnumerator<Wait> steps)
    {
        stage?.Stop();
        stage = StartRoutine(steps);
    }

    IEnumerator<Wait> Perform()
    {
        yield return Wait.For(PlayUntilFreeze());
        // Current is still Playing when this choice is made; CardAnimation or the switch-off
        // changes it.
        yield return Wait.For(info.Timing == FreezeTiming.None ? CardAnimation() : Freeze());
    }

    /// <summary>Without a freeze, that is up to the white-out.</summary>
    IEnumerator<Wait> PlayUntilFreeze()
    {
        yield return bg.PlayIn();
        // Two cords: unless it is about to jam, each is heard.
        if (info.Timing != FreezeTiming.Display)
            gachaMain.PlaySE(MachineDisplay.LiftDown);
        yield return machineDisplay.PlayIn(gachaMain);
        // Each early end leaves the parts as they stand in mid-act, for Freeze to stall them
        // there.
        if (info.Timing == FreezeTiming.Display)
            yield break;
        yield return machineDisplay.PlayOut(gachaMain);

        bg.PlayLoop(isFreeze: false);
        mixer.PlayIn();
        yield return machineBody.PlayIn(gachaMain);
        bg.PlayMistEffect();
        if (info.Timing == FreezeTiming.Body)
            yield break;

        yield return mixer.PlayStoneIn();
        if (info.Timing == FreezeTiming.Mixer)
        {
            // A jam in the mixer ends with this close; PlayClose, the owl's joy and the opening
            // belong to the run without a freeze.
            yield return Wait.For(mixer.PlayNormalClose());
            yield break;
        }
        yield return Wait.For(mixer.PlayClose());
        // Cards held back until the ticket stage still count one lower, so a lone SSR timed for
        // Card gives 3 here and the owl does not betray it.
        machineBody.Rejoice(info.GetHighestRarity(GachaInfo.GradeUpTiming.Cylinder));
        yield return Wait.For(mixer.PlayOpen());
    }

    IEnumerator<Wait> Freeze()
    {
        gachaMain.StopBGM();
        gachaMain.StopSE();
        bg.Stall();
        machineBody.Stall();
        // ClearForAlert takes the grey off again.
        shake.Object.SetGrey(true);
        yield return FreezeDelay;
        yield return freeze.PlayNoise();
        yield return Wait.For(Alert());
    }

    /// <summary>
    /// Reached from Freeze and straight from a skip, so it does not rely on the stall or the noise
    /// having played.
    /// </summary>
    IEnumerator<Wait> Alert()
    {
        yield return freeze.PlaySwitchOff();
        // Comes after the switch-off has played, so the parts change over before the alert begins.
        // After a skip this is the second call.
        ClearForAlert();
        yield return Wait.For(freeze.PlayAlert());
        yield return Wait.For(CardAnimation());
    }

    void ClearForAlert()
    {
        shake.Object.SetGrey(false);
        bg.PlayLoop(isFreeze: true);
        machineBody.PlayIdle();
        machineDisplay.CleanUp();
        mixer.PlayIdle();
    }

    /// <summary>However it is reached, the stage behind the tickets looks the same.</summary>
    IEnumerator<Wait> CardAnimation()
    {
        // Set before the first wait, so from here on a skip turns the remaining tickets instead of
        // starting this stage over.
        Current = AnimationState.Card;
        gachaMain.StopSE();
        gachaMain.PlayBGM(CardMusic);
        CameraAnimation("Idle");
        bg.CleanUp();
        machineDisplay.CleanUp();
        machineBody.PlayLoop();
        mixer.CleanUp();
        freeze.CleanUp();
        yield return Wait.For(cardController.Reveal());
        PlayTapMessage();
    }

    /// <summary>
    /// Reached when the tickets finish by themselves or by a skip. None and the hidden button end
    /// skipping before the way on comes in.
    /// </summary>
    void PlayTapMessage()
    {
        Current = AnimationState.None;
        skipButton.Object.Switch(false);
        returnPlate.StartAnimation();
    }

    void Leave()
    {
        // The screen changes first; only then is it asked whether the result comes next and the
        // tickets must go.
        gachaMain.ChangeScreen();
        if (gachaMain.IsGotoGachaResult())
            GotoGachaResult();
    }

    void GotoGachaResult()
    {
        returnPlate.CleanUp();
        cardController.Object.Switch(false);
    }
}

/// <summary>The way on. It can be pressed once it has come in.</summary>
sealed class GachaReturnButton : Component
{
    [Authored(Required = true)] Button returnButton = null!;

    Animator Parts => Get<Animator>()!;

    public void Prepare(Action next)
    {
        returnButton.Clicked.Add(next);
        // Starts idle and deaf to presses, so the button cannot be used while the show runs.
        CleanUp();
    }

    public void StartAnimation() => StartRoutine(ComeIn());

    public void CleanUp()
    {
        Parts.Play("Idle");
        IsEnabled(false);
    }

    IEnumerator<Wait> ComeIn()
    {
        // Presses are let in only after the entrance has played through.
        yield return Parts.PlayThrough("In");
        IsEnabled(true);
    }

    void IsEnabled(bool isActive) => Get<CanvasGroup>()!.TakesPointer = isActive;
}
