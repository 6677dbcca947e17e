/*
 * Plays the box draw of the fair from the stall to its result, with the amounts, notices, refusals
 * and lost answers around it. OpenStall writes the box and the tickets straight into the server's
 * state and only then enters the fair, so the stall shows them from the start. A draw is confirmed
 * with 引く, and SeeTheShow waits for its result and closes it. Each draw costs 100 tickets, on
 * which the expected sums rest.
 */
using Outgame.Tests;
using Outgame.UI.Screens;
using Protocol;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Screens;

public sealed class BoxGachaTests : EventTest
{
    const string Tickets = "まつりの福引券", Piece = "改札ばさみ";

    public BoxGachaTests() => ComeBackAfter(8);

    static int Held => Visitor.Item(Tickets).GetNumber();

    [Fact]
    public void A_draw_runs_over_into_the_next_boxes_and_tells_the_milestone_and_the_chapter_that_it_brought()
    {
        Visitor.Give(Piece, 2);
        // 100 draws cost 10,000 of the 10,050 tickets, hence the 50 left at the end. The first 30
        // empty box 3 and the other 70 run on.
        OpenStall(held: 10_050, box: 3, left: 30);
        Press("回数を変える", "100回", "決定", "100回引く");
        Assert.True(Visitor.Reads("※現在の箱を30回で全て引き切り") && Visitor.Reads("余った70回分") && Visitor.Reads("10,000個消費"));
        // Booked on the server while the confirmation is open, so the milestone first shows itself
        // with the draw.
        Visitor.Arrange(call => call.Purse.Research(Visitor.Item(Piece).GetID(), 10));
        Press("引く");
        Visitor.Await(() => Visitor.IsOpen(ScreenEnumerations.ScreenItemStudyAchievement), "the milestone");
        Visitor.Settle();
        Assert.True(UI.Record<PScreenEventGachaResult>().ResultInfoList[0].IsPickUpItem);
        Press("OK", "閉じる");
        Assert.True(Visitor.Reads("新たなイベントストーリーが"));
        Press("OK", "回数を変える", "決定");
        Assert.False(Visitor.Reads("新たなイベントストーリーが"));
        Assert.Equal(("50", "50", true), (Visitor.Text("gachaPoints"), Visitor.Text("currentPointsText"), Visitor.Reads("あと30個")));
        Assert.Equal($"{Visitor.Item("Giff").GetNumber():n0}", Visitor.Find<ScreenCommonMoney>().Object.GetBelow<Label>()!.Text);
        Visitor.PressBeside();
        Press("Story");
        Assert.Equal([true, true, false], Chapters.Select(chapter => chapter.IsOpen));
    }

    /// <summary>
    /// The button offers as many draws as the tickets pay for, ten at most: 450 tickets give 4 for
    /// 400. When she can pay for only one, or only one lot is left, it still shows a number, but
    /// pressing it asks for no confirmation and costs nothing, which price 0 stands for.
    /// </summary>
    [Theory]
    [InlineData(450, 10, "4回引く", 400)]
    [InlineData(5000, 10, "10回引く", 1000)]
    [InlineData(150, 10, "2回引く", 0)]
    [InlineData(5000, 1, "1回引く", 0)]
    public void From_the_twelfth_box_on_what_the_button_says_is_what_is_confirmed_and_paid(int held, int left, string says, int price)
    {
        OpenStall(held, box: 12, left);
        Assert.Equal((says, false), (Visitor.Text("many"), Visitor.Reads("回数を変える")));
        Press("many");
        Assert.Equal(price > 0, Visitor.Reads("個消費して"));
        if (price > 0)
        {
            Assert.True(Visitor.Reads($"{price:n0}個消費して"));
            Press("引く");
        }
        Assert.Equal(held - price, Held);
    }

    [Theory]
    [InlineData(1, "ガチャの中身をリセットしました")]
    [InlineData(3, "新たなイベントストーリーが")]
    public void A_reset_leads_to_the_next_box_and_says_so_once(int box, string notice)
    {
        OpenStall(held: 0, box, left: 10, areFeaturedLeft: false);
        Press("resetButton", "次の箱へ");
        Assert.True(Visitor.Reads(notice));
        Press("OK", "回数を変える", "決定", "resetButton");
        Assert.Equal((box + 1, false, false), (UI.Record<PScreenEventGacha>().CurrentBoxNum, Visitor.Reads(notice), Visitor.IsOpen(ScreenEnumerations.ScreenGachaResetConfirm)));
    }

