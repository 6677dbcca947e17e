/*
 * Checks how presses, moves, releases and the wheel become enter, down, up, click, drag and long
 * press on the objects under the pointer. Components such as `Witness` and `Dragged` write down
 * what they are told, and tests compare these lists, so the order of the calls counts as well as
 * their number.
 */
namespace Host.Tests.Input;

public class PointerTests : Stage
{
    [Fact]
    public void Press_and_release_in_one_frame_is_a_click()
    {
        var witness = Make<Witness>("button");
        // Both calls come before a single frame, so the press must not be lost although the
        // pointer is up again when the frame runs.
        Pointer.Press(default);
        Pointer.Release(default);
        Driver.Next();
        Assert.Equal(["enter", "down", "up", "click 1"], witness.Seen);
        Assert.True(Pointer.HasGoneDown && Pointer.HasGoneUp && !Pointer.IsDown);
        // The two flags last for one frame only.
        Driver.Next();
        Assert.False(Pointer.HasGoneDown || Pointer.HasGoneUp);
    }

    [Fact]
    public void Clicks_in_quick_succession_count_up()
    {
        var witness = Make<Witness>("button");
        for (int i = 0; i < 3; i++)
        {
            Press(0, 0);
            Release(0, 0);
        }
        // A pause of 30 frames ends the row, so the next click counts as 1 again.
        Driver.Frames(30);
        Press(0, 0);
        Release(0, 0);
        Assert.Equal(["click 1", "click 2", "click 3", "click 1"], witness.Seen.Where(seen => seen.StartsWith("click")));
    }

    [Fact]
    public void A_release_elsewhere_is_no_click_and_the_pressed_one_hears_of_it()
    {
        var pressed = Make<Witness>("pressed", -200);
        var other = Make<Witness>("other", 200);
        Press(-200, 0);
        Release(200, 0);
        // The hover moves on first, hence "exit" before "up". The release belongs to the one
        // pressed, so the other hears only "enter".
        Assert.Equal(["enter", "down", "exit", "up"], pressed.Seen);
        Assert.Equal(["enter"], other.Seen);
    }

    sealed class Clicked : Component, IPointerClick
    {
        public int Count { get; private set; }
        public void OnPointerClick(PointerEvent pointer) => Count++;
    }

    /// <summary>
    /// Takes the press only, as `Clicked` takes the click only, so the two can be sought separately
    /// up the tree.
    /// </summary>
    sealed class Pushed : Component, IPointerDown
    {
        public int Count { get; private set; }
        public void OnPointerDown(PointerEvent pointer) => Count++;
    }

    [Fact]
    public void Press_and_click_each_go_to_the_nearest_one_that_wants_them()
    {
        var slot = Make<Clicked>("slot", width: 300);
        var button = Make<Clicked>("button", on: slot.Object);
        var push = Root.Add<Pushed>();
        Press(0, 0);
        Release(0, 0);
        // The click stops at the button, the nearest that wants it, while the press climbs on to
        // the root.
        Assert.Equal((1, 0, 1), (button.Count, slot.Count, push.Count));
        // From the button to the slot around it: pressed on another object.
        Press(0, 0);
        Release(100, 0);
        Assert.Equal((1, 0), (button.Count, slot.Count));
    }

    [Fact]
    public void A_drag_begins_beyond_ten_units_and_gives_no_click()
    {
        var list = Make<Dragged>("list", width: 600, height: 600);
        var item = Make<Witness>("item", on: list.Object);
        Press(0, 0);
        // Nine units are still a click, and the list hears nothing.
        Move(0, 9);
        Release(0, 9);
        Assert.Contains("click 1", item.Seen);
        Assert.Empty(list.Seen);
        item.Seen.Clear();

        Press(0, 0);
        Move(0, 11);
        // At eleven units the drag takes over and the item gets its "up" early. The release must
        // not send a second one.
        Assert.Equal(["down", "up"], item.Seen);
        Move(0, 30);
        // Back within ten units the drag goes on, and the click does not return.
        Move(0, 2);
        Release(0, 2);
        Assert.Equal(["begin", "move", "end"], list.Seen);
        Assert.DoesNotContain("click", string.Join(' ', item.Seen));
        Assert.Equal(1, item.Seen.Count(seen => seen == "up"));
        // The way counts from the point of the press: up to 30 and back to 2 leaves 2.
        Assert.Equal(2, list.Way.Y, 0.01);
    }

