namespace Outgame.UI.Utility;

sealed class PScreenDialogTutorial : CustomProperties
{
    public TutorialMarker? Tutorial;
}

/// <summary>
/// Presents a step: dims the home, lifts one thing out of the dark, points at it, and lets a heroine say why.
/// It waits until the page stands, and makes way for every dialog that comes between.
/// </summary>
sealed class ScreenDialogTutorial : CustomController<PScreenDialogTutorial>
{
    const float MaskAlpha = 0.6f, MaskFade = 0.15f, SecondsPerCharacter = 0.05f, RetryTime = 0.5f;

    /// <summary>So often a step looks for its part in vain. Then the tutorial ends, or she would sit in the dark for good.</summary>
    const int MostRetries = 10;

    /// <summary>Frames of rest before a step comes back: one thing may lead to the next.</summary>
    const int QuietFrames = 3;

    [Authored(Required = true)] SceneObject UICanvas = null!;
    [Authored(Required = true)] Button GrayScreenButton = null!, TextSkipWindow = null!;
    [Authored(Required = true)] TutorialFrame FrameTop = null!, FrameDown = null!;
    [Authored(Required = true)] HighlightController Highlight = null!;

    TutorialMarker? marker;
    Routine? presenting;
    Tween? activeTextAnimation;
    float dimmedTo;

    /// <summary>The step that stands before the player now.</summary>
    public TutorialMarker? Presented { get; private set; }

    public bool IsTyping => TextSkipWindow.Object.IsOn;

    Veil GrayScreenImage => GrayScreenButton.Get<Veil>()!;

    bool IsCovered => UI.FrontDialog is not ScreenEnumerations.None and var front && front != marker!.ScreenID;

    static bool IsAtRest => UI.IsAtRest && !InputManager.Instance.IsBlocked;

    public void SkipText() => activeTextAnimation?.Complete();

    protected override void OnCreate() => TextSkipWindow.Clicked.Add(SkipText);

    protected override void OnPropertiesSet()
    {
        Stop();
        marker = Properties.Tutorial;
        CanvasEnable(marker?.Type == TutorialType.Explanation);
        if (marker?.Type == TutorialType.Explanation)
            presenting = StartRoutine(ProcessExplanation(marker));
        else if (marker?.Type == TutorialType.Story)
            ProcessStory(marker);
    }

    protected override void CheckProperties()
    {
        Stop();
        Dim(0);
    }

    static void ProcessStory(TutorialMarker step)
    {
        LayoutEnumerations page = UI.CurrentLayoutID;
        UI.ShowStory(step.StoryID, onFinished: () =>
        {
            TutorialManager.Instance.FinishTutorial();
            UI.ShowLayout(page);
        });
    }

    /// <summary>Presents it again and again, until it is finished: a press whose call has failed has to be made once more.</summary>
    IEnumerator<Wait> ProcessExplanation(TutorialMarker step)
    {
        // Never within the press that has finished the step before.
        yield return default;
        for (int retries = 0, quiet = QuietFrames; ; quiet = 0)
        {
            while (quiet < QuietFrames || IsCovered || !IsAtRest)
            {
                CanvasEnable(!IsCovered);
                quiet = IsCovered || !IsAtRest ? 0 : quiet + 1;
                if (quiet == 0)
                    Dim(0);
                yield return IsCovered ? Wait.Watching : default;
            }
            if (!step.UpdateTarget())
            {
                if (++retries > MostRetries)
                    break;
                yield return RetryTime;
                continue;
            }
            Present(step);
            while (!step.IsClicked && !IsCovered)
                yield return Wait.Watching;
            Withdraw();
        }
        Log.Warning($"step {step.TutorialID} of the tutorials finds nothing to press");
        TutorialManager.Instance.BreakOff();
    }

    void Present(TutorialMarker step)
    {
        Presented = step;
        CanvasEnable(true);
        Dim(MaskAlpha);
        step.PrepareCanvas();
        Highlight.Show(step);
        UpdateText(step);
        GrayScreenButton.Enabled = step.IsClearedAnywhere;
        step.AddClickEvent(GrayScreenButton);
    }

    void UpdateText(TutorialMarker step)
    {
        if (step.ExplanationPosition == TextPosition.None || step.Text == "")
            return;
        TutorialFrame frame = step.ExplanationPosition == TextPosition.Up ? FrameTop : FrameDown;
        TextSkipWindow.Object.Switch(true);
        activeTextAnimation = frame.Say(step.Speaker, step.Text, SecondsPerCharacter).Then(() =>
        {
            TextSkipWindow.Object.Switch(false);
            frame.ShowArrow(step.IsClearedAnywhere);
        });
    }

    void Stop()
    {
        presenting?.Stop();
        Withdraw();
    }

    void Withdraw()
    {
        marker?.Withdraw();
        activeTextAnimation?.Kill();
        (Presented, activeTextAnimation, GrayScreenButton.Enabled) = (null, null, false);
        foreach (Component part in (ReadOnlySpan<Component>)[FrameTop, FrameDown, Highlight, TextSkipWindow])
            part.Object.Switch(false);
    }

    void CanvasEnable(bool enable) => UICanvas.Switch(enable);

    void Dim(float alpha)
    {
        if (dimmedTo == alpha)
            return;
        Tweens.Kill(GrayScreenImage.Object);
        Tweens.Fade(GrayScreenImage, dimmedTo = alpha, MaskFade);
    }
}

/// <summary>A heroine and her words.</summary>
sealed class TutorialFrame : Component
{
    [Authored(Required = true)] Label Explanation = null!, speakerName = null!;
    [Authored(Required = true)] Image portrait = null!;
    [Authored(Required = true)] SceneObject arrow = null!;
    [Authored] Dictionary<Character.Type, string> names = [];

    public Tween Say(Character.Type speaker, string text, float secondsPerCharacter)
    {
        Object.Switch(true);
        ShowArrow(false);
        (speakerName.Text, portrait.Sprite) = (names.GetValueOrDefault(speaker, ""), NetworkDataStorage.Table<Character>().GetItem(speaker)?.PanelImage);
        Get<TweenPlayer>()?.Restart();
        Explanation.Text = text.Replace("\n", "");
        return Tweens.Write(Explanation, text, Explanation.CharacterCount * secondsPerCharacter);
    }

    public void ShowArrow(bool isShown) => arrow.Switch(isShown);
}
