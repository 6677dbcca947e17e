/*
 * Checks the tutorials for a player who comes back with some progress, and what happens when calls
 * fail, goods are missing, or a filter, a scroll or a dialog gets in the way. Tests first arrange
 * the server's state with Win, Clear, Give or Arrange, then enter with Resume, and let the Pupil
 * play on with Follow. Shown is the step on display, while TutorialManager.Progress is the last
 * one counted, so a waiting step is ahead of the progress. Resume may set her back to an earlier
 * step when the later one makes no sense without its screen.
 */
using Outgame.Tests;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Tutorials;

public sealed class HomeTutorialTests : HomeTest
{
    const string Ticket = "SR確定10連チケット";

    Pupil Pupil => field ??= new(Visitor);

    int Shown
    {
        get
        {
            // A step may appear some time after Resume or a press, so reading Shown waits for it
            // and can let frames pass.
            Visitor.Await(() => Pupil.Step != null, "a step");
            return Pupil.Step!.TutorialID;
        }
    }

    [Theory]
    [InlineData(800, "", 900, "FooterDungeonStorySelect")]
    [InlineData(1300, "", 1300, "FooterDungeonPrepare")]
    [InlineData(2000, "c1-e1-1", 1900, "LeftStorage")]
    [InlineData(2630, "c1-e1-1", 2610, "MainMenu")]
    [InlineData(2900, "c1-e2-1", 2800, "MainMenu")]
    [InlineData(3400, "c1-e2-1", 3300, "FooterItemStudyDeatil")]
    [InlineData(3900, "c1-e2-2", 4600, "FooterItemStudyDeatil")]
    [InlineData(6300, "c1-e2-3", 6400, "FooterItemStudyDeatil")]
    [InlineData(6500, "c1-e2-3", 6401, "FooterItemStudyDeatil")]
    public void Who_comes_back_is_set_down_where_she_can_go_on(int progress, string won, int step, string page)
    {
        if (won != "")
            Visitor.Win(won);
        Visitor.Resume(progress);
        // Shown is evaluated first, so the layout is read once the step stands. Progress 2000
        // returns to step 1900, for example, and 800 goes on to 900.
        Assert.Equal((step, page), (Shown, $"{UI.CurrentLayoutID}"));
        // Being set down is not enough; the step must also be one that she can clear from there.
        Pupil.Follow(step);
    }

    [Theory]
    [InlineData(2400, 1, false)]
    [InlineData(2400, 0, true)]
    [InlineData(1800, 1, false)]
    [InlineData(1800, 0, true)]
    public void In_the_middle_of_the_first_draw_her_tickets_say_how_far_she_is(int progress, int tickets, bool isOver)
    {
        // The ticket is given by hand below, so that the stage can be cleared with or without a
        // ticket in the bag.
        Visitor.Clear("c1-e1-1");
        if (tickets > 0)
            Visitor.Give(Ticket, tickets);
        Visitor.Resume(progress);
        // With the ticket she is led to step 2200, whether her progress was 1800 or 2400. Without
        // it the draw counts as done, and the tutorial and its mission are finished.
        Assert.Equal((isOver, isOver), (TutorialManager.TutorialCleared, Table<Mission>().GetItem(Pupil.TutorialMission)!.IsClear));
        if (!isOver)
            Assert.Equal(2200, Shown);
    }

    [Fact]
    public void The_ticket_comes_once_and_waits_for_her_however_long_she_stays_away()
    {
        Visitor.Win("c1-e1-1");
        // The second win must not bring a second ticket, which the count of 1 at the end shows.
        Visitor.Win("c1-e1-1");
        // More than a year passes before she fetches the ticket, so a present that expired would
        // be missed here.
        Visitor.Pass(TimeSpan.FromDays(400));
        Visitor.Resume(1800);
        Pupil.Follow(2000);
        Assert.Equal(1, Visitor.Item(Ticket).GetNumber());
    }

