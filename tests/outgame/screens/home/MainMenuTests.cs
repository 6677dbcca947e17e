/*
 * Checks the home as a whole: the bar with stones and rank, the tags on the buttons, where the
 * buttons lead, the way to the title and back, and the cost of an idle frame. What a test arranges
 * before GoHome is read when the screens open; what it changes later shows only after a refresh or
 * an update of the screen concerned. BytesOfIdleFrames measures the memory for the last test.
 */
using Outgame.Tests;
using Outgame.UI.Screens;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Screens;

public sealed class MainMenuTests : HomeTest
{
    void GoHome()
    {
        Driver.Leaps = false;
        Visitor.Open(LayoutEnumerations.MainMenu);
    }

    [Fact]
    public void The_bar_shows_what_she_has_and_follows_a_payment()
    {
        GoHome();
        // Read before the gifts, so the check does not depend on what she starts with. Free and
        // paid stones are shown as one sum: 1200 and 300 add 1500.
        long stones = UI.Record<PScreenMainMenuHeader>().Stones;
        Visitor.Give(Protocol.PackedId.FreeStones, 1200);
        Visitor.Give(Protocol.PackedId.PaidStones, 300);
        Purses.Refresh();
        Assert.True(Visitor.Reads($"{stones + 1500}"));
        Assert.Equal(Visitor.PlayerName, Visitor.Text("playerName"));
        Assert.True(Visitor.Reads($"0/{Table<UserRank>().GetItem(1)!.RankPoint}"));
    }

    [Fact]
    public void At_the_highest_rank_the_gauge_is_full()
    {
        UserRank.Item last = Table<UserRank>().Rows[^1];
        // One level above the last row has no row of its own. The bar then uses the last one for
        // both numbers and the gauge stands at 1.
        Visitor.Arrange(call => call.Info.profile!.simple!.user_level = last.Rank + 1);
        GoHome();
        Assert.True(Visitor.Reads($"{last.RankPoint}/{last.RankPoint}"));
        Assert.Equal(1, Driver.Find("profileButton")!.Find("fill")!.Get<Image>()!.Fill);
    }

