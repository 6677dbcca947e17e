/*
 * Covers the research workshop, from the shelf of things that can be studied to paying with
 * materials, stones or tickets and the announcements that follow. Tests give items, set a starting
 * progress with Research and open the item with Study, then compare rates, buttons and booked
 * amounts. Several change table rows directly, which must happen before the screen concerned is
 * opened. Driver.Press is used where a test must act before things have settled, Visitor.Press
 * elsewhere.
 */
using Outgame.Tests;
using Outgame.UI.Screens;
using Outgame.UI.Widget;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using ResearchItem = Outgame.UI.Data.ResearchItem;

namespace Tests.Screens;

public sealed class ResearchTests : WorkshopTest
{
    const string Match = "マッチ一本", Sword = "灯火の剣";

    [Fact]
    public void The_first_visit_is_explained_and_empty_shelves_say_so()
    {
        // Without this mark the explanation opens by itself. The second visit must not show it
        // again, and the empty layout in between makes the page really open anew.
        Preferences.Delete("IsShowItemStudyDetail");
        Visitor.Open(LayoutEnumerations.FooterItemStudy);
        Assert.Equal("1/3", Visitor.Text("pageNumber"));
        foreach (string press in (string[])["次のページ", "次のページ", "前のページ", "次のページ", "閉じる"])
            Visitor.Press(press);
        Assert.True(Visitor.Reads("いま研究できるカードはありません"));
        Visitor.Press("戦具");
        Assert.True(Visitor.Reads("いま研究できる戦具はありません"));

        Visitor.Open(LayoutEnumerations.Empty);
        Visitor.Open(LayoutEnumerations.FooterItemStudy);
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenCommonItemStudyHelp));
        Assert.True(Visitor.Reads("いま研究できるカードはありません"));
    }

    [Fact]
    public void A_potion_that_is_researched_to_its_end_is_announced_and_leaves_the_shelf()
    {
        Give("マナ薬 1, 火の小瓶 1, カミツェレ 9");
        Research("マナ薬", 40);
        Study("マナ薬");
        Assert.True(Visitor.Reads("ポーション研究"));
        // More presses than are needed: two steps give 60%, so 40 + 2 × 30 reaches 100 and the
        // count stays at 2.
        for (int presses = 0; presses < 4; presses++)
            Driver.Press("plus");
        Assert.Equal(("2", "60%UP", "100"), (Visitor.Text("value"), Visitor.Text("raiseRate"), Visitor.Text("afterRate")));

        Visitor.Press("素材で研究");
        Assert.True(Visitor.Reads("研究完了"));
        Visitor.Press("OK");
        Assert.Equal(("100", "0"), (Visitor.Text("beforeRate"), Visitor.Text("value")));
        // After the end there is nothing left to buy, so the count falls to 0 and both ways of
        // paying are shut.
        Assert.False(IsUsable("studyGiffButton") || IsUsable("studyStoneButton"));
        Assert.True(Visitor.Item("マナ薬").GetIsUnlocked());

        Visitor.Press("もどる");
        Assert.NotNull(CellOf("火の小瓶"));
        Assert.Null(CellOf("マナ薬"));
    }

    [Fact]
    public void What_is_finished_can_be_listed_but_not_chosen()
    {
        Give($"{Match} 1");
        Research(Match, 100);
        Preferences.Set("101_Status", 0);
        Study(Match);
        Assert.True(Visitor.Reads("研究ずみ"));
        // Study pressed the item, yet the layout is still the shelf: a finished item doesn't lead
        // on to its study page.
        Assert.Equal(LayoutEnumerations.FooterItemStudy, UIManager.Instance.CurrentLayoutID);
    }

    [Fact]
    public void The_prize_of_a_running_event_is_marked_and_cannot_be_chosen()
    {
        Give($"{Sword} 1");
        ((Equipment.Item)Visitor.Item(Sword)).EventID = 7;
        // The event opened long ago and closes in 600,000 ms, ten minutes from now, so it is
        // running. Its ID must match the EventID put on the sword.
        Table<Event>().container[7] = new() { ID = 7, EventType = Event.Type.Marathon, OpenAt = 1, CloseAt = GameTime.UnixNow + 600_000 };
        Study(Sword);
        Assert.True(Visitor.Reads("イベント対象"));
        Assert.Equal(LayoutEnumerations.FooterItemStudy, UIManager.Instance.CurrentLayoutID);
    }

    [Fact]
    public void The_shelf_is_found_as_it_was_left()
    {
        // Grants every researchable card, so that the shelf is long enough to scroll.
        Visitor.Arrange(call => Table<Card>().Rows.Where(card => card.IsResearchable()).ToList().ForEach(card => call.Purse.Grant(card.ID)));
        Visitor.Open(LayoutEnumerations.FooterItemStudy);
        Visitor.Wheel("cardBoxWidget", 3);
        Driver.Play(1);
        ScrollView shelf = Visitor.Find<WidgetItemBoxResearchCard>().ScrollView!;
        float place = shelf.NormalizedPosition.Y;
        // 1 is the top of the shelf. Without this check the comparison at the end would also pass
        // if the wheel had moved nothing.
        Assert.True(place < 1);
        // Takes a cell whose middle really receives the pointer, because cells scrolled out of
        // view are active too but can't be pressed.
        Visitor.Press(HeadlessDriver.Active().First(cell => cell.Get<PWidgetItemBoxCard>() != null && Pointer.Find(HeadlessDriver.Middle(cell))?.IsUnder(cell) == true));
        Visitor.Press("もどる");
        Assert.Equal(place, shelf.NormalizedPosition.Y, 0.01);
    }

    [Fact]
    public void Only_what_she_can_pay_can_be_pressed()
    {
        Give("燃える剣 1, ヨハネスブルー 1, セピアの涙 1");
        Study("燃える剣");
        // One more step is asked for in each round: first the single materials suffice, then only
        // stones do, then neither.
        foreach ((bool withMaterials, bool withStones) in new[] { (true, true), (false, true), (false, false) })
        {
            Assert.Equal((withMaterials, withStones), (IsUsable("studyGiffButton"), IsUsable("studyStoneButton")));
            Visitor.Press("plus");
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_step_that_is_missing_or_adds_nothing_cannot_be_bought(bool isMissing)
    {
        Give($"{Match} 1, 燃える剣 1, ヨハネスブルー 9, セピアの涙 9");
        // Another item that can be paid for is opened first, so the buttons have been usable once
        // and must be shut again for this one.
        Study("燃える剣");
        Visitor.Press("もどる");
        Table<ResearchItem>().GetItem(Visitor.Item(Match).GetID())!.IncreaseWidth = 0;
        // Two cases have to end alike: a step that is there but adds nothing, and no step at all.
        if (isMissing)
            Table<ResearchItem>().container.Remove((uint)Visitor.Item(Match).GetID());
        Visitor.Press(CellOf(Match)!);
        Assert.False(IsUsable("studyGiffButton") || IsUsable("studyStoneButton"));
    }

    [Fact]
    public void After_a_refusal_she_can_try_again_and_a_double_press_pays_once()
    {
        Give($"{Match} 1, ヨハネスブルー 9");
        Study(Match);
        Server.Refuse(ApiName.ResearchItem, ApiErrorCode.TryAgain);
        Visitor.Press("素材で研究");
        Visitor.Press("OK");
        // Nothing settles between these two presses, so the second arrives while the first is
        // still under way. One study costs 2, and 9 - 2 = 7 shows that it was paid once.
        Driver.Press("studyGiffButton");
        Driver.Press("studyGiffButton");
        Visitor.Settle();
        Assert.Equal((7, "50"), (Booked("ヨハネスブルー"), Visitor.Text("beforeRate")));
    }

    [Fact]
    public void A_lost_reply_is_told_and_paid_once()
    {
        Give($"{Match} 1, ヨハネスブルー 9");
        Study(Match);
        Server.Fail(ApiName.ResearchItem, Fault.LostAfterBooking);
        Visitor.Press("素材で研究");
        Assert.True(Visitor.IsOpen(ScreenEnumerations.ScreenCommonPopupOK));
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenNetworkLoading));
        Visitor.Press("OK");
        Visitor.GoIn(showsBonus: false);
        // The values are read after going in again: the study was booked once although its reply
        // never arrived.
        Assert.Equal((7, 50), (Booked("ヨハネスブルー"), Visitor.Item(Match).GetProgress()));
    }

    [Fact]
    public void Tickets_of_two_kinds_stop_at_the_fewest_that_reach_the_end()
    {
        Give($"{Sword} 1, SR研究チケット 5, SSR研究チケット 2");
        Research(Sword, 60);
        // Fixed values make the sums independent of the tables: 15 for an SR ticket, 30 for any
        // other.
        foreach (ResearchTicket.Item ticket in Table<ResearchTicket>().Rows)
            (ticket.AdditionalValue, ticket.TargetRarity) = (ticket.Name == "SR研究チケット" ? 15 : 30, Protocol.DataRarity.SSR);
        Study(Sword);
        List<ResearchTicketController> rows = [.. Visitor.Find<ScreenItemStudyRight>().TicketContentList];
        // 40 are missing: three tickets of 15 or two of 30 are the fewest that cover it.
        Assert.Equal([3, 2], rows.Select(row => row.Slider.Max));

        // The other row's choice counts first. With one SSR ticket at 90, three SR tickets are cut
        // to one, as 10 are missing. With one SR ticket at 75, two SSR tickets are cut to one, as
        // 25 are missing. Taking the SSR ticket away leaves 60 + 15 = 75.
        foreach ((int row, int asked, int[] counts, string wouldBe) in new (int, int, int[], string)[] { (1, 1, [0, 1], "90"), (0, 3, [1, 1], "100"), (1, 2, [1, 1], "100"), (1, 0, [1, 0], "75") })
        {
            rows[row].Slider.Value = asked;
            Assert.Equal(counts, rows.Select(kind => kind.SelectCount));
            // The slider itself must spring back to the number allowed, not just the count beside
            // it.
            Assert.Equal(counts, rows.Select(kind => (int)kind.Slider.Value));
            Assert.Equal(wouldBe, Visitor.Text("afterRate"));
        }
    }

    [Fact]
    public void Each_milestone_that_is_passed_is_told_in_turn_and_its_stones_are_on_the_bar()
    {
        Give("白紙のケープ 1, R研究チケット 6");
        Research("白紙のケープ", 20);
        Study("白紙のケープ");
        Assert.False(IsUsable("studyTicketButton"));
        for (int presses = 0; presses < 6; presses++)
            Visitor.Press("plus");
        Visitor.Press("チケットで研究");
        foreach (int percent in (int[])[25, 50, 75])
        {
            // The announcements follow one another, so each is waited for before OK is pressed.
            // The closing tag is part of the text because the number is coloured.
            Assert.True(Driver.Until(() => Visitor.Reads($"{percent}</color>％達成")));
            Visitor.Settle();
            Visitor.Press("OK");
        }
        Assert.Equal("120", Visitor.Find<ScreenCommonStone>().Object.GetBelow<Label>()!.Text);
        Assert.True(Visitor.Reads("研究チケットがありません"));
        Visitor.Press("もどる");
        // All tickets are used up but the end isn't reached, so the cape remains on the shelf.
        Assert.NotNull(CellOf("白紙のケープ"));
    }

    [Fact]
    public void A_piece_shows_the_card_that_it_carries_and_improves_it_half_way()
    {
        Give("不死鳥の羽剣 1, SSR研究チケット 1");
        // Starting at 40, one ticket carries the progress past 50, where the attached card
        // changes.
        Research("不死鳥の羽剣", 40);
        Study("不死鳥の羽剣");
        Assert.True(Visitor.Reads("「不死鳥の舞」の磨き上げ"));
        Visitor.Press("plus");
        Visitor.Press("チケットで研究");
        Assert.True(Visitor.Reads("「不死鳥の舞+」になります"));
        Visitor.Press("OK");
        // Opens the details separately, to show that the item itself now carries the better card
        // and not only the announcement.
        ItemDetails.Open(Visitor.Item("不死鳥の羽剣"));
        Visitor.Settle();
        Assert.Equal("不死鳥の舞+", HeadlessDriver.Active().First(thing => thing.Name == "attachedCard").GetAll<Label>().Select(label => label.Text).First(text => text.StartsWith("不死鳥", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(0.3)]
    [InlineData(2)]
    public void A_show_that_is_broken_off_leaves_neither_pointer_nor_header_dead(double seconds)
    {
        Give($"{Sword} 1, SSR研究チケット 1");
        Research(Sword, 20);
        Study(Sword);
        Visitor.Press("plus");
        // Driver.Press doesn't wait for the show to end, so it can be broken off early or later on
        // by the given seconds.
        Driver.Press("studyTicketButton");
        Driver.Play(seconds);
        UIManager.Instance.CloseAllDialogs();
        Visitor.Open(LayoutEnumerations.FooterItemStudy);
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenItemStudyAchievement));
        // This press is itself the check: the header must still answer after the show was cut
        // short.
        Visitor.Press("もどる");
    }
}