    [Fact]
    public void A_drag_ends_even_though_its_object_was_hidden_and_harms_nobody_when_it_was_destroyed()
    {
        var card = Make<Dragged>("card");
        Press(0, 0);
        Move(50, 0);
        // A hidden object is no longer met, but it still gets the "end" of the drag it began.
        card.Object.Switch(false);
        Release(60, 0);
        Assert.Equal(["begin", "move", "end"], card.Seen);

        card.Object.Switch(true);
        Press(0, 0);
        Move(50, 0);
        // With its object gone the drag has nobody to tell, so the next move and release must pass
        // without throwing.
        card.Object.Destroy();
        Move(60, 0);
        Release(60, 0);
        Assert.False(Pointer.IsDown);
    }

    [Fact]
    public void Who_is_hidden_after_the_press_gets_no_click()
    {
        var witness = Make<Witness>("button");
        Press(0, 0);
        witness.Object.Switch(false);
        Release(0, 0);
        // Being hidden ends the hover, and the press is still closed with "up", but no click
        // follows.
        Assert.Equal(["enter", "down", "exit", "up"], witness.Seen);
    }

    [Fact]
    public void Hover_follows_things_that_move_under_a_resting_pointer()
    {
        var witness = Make<Witness>("cart", 500);
        Move(0, 0);
        Assert.Empty(witness.Seen);
        // The pointer stays where it is, so only the check made with the next frame can find the
        // cart. The lid then covers it in the same way.
        witness.Object.AnchoredPosition = default;
        Driver.Next();
        Assert.Equal(["enter"], witness.Seen);
        Patch("lid");
        Driver.Next();
        Assert.Equal(["enter", "exit"], witness.Seen);
    }

    [Fact]
    public void Outside_the_window_nothing_is_hovered()
    {
        var witness = Make<Witness>("button");
        Move(0, 0);
        Pointer.Leave();
        // The last place of the pointer still lies over the button, so these frames show that it
        // is not entered again.
        Driver.Frames(3);
        Assert.Equal(["enter", "exit"], witness.Seen);
    }

    [Fact]
    public void The_wheel_turns_what_lies_under_the_pointer()
    {
        var witness = Make<Witness>("list", width: 300);
        // The patch on top does not want the wheel, so the turn climbs to the list.
        Patch("item", on: witness.Object);
        Pointer.Turn(new(0, 0), -2);
        Driver.Next();
        Assert.Contains("wheel -2", witness.Seen);
    }

    sealed class Held : Component, IPointerClick, ILongPress
    {
        public List<string> Seen { get; } = [];
        public void OnPointerClick(PointerEvent pointer) => Seen.Add("click");
        public void OnLongPress(PointerEvent pointer) => Seen.Add("long");
    }

    [Fact]
    public void A_long_press_is_told_once_while_it_lasts_and_gives_no_click()
    {
        Driver.Leaps = true;
        // With nothing but this long sleep to wait for, the driver could leap ahead, which would
        // turn a short hold into a long one.
        Routines.Start(Sleep());
        var card = Make<Held>("card");
        Driver.Press("card");
        Driver.Hold(card.Object, 0.5);
        // One click comes from `Press`, the other from a hold of 0.5 seconds, too short for a long
        // press.
        Assert.Equal(["click", "click"], card.Seen);
        Assert.True(Clock.Now < 1, "time has leapt over a press");
        Driver.Hold(card.Object, 2);
        Assert.Equal(["click", "click", "long"], card.Seen);

        // Slipping off it, or dragging it away, ends the wait.
        Press(0, 0);
        Move(0, 300);
        Driver.Play(1);
        Release(0, 300);
        // Still the three entries from before: neither "long" nor "click" was added.
        Assert.Equal(3, card.Seen.Count);

        static IEnumerator<Wait> Sleep()
        {
            yield return 100;
        }
    }
}
