/*
 * Checks the box of presents and missions: what is listed, what is received and what the server
 * has booked. OpenOn opens the storage on one tab, and the tests then press the button for one or
 * for all. Stones is the number the game holds and Booked the one in the server's purse; comparing
 * them shows whether both sides agree. She starts with 100 stones, which the expected sums build
 * on. Several tests disturb the order of things with double presses, lost answers or a shifted
 * clock.
 */
using Outgame.Tests;
using Outgame.UI.Screens;
using Outgame.UI.Widget;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Screens;

public sealed class PresentBoxTests : HomeTest
{
    const string One = "受け取る", All = "まとめて受け取る";

    static int Stones => Visitor.Item("雫石").GetNumber();

    int Booked => Visitor.Ask(call => call.Purse.Count(Protocol.PackedId.FreeStones));

    /// <summary>
    /// The number is the last label in the tab, after its caption.
    /// </summary>
    static string Badge => Visitor.Reach("presentsTab").GetAll<Label>().Last().Text;

    List<string> Listed<T>() where T : WidgetItemBoxMission => [.. Visitor.Find<T>().Cells.Select(cell => cell.Item!.Description)];

    void OpenOn(string tab)
    {
        Visitor.Open(LayoutEnumerations.LeftStorage);
        Visitor.Press(tab);
    }

    [Fact]
    public void Presents_are_received_one_by_one_or_all_at_once_and_the_empty_box_sends_nothing()
    {
        // This is the third present, as two are there already. The first brings 30 stones, making
        // 130; the others bring 300 and the four tickets, making 430.
        Visitor.Arrange(call => global::Server.Presents.SendPresent(call, global::Server.PresentKind.Other, [new(Visitor.Item("R強化チケット").GetID(), 4)], "差し入れ"));
        OpenOn("presentsTab");
        Assert.Equal("3", Badge);
        Visitor.Press(One);
        Assert.True(Visitor.Reads("×  30"));
        Visitor.Press("OK");
        Assert.Equal((130, "2"), (Stones, Badge));

        Visitor.Press(All);
        Visitor.Press("OK");
        Assert.Equal((430, 430, 4), (Stones, Booked, Visitor.Item("R強化チケット").GetNumber()));
        Assert.True(Visitor.Reads("いまは何も届いていません"));
        Assert.False(Visitor.Find<ScreenItemAllReceive>().Object.GetBelow<Button>()!.Interactable);
    }

    [Theory]
    [InlineData("presentsTab", One, ApiName.OpenPresents, 30)]
    [InlineData("presentsTab", All, ApiName.OpenPresents, 330)]
    [InlineData("dailyTab", One, ApiName.GetMissionReward, 10)]
    [InlineData("dailyTab", All, ApiName.GetCategoryMissionReward, 10)]
    public void Nothing_is_had_twice_by_a_double_press_a_repeated_request_or_an_earlier_clock(string tab, string button, ApiName call, int stones)
    {
        OpenOn(tab);
        SceneObject ticket = Visitor.Reach(button);
        // The answer takes half a second, so the second press, two frames later, falls while the
        // first request is still on its way. The presses go straight to the pointer, with no
        // settling in between.
        Web.Lag = 0.5f;
        foreach (int _ in (int[])[1, 2])
        {
            Pointer.Press(HeadlessDriver.Middle(ticket));
            Pointer.Release(HeadlessDriver.Middle(ticket));
            Driver.Frames(2);
        }
        Visitor.Settle();
        Assert.Equal((1, 100 + stones), (Server.Count(call), Stones));

        // The request is handed to the server again just as it was sent, as if it had been
        // repeated on the way. It must grant nothing more.
        WebRequest sent = Server.Requests.Last(request => request.Path == Routes.Function(call));
        Server.Backend.Handle(sent.Method, sent.Path, sent.Headers, sent.Body);
        Visitor.Press("OK");
        // With the clock two days back, neither a login nor the same request may bring anything:
        // the purse stays as it was and no login bonus waits.
        Server.Clock.AdjustTime(TestServer.Premiere.AddDays(-2));
        Visitor.LogIn(showsBonus: true);
        Server.Backend.Handle(sent.Method, sent.Path, sent.Headers, sent.Body);
        Assert.Equal((100 + stones, false), (Booked, Table<LoginBonusPrize>().NeedProcessing()));
    }

