/*
 * Works the harness by pressing its buttons by name, then checks the screen, the refusals and the
 * calls that reached the test server. The base class's Press waits until no more requests go out,
 * whereas Driver.Press returns at once and allows a look at the state in between.
 */
using Protocol;
using TekaFirebaseApi;
using TekaFirebaseTest;
using TekaFirebaseWrapper;

namespace Outgame.Tests;

public sealed class HarnessScreenTests : HarnessTest
{
    [Fact]
    public void Every_function_of_the_server_can_be_tried_from_the_panel()
    {
        GoToDay("切符まつり");
        Open("--harness");
        // Each word is a button's name and "<-" goes back a page. The order matters, since later
        // calls build on earlier ones, as DungeonFloorEnd does on DungeonStart.
        const string presses = """
            Sequence Login <- Unit Unlock MasterData IsUserRegistered ChangeName GachaLotteryTest GachaScreenComposition SetIcon SetDegree ResearchItem ResearchEquipment
            UpgradeEquipmentByMaterial UpgradeEquipmentByTicket ChangeEquipmentEffect SearchCampusStart SearchCampusStop UnlockDungeon DungeonSkip
            DungeonStart DungeonFloorEnd DungeonPay DungeonEnd FetchRanking OpenPresents GetMissionReward GetCategoryMissionReward RecycleShopBuyItem SellItem
            GenerateTakeoverId MissionClear GetUserProfile ValidateTermsVersion SetReviewStatus Ping BoxGachaLottery BoxGachaScreenComposition
            <- Sequence Exam Takeover <- Unit ResetExam
            """;
        Press("init firebase");
        foreach (string button in presses.Split((char[])[' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries))
        {
            Press(button);
            // Checked after each press, so that the message names the button at fault.
            Assert.True(Refusals.Count == 0, $"{button}: {Refusals.FirstOrDefault()}");
        }
        // Stamina is emptied first, so that RecoverBP has something to restore.
        Pass(ApiTest.Unit.DevelopmentOnly.UnlockAsync(new() { bp = 0 }));
        Press("RecoverBP");
        Assert.Empty(Refusals);
        // A served call that no button sends fails here, so a new one needs its button added
        // above.
        Assert.Empty(ApiNameExtensions.Served.Except(Calls));
    }

    [Fact]
    public void The_panel_comes_back_after_a_start_that_failed()
    {
        Open("--harness");
        Server.Fail(Routes.SignInAnonymously, Fault.LostBeforeBooking);
        // Driver.Press is used because the next line must see the button gone while the start is
        // still running.
        Driver.Press("init firebase");
        Assert.Null(Driver.Find("init firebase"));
        Assert.True(Driver.Until(() => Driver.Find("init firebase") != null));
        Press("init firebase");
        Assert.NotNull(Driver.Find("Sequence"));
    }

    [Fact]
    public void The_gacha_test_shows_what_was_drawn_a_tap_at_a_time()
    {
        GoToDay("灯火の福引");
        Open("--gacha-test");
        Assert.Null(Driver.Find("Log In"));
        Press("Sign Up");
        Assert.True(Driver.Reads("ぜんまいを巻けば"));
        Assert.Null(Driver.Find("12"));

        Server.Refuse(ApiName.GachaLottery, ApiErrorCode.BadRequest);
        Press("Purchase3CurrencyID");
        // The expected complaint is counted and removed in one step, so others still stand out.
        Assert.Equal(1, Complaints.RemoveAll(complaint => complaint.StartsWith("BadRequest: ")));
        Assert.Null(Driver.Find("mask"));

        Pass(ApiTest.Unit.DevelopmentOnly.UnlockAsync(new() { drop_stone_free = new() { add = 12345 } }));
        Open("--gacha-test");
        Press("Log In");
        Assert.True(Driver.Reads(Stones()));
        Press("11");
        Press("Purchase3CurrencyID");
        // Stones logs in anew, so the screen is compared with the server's own balance after the
        // purchase, without being reopened.
        Assert.True(Driver.Reads(Stones()));
        int count = 0;
        // Each tap on the mask uncovers the next draw. The loop ends when the next number does not
        // appear.
        for (; Driver.Reads($"Count : {count + 1}"); count++)
            Press("mask");
        Assert.InRange(count, 10, 20);
        Assert.Null(Driver.Find("mask"));
        // The login inside Stones came before the taps, so the composition was fetched again after
        // the last of them.
        Assert.Equal(ApiName.GachaScreenComposition, Calls[^1]);

        string Stones() => $"{Run(ApiTest.Unit.LoginAsync()).Response!.user!.info!.currency_list![PackedId.FreeStones].num}";
    }
}
