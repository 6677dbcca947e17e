/*
 * Shows a spoken line and reports when it has been dismissed. The entity attaches the view and
 * hands it the words; the view then plays its entrance, types the text and waits for presses in
 * LateUpdate. Its routines share takesPress, which is true only from the start of typing until the
 * exit begins.
 */
namespace Teka.TutorialSystem;

class TutorialBalloonModel() : EntityModel("TutorialBalloon", "TutorialBalloon");

/// <summary>A line that somebody on the stage speaks. A press completes it, the next one takes it away.</summary>
class TutorialBalloon() : Entity<TutorialBalloonModel, TutorialBalloonView>(new())
{
    public void Show(Vector2 position, string characterName, string content)
    {
        EnableSorting(ESortingLayer.Tutorial, TutorialPointerView.Order);
        // Must come before the next line, which speaks to the attached view and does nothing
        // without one.
        ShowView(GameView.CanvasTransform);
        AttachedView?.Show(position, characterName, content);
    }

    public override void RefreshView() { }
}

class TutorialBalloonView : EntityView, ILateUpdate
{
    [Authored(Required = true)] Animator balloonAnimator = null!;
    [Authored(Required = true)] SceneObject root = null!, cursor = null!;
    [Authored(Required = true)] Label characterName = null!, content = null!;

    Tween? activeTextAnimation;
    bool takesPress;

    public void Show(Vector2 position, string speaker, string words)
    {
        (root.AnchoredPosition, characterName.Text, content.Text, takesPress) = (position, speaker, "", false);
        cursor.Switch(false);
        StartRoutine(Enter(words));
    }

    public void LateUpdate()
    {
        if (!takesPress || !Pointer.HasGoneDown)
            return;
        if (activeTextAnimation is { IsPlaying: true })
            activeTextAnimation.Complete();
        else
            StartRoutine(Exit());
    }

    IEnumerator<Wait> Enter(string words)
    {
        yield return Wait.For(Play("Enter"));
        // Time grows with length: 20 characters at 0.05 seconds take one second. The cursor
        // appears when typing ends, also when a press completes it.
        activeTextAnimation = Tweens.Write(content, words, TutorialStepView.SecondsPerCharacter * words.Length).Then(() => cursor.Switch(true));
        takesPress = true;
    }

    IEnumerator<Wait> Exit()
    {
        // Cleared first, so that a press during the exit cannot start a second one.
        takesPress = false;
        SFX.Play(ESFX.TapMisc);
        yield return Wait.For(Play("Exit"));
        // Raised only after the exit has played, so listeners find the balloon gone from view.
        GameEvents.RaiseEvent(new HideBalloonEvent());
    }

    IEnumerator<Wait> Play(string state)
    {
        balloonAnimator.Play(state);
        yield return default;
        yield return Wait.For(balloonAnimator.WaitForAnimation());
    }
}
