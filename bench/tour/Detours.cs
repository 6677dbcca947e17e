/*
 * Brings a visitor to rarely seen screens, where the critic's seat watches while buttons are
 * pressed. Each way first prepares its state, by changing the test server's data or answers or by
 * sending calls, and then opens a layout and walks on with Press. The order matters throughout:
 * the state has to be there before the screen that shows it is opened. StartIn replaces the
 * visitor, and later steps on the same object use the new one.
 */
using Outgame.UI.Core;
using Outgame.UI.Data;
using Outgame.UI.Utility;
using Protocol;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using Tests;
using Dungeon = Outgame.UI.Data.Dungeon;

namespace Bench.Tour;

/// <summary>Short ways to what an ordinary month does not show. Each begins with a start of the program, and with what it takes to get there.</summary>
sealed class Detours(Visitor visitor, Critic critic)
{
    /// <summary>
    /// The ways are private, so a new one is reached from outside only if it is listed here.
    /// </summary>
    public static IReadOnlyList<Action<Detours>> All { get; } =
    [
        way => way.AtTheDoor(), way => way.PastNewTerms(), way => way.WhileTheServerRests(), way => way.WithEmptyPockets(), way => way.BackToABrokenRun(), way => way.ThroughSkips(), way => way.WithDearLuggage(),
        way => way.IntoASecondExam(), way => way.SewingAnew(), way => way.ToTheNextBox(), way => way.UpALeague(), way => way.PastClosedShutters(),
    ];

    static UIManager UI => UIManager.Instance;

    /// <summary>
    /// Stays at the title: reads the terms and closes them, backs out once, then opens and closes
    /// the data transfer.
    /// </summary>
    void AtTheDoor()
    {
        visitor.Arrive();
        Press(Visitor.Ticket, "利用規約を読む", "閉じる", "やめる", "データ引継ぎ", "close");
    }

    void PastNewTerms()
    {
        // Both starts share this folder. The first makes a player who has been home, so that the
        // second finds a returning one to whom changed terms can be shown.
        string folder = Directory.CreateTempSubdirectory("tour").FullName;
        StartIn(folder);
        visitor.ComeHome();
        StartIn(folder);
        visitor.StartServer();
        // Has to be in place before Opening.Begin, or the opening could get the unchanged answer.
        visitor.Server.Rewrite<ValidateTermsVersion.Responce>(ApiName.ValidateTermsVersion, static reply => reply.was_changed_terms = true);
        Outgame.Opening.Begin();
        visitor.Await(() => Outgame.Opening.Stands, "the title");
        visitor.Settle();
        Press(Visitor.Ticket);
    }

    void WhileTheServerRests()
    {
        visitor.ComeHome();
        visitor.Server.Refuse(ApiName.Ping, ApiErrorCode.UnderMaintenance);
        // The refusal shows only when a call meets it, so one is sent by hand.
        ServerCall.Send(ApiName.Ping);
        visitor.Await(() => visitor.IsOpen(ScreenEnumerations.ScreenCommonPopupOK), "the notice");
        visitor.Settle();
        Press("yes", "メンテナンス");
    }

    void WithEmptyPockets()
    {
        visitor.ComeHome();
        visitor.Give("ちびたろうそく", 3);
        // Leaves 4 points whatever there was: of 30 points, 26 are spent.
        visitor.Arrange(static call => call.Purse.SpendStamina(call.Purse.Stamina.Points - 4));
        visitor.Open(LayoutEnumerations.MainMenu);
        Press("イベント", "OK", "gotoGachaButton", "ガチャコイン", "交換する", "閉じる", "close", "もどる");
        visitor.Open(LayoutEnumerations.FooterDungeon);
        visitor.Show(ScreenEnumerations.ScreenHomeBP);
        PressPlus("smallCandle");
        Press("ろうそくを使う", "回復する", "閉じる");
        visitor.Open(LayoutEnumerations.MainMenu);
        Press("profileButton", "データ引継ぎの準備");
        // Typed into the form that the press before has opened, and needed before 発行する (issue) is
        // pressed.
        visitor.Type("ひみつの合言葉");
        Press("発行する");
    }

