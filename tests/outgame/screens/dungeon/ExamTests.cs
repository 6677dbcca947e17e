/*
 * Follows the daily exam from the menu through the run to its grade, ranking and retry. Today
 * reads the exam of the current day from the tables, and the deck it prescribes is compared with
 * the deck in the run. The retry tests begin with HaveSat, which marks the exam as sat and sets
 * the stones exactly, and they end by asking the server what is left. One test plays every
 * weekday's exam to a win with seeded chance.
 */
using Outgame.Tests;
using Outgame.UI.Screens;
using Outgame.UI.Widget;
using Protocol;
using TekaFirebaseApi;

namespace Tests.Screens;

/// <summary>The day of these tests is a Wednesday.</summary>
public sealed class ExamTests : HomeTest
{
    /// <summary>
    /// Marks the help as seen, so that it does not cover the footer. The first test sets it back to
    /// 0 to meet it once.
    /// </summary>
    public ExamTests() => Preferences.Set("IsShowExamHelp", 1);

    IntelligenceAnalysis.Item Today => Table<IntelligenceAnalysis>().GetExam()!;

    static IEnumerable<string> DeckInRun => Teka.PlayerInventory.GetCardsInDeck()!.Select(card => card.GetID()).Order();

    /// <summary>
    /// Pairs each card with its flag and takes the plus ID where the flag is set. Both decks are
    /// sorted, so the order of drawing does not matter; without a deck option the result is empty.
    /// </summary>
    IEnumerable<string> DeckOnPaper => Table<IntelligenceDeckOptions>().GetItem(Today.DeckOptionID!.Value) is { } deck
        ? deck.CardList.Zip(deck.CardUpgradableList, (id, isPlus) => isPlus ? Table<Card>().GetItem(id)!.InGamePlusID : Table<Card>().GetItem(id)!.InGameID).Order() : [];

    void HaveSat(int free, int paid)
    {
        Visitor.Arrange(call =>
        {
            // A start at the present moment counts as today's sitting, so the footer offers a
            // retry instead of a first try.
            call.Info.last_exam_dungeon_start_time = call.Now;
            // Empties the purse first, so that the two lots are all she has. Lots of zero are left
            // out of the grant.
            call.Purse.SpendStones(call.Purse.Stones);
            call.Purse.Grant(new Server.Lot[] { new(PackedId.FreeStones, free), new(PackedId.PaidStones, paid) }.Where(lot => lot.Count > 0));
        });
        Visitor.Open(LayoutEnumerations.FooterExam);
    }

    [Fact]
    public void From_the_main_menu_through_the_exam_to_its_grade_and_its_place()
    {
        Preferences.Set("IsShowExamHelp", 0);
        Visitor.Open(LayoutEnumerations.MainMenu);
        Visitor.Press("exam");
        Assert.True(Visitor.Reads("試験ヘルプ"));
        Visitor.PressBeside();
        Visitor.Press("受験する");
        Visitor.Await(() => Visitor.IsInRun, "the first question");
        Assert.Equal(DeckOnPaper, DeckInRun);
        // No floor is played here, so the clear is announced by hand before the run ends as a win.
        Teka.EventSystem.GameEvents.RaiseEvent(new Teka.EventSystem.DungeonClearEvent(Teka.DungeonMap.Dungeon.Instance!));
        Visitor.EndRun(Teka.EGameResult.PlayerWin);
        RunReport report = DungeonSession.Instance.Report!;
        Assert.Equal((DungeonEnd.ExamScoreRank.C, "Ｃ"), (report.Earned.exam_score_rank_id, Visitor.Find<ScreenBattleResultHeader>().Object.Find("ExamRank")!.Get<Label>()!.Text));

        // The number of result screens is left open: each step presses OK or the button for the
        // next page, whichever is there, and 8 steps are the limit.
        for (int step = 0; step < 8 && !Visitor.IsOpen(ScreenEnumerations.ScreenExamFooter); step++)
        {
            Driver.Play(5);
            if ((Visitor.Within("OK") ?? Visitor.Within("次へ")) is { } onward)
                Visitor.Press(onward);
        }
        Visitor.Settle();
        Assert.Equal((true, "Ｃ", false), (Visitor.Reads("再受験する"), Visitor.Text("grade"), Visitor.Reads("試験ヘルプ")));
        Visitor.Press("報酬");
        // Grade C has earned the last of the four tiers, once, and none of those above it.
        Assert.Equal([0, 0, 0, 1], Visitor.Find<WidgetItemBoxRewardTiers>().Cells.Select(cell => cell.Item!.TimesReceived));
        Visitor.Press("閉じる");
        Visitor.Press("ランキング");
        Assert.Equal($"{report.TotalScore:N0}", Visitor.Text("currentScoreText"));
    }

