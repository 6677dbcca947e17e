/*
 * Goes through the booth from the menu to the draw, its result, the odds and the coin exchange.
 * Enter opens the booth, Draw confirms a draw, SkipToResult ends the show and HearOut works
 * through the dialogs of the result, in that order. Stones is read from the server and
 * Visitor.Item from the player's side, so comparing them shows whether both agree. Faults and
 * rewritten replies have to be set before the call that is to meet them.
 */
using Outgame.Tests;
using Outgame.UI.Screens;
using Protocol;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using Drawn = TekaFirebaseApi.GachaLottery.States.Items;

namespace Tests.Screens;

public sealed class GachaTests : HomeTest
{
    int Stones => Visitor.Ask(call => call.Purse.Stones);

    void Enter(int stones = 0)
    {
        if (stones > 0)
            Visitor.Give("雫石", stones);
        Visitor.Open(LayoutEnumerations.MainMenu);
        Visitor.Press("gotoGachaButton");
        Visitor.Press("ふくろうの福引");
    }

    /// <summary>
    /// Stops at the confirming press, so a test can meet the show, a refusal or a lost answer next.
    /// </summary>
    void Draw(string button)
    {
        Visitor.Press(button);
        Visitor.Press("まわす");
    }

    /// <summary>
    /// Leaves the popup that follows to the caller, since it differs between a bought offer and a
    /// lost answer.
    /// </summary>
    void Trade()
    {
        Visitor.Press("shopButton");
        Visitor.Press("tradeButton");
        Visitor.Press("confirmButton");
    }

