/*
 * Checks how stamina is bought back with stones or candles on the recovery screen reached by
 * Walk("recover"). Each test sets up the purse, chooses an offer by its sign and confirms, then
 * compares stamina or booked stones with the price.
 */
using Outgame.Tests;
using Protocol;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Screens;

public sealed class StaminaTests : DungeonRoadTest
{
    /// <summary>
    /// Granting 1000 first keeps the amount to spend from going negative for any free up to 1000.
    /// Paid stones are added last, so that this spending can't touch them.
    /// </summary>
    void HoldStones(int free, int paid) => Visitor.Arrange(call =>
    {
        call.Purse.Grant(PackedId.FreeStones, 1000);
        call.Purse.SpendStones(call.Purse.Stones - free);
        call.Purse.Grant(PackedId.PaidStones, paid);
    });

    [Fact]
    public void Free_stones_go_before_paid_ones_and_what_is_missing_is_told()
    {
        HoldStones(40, 20);
        LeaveStamina(4);
        Walk("recover");
        // The large offer costs 100 and she holds 40 + 20, so 40 are missing. The small one costs
        // 50: all 40 free stones and 10 paid ones, leaving 10 paid and raising stamina from 4 to
        // 7.
        Visitor.Press(Sign("manyStones", "Shortage").Object);
        Assert.True(Visitor.Reads("×40"));
        Visitor.PressBeside();
        Visitor.Press(Sign("fewStones", "Ok").Object);
        Assert.Equal("雫石×<color=#F18219>40</color>と有償雫石×<color=#F18219>10</color>を消費して、\nBPを<color=#82FAFF>3</color>回復しますか", Visitor.Text("EffectDescription"));
        Press("回復する");
        Assert.Equal((7, 0, 10), (Stamina, Booked("雫石"), Booked("有償雫石")));
    }

    [Fact]
    public void Candles_stop_below_a_hundred_and_above_her_limit_nothing_can_be_used()
    {
        Visitor.Give("座長のろうそく", 12);
        HoldStones(500, 1);
        Walk("recover");
        Step("largeCandle", 12);
        Press("ろうそくを使う", "回復する");
        Assert.Equal(90, Stamina);
        Assert.False(Sign("largeCandle", "plus").Interactable || Sign("fewStones", "Ok").Interactable);
    }

    [Fact]
    public void A_refused_recovery_can_be_tried_again_and_a_lost_one_is_paid_once()
    {
        HoldStones(500, 1);
        Walk("recover");
        Server.Refuse(ApiName.RecoverBP, ApiErrorCode.TryAgain);
        Visitor.Press(Sign("manyStones", "Ok").Object);
        Press("回復する", "OK");
        Server.Fail(ApiName.RecoverBP, Fault.LostAfterBooking);
        Press("回復する");
        Assert.True(Visitor.Reads("エラー") && !Visitor.IsOpen(ScreenEnumerations.ScreenNetworkLoading));
        // 500 less a single price of 100: the refusal took nothing, and the attempt whose reply
        // was lost was booked once.
        Assert.Equal(400, Booked("雫石"));
    }
}
