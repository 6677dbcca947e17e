/*
 * Checks, for the ways to pay in research and strengthening, that the price in the test row, the
 * price on the screen and the drop in the server's purse are the same. The theory stocks the
 * player, opens the screen, reads the price through Shown, pays and compares. Labels and purse are
 * read before the press, since paying changes both. Stones differ: their split into free and paid
 * is read from the dialog that the button opens, and okButton is pressed after that.
 */
using System.Text.RegularExpressions;
using Outgame.UI.Screens;
using Outgame.UI.Widget;

namespace Tests.Screens;

/// <summary>What the screens ask is what the server takes, and nothing else.</summary>
public sealed class WorkshopPriceTests : WorkshopTest
{
    const string Stock = "Giff 20000, 有償雫石 500, ヨハネスブルー 9, セピアの涙 9, 朱筆の赤 9, 夜更けの紫 9, 月光の銀 9, 終幕の金 2, カミツェレ 9, 栞のスミレ 9, 楽屋の薔薇 9, 月見セージ 9, "
        + "千秋楽の百合 2, 鉄晶石 9, 銅鑼石 9, 真鍮の礫 9, 銀鈴石 9, 星屑鉱 9, 緞帳の金剛 2, R研究チケット 9, SR研究チケット 9, R強化チケット 2, SSR強化チケット 2";

    // A new player has 100 free stones.
    [Theory]
    [InlineData("マッチ一本", 1, "studyGiffButton", "Giff 200, ヨハネスブルー 2")]
    [InlineData("燃える剣", 3, "studyGiffButton", "Giff 750, ヨハネスブルー 3, セピアの涙 3")]
    [InlineData("いのちの小瓶", 2, "studyGiffButton", "Giff 1200, 栞のスミレ 4, 楽屋の薔薇 2, 月見セージ 2")]
    [InlineData("マナ薬", 1, "studyStoneButton", "雫石 50")]
    [InlineData("燃える手紙", 3, "studyStoneButton", "雫石 100, 有償雫石 50")]
    [InlineData("白紙のケープ", 2, "studyTicketButton", "R研究チケット 2")]
    [InlineData("白紙のケープ", 0, "strengthenGiffButton", "Giff 500, 鉄晶石 3, 銅鑼石 1")]
    [InlineData("灯火の剣", 0, "strengthenGiffButton", "Giff 3000, 銀鈴石 2, 星屑鉱 1, 緞帳の金剛 1")]
    [InlineData("灯火の剣", 0, "strengthenStoneButton", "雫石 50")]
    [InlineData("灯火の剣", 0, "strengthenTicketButton", "SSR強化チケット 1")]
    public void The_price_that_is_shown_is_the_price_that_is_booked(string item, int steps, string button, string price)
    {
        Give($"{Stock}, {item} 1");
        // Zero steps marks a strengthening row; other numbers are the research steps to buy.
        if (steps == 0)
        {
            Research(item, 25);
            Strengthen(item);
            Visitor.Press(button.Contains("Ticket") ? "ticketTab" : "materialTab");
        }
        else
        {
            Study(item);
            // Ends when the label shows exactly the wanted number, so a row may ask only for steps
            // that the item and the stock allow.
            while (Visitor.Text("value") != $"{steps}")
                Visitor.Press("plus");
        }
        // The free stones come with the player and not from Stock, so they are added here;
        // otherwise their loss would go unnoticed.
        string[] goods = [.. Lots(Stock).Keys, "雫石"];
        Dictionary<string, int> before = goods.ToDictionary(name => name, Booked), shown = Shown(button, goods);

        Visitor.Press(button);
        if (button.Contains("Stone"))
        {
            // One plate per kind of stone. For 燃える手紙 the plates say 100 free and 50 paid, which
            // must add up to the 150 on the button.
            shown = HeadlessDriver.Active().Select(thing => thing.Get<WidgetGachaPurchasePlate>()).OfType<WidgetGachaPurchasePlate>()
                .ToDictionary(plate => plate.Object.Find("label")!.Get<Label>()!.Text.StartsWith("有償", StringComparison.Ordinal) ? "有償雫石" : "雫石", plate => plate.GetDifference);
            Assert.Equal(Number(Part(button), "price"), shown.Values.Sum());
            Visitor.Press("okButton");
        }

        Assert.Equal(Lots(price), shown);
        // Goods whose count is unchanged drop out, so a charge that the screen did not show adds
        // an entry and fails the comparison.
        Assert.Equal(shown, goods.Where(name => Booked(name) != before[name]).ToDictionary(name => name, name => before[name] - Booked(name)));
        Assert.All(goods, name => Assert.Equal(Booked(name), Visitor.Item(name).GetNumber()));
    }

    /// <summary>
    /// Drops everything but digits, so "1,200" gives 1200. A label without digits makes int.Parse
    /// throw.
    /// </summary>
    static int Number(SceneObject part, string name) => int.Parse(Regex.Replace(part.GetAll<Label>().First(label => label.Object.Name == name).Text, @"\D", ""));

    /// <summary>Read off the labels; a material is known by its picture.</summary>
    static Dictionary<string, int> Shown(string button, string[] goods)
    {
        Dictionary<string, int> shown = button.Contains("Giff") ? new() { ["Giff"] = Number(Part(button), "price") } : [];
        foreach (SceneObject part in HeadlessDriver.Active())
        {
            // Rows that need 0 are skipped. Single demands that exactly one of the goods has the
            // row's icon, so two goods with the same picture cannot both be in the stock.
            if (part.Get<MaterialInfoController>() != null && Number(part, "needCount") is > 0 and var need)
                shown[goods.Single(name => Visitor.Item(name).GetIcon() == part.Find("icon")!.Get<Image>()!.Sprite)] = need;
            if (part.Get<ResearchTicketController>() is { } row)
                shown[row.Item!.Name] = Number(part.Find("counter")!, "value");
            if (part.Get<StrengthenTicketController>() is { } ticket)
                shown[ticket.Item!.Name] = Number(part, "useCount");
        }
        return shown;
    }
}
