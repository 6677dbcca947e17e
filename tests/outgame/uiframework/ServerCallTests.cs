/*
 * Sends calls through ServerCall to the test server and checks replies, input lock, spinner and
 * the way to the title when a call breaks. Rename writes the reply's name or "failed" into
 * outcomes, so one list shows results and their order. The last two tests check a button that
 * waits for a cleared story and a gift that must match on both sides.
 */
using Outgame.Tests;
using TekaFirebaseApi;

namespace Tests.Screens;

public sealed class ServerCallTests : HomeTest
{
    readonly Props props;
    readonly List<string> outcomes = [];

    public ServerCallTests() => props = new();

    void Rename(string name) => ServerCall.Send<ChangeName.Response>(ApiName.ChangeName, new ChangeName.Request { name = name }, reply => outcomes.Add(reply.name!), () => outcomes.Add("failed"));

    [Fact]
    public void A_slow_call_locks_input_shows_the_spinner_and_is_not_sent_twice()
    {
        // With a lag of 2, the first reply is due at 2. The second name is sent at 1.0, so at 2.5
        // one answer is in and the other is still awaited, with the spinner up.
        Web.Lag = 2;
        Rename("一番");
        // An identical call while the first is under way: it is neither sent nor answered, so
        // three Rename calls make two requests and two outcomes.
        Rename("一番");
        Driver.Play(0.1);
        Assert.False(Visitor.Reads("通信中"));
        Driver.Play(0.9);
        Rename("二番");
        Driver.Play(1.5);
        Assert.Equal(["一番"], outcomes);
        Assert.True(Pointer.IsBlocked && Visitor.Reads("通信中"));
        Visitor.Settle();
        Assert.Equal(["一番", "二番"], outcomes);
        Assert.Equal(2, Server.Count(ApiName.ChangeName));
        Assert.False(Visitor.Reads("通信中"));
    }

    [Theory]
    [InlineData(Fault.LostAfterBooking)]
    [InlineData(Fault.Cut)]
    [InlineData(null)]
    public void A_call_that_breaks_or_cannot_be_sent_unlocks_and_leads_to_the_title(Fault? fault)
    {
        // A null fault means the call cannot be sent at all, which is brought about by disposing
        // the client first.
        if (fault != null)
            Server.Fail(ApiName.ChangeName, fault.Value, times: 4);
        else
            TekaFirebaseWrapper.TekaFirebase.Instance.Dispose();
        Rename("一番");
        Visitor.Settle();
        Visitor.Press("OK");
        Assert.Equal(["failed"], outcomes);
        Assert.Equal(LayoutEnumerations.Title, UI.CurrentLayoutID);
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenNetworkLoading));
    }

    [Fact]
    public void A_locked_button_says_what_opens_it_and_leads_on_once_that_is_cleared()
    {
        // The contents "1, 2, 3" point to the dungeon "c1-e2-3", whose name the popup has to quote
        // along with chapter 1 and episode 2.
        props.Screen(Props.One, LayerType.Panel, """
            <ScreenPanelDefault>
              <Button name="daily" with="Veil" ScreenChange.openLayout="Start" ConditionButton.popupType="UnlockAtStoryClear" ConditionButton.contents="1, 2, 3"/>
            </ScreenPanelDefault>
            """);
        Visitor.Open(LayoutEnumerations.Title);
        // A locked button is dimmed to half its brightness but still takes the press, since that
        // press opens the explanation.
        Assert.Equal(0.5f, Driver.Find("daily")!.Get<Veil>()!.Tint.R);
        Visitor.Press("daily");
        Assert.True(Visitor.Reads($"第1章第2話「{Table<Dungeon>().GetItem("c1-e2-3")!.Name}」を"));
        Visitor.Press("OK");
        Assert.Equal(LayoutEnumerations.Title, UI.CurrentLayoutID);
        // The page is not opened again after this, so the button must notice the change by itself.
        Visitor.Clear("c1-e2-3");
        Visitor.Press("daily");
        Assert.Equal(LayoutEnumerations.Start, UI.CurrentLayoutID);
    }

    [Fact]
    public void What_the_visitor_is_given_is_on_the_server_and_in_her_tables()
    {
        Material.Item ore = Table<Material>().Rows[0];
        // Read before the gift, because the row held in ore is itself updated. The comparison then
        // sets that row against the server's own count.
        int before = ore.Number;
        Visitor.Give(ore.Name, 7);
        Assert.Equal((before + 7, before + 7), (ore.Number, Visitor.Ask(call => call.Purse.Count(ore.ID))));
    }
}
