/*
 * Breaks a run off on purpose and checks what she meets when she comes home. BreakOffARun leaves a
 * saved run behind and the visitor at the title; the tests then go in and either continue the run,
 * give it up or find nothing offered. The last two tests need no broken run: they check the order
 * in which Escape closes things, and the settings opened over a running dungeon.
 */
using Outgame.UI.Screens;
using Teka.SaveSystem;
using TekaFirebaseApi;

namespace Tests.Screens;

public sealed class ArrivalTests : HomeTest
{
    const string Ordinary = "c1-e2-2", Lesson = "c1-e1-1";
    const ScreenEnumerations Offer = ScreenEnumerations.ScreenCommonPopupSelect;

    /// <summary>She stands at the title, and her run is saved.</summary>
    void BreakOffARun(string dungeon = Ordinary)
    {
        Visitor.Clear(dungeon);
        Visitor.Enter(dungeon);
        // ServerFail is the result that leads back to the title. The wait for that layout comes
        // first and the settling second, so a test begins only when the title is really there.
        Teka.GameTick.RunCoroutine(Teka.InGame.EndGame(Teka.EGameResult.ServerFail));
        Visitor.Await(() => UI.CurrentLayoutID == LayoutEnumerations.Title, "the title");
        Visitor.Settle();
    }

    [Fact]
    public void A_lesson_is_not_saved_and_so_not_offered()
    {
        BreakOffARun(Lesson);
        Assert.False(GameSave.IsSaved());
        Visitor.GoIn(showsBonus: false);
        Assert.Equal((false, 1), (Visitor.IsOpen(Offer), Server.Count(ApiName.DungeonEnd)));
    }

    [Fact]
    public void A_saved_run_is_offered_and_goes_on()
    {
        BreakOffARun();
        Visitor.GoIn(showsBonus: false);
        Visitor.PressBeside();
        Assert.True(Visitor.IsOpen(Offer));
        Assert.Null(Driver.Find("close"));
        Assert.False(UI.Record<PScreenMainMenuCharacter>().NeedToPlay);

        // From here the test waits by itself for the map instead of letting the screens settle
        // after the press.
        Visitor.Settles = false;
        Visitor.Press("復帰する");
        Visitor.Await(() => Visitor.IsInRun, "the map");
        // The count covers the entry as well as the continuation, so going on must not book a
        // second start.
        Assert.Equal(1, Server.Count(ApiName.DungeonStart));
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenMainMenuFooter));
    }

    [Fact]
    public void A_run_that_is_given_up_ends_with_its_results()
    {
        BreakOffARun();
        Visitor.GoIn(showsBonus: false);
        Visitor.Settles = false;
        Visitor.Press("あきらめる");
        Visitor.Await(() => Visitor.IsOpen(ScreenEnumerations.ScreenBattleResultScore), "the results");
        Assert.Equal(1, Server.Count(ApiName.DungeonEnd));
        Assert.False(GameSave.IsSaved());
    }

    [Theory]
    [InlineData(0, "復帰する")]
    [InlineData(1, "中断していた試験は終了しました。")]
    public void An_exam_can_be_continued_only_on_its_day(int daysAgo, string words)
    {
        BreakOffARun();
        // The start time is in milliseconds: 0 days gives this very moment, 1 day gives 86,400,000
        // less, which is no longer the exam's day.
        Visitor.Arrange(call => call.Info.last_exam_dungeon_start_time = GameTime.UnixNow - (long)TimeSpan.FromDays(daysAgo).TotalMilliseconds);
        Visitor.LogIn();
        // The ordinary dungeon is put under the exam block before the menu opens, so the saved run
        // is judged as an exam.
        Table<Dungeon>().GetItem(Ordinary)!.ParentDungeonBlockID1 = ScreenMainMenuFooter.ExamDungeonBlock;
        Visitor.Open(LayoutEnumerations.MainMenu);
        Assert.True(Visitor.Reads(words));
    }

    [Fact]
    public void Escape_closes_what_is_open_and_then_leads_back()
    {
        Visitor.Open(LayoutEnumerations.FooterInventory);
        Visitor.Show(ScreenEnumerations.ScreenGameSettings);
        // The first Escape closes only the settings and leaves the inventory; the second leads
        // from there to the main menu.
        foreach (LayoutEnumerations page in (LayoutEnumerations[])[LayoutEnumerations.FooterInventory, LayoutEnumerations.MainMenu])
        {
            Keyboard.Press(Key.Escape);
            Visitor.Settle();
            Assert.Equal((false, page), (Visitor.IsOpen(ScreenEnumerations.ScreenGameSettings), UI.CurrentLayoutID));
        }
    }

    [Fact]
    public void The_settings_open_over_a_run_and_change_its_volume()
    {
        Visitor.Clear(Lesson);
        Visitor.Enter(Lesson);
        Teka.Home.Current.OpenSettings();
        Visitor.Settle();
        Visitor.Press(Driver.Find("BGM")!.Find("minus")!);
        Assert.Equal(0.4f, Teka.Home.Current.Volumes.Music, 3);
        Visitor.Press("ヘルプ");
        // The help lies over the settings, so it takes two presses: one for the help and one for
        // the settings.
        Visitor.Press("閉じる");
        Visitor.Press("閉じる");
        Assert.False(Visitor.IsOpen(ScreenEnumerations.ScreenGameSettings));
    }
}
