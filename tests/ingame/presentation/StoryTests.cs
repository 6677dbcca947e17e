/*
 * Checks when story scenes are chosen and how they follow one another. TalkPartEvent sorts
 * scenario labels into moments of a run and starts the opening scene on DungeonStartEvent;
 * TalkPartBoot plays one scene at a time and reports its end by callback. Both are shared
 * instances, so ClearDungeon is set before Init and put back at the end.
 */
using Teka.TalkPart;
using TekaTalkPart;

namespace Tests.Presentation;

public class StoryTests : Fixture
{
    readonly TalkPartEvent story = TalkPartEvent.Instance;

    [Fact]
    public void The_names_of_scenarios_say_when_they_come()
    {
        story.ClearDungeon = false;
        // The part behind the underscore decides the moment. The empty label is passed over, and
        // `c1_Start1` with its capital does not displace `c1_start1`.
        story.Init(["c1_start1", "", "c1_dun3", "c1_bboss", "c1_end1", "c1_end2", "c1_Start1"]);
        Assert.Equal(("c1_end1", "c1_end2", "c1_bboss"), (story.ExistAfterLastBattleScenario, story.EndScenarioLabel, story.ExistBeforeLastBattleScenario));
        GameEvents.RaiseEvent(new DungeonStartEvent(null));
        Assert.Equal("c1_start1", TalkPartBoot.Instance.CurrentChapter);
        Assert.True(GameState.IsOngoing(EGameState.TalkPart));

        // Nobody has written this scene: the run goes on at once.
        Assert.True(Driver.Until(() => !GameState.IsOngoing(EGameState.TalkPart)));
        Assert.Equal((false, ""), (TalkPartBoot.Instance.Talking, TalkPartBoot.Instance.CurrentChapter));

        story.ClearDungeon = true;
        story.Init(["c1_start1", "c1_end2"]);
        // With ClearDungeon set, the same kind of label no longer yields an ending.
        Assert.Equal("", story.EndScenarioLabel);
        story.ClearDungeon = false;
    }

    [Fact]
    public void A_scene_that_is_refused_leaves_the_one_that_plays_alone()
    {
        var ended = new List<string>();
        TalkPartBoot.Instance.BeginTalkPart("first", () => ended.Add("first"), null);
        // A request made while another scene runs is dropped, not queued: the chapter stays
        // `first` and the second callback never comes.
        TalkPartBoot.Instance.BeginTalkPart("second", () => ended.Add("second"), null);
        Assert.Equal("first", TalkPartBoot.Instance.CurrentChapter);
        Assert.True(Driver.Until(() => !TalkPartBoot.Instance.Talking));
        Assert.Equal(["first"], ended);
    }

    [Fact]
    public void One_story_can_lead_to_the_next()
    {
        var played = new List<string>();
        // The second scene begins inside the callback of the first. Note reads the current chapter
        // each time, so the list proves that both were reached, in order.
        TalkPartBoot.Instance.BeginTalkPart("first", () => TalkPartBoot.Instance.BeginTalkPart("second", null, Note, skipAssetLoad: true), Note, keepAssets: true);
        Assert.True(Driver.Until(() => !TalkPartBoot.Instance.Talking));
        Assert.Equal(["first", "second"], played);

        void Note() => played.Add(TalkPartBoot.Instance.CurrentChapter);
    }
}
