/*
 * Checks the common header: stamina that grows with time, the purses, and a switch that stops its
 * buttons from reacting. Stamina is not counted up but worked out from the moment at which it will
 * be full, so the tests set that moment and move the clock.
 */
using Outgame.UI.Widget;

namespace Tests.Screens;

public sealed class HeaderTests : ItemStage
{
    int Shown => driver.Find("current")!.Get<RollingNumber>()!.Value;

    string Countdown => UI.Find(ScreenEnumerations.ScreenCommonBP)!.Object.Find("timeLabel")!.Get<Label>()!.Text;

    /// <summary>
    /// The time until full is turned into a moment in milliseconds. Showing the screen brings
    /// user.BP up to date, so read it only afterwards.
    /// </summary>
    UserInfo ShowStamina(int has, int most, int secondsUntilFull)
    {
        UserInfo user = Table<UserInfo>();
        (user.BP, user.BPMax, user.BpRecoverTime) = (has, most, GameTime.UnixNow + secondsUntilFull * 1000L);
        UI.Show(ScreenEnumerations.ScreenCommonBP);
        Player.Settle();
        return user;
    }

    /// <summary>
    /// A point takes 30 minutes. With 45:10 left, one whole span and a begun one are missing: 20 -
    /// 2 = 18, the next in 15:10. Exactly 30 hours counts as 60 spans plus one begun, so 99 - 61 =
    /// 38. For 120 of 99 the result would be 98, so she keeps 120. A moment already past means
    /// full.
    /// </summary>
    [Theory]
    [InlineData(18, 20, 45 * 60 + 10, 18, "15.10")]
    [InlineData(0, 99, 30 * 3600, 38, "00.00")]
    [InlineData(120, 99, 600, 120, "10.00")]
    [InlineData(5, 20, -1, 20, "00.00")]
    public void Stamina_is_what_time_has_given_and_never_less_than_she_had(int has, int most, int secondsUntilFull, int expected, string countdown)
    {
        UserInfo user = ShowStamina(has, most, secondsUntilFull);

        // The number shown stops at 99, and a separate plus sign appears for what lies above.
        Assert.Equal((expected, Math.Min(expected, 99), countdown), (user.BP, Shown, Countdown));
        Assert.Equal(expected > 99, driver.Find("bpCurrentPlus") != null);
    }

    [Fact]
    public void A_point_comes_while_the_player_looks_on()
    {
        ShowStamina(18, 20, 30 * 60);
        Assert.Equal((18, "00.00"), (Shown, Countdown));

        // At exactly 30 minutes the point is still due; one second later it has come and the
        // countdown restarts at 29.59.
        time.Advance(TimeSpan.FromSeconds(1));
        driver.Frames(2);
        Assert.Equal((19, "29.59"), (Shown, Countdown));
    }

    [Fact]
    public void Purses_follow_the_tables_and_count_both_kinds_of_stones()
    {
        UI.Show(ScreenEnumerations.ScreenCommonStone);
        UI.Show(ScreenEnumerations.ScreenCommonMoney);
        Player.Settle();
        Own(Table<Currency>().GetItem(Currency.Type.StonesFree)!, 1_234_000);
        Own(Table<Currency>().GetItem(Currency.Type.StonesPaid)!, 567);
        Own(Table<Currency>().GetItem(Currency.Type.Giff)!, 24_600);
        // The purses were shown before the amounts were set, so they are refreshed. Free and paid
        // stones add up: 1,234,000 + 567.
        Purses.Refresh();

        Assert.True(driver.Reads("1,234,567") && driver.Reads("24,600"));
    }

    [Fact]
    public void The_header_can_be_made_deaf_through_a_record_that_somebody_replaced()
    {
        UI.Show(new PScreenCommonHeader { HeaderText = "倉庫" });
        Player.Settle();
        Assert.True(driver.Reads("倉庫"));

        // The callback is fetched from the record that the UI holds now, not from the one passed
        // to Show.
        UI.Record<PScreenCommonHeader>().SetEnableGraphicRaycasterCallback!(false);
        driver.Press("return");
        Assert.False(UI.IsChanging);
        UI.Record<PScreenCommonHeader>().SetEnableGraphicRaycasterCallback!(true);
        driver.Press("return");
        Assert.True(UI.IsChanging);
    }
}
