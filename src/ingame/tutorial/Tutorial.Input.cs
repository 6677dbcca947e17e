using TekaTalkPart;

namespace Teka.TutorialSystem;

enum EGesture
{
    /// <summary>She plays as she likes.</summary>
    Free,
    Wait,
    TapAnywhere,
    Press,
}

/// <summary>What a lesson wants of the player now.</summary>
/// <param name="At">Where a press meets what the hand points at.</param>
readonly record struct LessonWish(EGesture Gesture, Vector2 At = default);

// A script waits for one event, and would wait for ever if the player did something else: so nothing else can be pressed.
static partial class Tutorial
{
    /// <summary>A step takes no press for so many seconds: a quick one is still meant for the step before.</summary>
    const float Settling = 0.3f;

    static double stepBegan;

    public static LessonWish Wish
    {
        get
        {
            if (!InGame.isInDungeon || TalkPartBoot.Instance.Talking || !GameState.IsOngoing(EGameState.Tutorial))
                return default;
            if (CurrrentWidget is { WaitsForTap: true } or { RawView: TutorialStepView { IsShowComplete: false } } || TutorialCursor.IsShown)
                return new(EGesture.TapAnywhere);
            if (pointerList.Find(static pointer => pointer.IsHand) is { } hand)
                return hand.FindPress() is { } at ? new(EGesture.Press, at) : new(EGesture.Wait);
            return new(GraphicRaycasterController.IsBlocking ? EGesture.Wait : EGesture.Free);
        }
    }

    /// <summary>Whether the pointer may meet this part of the run.</summary>
    public static bool Admits(SceneObject thing)
    {
        if (CurrrentWidget is { WaitsForTap: true })
            return false;
        if (pointerList.Count == 0)
            return !GraphicRaycasterController.IsBlocking;
        if (Clock.Now - stepBegan < Settling)
            return false;
        foreach (TutorialPointer pointer in pointerList)
            if (pointer.IsHand && thing.IsUnder(pointer.Aim))
                return true;
        return false;
    }
}

/// <summary>With it a script keeps the player's hands off the run between its steps.</summary>
static class GraphicRaycasterController
{
    static GraphicRaycasterController() => RunScope.OnReset(SetEnable);

    /// <summary>Only what a step points at can be pressed.</summary>
    public static bool IsBlocking { get; private set; }

    public static void SetDisable() => IsBlocking = true;

    public static void SetEnable() => IsBlocking = false;
}
