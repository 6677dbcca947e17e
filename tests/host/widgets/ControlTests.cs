/*
 * Drives buttons, toggles and a slider with simulated presses, keys and frames, and checks what
 * they report and what is drawn. Handlers append to a local list named told, so one comparison
 * checks both which events came and in what order. Press, Move and Release work at a place on the
 * screen, while Driver.Press goes by an object's name. Where Seen reads a pixel, the check is on
 * the picture rather than on the control's state.
 */
namespace Host.Tests.Widgets;

public class ControlTests : Stage
{
    [Fact]
    public void A_button_tells_its_press_and_its_click_and_can_be_switched_off_in_three_ways()
    {
        // The button sits under the group, so switching off group.Interactable has to reach it
        // through its parent.
        var group = Empty("group").Add<CanvasGroup>();
        var button = Make<Button>("button", on: group.Object);
        var told = new List<string>();
        button.Pressed.Add(() => told.Add("pressed"));
        button.Clicked.Add(() => told.Add("clicked"));
        button.Clicked.Add(() => told.Add("clicked again"));
        Press(0, 0);
        Assert.Equal((ControlState.Pressed, "pressed"), (button.State, string.Join(' ', told)));
        Release(0, 0);
        Assert.Equal(["pressed", "clicked", "clicked again"], told);

        // Each way is undone before the next is tried, so the three are tested apart. The count
        // stays at 3 because a button that is off reports neither the press nor the click.
        foreach (Action<bool> turn in (Action<bool>[])[on => button.Interactable = on, on => group.Interactable = on, on => button.Enabled = on])
        {
            turn(false);
            Driver.Press("button");
            Assert.Equal(3, told.Count);
            turn(true);
        }
        // Clear takes off both click handlers but leaves Pressed alone, so the next press adds one
        // entry and 3 becomes 4.
        button.Clicked.Clear();
        Driver.Press("button");
        Assert.Equal(4, told.Count);
    }

    [Fact]
    public void Escape_presses_the_front_one_that_could_be_pressed()
    {
        var told = new List<string>();
        foreach (string name in (string[])["back", "close"])
        {
            Make<Button>(name).Clicked.Add(() => told.Add(name));
            Driver.Find(name)!.Add<EscapeKey>();
        }
        void Escape()
        {
            Keyboard.Press(Key.Escape);
            Driver.Next();
            Driver.Next();
        }

        Pointer.Move(new(300, 200));
        Escape();
        Assert.Equal(new(300, 200), Pointer.Position);
        Pointer.IsBlocked = true;
        Escape();
        Pointer.IsBlocked = false;
        // With close switched off, back is the front one left. The Escape while the pointer was
        // blocked added nothing, or close would be listed twice.
        Driver.Find("close")!.Switch(false);
        Escape();
        Assert.Equal(["close", "back"], told);
    }

    [Fact]
    public void A_press_is_seen_in_its_own_frame()
    {
        var button = Make<Button>("button");
        Assert.Equal(255, Seen(49, 0).Red);
        Press(0, 0);
        Assert.Equal(0, Seen(49, 0).Red);
        Release(0, 0);
        button.Interactable = false;
        // One second lets the change of look run out, so that IdleBytes measures a control at
        // rest.
        Driver.Play(1);
        Assert.Equal(ControlState.Disabled, button.State);
        Assert.Equal(0, IdleBytes());
    }

    [Fact]
    public void What_gives_way_shows_a_press_at_once_and_comes_back()
    {
        Make<Yielding>("card");
        Assert.Equal(255, Seen(49, 0).Red);
        Press(0, 0);
        Assert.Equal(0, Seen(49, 0).Red);
        Release(0, 0);
        Driver.Play(1);
        Assert.Equal(255, Seen(49, 0).Red);
    }

    [Fact]
    public void Of_a_group_of_toggles_one_is_on_and_the_old_one_goes_off_first()
    {
        var group = Empty("tabs").Add<ToggleGroup>();
        var told = new List<string>();
        Toggle[] toggles = [.. Enumerable.Range(0, 3).Select(i =>
        {
            var toggle = Make<Toggle>($"tab {i}", 200 * i, on: group.Object);
            toggle.WhenOn = Empty("mark", on: toggle.Object);
            toggle.WhenOn.Switch(false);
            toggle.Changed.Add(on => told.Add($"{i} {on}"));
            return toggle;
        })];
        Driver.Press("tab 0");
        Driver.Press("tab 2");
        // Pressing the chosen tab again adds nothing to told while MayAllBeOff is false.
        Driver.Press("tab 2");
        Assert.Equal(["0 True", "0 False", "2 True"], told);
        Assert.Equal([false, false, true], toggles.Select(toggle => toggle.WhenOn!.IsOn));
        Assert.Same(toggles[2], group.Chosen);
        group.MayAllBeOff = true;
        Driver.Press("tab 2");
        Assert.Null(group.Chosen);
    }

    [Fact]
    public void A_slider_follows_the_pointer_between_its_ends()
    {
        var slider = Make<Slider>("volume", width: 200, height: 20);
        slider.Handle = Empty("handle", on: slider.Object);
        slider.Fill = Make<Image>("fill", on: slider.Object);
        slider.Fill.Object.Switch(false);
        (slider.Max, slider.Whole) = (10, true);
        var told = new List<float>();
        slider.Changed.Add(told.Add);
        Press(0, 0);
        // The slider spans -100 to 100. At x = 42 the share is 142 / 200, or 7.1 of 10, which
        // Whole makes 7; the height of 300 plays no part. At 500 the value stops at 10.
        Move(42, 300);
        Move(500, 0);
        Release(500, 0);
        Assert.Equal([5, 7, 10], told);
        Assert.Equal((1, 100), (slider.Fill.Fill, slider.Handle.LocalPosition.X));
        slider.Value = -3;
        Assert.Equal((0, 0), (slider.Value, slider.Share));
        // Raising Min above the value pulls the value up with it.
        slider.Min = 4;
        Assert.Equal(4, slider.Value);
        // One that only shows something lets pointers through.
        slider.Interactable = false;
        Driver.Press("volume");
        Assert.Equal(4, slider.Value);
    }
}
