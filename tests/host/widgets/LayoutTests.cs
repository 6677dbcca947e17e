/*
 * Checks where rows, grids, text bubbles and scroll views put things. Places are measured from the
 * parent's middle with y up, so the expected numbers follow from sizes, gaps and padding.
 * LayoutTests changes settings and then lets a frame pass or calls Layouts.ArrangeNow. ScrollTests
 * builds one view for each test in its constructor and moves it by drag, wheel, bar or code.
 */
using System.Numerics;

namespace Host.Tests.Widgets;

public class LayoutTests : Stage
{
    /// <summary>
    /// Children that are switched off are left out, and the order is that of the children, which is
    /// also the order of the layout.
    /// </summary>
    static Vector2[] Places(SceneObject of) => [.. of.Children.Where(child => child.IsOn).Select(child => child.LocalPosition)];

    [Fact]
    public void A_row_places_what_is_switched_on_and_grows_with_it()
    {
        var row = Empty("row", width: 400, height: 100).Add<Row>();
        row.Gap = 10;
        SceneObject[] items = [.. Enumerable.Range(0, 3).Select(i => Empty($"item {i}", width: 50, height: 50, on: row.Object))];
        Driver.Next();
        // Three items of 50 and two gaps of 10 take 170, so round the middle the first one's
        // centre is at -85 + 25 = -60.
        Assert.Equal([new(-60, 0), new(0, 0), new(60, 0)], Places(row.Object));
        items[1].Switch(false);
        row.Align = Align.TopLeft;
        Driver.Next();
        // Now the row starts at its left edge: -200 + 25 = -175, then 60 further. The item that is
        // off leaves no hole.
        Assert.Equal([new(-175, 25), new(-115, 25)], Places(row.Object));
        (row.Vertical, row.FitsContent, row.Padding) = (true, true, new(5));
        items[1].Switch(true);
        items[2].MoveToBack();
        Driver.Next();
        // Width is 50 plus twice the padding of 5; height is 3 * 50 + 2 * 10 + 10 = 180. The item
        // moved to the back is now the first child and therefore on top.
        Assert.Equal(new(60, 180), row.Object.Size);
        Assert.Equal((60, 0, -60), (items[2].LocalPosition.Y, items[0].LocalPosition.Y, items[1].LocalPosition.Y));
        Assert.Equal(0, IdleBytes());
    }

    [Fact]
    public void A_grid_can_be_laid_out_at_once_and_again()
    {
        var grid = Empty("grid", width: 300, height: 300).Add<Grid>();
        (grid.Columns, grid.CellSize, grid.Gap, grid.Padding, grid.Align) = (2, new(50), new(10), new(20), Align.TopRight);
        for (int i = 0; i < 3; i++)
            Empty("item", on: grid.Object);
        Layouts.ArrangeNow(grid.Object);
        // The right column's centre is 150 - 20 - 25 = 105, the left one's 60 less. The third item
        // stands in the left column: the block as a whole is aligned right, while its rows fill
        // from the left.
        Vector2[] expected = [new(45, 105), new(105, 105), new(45, 45)];
        Assert.Equal(expected, Places(grid.Object));
        // What was moved by hand goes back when somebody asks for it, and only then.
        grid.Object.Children[0].AnchoredPosition = default;
        Driver.Next();
        Assert.Equal(default, Places(grid.Object)[0]);
        Layouts.ArrangeNow(grid.Object);
        Assert.Equal(expected, Places(grid.Object));
    }

    [Fact]
    public void A_bubble_is_as_large_as_its_words_in_the_same_frame()
    {
        var bubble = Empty("bubble").Add<FitText>();
        bubble.Label = Empty("words", on: bubble.Object).Add<Label>();
        bubble.Label.Object.Stretch();
        (bubble.Label.FontSize, bubble.Label.LineHeight, bubble.MaxWidth, bubble.Padding) = (30, 1, 100, new(10));
        bubble.Label.Text = "一二";
        Driver.Next();
        Assert.Equal(new(80, 50), bubble.Object.Size);
        bubble.Label.Text = "一二三四五";
        Driver.Next();
        // Five characters need 150, more than MaxWidth, so three go on the first line: 90 + 20
        // wide and 60 + 20 high. MaxWidth limits the words without the padding, and the bubble
        // takes the width they really use.
        Assert.Equal(new(110, 80), bubble.Object.Size);
    }
}

