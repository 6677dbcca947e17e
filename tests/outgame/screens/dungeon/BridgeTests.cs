using Outgame.Tests;
using Protocol;
using Protocol.Rules;
using Teka.SaveSystem;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using TekaNetwork;
using EGameResult = Teka.EGameResult;
using InGame = Teka.InGame;
using Player = Teka.Player;
using RunDungeon = Teka.DungeonMap.Dungeon;

namespace Tests.Screens;

/// <summary>A real run between the real home and the real server.</summary>
public sealed class BridgeTests : HomeTest
{
    const string TwoFloors = "c2-e1-1", Charm = "半券のお守り";

    public BridgeTests() => Visitor.Clear("c1-e2-4");

    /// <summary>
    /// A null fault means that the server answers with an error. The other faults lose the
    /// connection, either before or after the server has booked the call.
    /// </summary>
    public static TheoryData<ApiName, Fault?> Mishaps => new()
    {
        { ApiName.DungeonStart, null }, { ApiName.DungeonStart, Fault.LostBeforeBooking }, { ApiName.DungeonStart, Fault.LostAfterBooking },
        { ApiName.DungeonFloorEnd, null }, { ApiName.DungeonFloorEnd, Fault.LostAfterBooking },
        { ApiName.DungeonEnd, null }, { ApiName.DungeonEnd, Fault.LostBeforeBooking },
    };

    static DungeonSession Session => DungeonSession.Instance;

