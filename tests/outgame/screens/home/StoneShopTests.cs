/*
 * Covers the stone shop in two states: closed for good, where it only shows a notice, and stocked
 * by OpenStall, where a purchase passes the age gate. The monthly limit for minors and the wiping
 * of impossible birth dates are also checked by themselves. SpendingLimit holds the birth month
 * and the sum spent, so both are set before a price is tried.
 */
using Outgame.UI.Screens;

namespace Tests.Screens;

public sealed class StoneShopTests : HomeTest
{
    [Fact]
    public void The_shop_says_that_nothing_is_sold_and_closes_itself()
    {
        int closed = 0;
        UI.Record<PScreenHomeStoneShop>().OnClosed = () => closed++;
        for (int visit = 1; visit <= 2; visit++)
        {
            Visitor.Show(ScreenEnumerations.ScreenHomeStoneShop);
            // The shop is already closed while its notice still stands, and OnClosed has run once
            // per visit. The second round shows that it opens again after closing itself.
            Assert.Equal((true, false, visit), (Visitor.Reads("雫石の販売は終了しました。"), Visitor.IsOpen(ScreenEnumerations.ScreenHomeStoneShop), closed));
            Visitor.Press("OK");
            Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenCommonPopupOK));
        }
    }

    // It is January 2027.
    [Theory]
    [InlineData(2011, 2, 4000, 1000, true)]
    [InlineData(2011, 2, 4000, 1001, false)]
    [InlineData(2011, 1, 19000, 1000, true)]
    [InlineData(2007, 2, 19000, 1001, false)]
    [InlineData(2007, 1, 900000, 9000, true)]
    public void A_minor_has_a_limit_for_each_month(int year, int month, int spent, int price, bool passes)
    {
        // Born in February 2011 she is still 15, and 4000 + 1000 just meets a limit of 5000. Born
        // in January 2011 she counts as 16 and may reach 20000, which also holds at 19. From 20
        // on, 909000 passes.
        SpendingLimit.SetBirth(year, month);
        SpendingLimit.Spend(spent);
        Assert.Equal(passes, SpendingLimit.IsCheckPurchaseLimit(price));
        // 31 days from any day of January end in another month, so the sum spent starts anew and
        // 5000 fits even the lowest limit.
        Visitor.Pass(TimeSpan.FromDays(31));
        Assert.True(SpendingLimit.IsCheckPurchaseLimit(5000));
    }

    [Theory]
    [InlineData("yearInputField", "1985", "1985")]
    [InlineData("yearInputField", "1899", "")]
    [InlineData("yearInputField", "2028", "")]
    [InlineData("monthInputField", "13", "")]
    [InlineData("monthInputField", "0", "")]
    public void A_date_that_cannot_be_is_wiped_as_it_is_typed(string name, string typed, string left)
    {
        Visitor.Show(ScreenEnumerations.ScreenHomeStoneShopInputAge);
        Visitor.Press(name);
        // Digits go in singly because the check runs while typing: 1, 19 and 198 must survive on
        // the way to 1985.
        foreach (char digit in typed)
            Visitor.Type($"{digit}");
        Assert.Equal(left, Visitor.Reach(name).Get<TextInput>()!.Text);
    }

    [Fact]
    public void With_a_platform_and_products_a_purchase_leads_through_the_age_gate_up_to_the_limit()
    {
        // 310 minutes are 5 hours and 10 minutes, which the stall rounds up to 6時間. The third
        // product closed long ago and must not be listed.
        Visitor.OpenStall($$"""
            {ID: 1, Name: "ひとつかみ", DropstoneNum: 60}, {ID: 2, Name: "福袋", DropstoneNum: 500, Limit: 1, OpenAt: 1, CloseAt: {{GameTime.UnixNow + 310 * 60000}}},
            {ID: 3, Name: "去年の福袋", OpenAt: 1, CloseAt: 2}, {ID: 4, Name: "通し札", ProductID: "veltmoore.vip1", ExtraID: 1}
            """);
        Assert.True(Visitor.Reads("通し札") && Visitor.Reads("6時間") && Visitor.Reads("1回") && !Visitor.Reads("去年の福袋"));

        Visitor.Press("2002");
        Assert.Equal(("100", "600"), (Visitor.Text("before"), Visitor.Text("after")));
        Visitor.Press("購入する");
        // The year field takes the typing without being pressed first; the month field has to be
        // pressed.
        Visitor.Type("2015");
        Visitor.Press("monthInputField");
        Visitor.Type("4");
        Visitor.Press("決定");
        Assert.True(Visitor.Reads("2015年4月"));
        foreach (string press in (string[])["OK", "購入する"])
            Visitor.Press(press);
        Assert.Equal((true, "600"), (Visitor.Reads("福袋を購入しました。"), Visitor.Text("after")));

        // The age isn't asked again: the second purchase goes straight to the limit screen.
        foreach (string press in (string[])["OK", "4004", "購入する"])
            Visitor.Press(press);
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenHomeStoneShopPurchaseLimit));
    }
}