    /// <summary>Also guards the troupe: a real win must score what its par says, or <c>bench troupe</c> has new lines to print.</summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void Every_exam_can_be_won_with_nothing_but_its_own_deck(int daysOn)
    {
        const int Tries = 25;
        Visitor.Pass(TimeSpan.FromDays(daysOn));
        Visitor.LogIn();
        // Each try begins with a paid reset, the first one too, so the stones for 25 are given in
        // advance.
        Visitor.Give(PackedId.FreeStones, Tries * ScreenExamRetry.AmountOfStonesToRetry);
        // The sequence is lazy: FirstOrDefault stops at the first win, and later seeds are not
        // played.
        RunReport? won = Enumerable.Range(1, Tries).Select(seed =>
        {
            Visitor.Call<User.Info>(ApiName.ResetExam);
            Chance.Rules.Seed = (ulong)seed;
            ScreenExamFooter.Sit(Today);
            // A run that never ends throws, which keeps it apart from one that is merely lost.
            return Visitor.PlayThrough((ulong)seed) ?? throw new InvalidOperationException($"exam {Today.ID} has no end");
        }).FirstOrDefault(report => report.Result == Dungeon.Item.DungeonResult.Win);
        Assert.True(won != null, $"exam {Today.ID} was lost {Tries} times");
        // A card picked up on the way would mean that the win did not rest on the given deck
        // alone.
        Assert.DoesNotContain(won.Earned.picked_item!, item => PackedId.ClassOf(item) == DataClass.Card);
        var par = Visitor.Ask(call => call.Tables.All<Server.ServerParRow>().Single(row => row.DungeonID == Today.DungeonID));
        // The score may exceed the top of the par by 15 percent but must not fall below its low
        // end.
        Assert.InRange(won.TotalScore, par.Low, par.Top * 1.15);
    }

    [Fact]
    public void An_exam_that_was_left_goes_on_with_its_deck_and_its_talisman()
    {
        ScreenExamFooter.Sit(Today);
        Visitor.Await(() => Visitor.IsInRun, "the first question");
        Teka.GameTick.RunCoroutine(Teka.InGame.ReturnTitle());
        Visitor.Await(() => Visitor.IsOpen(ScreenEnumerations.ScreenTitleTapArea), "the title");
        Visitor.LogIn();
        DungeonSession.Instance.ContinueGame(false);
        // The map may stand before the save is fully read, so the deck is compared after loading
        // has ended.
        Visitor.Await(() => Visitor.IsInRun && !Teka.SaveSystem.GameSave.IsLoading(), "the same question");
        Assert.Equal(DeckOnPaper, DeckInRun);
        Assert.Single(Teka.PlayerInventory.GetRelics()!);
    }

    /// <summary>
    /// A retry costs 50 and takes free stones first. With 30 free and 40 paid it uses all 30 and
    /// then 20 paid ones, which leaves 0 and 20.
    /// </summary>
    [Theory]
    [InlineData(70, 0, 20, 0)]
    [InlineData(30, 40, 0, 20)]
    [InlineData(0, 60, 0, 10)]
    public void A_retry_takes_the_stones_that_it_shows_and_takes_them_once(int free, int paid, int freeLeft, int paidLeft)
    {
        HaveSat(free, paid);
        Visitor.Press("再受験する");
        // Just the kinds of stone that are really taken have a visible plate: 50 alone in the
        // first case, 30 and 20 in the second.
        Assert.Equal([.. new[] { free - freeLeft, paid - paidLeft }.Where(taken => taken > 0)],
            Visitor.Find<ScreenExamRetry>().Object.GetAll<WidgetGachaPurchasePlate>().Where(plate => plate.Object.IsOn).Select(plate => plate.GetDifference));

        // The reset is booked and its answer lost. After the login the exam must be open as a
        // first try, without a second charge.
        Server.Fail(ApiName.ResetExam, Fault.LostAfterBooking);
        Visitor.Press("受けなおす");
        Visitor.Press("OK");
        Visitor.LogIn();
        Visitor.Open(LayoutEnumerations.FooterExam);
        Visitor.Press("受験する");
        Visitor.Await(() => Visitor.IsInRun, "the first question");
        Assert.Equal((freeLeft, paidLeft), Visitor.Ask(call => (call.Purse.Count(PackedId.FreeStones), call.Purse.Count(PackedId.PaidStones))));
    }

    [Fact]
    public void A_paid_retry_begins_at_once()
    {
        HaveSat(50, 0);
        Visitor.Press("再受験する");
        Visitor.Press("受けなおす");
        Visitor.Await(() => Visitor.IsInRun, "the first question");
    }

    [Fact]
    public void Without_enough_stones_she_is_told_how_many_are_missing()
    {
        HaveSat(40, 5);
        Visitor.Press("再受験する");
        // 40 and 5 make 45 of the 50 needed, so 5 are missing, and no reset is sent.
        Assert.Equal((true, 0), (Visitor.Reads("×5"), Server.Count(ApiName.ResetExam)));
    }
}
