/*
 * Sends characters out on searches and checks the countdown, the finds and the recall on the
 * search screen against the server's state. The constructor gives ニムサ before the login, so that
 * the client knows her, and leaves the search screen open and uncovered. Send picks nobody and so
 * takes whom the screen has preselected. Pass moves the clock without a login, so the open screen
 * has to follow by itself.
 */
using Outgame.Tests;
using Outgame.UI.Screens;
using Outgame.UI.Widget;
using Protocol;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Screens;

public sealed class SearchTests : HomeTest
{
    public SearchTests()
    {
        Visitor.Give("ニムサ");
        Visitor.LogIn();
        Visitor.Open(LayoutEnumerations.LeftSearch);
        Visitor.PressBeside();
    }

    /// <summary>
    /// Areas count from 1, cells from 0. A cell can hold more than one act button, under parents
    /// that are switched on and off; Single throws unless just one of them is on.
    /// </summary>
    void PressPlace(int area) => Visitor.Press(Visitor.Find<WidgetSearchWindowList>().Cells[area - 1].Object.GetAll<Button>().Single(button => button.Object is { Name: "act", Parent.IsOn: true }).Object);

    void Send(string hours = "1時間")
    {
        PressPlace(1);
        Visitor.Press(hours);
        Visitor.Press("探索開始");
    }

    void Pass(TimeSpan time)
    {
        Visitor.Pass(time);
        Visitor.Settle();
    }

    [Fact]
    public void She_goes_comes_back_and_all_that_she_found_is_there()
    {
        PressPlace(1);
        Visitor.Press("Nimsa");
        Visitor.Press("12時間");
        Visitor.Press("plus");
        Visitor.Press("plus");
        Visitor.Press("探索開始");
        User.ActiveCampus search = Visitor.Ask(call => call.Info.active_campus_list![1]);
        Assert.Equal((Visitor.Item("ニムサ").GetID(), 12, 5), (search.character_id, search.hours, search.used_bp));
        Assert.True(Visitor.Reads("11:59:58"));

        // One second short of the end the countdown already reads zero, yet the place must still
        // offer the interruption; only the last second completes the search.
        Pass(TimeSpan.FromHours(12) - TimeSpan.FromSeconds(1));
        Assert.True(Visitor.Reads("00:00:00") && Visitor.Reads("中断する"));
        Pass(TimeSpan.FromSeconds(1));
        Assert.True(Visitor.Reads("探索完了"));
        PressPlace(1);

        List<int> found = [.. Visitor.Find<WidgetSearchCampusDropItemList>().Cells.Select(cell => cell.Item!.ItemID!.Value)];
        Assert.Contains((int)PackedId.Giff, found);
        // Compares the client's store with the server's purse without a login between, so the
        // finds must have reached the client by themselves.
        Assert.All(found, id => Assert.Equal(Visitor.Ask(call => call.Purse.Count(id)), NetworkDataStorage.Instance.GetByID(id)!.GetNumber()));
        Visitor.Press("OK");
        Assert.False(Visitor.Reads("探索完了"));
    }

    [Fact]
    public void Who_is_away_or_has_not_joined_cannot_be_sent()
    {
        // This first search takes somebody else, so ニムサ is preselected for place 2; once she has
        // left too, place 3 has nobody to offer.
        Send();
        PressPlace(2);
        Assert.Equal("ニムサ", Visitor.Text("characterName"));
        Visitor.Press("探索開始");
        PressPlace(3);
        Assert.All(Visitor.Find<WidgetSearchCampusCharacterList>().Cells, cell => Assert.False(cell.Clickable));
        Assert.True(Visitor.Reads("みんな出はらっています"));
    }

    [Fact]
    public void Refused_calls_leave_the_buttons_alive_and_who_is_called_back_at_once_brings_nothing()
    {
        Server.Refuse(ApiName.SearchCampusStart, ApiErrorCode.TryAgain);
        Send("3時間");
        Visitor.Press("OK");
        Visitor.Press("探索開始");
        Assert.Equal(2, Server.Count(ApiName.SearchCampusStart));

        Server.Refuse(ApiName.SearchCampusStop, ApiErrorCode.TryAgain);
        PressPlace(1);
        Visitor.Press("呼びもどす");
        Visitor.Press("OK");
        PressPlace(1);
        Visitor.Press("呼びもどす");
        Assert.True(Visitor.Reads("何も見つかりませんでした。"));
        Visitor.Press("OK");
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenSearchCampusInterrupt));
    }

    [Fact]
    public void A_search_whose_start_was_not_heard_is_there_after_the_next_login()
    {
        // The server books the search but its answer is lost, so the client learns of it only at
        // the next login.
        Server.Fail(ApiName.SearchCampusStart, Fault.LostAfterBooking);
        Send();
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenNetworkLoading));
        Visitor.Press("OK");
        Visitor.LogIn();
        Visitor.Open(LayoutEnumerations.LeftSearch);
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenCommonDungeonHelp));
        Assert.True(Visitor.Reads("中断する"));
    }

    [Fact]
    public void Without_stamina_she_is_offered_candles()
    {
        // Spent on the server, so the client needs the login to know of it. The 0 calls at the end
        // show that the client stops by itself; the default hour would have used 1.
        Visitor.Arrange(call => call.Purse.SpendStamina(call.Purse.Stamina.Points));
        Visitor.LogIn();
        Visitor.Open(LayoutEnumerations.LeftSearch);
        Send();
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenHomeBP));
        Assert.Equal((1, 0), (UIManager.Instance.Record<PScreenHomeBP>().BPUse, Server.Count(ApiName.SearchCampusStart)));
    }
}
