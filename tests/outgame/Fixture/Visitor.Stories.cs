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

    /// <summary>She is still in a scene that she does not want to see.</summary>
    public bool IsSkipping => SkipsStories && TalkPartBoot.Instance.Talking;

    /// <summary>Whatever else she is waiting for.</summary>
    IEnumerator<Wait> SkipStories()
    {
        while (true)
        {
            yield return Wait.Watching;
            if (!IsSkipping || TalkPartBehaviour.Engine is not { } story || Pointer.IsBlocked || !StandIn.IsWithinReach(story.WayOut))
                continue;
            if (story.Status == TalkStatus.Dialog && Skipped.LastOrDefault() != TalkPartBoot.Instance.CurrentChapter)
                Skipped.Add(TalkPartBoot.Instance.CurrentChapter);
            Pointer.Press(HeadlessDriver.Middle(story.WayOut!));
            Pointer.Release(HeadlessDriver.Middle(story.WayOut!));
        }
    }
}
