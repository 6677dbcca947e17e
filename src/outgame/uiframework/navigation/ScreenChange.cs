namespace Outgame.UI.Core;

/// <summary>
/// A way from one screen to another, written in a template: what to close, and what to open a moment later.
/// A button or toggle on the same object starts it; else code does. One runs at a time, and a second is dropped.
/// </summary>
sealed class ScreenChange : Component
{
    const string BlockKey = "transition";

    /// <summary>Forgets the dialogs that were set aside.</summary>
    [Authored] bool cleanScreenStack;

    /// <summary>Off: the page's panels come without their delays.</summary>
    [Authored] bool needDelay = true;

    /// <summary>Waits until the closed page has gone, or the opened one has come.</summary>
    [Authored] bool fullFadeOutTransition, fullFadeInTransition;

    /// <summary>Seconds between closing and opening, and after the opening.</summary>
    [Authored] float layoutChangeDelay = 0.1f, inLayoutChangeDelay = 0.1f;

    [Authored] bool needLoadingScreen;

    Action? _onFinished;

    /// <summary>The button on its object does not start it.</summary>
    [Authored(Name = "manualTransitionCall")] public bool IsManual { get; set; }

    [Authored] public LayoutEnumerations CloseLayout { get; set; }
    [Authored] public ScreenEnumerations CloseScreen { get; set; }
    [Authored] public ScreenEnumerations HideScreen { get; set; }
    [Authored] public LayoutEnumerations OpenLayout { get; set; }
    [Authored] public ScreenEnumerations OpenScreen { get; set; }

    [Authored] public List<SignalPlayWidgetAnimation> playAnimation { get; set; } = [];
    [Authored] public List<SignalSetTransition> playTransition { get; set; } = [];

    /// <summary>Told when the targets have been opened.</summary>
    public Signal Finished { get; } = new();

    public Button? ActiveButton => Get<Button>();

    static UIManager UI => UIManager.Instance;

    public void ChangeScreen()
    {
        if (!UI.IsChanging)
            UI.StartRoutine(Change());
    }

    /// <param name="onFinished">Runs when the targets have been opened, and again at later changes of this component.</param>
    public void ChangeScreen(Action? onFinished)
    {
        if (!UI.IsChanging)
            _onFinished = onFinished;
        ChangeScreen();
    }

    protected override void OnCreate()
    {
        if (IsManual || Get<ConditionButton>() != null)
            return;
        ActiveButton?.Clicked.Add(ChangeScreen);
        Get<Toggle>()?.Changed.Add(isOn =>
        {
            if (isOn)
                ChangeScreen();
        });
    }

    IEnumerator<Wait> Change()
    {
        UIManager ui = UI;
        ui.IsChanging = true;
        try
        {
            InputManager.Instance.AddBlockingEvent(InputManager.BlockerType.ScreenChange, BlockKey);
            Errand<int> reading = ui.ReadAhead(OpenLayout, OpenScreen);
            Leave();
            if (fullFadeOutTransition)
                yield return ui.LearnLayoutDelay(CloseLayout, inDelay: false);
            if (needLoadingScreen)
                ui.Show(ScreenEnumerations.ScreenLoading);
            yield return layoutChangeDelay;
            if (!reading.IsDone)
                yield return reading.Done;
            Arrive();
        }
        finally
        {
            ui.IsChanging = false;
        }
        if (fullFadeInTransition)
            yield return ui.LearnLayoutDelay(OpenLayout, inDelay: true);
        yield return inLayoutChangeDelay;
        if (!ui.IsChanging)
            InputManager.Instance.RemoveBlockingEvents(BlockKey);
    }

    void Leave()
    {
        Animate(isIn: false);
        SetPresets(isIn: false);
        UI.CloseLayout(CloseLayout);
        UI.Close(CloseScreen);
        UI.Hide(HideScreen);
        SetPresets(isIn: true);
    }

    void Arrive()
    {
        if (cleanScreenStack)
            UI.CleanCallStack();
        if (OpenLayout > 0)
            UI.ShowLayout(OpenLayout, needDelay);
        if (OpenScreen > 0)
            UI.Show(OpenScreen);
        Animate(isIn: true);
        _onFinished?.Invoke();
        Finished.Raise();
    }

    void Animate(bool isIn)
    {
        foreach (SignalPlayWidgetAnimation signal in playAnimation.Where(signal => signal.isInAnime == isIn))
            UI.PlayWidgetAnimation(signal.screenID, signal.animation, isIn);
    }

    void SetPresets(bool isIn)
    {
        foreach (SignalSetTransition signal in playTransition.Where(signal => signal.isIn == isIn))
            UI.SetTransition(signal.screenID, signal.transitionID, isIn);
    }
}
