namespace Outgame.UI.Screens;

/// <summary>The stage of a draw's show, with a new machine for each draw. It stays behind the result.</summary>
sealed class ScreenGachaMain : DialogController<PScreenGachaMain>
{
    [Authored(Required = true)] SceneObject root = null!;
    [Authored(Required = true)] Template gachaMachine = null!;
    [Authored(Required = true)] Button skipButton = null!, returnButton = null!;

    GachaMachine? _machine;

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

    public void ChangeScreen()
    {
        Properties.IsFromGachaPerformance = true;
        var result = UI.Record<PScreenGachaResult>();
        result.Take(Properties.States?.items ?? []);
        if (result.ResultInfoList.Exists(line => line.Item is Equipment.Item))
            UI.Show(ScreenEnumerations.ScreenGachaResult);
        else
            ReturnToBooth();
    }

    public override void OnDismiss() { }

    protected override void OnCreate()
    {
        skipButton.Clicked.Add(() => _machine?.Skip());
        returnButton.Clicked.Add(ChangeScreen);
    }

    protected override void OnPropertiesSet()
    {
        if (Properties.States?.items is not { } items)
            return;
        RemoveGachaWindow();
        _machine = gachaMachine.Make<GachaMachine>(root)!;
        _machine.StartRoutine(Present(_machine, new GachaInfo(items, Chance.Looks)));
    }

    protected override void OnHideAnimationEnd() => RemoveGachaWindow();

    IEnumerator<Wait> Present(GachaMachine machine, GachaInfo plan)
    {
        Offer(skipButton);
        yield return Wait.For(machine.Perform(plan));
        Offer(returnButton);
    }

    void Offer(Button button)
    {
        skipButton.Object.Switch(button == skipButton);
        returnButton.Object.Switch(button == returnButton);
    }

    void RemoveGachaWindow()
    {
        _machine?.Object.Destroy();
        _machine = null;
    }
}