    [Fact]
    public void The_list_pages_on_from_her_own_box_and_never_behind_it()
    {
        OpenStall(held: 0, box: 9, left: 40);
        Press("箱の中身");
        (bool, string, bool, bool) Page(string boxes) => (Visitor.Reads(boxes), Visitor.Text("totalCountText"), Has("pageDown"), Has("pageUp"));
        // Her own box opens the first page, so there is no pageDown; 12箱目以降 is the last page and
        // has no pageUp.
        Assert.Equal((true, "残り 40 / 100", false, true), Page("9～11箱目"));
        Assert.Equal([PackedId.Giff, PackedId.FreeStones], HeadlessDriver.Active().Last(thing => thing.Name == "gachaItemBox").Get<WidgetItemBoxBoxPrize>()!.Cells.TakeLast(2)
            .Select(cell => cell.Item!.ItemData.GetID()));
        Press("pageUp");
        Assert.Equal((true, "残り 100 / 100", true, false), Page("12箱目以降"));

        static bool Has(string name) => HeadlessDriver.Active().Any(thing => thing.Name == name);
    }

    /// <summary>
    /// A refused lottery costs nothing, so 200 of 300 remain after the second draw. When only the
    /// screen call is refused, the first draw is booked and shown, and 100 remain.
    /// </summary>
    [Theory]
    [InlineData(ApiName.BoxGachaLottery, 0)]
    [InlineData(ApiName.BoxGachaScreenComposition, 1)]
    public void After_a_refusal_she_has_seen_what_she_paid_for_and_can_draw_again(ApiName refused, int booked)
    {
        OpenStall(held: 300);
        Server.Refuse(refused, ApiErrorCode.NgWord);
        Press("single", "引く", "OK");
        if (booked > 0)
            SeeTheShow();
        Press("single", "引く");
        SeeTheShow();
        Assert.Equal($"{200 - 100 * booked}", Visitor.Text("gachaPoints"));
    }

    [Theory]
    [InlineData(Fault.LostBeforeBooking, 0)]
    [InlineData(Fault.LostAfterBooking, 1)]
    public void A_draw_that_is_lost_on_the_way_is_paid_only_if_it_was_drawn(Fault fault, int booked)
    {
        OpenStall(held: 300);
        Server.Fail(ApiName.BoxGachaLottery, fault);
        Press("single", "引く", "OK");
        Visitor.GoIn(showsBonus: false);
        Enter(Fair);
        Press("福箱をあける");
        // The count of 1 rules out a silent resend: a draw lost after booking leaves 200 tickets
        // and 49 lots, one lost before it 300 and 50.
        Assert.Equal((300 - 100 * booked, true, 1), (Held, Visitor.Reads($"あと{50 - booked}個"), Server.Count(ApiName.BoxGachaLottery)));
    }

    [Fact]
    public void An_empty_result_can_be_closed()
    {
        OpenStall(held: 100);
        Server.Rewrite<BoxGachaLottery.Response>(ApiName.BoxGachaLottery, reply => reply.states!.items = []);
        Press("single", "引く");
        SeeTheShow();
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenEventGachaMain));
    }

    [Fact]
    public void Without_an_answer_about_the_boxes_there_is_no_stall_and_no_chapter_of_theirs()
    {
        OpenStall(held: 0, box: 5);
        Visitor.PressBeside();
        // Set after the first visit, so that the empty answer meets the second entry. Although she
        // stands at box 5, only the first chapter may be open then.
        Server.Answer(ApiName.BoxGachaScreenComposition, new BoxGachaScreenComposition.Response());
        Press("もどる", Fair, "OK", "Story");
        Assert.False(Visitor.Reads("福箱をあける"));
        Assert.Equal([true, false, false], Chapters.Select(chapter => chapter.IsOpen));
    }

    void SeeTheShow()
    {
        Visitor.Await(() => Visitor.IsOpen(ScreenEnumerations.ScreenEventGachaResult), "the result");
        Visitor.Driver.Play(3);
        Press("閉じる");
    }

    /// <summary>So many lots are left in that box; the featured ones are the last or the first to have gone.</summary>
    void OpenStall(int held, int box = 1, int left = int.MaxValue, bool areFeaturedLeft = true)
    {
        Visitor.Arrange(call =>
        {
            // Takes the last range that starts at or before the box, which needs the rows in
            // ascending order.
            int list = Table<BoxGachaBoxTable>().Rows.Last(range => range.BoxCountStart <= box).PrizeListID;
            var open = call.Player.Boxes[4001] = new() { Number = box };
            // False sorts before true, so the group that is to stay comes first and uses up left
            // before the other gets any.
            foreach (var prize in Table<BoxGachaPrizeTable>().Rows.Where(row => row.PrizeListID == list).OrderBy(row => row.IsPickUp != 0 != areFeaturedLeft))
            {
                // With left at 30 and a prize of 4, 4 stay, 0 are taken and 26 go on to the next
                // prize; once left is 0, further prizes are taken whole. The default for left
                // keeps the box full.
                int stays = Math.Min(left, prize.RemainMax);
                (open.Taken[prize.ItemID], left) = (prize.RemainMax - stays, left - stays);
            }
            if (held > 0)
                call.Purse.Grant(Visitor.Item(Tickets).GetID(), held);
        });
        Enter(Fair);
        Press("福箱をあける");
    }
}
