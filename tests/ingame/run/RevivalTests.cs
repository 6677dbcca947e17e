/*
 * Lets the heroine fall in a fight and follows the offer to revive her for stones: accepted,
 * refused, or cut off after payment. The constructor gives the stones and starts the fight, and
 * Fall brings each test to the open offer. Stones and debts are then read from Home and
 * InGamePurchases, which must agree even after a restart.
 */
namespace Tests.Run;

public class RevivalTests : RunFixture
{
    const int Owned = 25;

    public RevivalTests()
    {
        Rehearsal.Current.Stones = Owned;
        Begin();
        Fight("こぼれたインク");
    }

    static int Price => Home.Current.RevivalPrice;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_falls_pays_and_fights_on(bool isOwnTurn)
    {
        Fall(isOwnTurn);
        Assert.True(Driver.Reads($"を{Price}個消費して"));
        int round = PlayerRound.CurrentCount;
        Press("acceptButton");
        Until(() => !Player.Hero!.IsDead());
        // Three tenths of full life, rounded up: a maximum of 71 gives 21.3 and so 22.
        Assert.Equal((int)Math.Ceiling(Player.Hero!.GetHP()!.MaxValue * 0.3), Player.Hero.GetHP()!.CurrentValue);
        Assert.Equal(Owned - Price, Home.Current.Stones);
        Until(Turn.IsPlayAllowed);
        // A fall in her own turn resumes that round; a fall in the enemies' round leads on to the
        // next one.
        Assert.Equal(isOwnTurn ? round : round + 1, PlayerRound.CurrentCount);
        PlayUntil(() => Battle.IsAllowLeave);
    }

    [Theory]
    [InlineData("cancelButton")]
    [InlineData("closeButton")]
    public void Without_stones_the_shop_leads_back_to_the_offer_and_a_no_ends_the_run(string no)
    {
        Rehearsal.Current.Stones = Price - 1;
        Fall(isOwnTurn: false);
        Assert.True(Driver.Reads("ショップ"));
        Press("acceptButton");
        Driver.Play(2);
        Press(no);
        Until(() => Rehearsal.IsBetweenRuns);
        Assert.Equal((EGameResult.PlayerLose, Price - 1), (InGame.Result!.Result, Home.Current.Stones));
    }

    [Fact]
    public void A_payment_that_was_cut_off_is_owed_and_counts_once()
    {
        Fall(isOwnTurn: false);
        Press("acceptButton");
        Until(() => Home.Current.PaidInRun == 1);
        // three times, so that a count that grows would show
        for (int i = 0; i < 3; i++)
        {
            // Starts anew without quitting, before the revival has been delivered, so payment and
            // debt must already be on disk.
            GoOn();
            Assert.Equal((1, 1), (InGamePurchases.PurchaseCount, InGamePurchases.Owed));
            Driver.Play(0.1);
        }
        Until(Turn.IsPlayAllowed);
        Assert.Equal((Owned - Price, 1, 0), (Home.Current.Stones, InGamePurchases.PurchaseCount, InGamePurchases.Owed));
        Assert.True(Player.Hero!.GetHP()!.CurrentValue > 1);
        Fall(isOwnTurn: true);
    }

    void Fall(bool isOwnTurn)
    {
        Player.Hero!.GetHP()!.CurrentValue = 1;
        if (isOwnTurn)
            GameTick.RunCoroutine(Player.Hero.LoseHP(5, Player.Hero, false));
        // Her life is 1, so turns are ended until some enemy strikes; one that does not attack
        // only costs another round.
        while (!isOwnTurn && !Player.Hero.IsDead())
        {
            Press("endTurn");
            Until(() => Round.GetCurrent() is EnemyRound);
            Until(() => Player.Hero.IsDead() || Turn.IsPlayAllowed());
        }
        Until(Window.IsAnyOpen<ValueCompareWindow>);
        Driver.Play(5);
    }
}