    /// <summary>After a lost connection: a popup, no spinner, and a new login.</summary>
    void ComeBack()
    {
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenNetworkLoading));
        Visitor.Press("OK");
        Visitor.LogIn();
        Enter();
    }

    void SkipToResult()
    {
        Visitor.SkipDraw();
        Assert.Equal("bgm_home_002b", Audio.Core.AudioManager.Instance.Track);
        Visitor.Press("受け取る");
    }

    /// <summary>Answers how many dialogs the result had to tell.</summary>
    int HearOut()
    {
        int told = 0;
        // The guard stays while the result still has something to tell. A hundred turns of half a
        // second bound the wait; after that the dialogs told so far are returned.
        for (int wait = 0; wait < 100 && Visitor.Driver.Find("guardObject") != null; wait++)
        {
            Visitor.Driver.Play(0.5);
            Visitor.Settle();
            if (!Visitor.IsOpen(ScreenEnumerations.ScreenItemStudyAchievement) && !Visitor.IsOpen(ScreenEnumerations.ScreenCommonConfirmRecieveItem))
                continue;
            Visitor.Press("OK");
            told++;
        }
        return told;
    }

    [Fact]
    public void She_draws_ten_twice_and_comes_back_to_the_booth()
    {
        Enter(1000);
        // Taken after the gift of 1000, which pays for both draws of 500.
        int before = Stones;
        Draw("draw2");
        SkipToResult();
        HearOut();
        Assert.True(Visitor.Reads("10ガチャコインを入手しました"));
        Draw("repurchaseButton");
        Assert.True(Visitor.Driver.Until(() => Visitor.Reads("受け取る"), 30));
        Visitor.Driver.Play(0.4);
        Visitor.Press("受け取る");
        HearOut();
        Visitor.Press("閉じる");
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenGachaMain));
        Assert.Equal(before - 1000, Stones);
        Assert.True(Visitor.Driver.Until(() => Audio.Core.AudioManager.Instance.Track == ScreenPanelGachaList.Music, 3));
    }

    [Fact]
    public void Research_beyond_the_end_is_told_and_the_daily_draw_is_used_up()
    {
        // With each piece at 95%, the equipment that the draw brings would overshoot, and the text
        // must stop at 100%.
        Visitor.Arrange(call =>
        {
            foreach (Equipment.Item piece in Table<Equipment>().Rows)
            {
                call.Purse.Grant(piece.ID);
                call.Purse.Research(piece.ID, 95);
            }
        });
        Enter();
        Draw("draw3");
        SkipToResult();
        Assert.True(Visitor.Reads("95% → 100%"));
        Assert.Equal(2, HearOut());
        Visitor.Press("閉じる");
        Assert.True(Visitor.Reads("あと0回"));
    }

    [Fact]
    public void What_is_lacking_is_named_and_nothing_is_sent()
    {
        Enter();
        Visitor.Press("draw2");
        // This draw costs 500, so the text names the difference to what she has, and the 0 calls
        // below show that the client decides by itself.
        Assert.True(Visitor.Reads($"×{500 - Stones}"));
        Visitor.PressBeside();
        Visitor.Press("チケットの福引");
        Visitor.Press("draw1");
        Assert.True(Visitor.Reads("ガチャチケットが不足している"));
        Assert.Equal(0, Server.Count(ApiName.GachaLottery));
    }

    [Fact]
    public void After_a_refusal_she_can_draw_again()
    {
        Enter();
        int before = Stones;
        Server.Refuse(ApiName.GachaLottery, ApiErrorCode.NgWord);
        Draw("draw1");
        Visitor.Press("OK");
        Draw("draw1");
        Assert.Equal(before - 50, Stones);
    }

    [Theory]
    [InlineData(Fault.LostBeforeBooking, 0)]
    [InlineData(Fault.LostAfterBooking, 1)]
    public void A_draw_that_is_lost_on_the_way_is_paid_only_if_she_has_its_prize(Fault fault, int booked)
    {
        Enter();
        int before = Stones;
        Server.Fail(ApiName.GachaLottery, fault);
        Draw("draw1");
        ComeBack();
        // Lost after booking: 50 stones gone and one coin gained. Lost before it: neither. In both
        // cases there is one call, so nothing was resent after the login.
        Assert.Equal((before - 50 * booked, booked, 1), (Stones, Visitor.Item("ガチャコイン").GetNumber(), Server.Count(ApiName.GachaLottery)));
        Assert.Equal(Stones, Visitor.Item("雫石").GetNumber());
        Draw("draw1");
        SkipToResult();
    }

    [Theory]
    [InlineData(Fault.LostBeforeBooking, 0)]
    [InlineData(Fault.LostAfterBooking, 1)]
    public void A_trade_that_is_lost_on_the_way_is_paid_only_if_she_has_the_goods(Fault fault, int booked)
    {
        Visitor.Give("ガチャコイン", 10);
        Enter();
        Server.Fail(ApiName.RecycleShopBuyItem, fault);
        Trade();
        ComeBack();
        // A trade costs 5 of the 10 coins, so even a booked one leaves enough for the next; the
        // tickets then stand at 2 after a booked loss and at 1 otherwise.
        Assert.Equal((10 - 5 * booked, booked), (Visitor.Item("ガチャコイン").GetNumber(), Visitor.Item("R研究チケット").GetNumber()));
        Trade();
        Assert.Equal(booked + 1, Visitor.Item("R研究チケット").GetNumber());
    }

    [Fact]
    public void The_way_back_can_be_taken_again_after_an_empty_answer_or_a_refusal()
    {
        Enter();
        Draw("draw1");
        SkipToResult();
        HearOut();
        // Two bad replies for the same call, one for each turn of the loop. They are set only
        // after the booth was opened, so that the way back meets them.
        Server.Answer(ApiName.GachaScreenComposition, new GachaScreenComposition.Response());
        Server.Refuse(ApiName.GachaScreenComposition, ApiErrorCode.NgWord);
        for (int failure = 0; failure < 2; failure++)
        {
            Visitor.Press("閉じる");
            Visitor.Press("OK");
            Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenGachaResult));
        }
        Visitor.Press("閉じる");
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenGachaMain));
    }

    [Fact]
    public void A_draw_without_equipment_goes_straight_back_and_leaves_out_what_is_unknown()
    {
        Enter();
        // Neither prize is a piece of equipment that the result could show: one is a ticket, the
        // other an unknown id, which must be dropped without stopping the way back.
        Server.Rewrite<GachaLottery.Response>(ApiName.GachaLottery, reply => reply.states!.items =
            [new() { items_id = Visitor.Item("SSR強化チケット").GetID(), rarity = 4 }, new() { items_id = 12345, rarity = 2 }]);
        Draw("draw1");
        SkipToResult();
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenGachaResult) || Visitor.IsOpen(ScreenEnumerations.ScreenGachaMain));
    }

    [Fact]
    public void The_prizes_are_booked_while_the_show_still_runs()
    {
        Enter(500);
        Draw("draw2");
        // The machine must still be playing here, or the check below would not show that the
        // booking comes before the end of the show.
        Assert.Equal(GachaMachine.AnimationState.Playing, Visitor.Find<GachaMachine>().Current);
        Assert.All(UI.Record<PScreenGachaMain>().States!.items!, drawn => Assert.True(Visitor.Ask(call => call.Purse.Owns(drawn.items_id))));
    }

    [Theory]
    [InlineData(3, "https://example.org/game", "レビューする", User.Review.Status.ReviewButtonWasPressed)]
    [InlineData(3, "https://example.org/game", "キャンセル", User.Review.Status.CancelButtonWasPressed)]
    [InlineData(2, "https://example.org/game", null, User.Review.Status.DialogNotShownYet)]
    [InlineData(3, "file:///etc/passwd", null, User.Review.Status.DialogNotShownYet)]
    [InlineData(3, null, null, User.Review.Status.DialogNotShownYet)]
    public void After_three_days_an_SSR_asks_once_for_a_review_if_there_is_a_store(int days, string? store, string? answer, User.Review.Status noted)
    {
        // The variable belongs to the whole process, so the finally block has to clear it even
        // when an assertion fails.
        Environment.SetEnvironmentVariable("TEKA_STORE_PAGE", store);
        try
        {
            List<string> opened = [];
            Browser.Opened.Add(opened.Add);
            // The extra hour puts the clock past the full number of days; with 2 days the question
            // must not come yet.
            Visitor.Pass(TimeSpan.FromDays(days) + TimeSpan.FromHours(1));
            Visitor.LogIn();
            Visitor.Give("SSR確定10連チケット", 2);
            Enter();
            Visitor.Press("チケットの福引");
            // The null of the second pair expects no question after the second draw, although it
            // uses the same kind of SSR ticket.
            foreach (var (button, press) in new[] { ("draw3", answer), ("repurchaseButton", null) })
            {
                Draw(button);
                SkipToResult();
                HearOut();
                Assert.Equal(press != null, Visitor.Reads("レビューのご協力"));
                if (press != null)
                    Visitor.Press(press);
            }
            Assert.Equal((noted, answer == "レビューする" ? 1 : 0), (Visitor.Ask(call => call.Info.review!.status), opened.Count));
        }
        finally
        {
            Environment.SetEnvironmentVariable("TEKA_STORE_PAGE", null);
        }
    }

    [Fact]
    public void A_box_shows_what_is_left_of_its_featured_prizes_in_place_of_odds()
    {
        // Changes the loaded table, so it must come before the booth is opened. Of the pieces
        // below, 0 of 4 is left out and 2 of 5 is shown.
        Table<GachaTable>().GetItem(1)!.Type = "box";
        var pieces = Table<Equipment>().Rows;
        Server.Rewrite<GachaScreenComposition.Response>(ApiName.GachaScreenComposition, reply => reply.gacha!["1"].pickup_items = new()
        {
            [$"{pieces[0].ID}"] = new() { remain = 0, max = 4 },
            [$"{pieces[1].ID}"] = new() { remain = 2, max = 5 },
        });
        Enter();
        Assert.Equal((true, false, false), (Visitor.Reads("2/5"), Visitor.Reads("0/4"), Visitor.Reads("提供割合")));
        Assert.Equal((true, false), (Visitor.Reads("期限はありません"), Visitor.Reads("2099")));
    }

    [Fact]
    public void The_curtain_sends_one_draw_and_is_gone_the_next_time()
    {
        Enter();
        Visitor.Press("draw1");
        // Ends the curtain directly in place of a press on まわす; the draw must go out from here,
        // and once only, so that the later draw makes the count 2.
        Visitor.Find<ScreenDialogGachaConfirm>().PlayFadeOut();
        Assert.True(Visitor.Driver.Until(() => Visitor.IsOpen(ScreenEnumerations.ScreenGachaMain), 3));
        SkipToResult();
        HearOut();
        Draw("repurchaseButton");
        Assert.Equal(2, Server.Count(ApiName.GachaLottery));
    }

    [Fact]
    public void The_page_of_the_exchange_opens_it()
    {
        Visitor.Open(LayoutEnumerations.LeftGachaPremium);
        Assert.True(Visitor.Driver.Until(() => Visitor.Reads("ガチャコイン交換所"), 3));
    }

    [Fact]
    public void The_odds_leave_out_what_she_has_finished()
    {
        Visitor.Arrange(call =>
        {
            // Twenty of each SR finish those pieces; the SSR share is then expected at 23 in both
            // views, which differ in the form of the percent sign.
            foreach (Equipment.Item piece in Table<Equipment>().Rows.Where(row => PackedId.RarityOf(row.ID) == DataRarity.SR))
                call.Purse.Grant(piece.ID, 20);
        });
        Enter();
        Visitor.Press("提供割合");
        Assert.True(Visitor.Reads("SSR  23％"));
        Visitor.Press("くわしい割合");
        Assert.True(Visitor.Reads("SSR  23%"));
    }

    [Fact]
    public void Coins_buy_the_chosen_offer()
    {
        Visitor.Give("ガチャコイン", 8);
        Enter();
        Trade();
        Visitor.Press("OK");
        Assert.True(Visitor.Reads("所持 3"));
        Assert.Equal(1, Visitor.Item("R研究チケット").GetNumber());
    }

    /// <summary>
    /// A trade takes 5 coins, so 1 falls short and 8 suffice. Whatever opens in either case must
    /// cover the button, which then cannot be reached.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    public void What_the_trade_button_opens_lies_over_the_sheet_of_details(int coins)
    {
        Visitor.Give("ガチャコイン", coins);
        Enter();
        Visitor.Press("shopButton");
        Visitor.Press("tradeButton");
        Assert.Null(Visitor.Within("tradeButton"));
    }

    [Fact]
    public void A_showpiece_tells_what_it_does()
    {
        Enter();
        Visitor.Press("best");
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenCommonItemDetail));
    }

    [Fact]
    public void A_show_freezes_or_holds_prizes_back_but_never_both_and_only_with_an_SSR()
    {
        int item = Table<Equipment>().Rows[0].ID;
        foreach (int ssr in new[] { 0, 2, 3 })
        {
            Drawn[] items = [.. Enumerable.Range(0, 10).Select(place => new Drawn { items_id = item, rarity = place < ssr ? 4 : 3 })];
            var plans = Enumerable.Range(1, 60).Select(seed => new GachaInfo(items, new Chance((ulong)seed)))
                .Select(plan => (Freezes: plan.Timing != 0, HoldsBack: plan.CardInfoList.Exists(card => card.Timing != 0))).ToList();
            // Without an SSR no plan does either; with two some hold back but none freezes; with
            // three both occur among the sixty seeds, yet no single plan has both.
            Assert.Equal((ssr >= 3, ssr >= 1, false), (plans.Exists(plan => plan.Freezes), plans.Exists(plan => plan.HoldsBack), plans.Contains((true, true))));
        }
    }
}
