using Outgame.UI.Widget;
using TekaTalkPart;
using EGameResult = Teka.EGameResult;

namespace Tests.Screens;

/// <summary>Where a player meets the scenes of the story.</summary>
public sealed class StoryRoadTests : DungeonRoadTest
{
    [Fact]
    public void The_last_dungeon_tells_its_scenes_once_and_its_row_tells_them_again()
    {
        string[] scenes = ["c5-e2-3_start1", "c5-e2-3_end1", "c5-e2-3_end2"];
        Visitor.Clear("c5-e2-2");
        Play("c5-e2-3", EGameResult.PlayerLose);
        // A lost run tells the opening scene but neither of the endings.
        Assert.Equal(scenes[..1], Visitor.Skipped);

        Visitor.Skipped.Clear();
        Play("c5-e2-3", EGameResult.PlayerWin);
        // The loss did not use up the opening: it is told again before the win, and after this win
        // a further run tells nothing.
        Assert.Equal(scenes, Visitor.Skipped);

        Visitor.Skipped.Clear();
        Play("c5-e2-3", EGameResult.PlayerWin);
        Assert.Empty(Visitor.Skipped);

        Walk("story", "終幕の舞台");
        // The epilogue, open since the win, stands first, so the row of c5-e2-3 is the second.
        Visitor.Press(Visitor.Find<WidgetItemBoxDungeons>().Cells[1].Object.Find("StoryButton")!);
        Visitor.Await(() => Visitor.Skipped.Count == scenes.Length && Visitor.Reads("終わらないカーテンコール") && Manager.IsAtRest, "the list");
        Assert.Equal(scenes, Visitor.Skipped);
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenLoading));
    }

    [Fact]
    public void The_first_shop_of_the_market_waits_for_its_scene()
    {
        Visitor.Clear("c2-e1-3");
        Visitor.Enter("c2-e2-1");
        var player = new Teka.TestDebug.StandIn();
        Assert.True(Driver.Until(() =>
        {
            // Set again at each turn, so that the run cannot end by her death before the shop is
            // reached.
            Teka.Player.Hero!.SetInvulnerable(true);
            if (TalkPartBoot.Instance.Talking)
                player.LetGo();
            else
                player.Act();
            return Teka.GameState.IsOngoing(Teka.EGameState.Shopping);
        }, 3000));
        Assert.Equal(["c2-e2-1_start1", "c2-e2-1_mar1"], Visitor.Skipped);
    }

    [Fact]
    public void Every_scene_that_is_written_is_met_somewhere()
    {
        IEnumerable<string> named = Table<Dungeon>().Rows.SelectMany(row => row.StoryList ?? []).Concat(Table<EventMarathonStory>().Rows.Select(row => row.ScenarioID));
        Assert.NotNull(Story.Find("epilogue"));
        // Works both ways: a scene that no table names fails, and so does a name without a scene.
        // Distinct allows one scene to be named by several rows.
        Assert.Equal(Assets.Names<Story>(Story.Bundle).Order(), named.Distinct().Order());
    }

    /// <summary>From the home into a run, and through its results back.</summary>
    void Play(string dungeon, EGameResult result)
    {
        Visitor.Enter(dungeon);
        Visitor.EndRun(result);
        Visitor.Await(() =>
        {
            // The button is pressed when the results are at rest and ready to go on; a press
            // during a change of screens could miss it.
            if (Manager.IsAtRest && Manager.Record<PScreenBattleResultWindow>().IsNext && Manager.CurrentLayoutID == LayoutEnumerations.Result)
                Visitor.Press("次へ");
            // An ID of 0 or below is no arrival, so the moment between two layouts does not end
            // the wait.
            return Manager.CurrentLayoutID is > 0 and not LayoutEnumerations.Result && !Visitor.IsOpen(ScreenEnumerations.ScreenLoading);
        }, "the home");
    }
}