    [Fact]
    public void After_a_refusal_or_a_lost_answer_she_has_what_was_booked()
    {
        OpenOn("dailyTab");
        Server.Refuse(ApiName.GetMissionReward, ApiErrorCode.TryAgain);
        Visitor.Press(One);
        Visitor.Press("OK");
        // Here the server books the reward and only its answer is lost. The game learns of it at
        // the next login: 100 and 10 make 110, and the mission is no longer listed.
        Server.Fail(ApiName.GetMissionReward, Fault.LostAfterBooking);
        Visitor.Press(One);
        Visitor.Press("OK");
        Visitor.LogIn();
        OpenOn("dailyTab");
        Assert.Equal(110, Stones);
        Assert.DoesNotContain("楽屋に顔を出す", Listed<WidgetItemBoxDailyMission>());
    }

    [Theory]
    [InlineData("dailyTab", 1, All)]
    [InlineData("dailyTab", 1, One)]
    [InlineData("presentsTab", 91, One)]
    public void What_has_lapsed_while_she_looked_at_it_is_not_announced(string tab, int days, string button)
    {
        // The list is opened before the time passes, so the button still offers what the server no
        // longer grants.
        OpenOn(tab);
        Visitor.Pass(TimeSpan.FromDays(days));
        Visitor.Press(button);
        Assert.True(Visitor.Reads("受取期限が過ぎていました"));
        Assert.Equal(100, Stones);
    }

    [Theory]
    [InlineData(All)]
    [InlineData(One)]
    public void A_present_that_she_has_no_room_for_waits_in_the_box(string button)
    {
        Visitor.Arrange(call =>
        {
            // The box is emptied so that this present is the only one. One piece in the purse and
            // a present of the full limit exceed it by one, so the present has to stay.
            call.Info.present_list!.Clear();
            call.Purse.Grant(Protocol.PackedId.Giff);
            global::Server.Presents.SendPresent(call, global::Server.PresentKind.Other, [new(Protocol.PackedId.Giff, global::Server.Purse.MostCurrency)], "大入り袋");
        });
        OpenOn("presentsTab");
        Visitor.Press(button);
        Assert.True(Visitor.Reads("これ以上は持てません"));
        Visitor.Press("OK");
        Assert.True(Visitor.Reads("大入り袋"));
    }

    [Fact]
    public void Of_a_chain_the_next_step_is_listed_and_of_heroines_only_hers()
    {
        Visitor.Arrange(call => global::Server.Missions.Report(call, global::Server.MissionType.DefeatEnemies, 60));
        OpenOn("achievementTab");
        List<string> listed = Listed<WidgetItemBoxAchievementMission>();
        // Sixty defeats finish the step of 50, and no other step of the chain is listed beside it.
        // What is finished stands first.
        Assert.Equal(["敵を50体たおす"], listed.Where(text => text.StartsWith("敵を", StringComparison.Ordinal)));
        Assert.Equal("敵を50体たおす", listed[0]);
        Assert.Contains("30分以内", listed[^1]);
        Assert.DoesNotContain(listed, text => text.Contains("ニムサ"));

        Visitor.Press(One);
        Visitor.Press("OK");
        Assert.True(Visitor.Item("断ちバサミ鴉の似顔絵").GetIsUnlocked());
        // Once the step of 50 is received, the step of 100 takes its place and keeps the count: 60
        // of 100 is 60 %.
        var next = Visitor.Find<WidgetItemBoxAchievementMission>().Cells.Single(cell => cell.Item!.Description == "敵を100体たおす");
        Assert.Superset(new HashSet<string> { "60 %", "達成期限", "なし" }, next.Object.GetAll<Label>().Select(label => label.Text).ToHashSet());
    }

    /// <summary>
    /// The event is listed on the first day, gone after 14 and 22 days, and back after 28.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(14, false)]
    [InlineData(22, false)]
    [InlineData(28, true)]
    public void An_events_missions_are_listed_while_it_runs(int days, bool isListed)
    {
        Visitor.Pass(TimeSpan.FromDays(days));
        Visitor.LogIn();
        OpenOn("eventTab");
        Assert.Equal(isListed, Visitor.Reads("【顔見世】"));
    }

    /// <summary>
    /// 53 hours are told as 2 days, and 330 minutes, which is five and a half hours, as 6 hours.
    /// Time that has run out still reads as 1 minute, never as zero or less.
    /// </summary>
    [Theory]
    [InlineData(53 * 60, "あと 2 日")]
    [InlineData(330, "あと 6 時間")]
    [InlineData(59, "あと 59 分")]
    [InlineData(-5, "あと 1 分")]
    public void The_time_left_is_told_in_its_largest_unit(int minutes, string text) => Assert.Equal(text, PWidgetItemBoxMission.getRemainingText(TimeSpan.FromMinutes(minutes)));
}
