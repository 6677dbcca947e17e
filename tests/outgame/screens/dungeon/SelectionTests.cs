/*
 * Walks the roads to the dungeons (story, weekdays, free, league and epilogue) and checks which
 * dungeons are listed, what opens them and what a failed call leaves behind. Progress is set
 * through Visitor.Clear, the stands are pressed by their labels, and the lists are compared by
 * campaign names in the order shown. Time is moved with Visitor.Pass, after which the driver plays
 * on so that the open screen can notice it. Faults are laid on the server before the press that
 * meets them, and what was booked is then compared with what is shown.
 */
using Outgame.Tests;
using Outgame.UI.Widget;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Screens;

public sealed class SelectionTests : DungeonRoadTest
{
    const string Key = "稽古場の合鍵";

    void GoToWeekdays()
    {
        // The stand is locked until this dungeon is cleared; without it the walk would end at the
        // notice that tells what opens it.
        Visitor.Clear("c1-e2-3");
        Walk("曜日ダンジョン");
    }

    [Fact]
    public void The_story_leads_to_the_preparation_and_back_to_a_full_list()
    {
        Visitor.Clear("c1-e2-1");
        Walk("story");
        Assert.False(Visitor.Reads("星なき屋根裏"));
        Press("朽ちた書架の森");
        Assert.True(Visitor.Reads("第一章　第2話　探索選択"));
        // The newest stands first. Clearing c1-e2-1 opens c1-e2-2, and nothing beyond that is
        // listed.
        Assert.Equal(["c1-e2-2", "c1-e2-1"], Listed);

        Assert.True(Visitor.Reads("「返却期限の森」が開きます"));

        Press("はじめての稽古");
        Assert.Equal(["c1-e1-4", "c1-e1-3", "c1-e1-2", "c1-e1-1"], Listed);
        // The four dungeons here are already open, so no line announces a next one.
        Assert.False(Visitor.Reads("が開きます"));
        Assert.True(Visitor.Reads("ひと休みするのも、稽古のうち。"), "a dungeon without a rule has lost its line");
        Press("休憩の作法");
        Assert.Equal((LayoutEnumerations.FooterDungeonPrepare, 1001103), (Manager.CurrentLayoutID, Manager.Record<PScreenDungeonPrepare>().DungeonID));
        Press("もどる");
        // Going back must bring the four again and not just the one that was chosen.
        Assert.Equal(4, Listed.Count);
    }

    [Theory]
    [InlineData("曜日ダンジョン")]
    [InlineData("フリーダンジョン")]
    public void A_locked_stand_says_what_opens_it(string stand)
    {
        Walk(stand);
        Assert.True(Visitor.Reads("返却期限の森"));
        // The press on a locked stand tells the condition and leaves her on the same layout.
        Assert.Equal(LayoutEnumerations.FooterDungeon, Manager.CurrentLayoutID);
    }

    [Fact]
    public void The_list_follows_the_day_and_Sunday_lends_the_easier_rehearsals()
    {
        // With Ink_2 cleared, the Sunday list below can show Ink_1 and Ink_2, and the missing
        // Ink_3 tells that the harder rehearsal is not lent.
        Visitor.Clear("Ink_2");
        GoToWeekdays();
        Assert.Equal(["Ore_1"], Listed);
        Assert.True(Visitor.Reads("残り開放時間　14時間59分"));

        // 14 hours and 59 minutes are left, so 15 hours reach the next day. It is a Wednesday with
        // ore, then Thursday with Giff, and three days later Sunday.
        Visitor.Pass(TimeSpan.FromHours(15));
        Visitor.Driver.Play(2);
        Assert.Equal(["Giff_1"], Listed);

        Visitor.Pass(TimeSpan.FromDays(3));
        Visitor.Driver.Play(2);
        Assert.Equal(["Ink_1", "Ink_2", "Herb_1", "Ore_1", "Giff_1", "Exp_1", "Rp_1"], Listed);
    }

