/*
 * Types into a text field through the simulated keyboard and checks its text, what its label shows
 * and what it reports. The constructor builds the field with label, hint, caret and underline, and
 * sends both events to one list, told, where a submitted text ends in an exclamation mark. Type
 * sends characters and keys and then lets one frame pass, so the field has handled them when it
 * returns.
 */
namespace Host.Tests.Widgets;

public class TextInputTests : Stage
{
    readonly TextInput input;
    readonly List<string> told = [];

    public TextInputTests()
    {
        input = Make<TextInput>("name", width: 400, height: 60);
        input.Label = Empty("label", width: 380, height: 60, on: input.Object).Add<Label>();
        (input.Label.FontSize, input.Label.Align) = (30, Align.Left);
        input.Hint = Empty("hint", on: input.Object);
        input.Caret = Patch("caret", width: 2, height: 30, on: input.Object);
        input.Underline = Patch("underline", width: 2, height: 2, on: input.Object);
        input.Changed.Add(text => told.Add(text));
        input.Submitted.Add(text => told.Add(text + "!"));
    }

    /// <summary>
    /// Text and keys go in before the same frame, the text first.
    /// </summary>
    void Type(string text, params Key[] keys)
    {
        Keyboard.Type(text);
        foreach (Key key in keys)
            Keyboard.Press(key);
        Driver.Next();
    }

    [Fact]
    public void Only_who_was_pressed_is_written_in_until_enter_or_a_press_elsewhere()
    {
        Type("x");
        Assert.Equal("", input.Text);
        Assert.True(input.Hint!.IsOn);
        Driver.Press("name");
        Type("<b>灯\n\t");
        Type("り");
        // Line break and tab are dropped, and the tag appears as typed instead of being read by
        // the label.
        Assert.Equal(("<b>灯り", "<b>灯り", false), (input.Text, input.Label!.Text, input.Hint.IsOn));
        Assert.True(Driver.Reads("<b>灯り"));
        Type("", Key.Enter);
        Type("z");
        // There is one report for each call of Type, not for each character, and Enter adds the
        // submitted text.
        Assert.Equal(["<b>灯", "<b>灯り", "<b>灯り!"], told);
        Driver.Press("name");
        Press(0, 400);
        Release(0, 400);
        Type("z");
        Assert.Null(TextInput.Active);
        // Leaving by a press elsewhere ends the writing but reports nothing, so the count is still
        // 3.
        Assert.Equal(3, told.Count);
    }

    [Fact]
    public void A_light_tap_on_a_button_that_begins_it_does_not_end_it_again()
    {
        var button = Make<Button>("beside", y: 300, width: 100, height: 100);
        button.Clicked.Add(input.Begin);
        Pointer.Press(new(0, 300));
        // Press and release fall into one frame, the same in which the click begins the input.
        // That press lies outside the field and must not count as one elsewhere.
        Pointer.Release(new(0, 300));
        Driver.Next();
        Type("灯");
        Assert.Equal("灯", input.Text);
    }

    [Fact]
    public void Keys_move_and_delete_whole_characters()
    {
        // The astronaut is several code points joined together. One Left and one Backspace have to
        // step over and delete it whole.
        input.Text = "a👩‍🚀b";
        Driver.Press("name");
        Type("", Key.End, Key.Left, Key.Backspace);
        Assert.Equal("ab", input.Text);
        Type("", Key.Home, Key.Delete);
        Type("c");
        Assert.Equal("cb", input.Text);
        input.MaxLength = 3;
        Type("語語語");
        // With c and b there is room for one more of three. The rest is dropped and b behind the
        // caret stays.
        Assert.Equal("c語b", input.Text);
    }

    [Fact]
    public void What_an_input_method_puts_together_is_shown_and_owns_the_keys()
    {
        input.Text = "紙";
        Driver.Press("name");
        Keyboard.Composition = "あか";
        Type("", Key.Backspace, Key.Enter);
        // While a composition is open, Backspace and Enter leave the text alone, and the label
        // shows the unfinished part behind it.
        Assert.Equal(("紙", "紙あか", true), (input.Text, input.Label!.Text, input.Underline!.IsOn));
        Assert.NotNull(Keyboard.WritingAt);
        Keyboard.Composition = "";
        Type("灯");
        Assert.Equal(("紙灯", false), (input.Text, input.Underline.IsOn));
    }

    [Fact]
    public void A_secret_shows_dots_and_a_long_text_keeps_the_caret_in_sight()
    {
        Driver.Press("name");
        Type(new('国', 30));
        Driver.Next();
        float caret = input.Caret!.Position.X;
        // Thirty characters of 30 need 900, far more than the field's 400, so the text has to
        // shift for the caret to stay inside.
        Assert.InRange(caret, -200, 200);
        input.IsSecret = true;
        Driver.Next();
        Assert.Equal(new('●', 30), input.Label!.Text);
    }
}
