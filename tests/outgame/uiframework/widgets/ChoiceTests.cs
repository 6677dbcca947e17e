/*
 * Checks the widgets a visitor chooses with: tabs, radio toggles, a stepper, a bar and a paged
 * help. Each test builds its widget from markup, presses it through the driver and compares the
 * numbers its callbacks put into told. What is read on the screen is checked beside it, since a
 * change made by code may alter the look without telling anyone.
 */
using Outgame.UI.Widget;

namespace Tests.Widgets;

public sealed class ChoiceTests : WidgetStage
{
    readonly List<int> told = [];

    WidgetToggle Tabs(string settings)
    {
        // Tabs a and b go by their position, 0 and 1, while c has the number 7 of its own, so
        // reports show which of the two is used.
        var tabs = Make<WidgetToggle>($"""
            <Group size="1200 400">
              <WidgetToggle template="pieces/tabs" {settings}>
                <Slot name="a" template="pieces/tab"/>
                <Slot name="b" template="pieces/tab" with="PWidgetToggleText" PWidgetToggleText.textPressed="開" PWidgetToggleText.textUnpressed="閉"/>
                <Slot name="c" template="pieces/tab" WidgetToggleChild.number="7"/>
              </WidgetToggle>
            </Group>
            """);
        tabs.Changed.Add(told.Add);
        return tabs;
    }

    [Fact]
    public void Tabs_tell_presses_only_and_one_that_was_left_by_code_can_be_pressed_again()
    {
        WidgetToggle tabs = Tabs("""needDefaultActive="true" defaultToggleId="1" """);
        Assert.True(driver.Reads("開"));
        // Tab b is already chosen by default, so pressing it tells nothing; the reports come from
        // the two presses on c.
        driver.Press("b");
        driver.Press("c");
        // Leaves c without a report. Had c kept its pressed state, the next press on it would not
        // be told.
        tabs.Set(0);
        driver.Press("c");
        Assert.Equal([7, 7], told);
        Assert.True(driver.Reads("閉"));
        Assert.Equal([false, false, true], tabs.Toggles.Select(child => child.Toggle.IsOn));
    }

    [Fact]
    public void A_radio_toggle_that_is_pressed_again_leaves_none_chosen()
    {
        WidgetToggle tabs = Tabs("""isRadio="true" """);
        Array.ForEach(["a", "b", "b"], driver.Press);
        // A toggle that goes off is told as its number minus 1000: pressing b sends -1000 for a
        // and then 1, and pressing b again sends -999.
        Assert.Equal([0, -1000, 1, -999], told);
        Assert.DoesNotContain(tabs.Toggles, child => child.Toggle.IsOn);
    }

    [Fact]
    public void A_stepper_keeps_between_its_ends()
    {
        var stepper = Make<WidgetSlider>("""<WidgetSlider template="pieces/stepper" minValue="1" maxValue="3" sliderValue="1"/>""");
        stepper.Callback = told.Add;
        // Minus at the lower end tells nothing. Three presses on plus and a Set(4) then give 2, 3,
        // 3: the value stops at 3, and no 4 is told.
        Array.ForEach(["minus", "plus", "plus", "plus"], driver.Press);
        stepper.Set(4);
        Assert.Equal([2, 3, 3], told);
        Assert.True(driver.Reads("3"));
    }

    [Fact]
    public void A_bar_clicks_from_step_to_step()
    {
        var slider = Make<WidgetSlider>("""<WidgetSlider template="pieces/slider" size="400 56" maxValue="4"/>""");
        slider.Callback = told.Add;
        // The bar reports once per step it enters, not per movement of the pointer. It rests on
        // step 3 of 4, hence the share of 0.75.
        driver.Drag(slider.Object, new(150, 0));
        Assert.Equal([2, 3], told);
        Assert.Equal(0.75f, slider.Get<Slider>()!.Share);
    }

    [Fact]
    public void A_help_is_paged_through_by_arrows_and_wheel_and_begins_anew()
    {
        var help = Make<HelpPages>("""<HelpPages template="pieces/help"><HelpPage text="一"/><HelpPage text="二"/><HelpPage text="三"/></HelpPages>""");
        // Index counts from zero, so 2 is the third page. Finished is expected from pressing next
        // there, not from reaching the page.
        help.Finished.Add(() => told.Add(help.Index));
        // Back on the first page does nothing and does not wrap round, so next leads to the second
        // page.
        Array.ForEach(["back", "next"], driver.Press);
        driver.Play(0.5);
        Assert.True(driver.Reads("二"));
        driver.Wheel(driver.Find("picture")!, 1);
        Assert.True(driver.Reads("三"));
        driver.Press("next");
        Assert.Equal([2], told);
        // Switching the object off and on again is what sends the help back to its first page.
        help.Object.Switch(false);
        help.Object.Switch(true);
        Assert.True(driver.Reads("一"));
    }
}