    void BackToABrokenRun()
    {
        visitor.ComeHome();
        visitor.Clear("c1-e2-2");
        visitor.Enter("c1-e2-2");
        // Ends the run as a server failure without playing it. The coroutine takes its time, hence
        // the wait for the title before the same player goes in again.
        Teka.GameTick.RunCoroutine(Teka.InGame.EndGame(Teka.EGameResult.ServerFail));
        visitor.Await(() => Outgame.Opening.Stands, "the title");
        visitor.GoIn(showsBonus: false);
    }

    void ThroughSkips()
    {
        visitor.ComeHome();
        visitor.Clear("c1-e2-3");
        visitor.EarnStars("Ore_2");
        visitor.Give("スキップチケット", 9);
        visitor.Open(LayoutEnumerations.FooterDungeon);
        Press("曜日ダンジョン", "つるはしの拍子");
        PressPlus("tickets");
        Press("チケットで", "決定");
    }

    void WithDearLuggage()
    {
        visitor.ComeHome();
        int kick = Visitor.Item("とび蹴り").GetID();
        visitor.Arrange(call =>
        {
            call.Purse.Grant(kick);
            call.Purse.Research(kick, 100);
        });
        // The dungeon is chosen first, because the layout opened next prepares for it.
        DungeonRoad.Choose(NetworkDataStorage.Table<Dungeon>().GetItem("c1-e1-1")!.ID);
        visitor.Open(LayoutEnumerations.FooterDungeonPrepare);
        // Puts the card straight into the open screen's record instead of picking it by hand.
        UI.Record<PScreenDungeonPrepare>().CardDeck = [new(kick, InStones: true)];
        Press("OKButton");
    }

    void IntoASecondExam()
    {
        visitor.ComeHome();
        visitor.Give(PackedId.FreeStones, 50);
        // Makes the last exam begin just now, so that the screen offers 再受験する (take it again); the
        // stones were given beforehand.
        visitor.Arrange(static call => call.Info.last_exam_dungeon_start_time = call.Now);
        visitor.Open(LayoutEnumerations.FooterExam);
        // A dialog may lie in front and would be in the way of the next press. It is closed only
        // if there is one.
        if (UI.FrontDialog != ScreenEnumerations.None)
            visitor.PressBeside();
        Press("再受験する");
    }

    void SewingAnew()
    {
        const string Sword = "灯火の剣";
        visitor.ComeHome();
        Array.ForEach([Sword, "銀鈴石", "星屑鉱", "緞帳の金剛", "Giff"], item => visitor.Give(item, item == Sword ? 1 : 9000));
        // Comes after the gifts, since it looks the sword up in equip_list and expects a first
        // slot there.
        visitor.Arrange(static call =>
        {
            int sword = Visitor.Item(Sword).GetID();
            call.Purse.Research(sword, 50);
            call.Info.equip_list![(uint)sword].slot_list!.slot1!.effect = 1;
        });
        visitor.Open(LayoutEnumerations.FooterItemStrengthen);
        if (UI.FrontDialog != ScreenEnumerations.None)
            visitor.PressBeside();
        Press(Sword, "slot1", "素材で縫いなおす");
    }

    void ToTheNextBox()
    {
        GoToEvent("ガチャイベント", daysOn: 8, before: static call =>
        {
            // Opens box 1 and marks each prize of the first box's list as taken up to its
            // RemainMax: of a prize with 3 pieces, 3 are gone. With the box empty, リセット (reset)
            // leads to the next one.
            var open = call.Player.Boxes[4001] = new() { Number = 1 };
            foreach (var prize in NetworkDataStorage.Table<BoxGachaPrizeTable>().Rows.Where(static row => row.PrizeListID == NetworkDataStorage.Table<BoxGachaBoxTable>().Rows.First().PrizeListID))
                open.Taken[prize.ItemID] = prize.RemainMax;
        });
        Press("福箱をあける", "リセット");
    }

    void UpALeague()
    {
        visitor.ComeHome();
        visitor.Clear("c1-e2-4");
        Wait(17);
        // Start and end are sent as calls, so the score of 40,000 is booked without a run being
        // played.
        visitor.Call<User.Info>(ApiName.DungeonStart, new DungeonStart.Request
        {
            dungeon_id = NetworkDataStorage.Table<Dungeon>().GetItem("L_1")!.ID,
            character_id = NetworkDataStorage.Table<Character>().GetChosenCharacter()!.ID,
        });
        visitor.Call<DungeonEnd.Response>(ApiName.DungeonEnd, new DungeonEnd.Request { status = DungeonEnd.Status.Clear, score = 40_000, room_count = 10 });
        // Together with the 17 days before, 20 have passed when the league is opened, and the
        // result is already booked.
        Wait(3);
        visitor.Open(LayoutEnumerations.FooterEventEntrance);
        Press("リーグイベント");
        // The results come one after another; each is given time to play out before a press beside
        // it leads on.
        for (int presses = 0; presses < 4; presses++)
        {
            visitor.Driver.Play(6);
            visitor.PressBeside();
        }
    }

