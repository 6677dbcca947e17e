/*
 * Checks which object a pointer meets and which colour is drawn where canvases, groups, masks and
 * turned objects overlap. Most tests pile things over the centre, then change one property and ask
 * again: `At` gives the name of the object met, or null, and `Seen` gives the colour of the pixel.
 * Asking both at the same point shows that picture and pointer follow the same order.
 */
using System.Numerics;
using SkiaSharp;

namespace Host.Tests.Canvases;

public class SheetsTests : Stage
{
    static readonly Colour red = new(1, 0, 0), blue = new(0, 0, 1);

    /// <summary>
    /// Puts the canvas on a patch, so that the canvas's own object can be met and seen. Its
    /// `Object` serves as the parent when a test nests another sheet in it.
    /// </summary>
    Canvas Sheet(string name, int order = 0, bool overrides = true, SceneObject? on = null, string layer = SortingLayers.Default)
    {
        Canvas canvas = Patch(name, on: on).Add<Canvas>();
        (canvas.Order, canvas.Overrides, canvas.Layer) = (order, overrides, layer);
        return canvas;
    }

    [Fact]
    public void What_is_drawn_last_is_met_first()
    {
        Patch("back").Get<Patch>()!.Tint = red;
        SceneObject front = Patch("front");
        front.Get<Patch>()!.Tint = blue;
        Assert.Equal("front", At(0, 0));
        Assert.Equal(SKColors.Blue, Seen(0, 0));
        front.MoveToBack();
        Assert.Equal("back", At(0, 0));
        Assert.Equal(SKColors.Red, Seen(0, 0));
    }

    [Fact]
    public void Canvases_are_stacked_by_layer_then_order_then_the_tree()
    {
        // Later layers lie in front, and the layer outweighs the order: "window" with -3 comes
        // before both cards with 5.
        SortingLayers.Define(["Default", "Card", "Window"]);
        Sheet("card 5", 5, layer: "Card");
        Sheet("window", -3, layer: "Window");
        Sheet("card 5 later", 5, layer: "Card");
        // Without `Overrides` neither the order 99 nor the layer counts, so this sheet keeps its
        // place in the tree and comes last.
        Canvas lies = Sheet("lies in its parent", 99, overrides: false, layer: "Window");
        foreach (string expected in (string[])["window", "card 5 later", "card 5", "lies in its parent"])
        {
            Assert.Equal(expected, At(0, 0));
            // Taking away the topmost sheet uncovers the next one for the following round.
            Root.Find(expected)!.Switch(false);
        }
        lies.Object.Switch(true);
        Root.Find("card 5")!.Switch(true);
        lies.Overrides = true;
        Assert.Equal("lies in its parent", At(0, 0));
        // The layers are static and would outlive this test.
        SortingLayers.Define(["Default"]);
    }

    [Fact]
    public void A_canvas_inside_another_comes_before_it_where_both_have_the_same_order()
    {
        Canvas outer = Sheet("outer", 1);
        Sheet("inner", 1, on: outer.Object);
        Assert.Equal("inner", At(0, 0));
        // An own order of 0 sorts this sheet behind "outer" with 1, although it is its child, so
        // "inner" stays in front.
        Sheet("below", 0, on: outer.Object);
        Assert.Equal("inner", At(0, 0));
    }

    [Fact]
    public void Each_canvas_decides_for_itself_whether_it_takes_pointers()
    {
        Canvas outer = Sheet("outer", 1);
        Canvas lying = Sheet("lying", overrides: false, on: outer.Object), sorted = Sheet("sorted", 2, on: outer.Object);
        // A refusal holds for one canvas only: "sorted" is met first, then "lying", although their
        // parent takes no pointers. Null comes only once all three refuse.
        outer.TakesPointer = false;
        Assert.Equal("sorted", At(0, 0));
        sorted.TakesPointer = false;
        Assert.Equal("lying", At(0, 0));
        lying.TakesPointer = false;
        Assert.Null(At(0, 0));
    }

    [Fact]
    public void A_disabled_canvas_hides_all_that_lies_below_it()
    {
        Canvas outer = Sheet("outer", 1);
        Sheet("inner", 2, on: outer.Object).Object.Get<Patch>()!.Tint = red;
        // The order 2 of "inner" gives it no life of its own: it goes and comes back with "outer".
        outer.Enabled = false;
        Assert.Null(At(0, 0));
        Assert.Equal(SKColors.Black, Seen(0, 0));
        outer.Enabled = true;
        Assert.Equal("inner", At(0, 0));
        Assert.Equal(SKColors.Red, Seen(0, 0));
    }

    [Fact]
    public void Groups_fade_and_close_everything_below_them_sorted_canvases_too()
    {
        var group = Empty("group").Add<CanvasGroup>();
        Canvas sorted = Sheet("sorted", 3, on: group.Object);
        sorted.Object.Get<Patch>()!.Tint = red;
        group.Alpha = 0.5f;
        // Half of 255 over black is about 128.
        Assert.Equal(128, Seen(0, 0).Red, 2.0);
        group.TakesPointer = false;
        Assert.Null(At(0, 0));
    }

    [Fact]
    public void Pointers_follow_turn_scale_pivot_and_masks()
    {
        // In the card's space the face spans 30 to 70 along x and -5 to 5 along y. Turned by 90
        // degrees and doubled, 69 lies inside, 71 beyond its end, and 6 beyond its side.
        SceneObject card = Empty("card", 300, 200, 10, 10);
        (card.Turn, card.Scale) = (90, new(2));
        SceneObject face = Patch("face", 50, 0, 40, 10, card);
        // Ten units right of the card's middle lie ten units above it once it is turned, and it is twice as large.
        Assert.Equal("face", At(300, 200 + 2 * 69));
        Assert.Null(At(300, 200 + 2 * 71));
        Assert.Null(At(300 + 2 * 6, 200 + 100));
        // With the pivot on its left edge the face spans 50 to 90, so 89 is met.
        face.Pivot = new(0, 0.5f);
        Assert.Equal("face", At(300, 200 + 2 * 89));

        // The mask spans -550 to -450, while the patch in it would reach from -700 to -300. Both
        // pointer and picture must stop at -550.
        SceneObject window = Empty("window", -500, 0, 100, 100);
        window.Add<Mask>();
        Patch("long", 0, 0, 400, 50, window);
        Assert.Equal("long", At(-549, 0));
        Assert.Null(At(-551, 0));
        Assert.Equal(SKColors.Black, Seen(-555, 0));
        Assert.Equal(SKColors.White, Seen(-545, 0));
    }

    [Fact]
    public void Flat_things_and_empty_objects_are_never_met()
    {
        // A scale of 0 along one axis leaves no area to meet.
        Patch("flat").Scale = new(0, 1);
        Empty("empty");
        Patch("deaf").Get<Patch>()!.TakesPointer = false;
        Assert.Null(At(0, 0));
    }

    [Fact]
    public void An_idle_frame_allocates_nothing()
    {
        // Mixes three orders, sheets with and without their own sorting, groups, masks and nested
        // patches, so that idle frames pass through all of these.
        for (int i = 0; i < 20; i++)
        {
            Canvas sheet = Sheet($"sheet {i}", i % 3, overrides: i % 2 == 0);
            sheet.Object.Add<CanvasGroup>().Alpha = 0.9f;
            sheet.Object.Add<Mask>();
            Patch("inside", on: sheet.Object).Get<Patch>()!.Tint = red;
        }
        Pointer.Move(Vector2.Zero);
        Assert.Equal(0, IdleBytes());
    }
}
