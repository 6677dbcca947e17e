/*
 * Checks the boards of the login bonus: which days are stamped, how one board follows another and
 * when the home may go on. ComeBack lets days pass, logs in and shows the dialog with a callback
 * that raises ended. The tests play 1.2 seconds before they read the stamps, since these are put
 * on over time. The last two tests set up the awaiting prizes by hand instead.
 */
using Outgame.UI.Screens;
using Outgame.UI.Widget;

namespace Tests.Screens;

public sealed class LoginBonusTests : HomeTest
{
    const ScreenEnumerations Dialog = ScreenEnumerations.ScreenLoginBonus;

    /// <summary>
    /// Counts the callbacks, so a test can tell that the end came once and not before the last
    /// board.
    /// </summary>
    int ended;

    WidgetItemBoxLoginPrize Board => Visitor.Find<WidgetItemBoxLoginPrize>();

    IEnumerable<int> Stamped => Board.Cells.Cast<PWidgetItemBoxLoginPrize>().Where(cell => cell.IsStamped).Select(cell => cell.Item!.Date);

    void ComeBack(int days)
    {
        Visitor.Pass(TimeSpan.FromDays(days));
        Visitor.LogIn(showsBonus: true);
        Visitor.Show(new PScreenLoginBonus { EndLoginBonusCallback = () => ended++ });
    }

    [Fact]
    public void Each_board_is_stamped_in_its_turn_and_then_the_home_goes_on()
    {
        ComeBack(days: 1);
        Assert.True(Visitor.Reads("初舞台のご祝儀"));
        Visitor.PressBeside();
        Driver.Play(1.2);
        Assert.Equal(7, Board.Cells.Count);
        // One day has passed since the first, so days 1 and 2 carry a stamp.
        Assert.Equal([1, 2], Stamped);

        Visitor.Hold("DAY7");
        Assert.True(Visitor.Reads("SSR確定10連チケット"));
        Visitor.PressBeside();
        // A press on a prize leads on as well. The monthly board with its 31 cells follows, and
        // the callback has not run yet.
        Visitor.Press("DAY3");
        Driver.Play(1.2);
        Assert.Equal((true, 31, 0), (Visitor.Reads("楽屋の出勤簿"), Board.Cells.Count, ended));

        Pointer.Press(new(700, -340));
        Pointer.Release(new(700, -340));
        Visitor.Settle();
        Assert.Equal((false, 1), (Visitor.IsOpen(Dialog), ended));
    }

    [Fact]
    public void A_home_that_is_brought_up_to_date_under_the_first_board_leaves_her_free_to_go_on()
    {
        Visitor.Pass(TimeSpan.FromDays(1));
        Visitor.LogIn(showsBonus: true);
        Visitor.Open(LayoutEnumerations.MainMenu);
        Driver.Play(1.2);
        // The prizes must still be waiting here, or the update below would not meet the case in
        // question.
        Assert.True(Table<LoginBonusPrize>().NeedProcessing());
        UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuFooter);
        Visitor.PressBeside();
        Assert.True(Visitor.Reads("楽屋の出勤簿"));
    }

    [Fact]
    public void After_a_long_absence_she_is_welcomed_back()
    {
        ComeBack(days: 20);
        Driver.Play(1.2);
        Visitor.PressBeside();
        Driver.Play(1.2);
        Assert.True(Visitor.Reads("おかえりなさいの大入袋"));
        // The welcome board counts for itself and starts at its day 1, however long she was away.
        Assert.Equal([1], Stamped);
    }

    [Fact]
    public void A_day_of_a_pass_that_she_missed_has_no_stamp()
    {
        Table<LoginBonus>().GetItem(3)!.Type = "vip";
        // Only day 3 is awaited. Day 1 was received before and day 2 was not, so the stamps leave
        // a gap.
        Table<LoginBonusPrize>().Await([new(3, 3)]);
        Visitor.Show(Dialog);
        Driver.Play(1.2);
        Assert.Equal([1, 3], Stamped);
    }

    [Fact]
    public void A_prize_that_no_table_knows_does_not_hold_her()
    {
        LoginBonusPrize prizes = Table<LoginBonusPrize>();
        prizes.awaiting.Add(prizes.GetItem(3, 31)!);
        // No item has this ID, so its cell is left out and 30 of the 31 days remain. The dialog
        // must still close at one press.
        prizes.awaiting[0].ItemID = 1;
        Visitor.Show(Dialog);
        Assert.Equal(30, Board.Cells.Count);
        Visitor.PressBeside();
        Assert.False(Visitor.IsOpen(Dialog));
    }
}