public class ScrollTests : Stage
{
    readonly ScrollView view;
    readonly SceneObject content;

    public ScrollTests()
    {
        view = Make<ScrollView>("view", width: 200, height: 200);
        view.Object.Add<Mask>();
        // Content of 1000 in a view of 200 leaves 800 to scroll, the divisor in the sums below.
        content = Patch("content", height: 1000, on: view.Object);
        view.Content = content;
        Driver.Next();
    }

    [Fact]
    public void It_begins_at_the_top_and_keeps_to_its_ends()
    {
        // A normalized y of 1 is the top, where the content's upper edge meets the view's at 100;
        // 0 is the bottom.
        Assert.Equal((new Vector2(0, 1), 100f), (view.NormalizedPosition, content.LocalPosition.Y + content.Size.Y / 2));
        view.NormalizedPosition = new(0, 0);
        Assert.Equal(-100, content.LocalPosition.Y - content.Size.Y / 2);
        Press(0, 0);
        Move(0, 90);
        // Dragging 90 past the end would give -0.1125 if the content followed fully. It gives way
        // less than that, and springs back after the release.
        Assert.InRange(view.NormalizedPosition.Y, -0.1, -0.001);
        Release(0, 90);
        Driver.Play(2);
        Assert.Equal(0, view.NormalizedPosition.Y, 0.001);
        Assert.Equal(0, IdleBytes());
    }

    [Fact]
    public void It_follows_a_drag_rolls_on_and_stops_under_a_press()
    {
        Press(0, -50);
        for (int y = -50; y <= 50; y += 10)
            Move(0, y);
        Assert.Equal(1 - 100 / 800f, view.NormalizedPosition.Y, 0.02);
        Release(0, 50);
        float left = view.NormalizedPosition.Y;
        Driver.Play(0.2);
        Assert.True(view.NormalizedPosition.Y < left - 0.05);
        // The press alone has to stop the rolling: the place is read after it and must be exactly
        // the same 0.2 seconds later.
        Press(0, 0);
        left = view.NormalizedPosition.Y;
        Driver.Play(0.2);
        Assert.Equal(left, view.NormalizedPosition.Y);
        Release(0, 0);
        Pointer.Turn(default, 1);
        Driver.Play(1.5);
        // One turn of the wheel moves the content by 160 of the 800.
        Assert.Equal(left + 160 / 800f, view.NormalizedPosition.Y, 0.03);
    }

    /// <summary>
    /// Hands on the whole drag from begin to end, so the view can follow a pointer that is not over
    /// it.
    /// </summary>
    sealed class Forwards(ScrollView to) : Component, IDragBegin, IDragMove, IDragEnd
    {
        public void OnDragBegin(PointerEvent pointer) => to.OnDragBegin(pointer);
        public void OnDragMove(PointerEvent pointer) => to.OnDragMove(pointer);
        public void OnDragEnd(PointerEvent pointer) => to.OnDragEnd(pointer);
    }

    [Fact]
    public void A_drag_that_began_on_something_else_can_be_handed_to_it()
    {
        Patch("card", 600).Add(new Forwards(view));
        Driver.Drag(Driver.Find("card")!, new(600, 160));
        // 160 of 800 leads to 0.8, and the range leaves room for rolling on.
        Assert.InRange(view.NormalizedPosition.Y, 0.5, 0.9);
    }

    [Fact]
    public void A_bar_shows_the_place_moves_it_and_goes_when_all_can_be_seen()
    {
        var bar = Make<Slider>("bar", 200, width: 20, height: 200);
        bar.Vertical = true;
        view.Enabled = false;
        view.Bar = bar;
        view.Enabled = true;
        view.NormalizedPosition = new(0, 0.25f);
        Driver.Next();
        Assert.Equal(0.25f, bar.Value, 0.001);
        // The bar spans -100 to 100, so y = 50 is a share of 150 / 200.
        Press(200, 50);
        Release(200, 50);
        Assert.Equal(0.75f, view.NormalizedPosition.Y, 0.001);
        // 150 fits into the view's 200, so there is nothing to scroll and the bar is switched off.
        content.Size = new(100, 150);
        Driver.Frames(2);
        Assert.False(bar.Object.IsOn);
    }
}
