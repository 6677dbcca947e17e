namespace Teka.Encounters;

partial class Happening
{
    const int FewestSteps = 40, MostSteps = 60;

    List<HappeningModel>? happeningList;

    /// <summary>The roulette is turning.</summary>
    public static Routine? Spinning { get; private set; }

    /// <summary>Where it stops: settled when it starts.</summary>
    public static HappeningModel? Outcome { get; private set; }

    /// <summary>What the roulette can stop at. The first one is in the middle.</summary>
    public List<HappeningModel> HappeningList => happeningList ??= FindCandidates();

    /// <summary>Seconds from one picture to the next.</summary>
    public float SpinDelay => 1 / Math.Max(0.01f, AttachedView?.SpinSpeed ?? HappeningView.DefaultSpinSpeed);

    /// <param name="result">Where it has to stop; by chance without one.</param>
    public static void StartRoulette(HappeningModel? result = null)
    {
        Spinning?.Stop();
        Spinning = null;
        if (GetCurrent() is not { } happening)
            return;
        happening.AttachedView?.DisableSpinButton();
        List<HappeningModel> wheel = happening.HappeningList;
        int places = Math.Max(1, wheel.Count), asked = wheel.FindIndex(page => page.ID == result?.ID);
        // each step brings the last one to the front
        int steps = asked >= 0 ? (places - asked) % places : Chance.Rules.Range(FewestSteps, MostSteps);
        Outcome = wheel.ElementAtOrDefault((places - steps % places) % places);
        Spinning = GameTick.RunCoroutine(happening.StartSpin(steps));
        GameSave.Save();
    }

    public static void StopRoulette()
    {
        if (GetCurrent() is { } happening)
            GameTick.RunCoroutine(happening.EndSpin(false));
    }

    public void PrepareRoulette()
    {
        happeningList = HappeningList.Randomize();
        ClearOptions();
        if (GetAndConvertView() is not { } view)
            return;
        view.SetRoulette(HappeningList);
        view.ShowSpinButton();
        view.DisableSpinButton();
        view.ShowRoulette();
    }

    public IEnumerator<Wait> StartSpin(int steps)
    {
        SFX.Play("jn_506_roulette_start");
        // whoever started it has to know it before it can end
        yield return default;
        yield return Wait.For(GameAnimation.WaitFor(AttachedView, ETweenTrigger.OnSpin_EarlyStart));
        yield return Wait.For(GameAnimation.WaitFor(AttachedView, ETweenTrigger.OnSpin_LateStart));
        SFX.LoopWhile("jn_508_roulettet", static () => Spinning != null);
        for (; steps > 0; steps--)
            yield return Wait.For(Step());
        // by itself: its first deed is to stop this routine
        yield return Wait.For(GameTick.RunCoroutine(EndSpin(false)));
    }

    /// <param name="ignoreSpinState">Goes on even if nothing was turning.</param>
    public IEnumerator<Wait> EndSpin(bool ignoreSpinState)
    {
        if (Spinning != null)
        {
            Spinning.Stop();
            Spinning = null;
            yield return default;
        }
        else if (!ignoreSpinState)
        {
            yield break;
        }
        GameAnimation.Stop(AttachedView, ETweenTrigger.OnSpin_LateStart);
        AttachedView?.SettleWheel(HappeningList);
        SFX.Play("jn_507_roulette_stop");
        yield return Wait.For(GameAnimation.WaitFor(AttachedView, ETweenTrigger.OnSpin_EarlyEnd));
        SFX.Play("se_103_popup_op");
        yield return Wait.For(StartEpisode());
        yield return Wait.For(GameAnimation.WaitFor(AttachedView, ETweenTrigger.OnSpin_LateEnd));
        yield return Wait.For(GameAnimation.WaitFor(AttachedView, ETweenTrigger.OnSpin_ShowTitle));
    }

    IEnumerator<Wait> Step()
    {
        yield return SpinDelay;
        HappeningList.Shift(1);
        AttachedView?.SetRoulette(HappeningList);
    }

    /// <summary>The page of a saved run, without a second turn of the roulette.</summary>
    IEnumerator<Wait> ShowAgain(HappeningModel page)
    {
        // a later page of a story is not on the wheel
        HappeningList.Remove(page);
        HappeningList.Insert(0, page);
        if (AttachedView is { } view)
        {
            view.DisableSpinButton();
            view.SetRoulette(HappeningList);
            view.ShowRoulette();
            yield return Wait.For(GameAnimation.WaitFor(view, ETweenTrigger.OnSpin_EarlyStart));
        }
        yield return Wait.For(GameTick.RunCoroutine(EndSpin(true)));
    }

    List<HappeningModel> FindCandidates()
    {
        List<HappeningModel> all = Floor.GetHappeningList() is { Count: > 0 } ofFloor ? ofFloor : DatabaseManager.GetAll<HappeningModel>();
        return all.FindAll(happening => happening.Requirement.TryManualMatchOrEmpty(this));
    }
}
