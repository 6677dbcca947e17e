/*
 * Checks a scrolling grid of cells: how it fills and pads itself, how presses, drags and refills
 * are told apart, and what it draws. WordList holds texts, and WordCell notes the presses it
 * receives, which Told joins over all cells. Counting lies in each cell and remembers whether it
 * was drawn. Most tests start with Fill, which numbers the records from 0.
 */
using Outgame.UI.Widget;

namespace Tests.Widgets;

public sealed class ListTests : WidgetStage
{
    readonly WordList list;

    public ListTests()
    {
        list = Make<WordList>("""<WordList template="pieces/grid" cell="pieces/empty" lines="3" emptyText="からっぽ"/>""");
        // The Counting graphic covers the whole cell, so it must not take the pointer, or presses
        // would not get through to the area below.
        list.Cell = Written("""<WordCell size="140"><Image id="pressArea" anchor="stretch"/><Counting anchor="stretch" takesPointer="false"/></WordCell>""");
    }

    /// <summary>
    /// Goes through the children that are switched on, in the order of the content; an underscore
    /// is a cell without a record.
    /// </summary>
    string Seen => string.Concat(list.Content.Children.Where(child => child.IsOn).Select(child => child.Get<WordCell>()!.Item ?? "_"));

    /// <summary>
    /// Lines hold five cells and at least three lines are shown: 0 or 3 records give 15 cells, 16
    /// records give 20.
    /// </summary>
    [Theory]
    [InlineData("", "_______________")]
    [InlineData("abc", "abc____________")]
    [InlineData("abcdefghijklmnop", "abcdefghijklmnop____")]
    public void A_filling_is_seen_in_its_order_and_filled_up_whatever_was_there_before(string records, string seen)
    {
        // Leaves thirty cells behind, so a shorter filling has to hide the surplus. GetTotal still
        // says 30, as it counts the cells that exist and not the records.
        Fill(30);
        list.Fill(records.Select(letter => $"{letter}"));
        Assert.Equal(seen, Seen);
        Assert.Equal(records == "", driver.Reads("からっぽ"));
        Assert.Equal(30, list.GetTotal());
    }

    [Fact]
    public void Added_cells_come_first_and_a_cleaned_list_makes_new_ones()
    {
        Fill(4);
        list.RemoveAll();
        list.Clean();
        Assert.Null(list.GetFirstItem());
        // Each word goes to the front, giving "cba". Remove without an argument then takes the
        // last cell, "a".
        Array.ForEach(["a", "b", "c"], word => list.Add(word));
        list.Remove();
        Assert.Equal(("cb", "c"), (Seen, list.GetFirstItem()!.Item));
    }

    /// <summary>
    /// A press ends up as either short or long: 0.27 is still short, while 0.5 brings the timed
    /// press and then the long one, with no short press after them.
    /// </summary>
    [Theory]
    [InlineData(0.05, "short")]
    [InlineData(0.27, "short")]
    [InlineData(0.5, "timed long")]
    public void A_press_is_told_by_its_length(double seconds, string told)
    {
        Fill(3);
        driver.Hold(list.Cells[1].Object, seconds);
        Assert.Equal(told, Told);
        // A short press chooses its cell, which marks it through Do; a long press must leave every
        // cell unmarked.
        Assert.Equal(told == "short" ? ["1"] : [], list.Cells.Cast<WordCell>().Where(cell => cell.IsMarked).Select(cell => cell.Item));
    }

    [Fact]
    public void A_drag_scrolls_and_presses_nothing_and_neither_do_empty_cells()
    {
        // 41 records fill cells 0 to 40 and are padded to 45, so cell 44 is an empty one.
        Fill(41);
        driver.Drag(list.Cells[11].Object, new(0, 200));
        driver.Play(1);
        Assert.InRange(list.ScrollView!.NormalizedPosition.Y, 0, 0.8f);
        list.Reveal(list.Cells[44]);
        driver.Press(list.Cells[44].Object);
        Assert.Equal(PointerLook.Arrow, Pointer.Look);
        Assert.Equal("", Told);
        driver.Press(list.Cells[40].Object);
        Assert.Equal(("40", PointerLook.Hand), (list.Get(), Pointer.Look));
    }

    [Fact]
    public void A_cell_that_is_given_another_record_forgets_its_press()
    {
        Fill(3);
        Vector2 at = HeadlessDriver.Middle(list.Cells[0].Object);
        // Pressed and released by hand, so that the refill can happen between the two.
        Pointer.Press(at);
        driver.Next();
        // The records are the same texts as before, yet giving them anew is enough to cancel the
        // press that is under way.
        Fill(3);
        Pointer.Release(at);
        driver.Play(1);
        Assert.Equal("", Told);
    }

    [Fact]
    public void Of_a_long_list_only_what_is_near_the_window_is_drawn()
    {
        Fill(500);
        driver.Wheel(list.Object, 20);
        // Nothing but the drawing itself matters here, so the picture is thrown away. WasDrawn is
        // not reset, so a cell drawn earlier would be counted too.
        HeadlessDriver.Picture(240).Dispose();
        WordCell[] drawn = [.. list.Cells.Cast<WordCell>().Where(cell => cell.Object.GetBelow<Counting>()!.WasDrawn)];
        Assert.InRange(drawn.Length, 20, 30);
        // Cells whose position lies inside the list must all be among those drawn, so the saving
        // may not cost a visible cell.
        Assert.All(list.Cells.Where(cell => list.Object.Contains(cell.Object.Position)), cell => Assert.Contains(cell, drawn));
        Assert.DoesNotContain(list.Cells[0], drawn);
    }

    string Told => string.Join(' ', list.Cells.Cast<WordCell>().SelectMany(cell => cell.Told));

    /// <summary>
    /// Two frames pass after filling, before callers read positions or press cells.
    /// </summary>
    void Fill(int count)
    {
        list.Fill(Enumerable.Range(0, count).Select(number => $"{number}"));
        driver.Frames(2);
    }

    internal sealed class WordList : WidgetItemBox<string>
    {
        /// <summary>
        /// int.Parse throws on null and on text that is no number, so the tests that fill the list
        /// with letters must not come through here.
        /// </summary>
        public override void Override(string? record) => (currentItem, itemID) = (record, int.Parse(record!));
    }

    internal sealed class WordCell : PWidgetItemBoxItem<string>
    {
        public List<string> Told { get; } = [];

        public bool IsMarked { get; private set; }

        public override void ShortPress()
        {
            Told.Add("short");
            Choose();
        }

        public override void TimedPress() => Told.Add("timed");

        public override void LongPress() => Told.Add("long");

        /// <summary>
        /// Compares the id with the cell's own record, so choosing another cell also takes the mark
        /// off this one.
        /// </summary>
        public override void Do(int id) => IsMarked = Item == $"{id}";
    }

    internal sealed class Counting : Graphic
    {
        public bool WasDrawn { get; private set; }

        /// <summary>
        /// Paints nothing; being called is all it records.
        /// </summary>
        public override void Draw(Painter painter) => WasDrawn = true;
    }
}