    [Fact]
    public void The_presents_tag_counts_presents_and_finished_missions()
    {
        // With no presents and each mission received there is nothing to count, and the tag is
        // absent rather than showing 0.
        Table<Storage>().storageContainer.Clear();
        foreach (Mission.Item mission in Table<Mission>().Rows)
            mission.IsReceived = true;
        GoHome();
        Assert.Null(Driver.Find("count"));

        // A present counts once whatever it holds: this one with five of an item and the two
        // finished missions below make 3.
        Table<Storage>().AddFirebaseUserInfo(new() { present_list = new() { ["gift"] = new() { item_list = new() { [(int)Protocol.PackedId.Giff] = 5 } } } });
        foreach (Mission.Item mission in Table<Mission>().Rows.Where(row => row.CategoryID == (int)Storage.Type.Achievement).Take(2))
            (mission.IsClear, mission.IsReceived) = (true, false);
        UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuLeftPanel);
        Assert.Equal("3", Visitor.Text("count"));
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0, 1, false)]
    [InlineData(8, 0, false)]
    public void A_league_result_that_was_not_seen_marks_the_events(int daysSinceClose, int seen, bool isMarked)
    {
        // With 0 the event has closed just now; with 8 its result is too old to mark anything,
        // even unseen.
        Table<Event>().container[77] = new() { ID = 77, OpenAt = 1, CloseAt = GameTime.UnixNow - (long)TimeSpan.FromDays(daysSinceClose).TotalMilliseconds };
        Table<EventLeague>().container[77] = new() { DungeonBlockID = 77, HistoryList = { [1] = new(), [2] = new() } };
        // The key is made of the block 77 and the 2 of the latest entry in the history. 0 means
        // not seen and 1 seen.
        Preferences.Set("Result_77_2", seen);
        GoHome();
        Assert.Equal(isMarked, Driver.Find("eventBadge") != null);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_owl_can_be_pressed_again_after_a_failure(bool isRefused)
    {
        GoHome();
        // The second round is the real check: its request is sent only if the first failure has
        // left the button usable. The fault is armed anew in each round.
        for (int tries = 1; tries <= 2; tries++)
        {
            if (isRefused)
                Server.Refuse(ApiName.GachaScreenComposition, ApiErrorCode.Expired);
            else
                Server.Fail(ApiName.GachaScreenComposition, Fault.LostBeforeBooking);
            Visitor.Press("ガチャ");
            Assert.Equal(tries, Server.Count(ApiName.GachaScreenComposition));
            Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenNetworkLoading));
            Assert.False(UI.Record<PScreenMainMenuLeftPanel>().RequestSuccess);
            Visitor.Press("OK");
            // One of the failures may lead away from the home, so the visitor goes in again and
            // the next press finds the button.
            if (UI.CurrentLayoutID != LayoutEnumerations.MainMenu)
                Visitor.GoIn(showsBonus: false);
        }
        Complaints.Clear();
    }

    [Fact]
    public void An_ordinary_day_begins_with_the_bonus_and_the_news()
    {
        Visitor.Pass(TimeSpan.FromDays(1));
        Visitor.LogIn(showsBonus: true);
        GoHome();
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenLoginBonus));
        // A refresh under the open board must not block it.
        UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuFooter);
        Visitor.Settle();

        // The number of boards is left open. Twelve presses are the limit, so if the news never
        // comes the check below fails instead of the loop running on.
        for (int presses = 0; presses < 12 && !Visitor.IsOpen(ScreenEnumerations.ScreenNewsMain); presses++)
        {
            Visitor.PressBeside();
            Driver.Play(1);
        }
        Assert.True(Visitor.Reads("開演中です"));
        // She must not begin to speak while the news lies over her; closing it gives her leave
        // again.
        Assert.False(UI.Record<PScreenMainMenuCharacter>().NeedToPlay);
        Visitor.Press("閉じる");
        Assert.True(UI.Record<PScreenMainMenuCharacter>().NeedToPlay);
    }

    [Theory]
    [InlineData("profileButton", ScreenEnumerations.ScreenHomeProfile)]
    [InlineData("プレゼント", ScreenEnumerations.ScreenPresentBox)]
    [InlineData("ダンジョン", ScreenEnumerations.ScreenDungeonEntrance)]
    [InlineData("研究", ScreenEnumerations.ScreenItemStudyWindow)]
    [InlineData("強化", ScreenEnumerations.ScreenItemStrengthenWindow)]
    [InlineData("ストレージ", ScreenEnumerations.ScreenInventoryWindow)]
    [InlineData("図鑑", ScreenEnumerations.ScreenLibraryWindow)]
    [InlineData("探索", ScreenEnumerations.ScreenSearchCampus)]
    internal void Its_buttons_lead_to_their_screens(string button, ScreenEnumerations screen)
    {
        GoHome();
        Visitor.Press(button);
        Assert.True(Visitor.IsOpen(screen));
    }

    [Fact]
    public void The_menu_leads_to_the_title_and_the_title_home_again()
    {
        GoHome();
        Visitor.Press("menu");
        Visitor.Press("タイトルへ");
        Assert.Equal(LayoutEnumerations.Title, UI.CurrentLayoutID);
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenMainMenuCharacter));

        // Taken before going in, so that just the login of this return is counted.
        int logins = Server.Count(ApiName.Login);
        Visitor.GoIn(showsBonus: false);
        Assert.Equal(logins + 1, Server.Count(ApiName.Login));
        Assert.True(Visitor.Reads("ダンジョン"));
    }

    [Fact]
    public void Who_comes_home_on_a_new_day_logs_in_anew()
    {
        GoHome();
        Visitor.Press("characterButton");
        Assert.Equal("楽屋", Visitor.Text("title"));
        // The day changes while she is in another room, and it is the way back home that notices
        // it and leads to the title.
        Visitor.Pass(TimeSpan.FromDays(1));
        Visitor.Press("もどる");
        Assert.True(Driver.Until(() => UI.CurrentLayoutID == LayoutEnumerations.Title));

        Visitor.GoIn(showsBonus: false);
        // Three more seconds show that the new login has settled the matter and she is not sent to
        // the title again.
        Driver.Play(3);
        Assert.Equal(LayoutEnumerations.MainMenu, UI.CurrentLayoutID);
    }

    [Fact]
    public void An_idle_frame_allocates_nothing()
    {
        GoHome();
        // Her timed phrase would allocate, so it is held back; twelve seconds let whatever began
        // with the opening come to an end.
        UI.Record<PScreenMainMenuCharacter>().NeedToPlay = false;
        Driver.Play(12);
        // The runtime itself allocates once in a long while; what the game does would be in every round.
        Assert.Contains(0, Enumerable.Range(0, 3).Select(_ => BytesOfIdleFrames()));
    }

    /// <summary>Over ten seconds, but for the frames in which a banner moves.</summary>
    long BytesOfIdleFrames()
    {
        var (roll, prism) = (Visitor.Find<SlideBanners>(), Visitor.Find<Outgame.UI.Widget.RotateTarget>());
        // The array is made before the measuring and holds its tuples in place, so noting a result
        // adds nothing to the bytes counted.
        var frames = new (long Bytes, (float, float) Banners)[600];
        for (int i = 0; i < frames.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Driver.Next(1 / 60.0);
            frames[i] = (GC.GetAllocatedBytesForCurrentThread() - before, (roll.Value, prism.Angle));
        }
        // A frame is idle if the banners stand the same before and after it. If a slide changes
        // the value in frames 100 to 120, then 99 to 120 are left out. The first and last frame
        // lack a neighbour, which leaves 598 to judge.
        List<int> idle = [.. Enumerable.Range(1, frames.Length - 2).Where(i => frames[i - 1].Banners == frames[i + 1].Banners)];
        // Too few idle frames would make a sum of 0 worthless, and more than 590 would mean that
        // the banners had hardly moved.
        Assert.InRange(idle.Count, 300, 590);
        return idle.Sum(i => frames[i].Bytes);
    }
}
