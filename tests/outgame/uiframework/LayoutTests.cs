/*
 * Checks what changing pages leaves behind: the trail in UI.LayoutStack, the active panels and the
 * order in which the loading screen's callbacks run. Each test gets fresh Props; some rewrite a
 * page or panel before walking. Walk opens pages one by one, then Shown and Trail are compared
 * with what is expected.
 */
using static Outgame.UI.Utility.LayoutEnumerations;
using static Tests.Screens.Props;

namespace Tests.Screens;

public sealed class LayoutTests : StageTest
{
    const ScreenEnumerations Loading = ScreenEnumerations.ScreenLoading;

    readonly Props props;

    public LayoutTests() => props = new();

    /// <summary>
    /// Follows the order of this array, not the order in which panels opened. A panel that is not
    /// found counts as not shown, since null does not equal true.
    /// </summary>
    ScreenEnumerations[] Shown => [.. ((ScreenEnumerations[])[One, Two, Heroine, Head, Loading]).Where(panel => UI.Find(panel)?.Object.IsActive == true)];

    static IEnumerable<LayoutEnumerations> Trail => UI.LayoutStack.Select(entry => entry.layoutID);

    /// <summary>
    /// Settles after each page, so one change has ended before the next begins. Tests about
    /// overlapping changes call ShowLayout or ChangeScreen without settling in between.
    /// </summary>
    void Walk(params LayoutEnumerations[] pages)
    {
        foreach (LayoutEnumerations page in pages)
        {
            UI.ShowLayout(page);
            Visitor.Settle();
        }
    }