    [Theory]
    [InlineData("c1-e1-1", 1800, 2701, ApiName.OpenPresents, false)]
    [InlineData("c1-e1-1", 1800, 2701, ApiName.GachaScreenComposition, false)]
    [InlineData("c1-e1-1", 1800, 2701, ApiName.GachaLottery, false)]
    [InlineData("c1-e1-1", 1800, 2701, ApiName.OpenPresents, true)]
    [InlineData("c1-e2-1", 2701, 3500, ApiName.ResearchItem, false)]
    [InlineData("c1-e2-2", 3500, 5700, ApiName.ResearchEquipment, false)]
    [InlineData("c1-e2-2", 3500, 5700, ApiName.ResearchEquipment, true)]
    [InlineData("c1-e2-2", 3500, 5700, ApiName.UpgradeEquipment, false)]
    public void A_step_whose_call_fails_does_not_hold_her(string won, int from, int to, ApiName call, bool isBooked)
    {
        Visitor.Win(won);
        // Resume comes before the fault is set, so that the fault meets the call of the step and
        // not one made while entering.
        Visitor.Resume(from);
        // The lost answer leaves the work done on the server; the refusal leaves it undone. The
        // client has to get on from both.
        if (isBooked)
            Server.Fail(call, Fault.LostAfterBooking);
        else
            Server.Refuse(call, ApiErrorCode.TryAgain);
        Pupil.Follow(to);
        Assert.Equal(to, TutorialManager.Progress);
        // A refused call must be sent again, hence at least two. After a lost answer the booking
        // already exists, so one may do.
        Assert.True(Server.Count(call) >= (isBooked ? 1 : 2));
    }

    [Fact]
    public void The_first_draw_counts_when_its_dialog_is_gone_within_one_long_frame()
    {
        Visitor.Win("c1-e1-1");
        Visitor.Resume(1800);
        Pupil.Follow(2300);
        Assert.Equal(2400, Shown);
        Driver.Press(Pupil.Step!.ClickEventOwner!);
        // Ten frames of half a second each. The dialog can come and go between two looks, so a
        // step that waits to see it open would never be counted.
        for (int frame = 0; frame < 10; frame++)
            Driver.Next(0.5);
        Assert.Equal(2400, TutorialManager.Progress);
    }