    [Fact]
    public void A_key_opens_another_day_for_an_hour()
    {
        Visitor.Give(Key, 2);
        // Counted after the gift, so the check below holds whatever she owned before.
        int keys = Booked(Key);
        GoToWeekdays();
        Press("インクの稽古", "やめる");
        Assert.Equal(["Ore_1"], Listed);
        // After やめる the marked block is again that of the day, not the locked one she asked about.
        Assert.Equal(2003, Visitor.Find<WidgetItemBoxDungeon>().Get()!.ID);

        Press("インクの稽古", "使う");
        Assert.Equal(["Ink_1"], Listed);
        Assert.Equal(keys - 1, Booked(Key));

        // One minute more than the hour that the key buys; the list falls back to the day's own
        // dungeon.
        Visitor.Pass(TimeSpan.FromMinutes(61));
        Visitor.Driver.Play(2);
        Assert.Equal(["Ore_1"], Listed);
    }

    [Fact]
    public void A_key_that_runs_out_during_the_preparation_starts_nothing_and_traps_nobody()
    {
        Visitor.Give(Key);
        GoToWeekdays();
        Press("インクの稽古", "使う", "試し書き");
        // The hour ends while she stands in the preparation, where the list cannot shut the
        // dungeon for her. The start itself has to notice it.
        Visitor.Pass(TimeSpan.FromMinutes(61));
        Press("探索開始");
        Assert.True(Visitor.Reads("開放時間が終わりました"));
        Press("OK", "もどる");
        // The way back must not end in the question for a key, as the block she came from is
        // locked again.
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenDungeonKey));
        Assert.Equal(["Ore_1"], Listed);
    }

    [Fact]
    public void After_a_refusal_the_key_can_be_tried_again()
    {
        Visitor.Give(Key);
        GoToWeekdays();
        // The refusal meets the first 使う. After OK the question is still open, so the second 使う is
        // pressed without choosing the block again.
        Server.Refuse(ApiName.UnlockDungeon, ApiErrorCode.TryAgain);
        Press("インクの稽古", "使う", "OK", "使う");
        Assert.Equal(["Ink_1"], Listed);
    }

    [Fact]
    public void A_key_whose_answer_was_lost_is_spent_once_and_holds()
    {
        Visitor.Give(Key, 2);
        GoToWeekdays();
        // The server books the key and the answer is lost, so her own tables know nothing of it
        // until the next login.
        Server.Fail(ApiName.UnlockDungeon, Fault.LostAfterBooking);
        Press("インクの稽古", "使う", "OK");
        Visitor.LogIn();
        GoToWeekdays();
        // No 使う follows: the block is open already, so a second key is neither asked for nor
        // spent. Of two keys one is left.
        Press("インクの稽古");
        Assert.Equal(["Ink_1"], Listed);
        Assert.Equal(1, Visitor.Item(Key).GetNumber());
    }

    [Theory]
    [InlineData(1, "Ink_3")]
    [InlineData(3, "Ink_1")]
    public void A_league_lists_only_the_dungeon_of_her_rank(int rank, string dungeon)
    {
        Visitor.Clear("Ink_2");
        // The weekday block is turned into a league block in the table, and the screen is shown
        // from a record made by hand, so no event has to be running. The ranks count downwards: 1
        // gets Ink_3 and 3 gets Ink_1.
        Table<DungeonBlock>().GetItem(2001)!.Category = DungeonBlock.Item.Type.League;
        Visitor.Show(new PScreenDungeonDailySelect { ParentDungeonBlockID = 2001, NeedUpdate = true, IsEventDungeon = true, EventLeagueItem = new() { Rank = (EventLeague.Item.Ranks)rank } });
        Assert.Equal([dungeon], Listed);
    }

    [Fact]
    public void The_help_tells_missions_drops_and_first_rewards_but_not_who_will_join()
    {
        Visitor.Clear("c1-e2-2");
        Walk("story", "朽ちた書架の森");
        Visitor.Press(Visitor.Find<WidgetItemBoxDungeons>().Cells[0].Object.Find("details")!);
        Assert.True(Visitor.Reads("・カードを4回以上学習する"));
        List<string> shown = [.. Visitor.Find<ScreenCommonDungeonMissionsHelp>().Object.GetAll<PWidgetItemBoxCommonItem>().Select(cell => cell.Item?.GetName() ?? "")];
        // The second set must lie within the first, so the help may show more than these four. A
        // cell without an item counts as an empty name.
        Assert.Subset(shown.ToHashSet(), new HashSet<string> { "スキップチケット", "燃える剣", "？？？", "鉄晶石" });
        Assert.DoesNotContain("オストレル", shown);
    }

    [Fact]
    public void A_help_of_pages_closes_after_the_last()
    {
        Sprite picture = Table<DungeonBlock>().GetItem(2001)!.Banner!;
        Visitor.Show(new PScreenCommonDungeonHelp { DungeonType = "試験", Images = [picture, picture], HelpText = ["一枚目", "二枚目"] });
        Assert.True(Visitor.Reads("試験ヘルプ") && Visitor.Reads("1/2") && !Visitor.Reads("前のページ"));
        Press("次のページ");
        Assert.True(Visitor.Reads("二枚目") && Visitor.Reads("2/2"));
        // 閉じる is pressed on the second page, which is the last; the step back and forth shows that
        // turning back does not lose it.
        Press("前のページ", "次のページ", "閉じる");
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenCommonDungeonHelp));
    }

    [Fact]
    public void After_a_scene_seen_again_she_stands_before_the_same_list()
    {
        Visitor.Clear("c1-e1-1");
        Table<Dungeon>().GetItem("c1-e1-1")!.StoryList = ["opening"];
        Walk("story", "朽ちた書架の森");
        // Looked up anew at each call, because the list may have been built again after the scene.
        Button Replay() => Visitor.Find<WidgetItemBoxDungeons>().Cells[1].Object.Find("StoryButton")!.Get<Button>()!;
        Visitor.Press(Replay().Object);
        Visitor.Driver.Play(2);
        Assert.Equal(["c1-e1-2", "c1-e1-1"], Listed);
        // A button that stayed locked after the scene would let her see it just once.
        Assert.True(Replay().Interactable);
    }

    [Fact]
    public void An_epilogue_whose_answer_was_lost_can_be_begun_again()
    {
        Visitor.Clear("c5-e2-3");
        Walk("story", "終幕の舞台");
        Server.Fail(ApiName.DungeonStart, Fault.LostAfterBooking);
        Press("エピローグ");
        Visitor.Driver.Play(3);
        Press("OK");
        Visitor.LogIn();
        Walk("story", "終幕の舞台");
        // The press must not wait until things are at rest: the session is back at NotPlaying once
        // the epilogue is through, and the status awaited here would be missed.
        Visitor.Settles = false;
        Press("エピローグ");
        Visitor.Await(() => DungeonSession.Instance.Status == DungeonSession.DungeonStatus.Epilogue, "the epilogue");
    }

    [Fact]
    public void The_epilogue_survives_a_refusal_and_then_counts_as_cleared()
    {
        Visitor.Clear("c5-e2-3");
        Walk("story", "終幕の舞台");
        Server.Refuse(ApiName.DungeonStart, ApiErrorCode.TryAgain);
        Press("エピローグ");
        Visitor.Driver.Play(3);
        Press("OK");
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenLoading));

        Press("エピローグ");
        Visitor.Await(() => Visitor.Reads("お借りした道具"), "the credits");
        // The refused attempt told no scene, so the epilogue is noted once although it was pressed
        // twice.
        Assert.Equal(["epilogue"], Visitor.Skipped);
        Assert.Equal(1, Table<Dungeon>().GetItem(StoryScenes.Epilogue)!.ClearCount);
        Assert.Equal(DungeonSession.DungeonStatus.NotPlaying, DungeonSession.Instance.Status);
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenLoading));
        Assert.Equal(StoryScenes.Epilogue, Listed[0]);
    }
}
