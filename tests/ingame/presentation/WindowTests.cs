/*
 * Checks how windows open, close, stack and hand over to one another. Show opens a window and lets
 * half a second pass; pressing a button then runs its callback and starts the closing, which takes
 * time, so tests wait with Driver.Until. The fields `accepted` and `cancelled` count the callbacks
 * of windows built by Make.
 */
namespace Tests.Presentation;

public class WindowTests : Fixture
{
    int accepted, cancelled;

    [Fact]
    public void The_next_window_opens_when_the_one_before_has_gone()
    {
        MessageWindow first = Show("one"), second = Make("two");
        first.SetNextWindow(second);
        int closed = 0;
        first.AddOnCloseListener(() =>
        {
            closed++;
            Assert.False(first.IsOpen());
        });
        Driver.Press("acceptButton");
        // Closing a window that is already closing must change nothing, so the listener and the
        // accept callback are each counted once further down.
        first.Close();
        // The first is still open while it closes, and its successor has to wait for it.
        Assert.Equal((true, false), (first.IsOpen(), second.IsOpen()));
        Assert.True(Driver.Until(second.IsOpen));
        Assert.Equal((false, 1, 1), (first.IsOpen(), closed, accepted));
        Assert.Equal([second], Window.OpenWindows);
    }

    [Fact]
    public void A_view_that_is_used_again_forgets_whom_it_served()
    {
        MessageWindow first = Show("one");
        Driver.Press("closeButton");
        Assert.True(Driver.Until(() => !first.IsOpen()));
        // The close button runs the callback of the cancel button.
        Assert.Equal(1, cancelled);

        // This window has no buttons of its own. If its view kept those of the last one, the
        // accept button would be visible and closing would raise `cancelled` to 2.
        var notice = new MessageWindow(new MessageWindowModel("二", "読むだけ"));
        Window.Show(notice);
        Driver.Play(0.5);
        Assert.False(GameView.CanvasTransform!.Find("acceptButton")!.IsActive);
        Driver.Press("closeButton");
        Assert.True(Driver.Until(() => !notice.IsOpen()));
        Assert.Equal(1, cancelled);
    }

    [Fact]
    public void Each_lies_above_the_one_before()
    {
        MessageWindow one = Show("one");
        TaskWindow two = new(new TaskWindowModel("休憩", null, ""));
        Window.Show(two);
        // Each further window is ten above the last, which leaves room between them.
        Assert.Equal((10, 20), (one.GetSortingOrder(), two.GetSortingOrder()));
        Window.CloseAll();
        // CloseAll only begins the closing, so the windows count as open until their time is up.
        Assert.True(Window.IsAnyOpen());
        Assert.True(Driver.Until(() => !Window.IsAnyOpen()));
    }

    [Fact]
    public void Every_window_has_its_template()
        => Assert.All(ViewRegistry.Rows.Where(row => row.ViewType.IsAssignableTo(typeof(BaseWindowView))), row => Assert.NotNull(ABResourceLoadFactory.Load<Template>(row.PrefabPath)));

    [Fact]
    public void A_card_can_be_looked_up_with_what_it_learns()
    {
        var card = new Card(DatabaseManager.Find<CardModel>("スラッシュ"));
        var window = new KeywordWindow(card, new KeywordWindowModel());
        Window.Show(window);
        // The pair tells whether the plain name and the name with `+` can be read; exactly one of
        // them may be shown after each toggle.
        Assert.Equal((true, false), Reads());
        window.ToggleUpgradePreview();
        Assert.Equal((false, true), Reads());
        window.ToggleUpgradePreview();
        Assert.Equal((true, false), Reads());

        (bool, bool) Reads()
        {
            // Hidden labels are left out, since the view may keep the text of the other version.
            List<string> names = [.. GameView.CanvasTransform!.GetAll<Label>().Where(label => label.IsActive).Select(label => label.Text)];
            return (names.Contains("スラッシュ"), names.Contains("スラッシュ+"));
        }
    }

    MessageWindow Show(string title)
    {
        MessageWindow window = Make(title);
        Window.Show(window);
        Driver.Play(0.5);
        return window;
    }

    MessageWindow Make(string title) => new(new MessageWindowModel(title, "", WindowButton.CancelButton(() => cancelled++), WindowButton.AcceptButton(() => accepted++)));
}
