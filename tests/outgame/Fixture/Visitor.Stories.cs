using Teka.TestDebug;
using TekaTalkPart;

namespace Tests;

// Scenes of the story that come in her way.
sealed partial class Visitor
{
    /// <summary>Off: a scene stays until it is read.</summary>
    public bool SkipsStories { get; set; } = true;

    /// <summary>The scenes that she has skipped, in their order.</summary>
    public List<string> Skipped { get; } = [];

    /// <summary>Once a frame: takes the next step out of a scene. Answers whether she is still in one that she does not want to see.</summary>
    public bool SkipStory()
    {
        if (!SkipsStories || !TalkPartBoot.Instance.Talking)
            return false;
        if (TalkPartBehaviour.Engine is { } story && StandIn.IsWithinReach(story.WayOut) && !Pointer.IsBlocked)
        {
            if (story.Status == TalkStatus.Dialog && Skipped.LastOrDefault() != TalkPartBoot.Instance.CurrentChapter)
                Skipped.Add(TalkPartBoot.Instance.CurrentChapter);
            Pointer.Press(HeadlessDriver.Middle(story.WayOut!));
            Pointer.Release(HeadlessDriver.Middle(story.WayOut!));
        }
        return true;
    }
}