    [Fact]
    public void What_is_brought_is_in_the_run_and_what_is_earned_is_at_home()
    {
        Card.Item card = Table<Card>().GetItem("スピニング")!;
        Potion.Item potion = Table<Potion>().Rows.First(row => row.DataType == 0);
        BringCost cost = ItemValidation.CostOf(new(card.ID), new(potion.ID));
        Visitor.Give(Charm);
        Visitor.Arrange(call =>
        {
            // The card and the potion are both granted and fully researched before the run asks
            // for them.
            foreach (int item in (int[])[card.ID, potion.ID])
            {
                call.Purse.Grant(item);
                call.Purse.Research(item, 100);
            }
            call.Purse.Research(Visitor.Item(Charm).GetID(), 24.9f);
            call.Purse.Grant(PackedId.Giff, cost.Giff);
            cost.Materials.ToList().ForEach(need => call.Purse.Grant(need.Key, need.Value));
        });
        (int giff, int stamina) = (ItemValidation.Owned(PackedId.Giff), Table<UserInfo>().BP!.Value);

        Visitor.SetOut(TwoFloors, boost: 5, [card.ID], [potion.ID]);
        Visitor.Await(() => Visitor.IsInRun, "the map");
        // Setting out takes the giff for what is brought and one point of stamina for each step of
        // boost, here 5.
        Assert.Equal((giff - cost.Giff, stamina - 5), (ItemValidation.Owned(PackedId.Giff), Table<UserInfo>().BP!.Value));
        Assert.Contains(Teka.PlayerInventory.GetCardsInDeck()!, held => held.GetID() == card.InGameID);
        Assert.Contains(Teka.PlayerInventory.GetPotions()!, held => held?.GetID() == potion.InGameID);
        // SetOut names just the card and the potion, yet the charm has to be worn in the run as
        // well.
        Assert.Equal((Charm, 3), (InGame.GameModel!.EquipmentModel.Accessories[0].ID, InGame.GetMissionGoals().Count));
        Assert.NotEmpty(InGame.DropMap.Values.SelectMany(column => column.Values).SelectMany(cell => cell));

        // Waits for a material too, because the next line takes the first one from the inventory.
        PlayUntil(() => InGame.FinishedCells >= 3 && Teka.PlayerInventory.GetMaterialsID().Count > 0);
        // The count at home is read before the run ends, so the report's drops can be added to it:
        // held plus earned must be owned afterwards.
        int material = Table<Material>().GetItem(Teka.PlayerInventory.GetMaterialsID()[0])!.ID, held = ItemValidation.Owned(material);
        Visitor.EndRun(EGameResult.PlayerWin);
        DungeonEnd.DungeonReport earned = Session.Report!.Earned;
        Assert.Equal(held + earned.drop_item![material], ItemValidation.Owned(material));
        // A finished run must leave no save behind, or it could be continued after its reward was
        // paid.
        Assert.False(GameSave.IsSaved());

        // The dialogs come in a fixed order, and each has to be closed before the next can be
        // awaited.
        Acknowledge("ランクアップ！");
        Visitor.Press("次へ");
        Acknowledge("レベルアップ！");
        Acknowledge("研究の成果");
        Visitor.Press("次へ");
        // The wages may be readable before the window accepts a press, so IsNext is awaited along
        // with them.
        Visitor.Await(() => Visitor.Reads($"×{earned.giff}") && UI.Record<PScreenBattleResultWindow>().IsNext, "her wages");
        Visitor.Press("次へ");
        Visitor.Await(() => Visitor.IsOpen(ScreenEnumerations.ScreenDungeonSelect) && !Visitor.IsOpen(ScreenEnumerations.ScreenLoading), "the episodes");
        Assert.Equal((1, true), (Table<Dungeon>().GetItem(TwoFloors)!.ClearCount, Table<Dungeon>().GetItem(TwoFloors)!.MissionClearedID1));
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenBattleResultWindow));
    }

    [Fact]
    public void A_press_hurries_the_results()
    {
        Visitor.Enter(TwoFloors);
        Visitor.EndRun(EGameResult.PlayerEscape);
        Visitor.Settle();
        // Without this check the test would also pass if the results had finished before the
        // press.
        Assert.False(UI.Record<PScreenBattleResultWindow>().IsNext);
        Visitor.Press("PressArea");
        Driver.Play(0.3);
        Assert.True(UI.Record<PScreenBattleResultWindow>().IsNext);
    }

    [Theory, MemberData(nameof(Mishaps))]
    public void A_call_that_fails_leads_to_the_title_and_a_saved_run_goes_on(ApiName call, Fault? fault)
    {
        if (fault == null)
            Server.Refuse(call, ApiErrorCode.BadRequest);
        else
            Server.Fail(call, fault.Value);
        Visitor.SetOut(TwoFloors, boost: 2);
        // The two later calls need a run in progress. The coroutine then triggers the one under
        // test: leaving the run for DungeonEnd, clearing floor 1 for DungeonFloorEnd.
        if (call != ApiName.DungeonStart)
        {
            Visitor.Await(() => Visitor.IsInRun, "the map");
            Driver.Play(4);
            Teka.GameTick.RunCoroutine(call == ApiName.DungeonEnd ? InGame.EndGame(EGameResult.PlayerEscape) : RunDungeon.ClearFloor(1));
        }
        Driver.Play(10);
        Assert.Equal((true, true, false), (Opening.Stands, Visitor.IsOpen(ScreenEnumerations.ScreenCommonPopupOK), Visitor.IsOpen(ScreenEnumerations.ScreenLoading)));
        Visitor.Settle();
        // A count of 1 shows that the failed call was not sent again on its own.
        Assert.Equal((false, DungeonSession.DungeonStatus.NotPlaying, 1), (Visitor.IsOpen(ScreenEnumerations.ScreenNetworkLoading), Session.Status, Server.Count(call)));
        UI.CloseAllDialogs();
        Visitor.LogIn();

        // A failed start has no run to continue, so she sets out anew; otherwise the saved run is
        // taken up.
        if (call == ApiName.DungeonStart)
            Visitor.SetOut(TwoFloors, boost: 2);
        else
            Session.ContinueGame(false);
        Visitor.Await(() => Visitor.IsInRun, "the map");
        // Stamina is down by 2 just once, even where the first start was booked before its answer
        // got lost and a second one followed.
        Assert.Equal(Table<UserInfo>().BPMax - 2, Table<UserInfo>().BP);
        Assert.NotEmpty(InGame.DropMap);
    }

    [Fact]
    public void A_run_that_was_left_and_is_given_up_ends_as_a_lost_one()
    {
        Visitor.Enter(TwoFloors);
        Teka.GameTick.RunCoroutine(InGame.ReturnTitle());
        Visitor.Await(() => Opening.Stands, "the title");
        Visitor.LogIn();
        // Gives the saved run up after the new login, which has to count as a failure and remove
        // the save.
        UI.StartRoutine(Session.ContinueAndLeaveGame());
        Visitor.Await(() => Visitor.Reads("幕切れ"), "the results");
        Assert.Equal((1, true, false), (Table<Dungeon>().GetItem(TwoFloors)!.FailedCount, StartupSequence.NeedResults, GameSave.IsSaved()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_revival_costs_the_stones_that_it_names(bool isOwnTurn)
    {
        Visitor.Give(PackedId.FreeStones, Revival.Price);
        // Taken after the gift and before the fall, so the price is the sole difference.
        int stones = Session.Stones;
        Fall(isOwnTurn);
        AcceptRevival();
        Visitor.Await(() => IsBackOnStage, "her turn");
        // The home and the server must agree on the stones left, and the session counts one
        // payment.
        Assert.Equal((stones - Revival.Price, stones - Revival.Price, 1), (Session.Stones, Visitor.Ask(call => call.Purse.Stones), Session.PaidInRun));
    }

    [Theory]
    [InlineData(null)]
    [InlineData(Fault.LostBeforeBooking)]
    [InlineData(Fault.LostAfterBooking)]
    public void A_revival_whose_payment_fails_is_paid_once(Fault? fault)
    {
        int stones = Session.Stones;
        Fall();
        // A refusal keeps her in the run with the offer still open, while a lost connection sends
        // her through the login and back into the saved run.
        if (fault == null)
            Server.Refuse(ApiName.DungeonPay, ApiErrorCode.TryAgain);
        else
            Server.Fail(ApiName.DungeonPay, fault.Value);
        AcceptRevival();
        Driver.Play(10);
        Visitor.Press("OK");
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenNetworkLoading));
        if (fault != null)
        {
            Visitor.LogIn();
            Session.ContinueGame(false);
            Visitor.Await(() => Visitor.IsInRun, "the run");
            PlayUntil(Teka.GameCycle.Turn.IsPlayAllowed);
            // The continued run has her alive again, so she has to fall a second time to reach the
            // point of payment.
            Teka.GameTick.RunCoroutine(Player.Hero!.LoseHP(999, Player.Hero, false));
            Driver.Play(8);
        }
        // After LostAfterBooking the revival is already paid and must come without another press.
        // In the other two cases nothing was booked, so she accepts again.
        if (fault != Fault.LostAfterBooking)
            AcceptRevival();
        Visitor.Await(() => IsBackOnStage, "her turn");
        // In all three cases the price is gone exactly once, at home and on the server.
        Assert.Equal((stones - Revival.Price, stones - Revival.Price), (Session.Stones, Visitor.Ask(call => call.Purse.Stones)));
    }

    [Fact]
    public void Without_stones_the_offer_leads_to_the_shop_and_back()
    {
        // Spends whatever the account holds, so the revival cannot be paid.
        Visitor.Arrange(call => call.Purse.SpendStones(call.Purse.Stones));
        Fall();
        AcceptRevival();
        Visitor.Await(() => Visitor.IsOpen(ScreenEnumerations.ScreenCommonPopupOK), "the notice of the shop");
        Driver.Play(3);
        Visitor.Press("OK");
        // The offer has to return once the shop is closed, since leaving the shop is not a
        // refusal.
        Visitor.Await(() => IsRevivalOffered && !Visitor.IsOpen(ScreenEnumerations.ScreenHomeStoneShop), "the offer");
        Driver.Play(1);
        Driver.Press(Visitor.Reach("キャンセル"));
        // PlayOn is used here because PlayUntil would refill the health of a hero who has just
        // given up.
        PlayOn(() => Visitor.IsOpen(ScreenEnumerations.ScreenBattleResultScore));
        Assert.Equal(0, Server.Count(ApiName.DungeonPay));
    }

    static bool IsBackOnStage => !Player.Hero!.IsDead() && Teka.GameCycle.Turn.IsPlayAllowed();

    bool IsRevivalOffered => Visitor.Reads($"を{Revival.Price}個消費して");

    /// <summary>Goes into a fight and loses it, up to the offer of a revival.</summary>
    void Fall(bool isOwnTurn = true)
    {
        Visitor.Enter(TwoFloors);
        PlayUntil(Teka.GameCycle.Turn.IsPlayAllowed);
        // With 1 point left, the loss of 5 below is deadly at once. Otherwise she ends her turns
        // until an enemy strikes her down.
        Player.Hero!.GetHP()!.CurrentValue = 1;
        if (isOwnTurn)
            Teka.GameTick.RunCoroutine(Player.Hero.LoseHP(5, Player.Hero, false));
        // Waits up to 8 for the offer before each press, so on her own turn the button may never
        // be needed.
        while (!Driver.Until(() => IsRevivalOffered, 8))
            Driver.Press(Visitor.Reach("endTurn"));
    }

    void AcceptRevival()
    {
        Driver.Play(1);
        Driver.Press(Visitor.Reach("acceptButton"));
    }

    void PlayOn(Func<bool> until)
    {
        var hand = new Teka.TestDebug.StandIn();
        Assert.True(Driver.Until(() =>
        {
            // The hand may act just inside the dungeon; the wait itself goes on after the run has
            // left it.
            if (InGame.isInDungeon)
                hand.Act();
            return until();
        }));
    }

    void PlayUntil(Func<bool> holds)
    {
        var hand = new Teka.TestDebug.StandIn();
        Assert.True(Driver.Until(() =>
        {
            if (holds())
                return true;
            // Full health before each move keeps her from dying before the condition holds. It is
            // checked first, so a condition that already holds changes nothing.
            Player.Hero!.GetHP()!.CurrentValue = Player.Hero.GetHP()!.MaxValue;
            hand.Act();
            return false;
        }, 600));
        hand.LetGo();
    }

    /// <summary>Waits for the dialog of that title, closes it and whatever follows it.</summary>
    void Acknowledge(string title)
    {
        Visitor.Await(() => Visitor.Reads(title), title);
        Visitor.Settle();
        Visitor.Press("OK");
        // A card's level-up screen may follow the dialog and needs an OK of its own.
        if (Visitor.IsOpen(ScreenEnumerations.ScreenLevelUpCard))
            Visitor.Press("OK");
        Driver.Play(0.2);
    }
}
