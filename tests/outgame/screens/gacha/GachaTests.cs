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

    void Draw(string button)
    {
        Visitor.Press(button);
        Visitor.Press("まわす");
    }

    void SkipToResult()
    {
        Visitor.Press("スキップ");
        Assert.True(Visitor.Driver.Until(() => Visitor.Reads("受け取る"), 3));
        Assert.Equal("bgm_home_002b", Audio.Core.AudioManager.Instance.Track);
        Visitor.Press("受け取る");
    }

    /// <summary>Answers how many dialogs the result had to tell.</summary>
    int HearOut()
    {
        int told = 0;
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
        int before = Stones;
        Draw("draw2");
        SkipToResult();
        HearOut();
        Assert.True(Visitor.Reads("10ガチャコインを入手しました"));
        Draw("repurchaseButton");
        Assert.True(Visitor.Driver.Until(() => Visitor.Reads("受け取る"), 30));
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
        Visitor.Arrange(call =>
        {
            foreach (Equipment.Item piece in Table<Equipment>().Rows)
            {
                call.Purse.Grant(piece.ID);
                call.Purse.Research(piece.ID, 90);
            }
        });
        Enter();
        Draw("draw3");
        SkipToResult();
        Assert.True(Visitor.Reads("90% → 100%"));
        Assert.Equal(2, HearOut());
        Visitor.Press("閉じる");
        Assert.True(Visitor.Reads("あと0回"));
    }

    [Fact]
    public void What_is_lacking_is_named_and_nothing_is_sent()
    {
        Enter();
        Visitor.Press("draw2");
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

    [Fact]
    public void The_odds_leave_out_what_she_has_finished()
    {
        Visitor.Arrange(call =>
        {
            foreach (Equipment.Item piece in Table<Equipment>().Rows.Where(row => PackedId.RarityOf(row.ID) == DataRarity.SR))
                call.Purse.Grant(piece.ID, 5);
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
        Visitor.Give("ガチャコイン", 5);
        Enter();
        Visitor.Press("shopButton");
        Visitor.Press("tradeButton");
        Visitor.Press("confirmButton");
        Visitor.Press("OK");
        Assert.True(Visitor.Reads("所持 3"));
        Assert.Equal(1, Visitor.Item("R研究チケット").GetNumber());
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
            Assert.Equal((ssr >= 3, ssr >= 1, false), (plans.Exists(plan => plan.Freezes), plans.Exists(plan => plan.HoldsBack), plans.Contains((true, true))));
        }
    }
}