    [Fact]
    public void The_end_of_the_main_tutorial_is_reported_until_the_server_has_heard_it()
    {
        Visitor.Win("c1-e1-1");
        Visitor.Resume(2610);
        // Set after Resume and before the last steps, so that the refusal meets the report of the
        // end.
        Server.Refuse(ApiName.MissionClear, ApiErrorCode.TryAgain);
        Pupil.Follow(TutorialManager.MainTutorialEnd);
        Visitor.Resume(TutorialManager.MainTutorialEnd);
        Visitor.Resume(TutorialManager.MainTutorialEnd);
        // Two calls are the refused report and the one repeated at the first Resume. The second
        // Resume adds none, because the mission is clear by then.
        Assert.Equal((2, true), (Server.Count(ApiName.MissionClear), Table<Mission>().GetItem(Pupil.TutorialMission)!.IsClear));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_research_that_she_has_done_by_herself_or_cannot_pay_is_not_taught(bool isDone)
    {
        Visitor.Win("c1-e2-1");
        // Either the research already stands at 100 percent, or one カミツェレ is taken away so that
        // its price cannot be met.
        Visitor.Arrange(call =>
        {
            if (isDone)
                call.Purse.Research(Visitor.Item("マナ薬").GetID(), 100);
            else
                call.Purse.Spend(Visitor.Item("カミツェレ").GetID());
        });
        Visitor.Resume(TutorialManager.MainTutorialEnd);
        // Progress moves to 3501, past the lesson's steps, so she is not asked again.
        Assert.Equal((true, 3501), (TutorialManager.TutorialCleared, TutorialManager.Progress));
    }

    [Fact]
    public void A_tutorial_shows_only_its_own_steps_and_no_filter_hides_what_it_asks_for()
    {
        Visitor.Win("c1-e2-2");
        // The sort key is the sum of screen and category. The saved SSR filter would hide the
        // equipment that the steps point at if the tutorial obeyed it.
        SortConfig.Save((int)PScreenCommonSort.Screens.Study + (int)PScreenCommonSort.Categories.Equipment, 0, 0, (int)SortConfig.Rarity.SSR, 0, 0, 0, 0);
        Visitor.Resume(TutorialManager.MainTutorialEnd);
        // Only progress to the end of the main tutorial is given, yet the lesson starts at 3800
        // and not with steps of the lessons before it.
        Assert.Equal(3800, Shown);
        Pupil.Follow(4500);
    }

    [Fact]
    public void Only_what_is_lifted_can_be_pressed_and_the_press_that_hurries_the_words_does_no_more()
    {
        Visitor.Resume(500);
        var dialog = Visitor.Find<ScreenDialogTutorial>();
        Visitor.Await(() => dialog.IsTyping, "the words");
        // Kept in a variable, because the same object is needed after the step has changed.
        SceneObject stand = dialog.Presented!.HighlightOwner!;
        // While the words are still being typed, a press completes them and leaves the progress at
        // 500.
        Visitor.Press(stand);
        Assert.Equal((false, 500), (dialog.IsTyping, TutorialManager.Progress));
        Visitor.Press(Driver.Find("research")!);
        Visitor.PressBeside();
        // Neither the research button nor the space beside the lifted part reacted: step 600 is up
        // and the main menu is still open.
        Assert.Equal((600, LayoutEnumerations.MainMenu), (Shown, UI.CurrentLayoutID));
        Visitor.Press(stand);
        // The second press on the stand counts. The Canvas that lifted it must be taken off again,
        // or it would stay in front of later steps.
        Assert.Equal((700, null), (Shown, stand.Get<Canvas>()));
    }

    [Fact]
    public void A_cell_that_is_pointed_at_cannot_be_scrolled_away()
    {
        Visitor.Win("c1-e2-3");
        // Eighty cards make the list long enough to scroll; a short one would stay in place
        // without any lock.
        Visitor.Arrange(call => call.Purse.Grant(Table<Card>().Rows.Take(80).Select(card => new global::Server.Lot(card.ID, 1))));
        Visitor.Resume(5700);
        Pupil.Follow(6000);
        Assert.Equal(6100, Shown);
        SceneObject cell = Pupil.Step!.HighlightOwner!;
        var place = cell.Position;
        Driver.Wheel(cell, 10);
        Driver.Drag(cell, new(0, 530));
        // A second of play lets a scroll that had started show itself.
        Driver.Play(1);
        Assert.Equal((6100, place), (Shown, cell.Position));
    }

    [Fact]
    public void The_start_counts_only_when_nothing_has_stopped_it()
    {
        LocalDataStorage.Instance.Settings.BPConfirmation = true;
        // With the confirmation switched on and stamina spent, the start button opens the stamina
        // dialog instead of starting.
        Visitor.Arrange(call => call.Purse.SpendStamina(10));
        Visitor.Resume(1200);
        Assert.Equal(1300, Shown);
        Visitor.Press("OKButton");
        // No step may be shown over the dialog. Once it is closed, step 1300 returns and the
        // progress is still 1200.
        Assert.Equal((true, null), (Visitor.IsOpen(ScreenEnumerations.ScreenHomeBP), Pupil.Step));
        Visitor.PressBeside();
        Assert.Equal((1300, 1200), (Shown, TutorialManager.Progress));
    }

    [Fact]
    public void A_story_is_a_step_until_it_has_been_told_and_a_step_without_its_part_lets_her_go()
    {
        // Puts a story step between 500 and 600; Follow has to get through it before 600 can
        // appear.
        TutorialManager.Instance.RegisterTutorials(new()
        {
            TutorialOrder = TutorialOrder.Main,
            Markers = [new() { TutorialID = 550, ScreenID = ScreenEnumerations.ScreenMainMenuFooter, Type = TutorialType.Story, StoryID = "main01_opening01" }],
        });
        Visitor.Resume(499);
        Pupil.Follow(550);
        Assert.Equal(600, Shown);

        Visitor.Resume(600);
        Assert.Equal(700, Shown);
        // Locking the block takes away what step 800 points at. The tutorial must then end and
        // leave a complaint, not wait forever.
        Table<DungeonBlock>().GetItem(1001)!.IsUnlocked = false;
        Pupil.Follow(TutorialManager.MainTutorialEnd);
        Assert.True(TutorialManager.TutorialCleared);
        // RemoveAll returns how many it took out, so this demands exactly one complaint and clears
        // it from the list.
        Assert.Equal(1, Complaints.RemoveAll(complaint => complaint.Contains("step 800")));
    }
}