    /// <summary>Nothing opens these: the stone shop, which closes itself, and the bars along the edges.</summary>
    void PastClosedShutters()
    {
        visitor.ComeHome();
        UI.Show(new PScreenCommonObi { Height = 90 });
        visitor.Settle();
        // The critic photographs only what has stood for its Moment of 0.1 seconds, so the bars
        // must stay a while before they are closed.
        visitor.Driver.Play(0.5);
        UI.Close(ScreenEnumerations.ScreenCommonObi);
        // Three kinds of offer: a plain one, one with a limit, details and a closing time, and a
        // pass. CloseAt is 310 * 60000 = 18,600,000 past UnixNow, so the second is still open.
        visitor.OpenStall($$"""
            {ID: 1, Name: "ひとつかみ", Description: "雫石が60個。", DropstoneNum: 60, Icon: "icon_item/stone_free"},
            {ID: 2, Name: "福袋", Description: "お正月だけ。", Detail: "guide", DropstoneNum: 500, Limit: 1, OpenAt: 1, CloseAt: {{Outgame.GameTime.UnixNow + 310 * 60000}}, Icon: "icon_item/stone_paid"},
            {ID: 4, Name: "通し札", Description: "ひと月のあいだ、毎日雫石が届きます。", ProductID: "veltmoore.vip1", ExtraID: 1, Icon: "icon_item/ticket_skip"}
            """);
        // Photographed directly, as the shop may close itself before the critic's own look. The
        // critic notes it as seen and will not photograph it twice.
        critic.Photograph(ScreenEnumerations.ScreenHomeStoneShop);
        Press("detailButton", "close", "2002", "購入する");
        visitor.Type("2015");
        // The year goes in right after 購入する (buy), but the month's field has to be pressed before
        // it takes the typing.
        Press("monthInputField");
        visitor.Type("4");
        Press("決定", "OK", "購入する", "OK", "4004", "購入する");
    }

    /// <summary>The next start has the same player.</summary>
    void StartIn(string folder)
    {
        visitor = new(HeadlessDriver.Start(playerFolder: folder));
        critic.TakeSeat();
    }

    /// <summary>
    /// The change runs after the days have passed and before the entrance is opened, so it meets
    /// the state of the event's day and the screen shows its result.
    /// </summary>
    void GoToEvent(string kind, int daysOn, Action<Server.Call> before)
    {
        visitor.ComeHome();
        visitor.Clear("c1-e2-4");
        Wait(daysOn);
        visitor.Arrange(before);
        visitor.Open(LayoutEnumerations.FooterEventEntrance);
        Press(kind);
        if (visitor.IsOpen(ScreenEnumerations.ScreenCommonDungeonHelp))
            visitor.PressBeside();
    }

    /// <summary>
    /// Goes to the empty layout before the days pass and logs in afterwards. The caller has to open
    /// the next layout itself.
    /// </summary>
    void Wait(int days)
    {
        visitor.Open(LayoutEnumerations.Empty);
        visitor.Pass(TimeSpan.FromDays(days));
        visitor.LogIn();
    }

    /// <summary>
    /// Several steppers can have a button named plus, so it is looked for below the stepper of the
    /// given name. First throws if either is missing.
    /// </summary>
    void PressPlus(string stepper)
        => visitor.Press(HeadlessDriver.Active().First(thing => thing.Name == stepper).GetAll<Button>().First(static button => button.Object.Name == "plus").Object);

    /// <summary>
    /// Each press waits until the screen has settled, because the next text may stand on a screen
    /// that this press opens.
    /// </summary>
    void Press(params string[] presses)
    {
        foreach (string press in presses)
        {
            visitor.Press(press);
            visitor.Driver.Play(0.5);
            visitor.Settle();
        }
    }
}
