namespace Teka.TestDebug;

// In a lesson it does as it is told, and presses only where the game points.
partial class StandIn
{
    /// <summary>Answers false where the lesson leaves the choice to the player.</summary>
    bool FollowLesson()
    {
        LessonWish wish = Tutorial.Wish;
        if (wish.Gesture is EGesture.TapAnywhere or EGesture.Press)
            Pointer.Press((pressed = wish.At).Value);
        return wish.Gesture != EGesture.Free;
    }
}