    [Fact]
    public void The_trail_is_cut_at_a_page_that_comes_again_and_begins_at_home()
    {
        Walk(Title, MainMenu);
        Assert.Equal([Title, MainMenu], Trail);
        Walk(FooterDungeon, FooterDungeonDaily, FooterDungeon);
        // The second visit to FooterDungeon cuts FooterDungeonDaily off instead of adding a third
        // entry, and Title has gone from in front of MainMenu.
        Assert.Equal([MainMenu, FooterDungeon], Trail);
        Visitor.Open(FooterDungeonDaily);
        Assert.Equal([MainMenu, FooterDungeon, FooterDungeonDaily], Trail);
        Assert.Equal([One, Head], Shown);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.3)]
    public void A_panel_of_both_pages_is_there_after_a_change_that_closed_the_first(double outDelay)
    {
        // Head belongs to both pages. With an outDelay of 0.3 its leaving is still pending when
        // the next page asks for it, and it must stay active all the same.
        props.Written(Title, $"""<Layout><LayoutItem id="{One}"/><LayoutItem id="{Head}" outDelay="{outDelay}"/></Layout>""");
        props.Screen(One, LayerType.Panel, """<ScreenPanelDefault><Button name="go" with="Veil" ScreenChange.closeLayout="Title" ScreenChange.openLayout="FooterDungeonPrepare"/></ScreenPanelDefault>""");
        Walk(Title);
        Visitor.Press("go");
        Driver.Play(1);
        Assert.Equal([Two, Head], Shown);
    }

    [Fact]
    public void A_page_that_is_left_at_once_leaves_nothing_behind()
    {
        // The inDelay of 0.2 makes Head due after MainMenu has already been ordered, so a
        // forgotten entrance would show up beside Heroine.
        props.Written(Title, $"""<Layout><LayoutItem id="{One}"/><LayoutItem id="{Head}" inDelay=".2"/></Layout>""");
        List<LayoutEnumerations> told = [];
        UI.LayoutChanged.Add(page => told.Add(page.layoutID));
        // Not settled on purpose of the case: MainMenu is ordered while Title is still on its way,
        // and listeners must hear of MainMenu alone.
        UI.ShowLayout(Title);
        Walk(MainMenu);
        Driver.Play(1);
        Assert.Equal([Heroine], Shown);
        Assert.Equal([MainMenu], told);
    }

    [Fact]
    public void The_return_button_goes_to_the_parent_or_back_the_way_and_home_when_held()
    {
        Walk(MainMenu, FooterDungeonDaily, FooterDungeonPrepare);
        // FooterDungeonPrepare has no parent in Props, so the first press goes back along the
        // trail. The second goes to the parent FooterDungeon, which this walk had not visited, and
        // the third to its parent MainMenu.
        Visitor.Press("back");
        Assert.Equal(FooterDungeonDaily, UI.CurrentLayoutID);
        Visitor.Press("back");
        Assert.Equal([Heroine, Head], Shown);
        Assert.Equal(TransitionPreset.Return, UI.Find(Heroine)!.Object.Parent!.Get<TweenAnime>()!.ID);
        Visitor.Press("back");
        Assert.Equal([Heroine], Shown);

        Walk(FooterDungeonDaily);
        // With the tutorial uncleared a held button leaves the page as it is. The same hold works
        // once the answer turns true, and the trail then holds MainMenu alone.
        UI.TutorialCleared = static () => false;
        Visitor.Hold("back");
        Assert.Equal(FooterDungeonDaily, UI.CurrentLayoutID);
        UI.TutorialCleared = static () => true;
        Visitor.Hold("back");
        Assert.Equal([MainMenu], Trail);
    }

    [Fact]
    public void One_change_runs_at_a_time_and_one_that_throws_stops_no_other()
    {
        ScreenChange first = new SceneObject("first").Add<ScreenChange>(), second = new SceneObject("second").Add<ScreenChange>();
        (first.OpenLayout, second.OpenLayout) = (Title, MainMenu);
        // The second change is asked for while the first is running and is dropped, so the trail
        // ends at Title.
        first.ChangeScreen(() => throw new InvalidOperationException("broken"));
        second.ChangeScreen();
        Visitor.Settle();
        Assert.Equal([Title], Trail);
        // RemoveAll counts the complaint and takes it out of the list in one go; it must have been
        // reported exactly once.
        Assert.Equal(1, Complaints.RemoveAll(complaint => complaint.Contains("broken")));
        // The same change now goes through, which shows that the exception did not leave the first
        // one blocking others.
        second.ChangeScreen();
        Visitor.Settle();
        Assert.Equal([Title, MainMenu], Trail);
    }

    [Fact]
    public void Loading_starts_a_second_after_the_curtain_stands_and_the_page_opens_behind_its_end()
    {
        Walk(Title);
        List<string> moments = [];
        // IsOpen is evaluated when the callback runs, so "finished, False" proves that Heroine was
        // not yet open at that moment.
        UI.Show(new PScreenLoading(Tips.ShowPlace.Battle) { OnStarted = () => moments.Add("started"), OnFinished = () => moments.Add($"finished, {Visitor.IsOpen(Heroine)}") });
        // Time counts from the end of the curtain's transition. The plays of 0.9 and 0.2 then lie
        // on either side of one second: nothing at 0.9, "started" by 1.1.
        Assert.True(Driver.Until(() => !UI.Find(Loading)!.IsTransitioning));
        Driver.Play(0.9);
        Assert.Empty(moments);
        Assert.NotEqual("", Visitor.Text("tipDescription"));
        Driver.Play(0.2);
        Walk(MainMenu);
        Assert.Equal(["started", "finished, False"], moments);
        Assert.Equal([Heroine], Shown);
    }

    [Fact]
    public void Loading_that_ends_while_the_curtain_still_closes_opens_its_targets_and_leaves_none_for_the_next()
    {
        // 150 percent lies beyond the range and must read "100.00%". OnStarted fails the test,
        // because this loading ends before its start is due.
        var record = new PScreenLoading { needProgressBar = true, percents = 150, OnStarted = () => Assert.Fail("started") };
        UI.Show(record);
        Assert.Equal("100.00%", Visitor.Text("abDownloadView"));
        (record.OpenLayout, record.OpenScreen, record.LoadingFinished) = (Title, A, true);
        // Hands over the changed record while the curtain is still closing; the targets have to
        // open without the start in between.
        UI.UpdateScreen(Loading);
        Visitor.Settle();
        Assert.Equal([One], Shown);
        // Closes A, so that finding it open at the end could only come from a target left over
        // from the first loading.
        Visitor.PressBeside();

        // Shown by id, without a record. Two seconds are enough for a leftover OnStarted to fail
        // the test, and MainMenu must not be replaced by Title.
        Visitor.Show(Loading);
        Driver.Play(2);
        Walk(MainMenu);
        Assert.Equal([Heroine], Shown);
        Assert.False(Visitor.IsOpen(A));
    }
}
