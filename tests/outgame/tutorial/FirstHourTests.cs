/*
 * Plays all tutorials from the title on, with a Pupil who presses where each step points. The
 * explanation steps must appear in the order of the tutorial data, and the end must be reported to
 * the server once. Judge measures every step that the pupil looks at.
 */
using System.Numerics;
using Tests.Boot;

namespace Tests.Tutorials;

public sealed class FirstHourTests : BootTest
{
    [Fact]
    public void A_new_player_gets_from_the_title_to_the_end_of_all_tutorials_by_pressing_where_they_point()
    {
        Visitor.IsNew = true;
        Visitor.Arrive();
        TutorialManager.Instance.InitializeOnline();
        int[] written = [.. TutorialManager.Instance.ReferenceTutorials.Values.Where(step => step.Type == TutorialType.Explanation).Select(step => step.TutorialID)];
        List<int> seen = [];
        var pupil = new Pupil(Visitor);
        pupil.Follow(look: step =>
        {
            seen.Add(step.TutorialID);
            Judge(step);
        });
        Visitor.Settle();

        // Distinct keeps the first appearance, so a step may be shown again, but none may be
        // missing or out of order.
        Assert.Equal(written, seen.Distinct());
        Assert.Empty(pupil.Faults());
        Assert.True(TutorialManager.TutorialCleared);
        Assert.Equal(1, Server.Count(TekaFirebaseApi.ApiName.MissionClear));
    }

    /// <summary>What is lifted and the hand are on the screen, and the words cover neither.</summary>
    void Judge(TutorialMarker step)
    {
        if (step.HighlightOwner == null)
            return;
        SceneObject? words = HeadlessDriver.Active().FirstOrDefault(thing => thing.Get<TutorialFrame>() != null);
        // A step that is cleared by a press anywhere is judged without the hand; for others
        // PointerRect has to exist.
        foreach (SceneObject part in step.IsClearedAnywhere ? [step.HighlightOwner] : (SceneObject[])[step.HighlightOwner, Driver.Find("PointerRect")!])
        {
            (Vector2 middle, Vector2 size) = HighlightController.Bounds(part);
            // Positions count from the middle of the screen, so the far edge, centre plus half the
            // size, may reach half the screen. One unit is allowed for rounding.
            Assert.True(Vector2.LessThanOrEqualAll(Vector2.Abs(middle) + size / 2, Screen.Size / 2 + Vector2.One), $"step {step.TutorialID}: {part.Name} is cut off");
            // Two boxes overlap when their centres are closer than half the summed sizes on both
            // axes: widths 100 and 300 need less than 200. Touching edges pass.
            Assert.False(words != null && Vector2.LessThanAll(Vector2.Abs(middle - words.Position), (size + words.Size) / 2), $"step {step.TutorialID}: the words cover {part.Name}");
        }
    }
}
