namespace Outgame.UI.Screens;

/// <summary>The stage of a draw's show, with a new machine for each draw. It stays behind the result.</summary>
sealed class ScreenGachaMain : DialogController<PScreenGachaMain>, IScreenGachaMain
{
    [Authored(Required = true)] SceneObject root = null!;
    [Authored(Required = true)] Template gachaMachine = null!;
    [Authored(Required = true)] GachaSoundSetting soundSetting = null!;

    GachaMachine? _machine;

    static AudioManager Sounds => AudioManager.Instance;

    /// <summary>Back to the booth, which has to know what is left now.</summary>
    public static void ReturnToBooth()
    {
        ScreenPanelGachaList.Fetch(() =>
        {
            UI.ForceClose(ScreenEnumerations.ScreenGachaResult);
            UI.ForceClose(ScreenEnumerations.ScreenGachaMain);
            UI.UpdateScreen(ScreenEnumerations.ScreenPanelGachaList);
            Purses.Refresh();
        });
    }

    /// <summary>Begins a show anew, by this plan.</summary>
    public void Present(GachaInfo plan)
    {
        RemoveGachaWindow();
        _machine = gachaMachine.Make<GachaMachine>(root)!;
        _machine.PropertiesSet(plan, this);
    }

    public void ChangeScreen()
    {
        Properties.IsFromGachaPerformance = true;
        if (IsGotoGachaResult())
            UI.Show(ScreenEnumerations.ScreenGachaResult);
        else
            ReturnToBooth();
    }

    public bool IsGotoGachaResult() => UI.Record<PScreenGachaResult>().ResultInfoList.Exists(line => line.Item is Equipment.Item);

    public int PlaySE(string clipName)
    {
        if (soundSetting.GetSetting(clipName) is not { } sound)
            return 0;
        if (sound.DelayFrame <= 0)
            return Play(sound);
        _machine?.StartRoutine(PlayLater(sound));
        return 0;
    }

    public void StopSE(string clipName) => Sounds.StopSE(clipName);

    public void StopSE() => Sounds.StopSE();

    public void FadeOutSE(int exceptIndex, float interval) => Sounds.FadeOutSeExceptTarget(exceptIndex, interval);

    public void PlayBGM(string clipName) => Sounds.PlayBGM(clipName);

    public void StopBGM() => Sounds.EasedStopBGM(Ease.Linear, 1, delay: 3.1f);

    public void StopImmediatelyBGM() => Sounds.StopBGM();

    public override void OnDismiss() { }

    protected override void OnPropertiesSet()
    {
        if (Properties.States?.items is not { } items)
            return;
        UI.Record<PScreenGachaResult>().Take(items);
        Present(new GachaInfo(items, Chance.Looks));
    }

    protected override void OnHideAnimationEnd() => RemoveGachaWindow();

    static int Play(GachaSound sound) => Sounds.PlaySE(sound.AudioClip, sound.IsLoop, sound.Magnificate * Sounds.SeVolume);

    static IEnumerator<Wait> PlayLater(GachaSound sound)
    {
        for (int frame = 0; frame <= sound.DelayFrame; frame++)
            yield return default;
        Play(sound);
    }

    /// <summary>An error may close the screen in the middle of a show, and the works must not tick on at the title.</summary>
    void RemoveGachaWindow()
    {
        soundSetting.Settings.FindAll(sound => sound.IsLoop).ForEach(sound => StopSE(sound.ClipName));
        _machine?.Object.Destroy();
        _machine = null;
    }
}
