/*
 * Checks a web view, the page parser and a text field by what ends up on the screen, in the
 * browser or on the clipboard. Widgets are built from written templates by the base class, and the
 * driver then presses, plays time forward and reads the text shown.
 */
using Outgame.UI.Widget;

namespace Tests.Widgets;

public sealed class PageTests : WidgetStage
{
    [Theory]
    [InlineData("faq", "よくある質問", null)]
    [InlineData("https://example.org/wv/faq/?123", "よくある質問", null)]
    [InlineData("help/FAQ.html", "よくある質問", null)]
    [InlineData("https://example.org/two words", "劇場の外", "https://example.org/two%20words")]
    [InlineData("../manifest", "見つかりません", null)]
    [InlineData("file:///etc/passwd", "見つかりません", null)]
    [InlineData("", "見つかりません", null)]
    public void An_address_leads_to_a_shipped_page_or_to_the_browser_or_nowhere(string address, string read, string? browsed)
    {
        var view = Make<WidgetWebView>("""<Slot template="widgets/page-view"/>""");
        string? opened = null;
        Browser.Opened.Add(to => opened = to);
        view.URL = address;
        view.Show();
        driver.Play(0.3);
        Assert.True(driver.Reads(read));
        // Pressed only where the page offers it, so the cases without an outside address must
        // leave opened at null.
        if (driver.Find("browse") is { } browse)
            driver.Press(browse);
        Assert.Equal(browsed, opened);
        view.Hide();
        Assert.False(driver.Reads(read));
    }

    [Fact]
    public void Lines_that_follow_each_other_are_one_block()
    {
        // The // line vanishes without splitting the paragraph around it, whereas the empty line
        // ends one. "12. " opens an item whose mark is kept apart from its text, and a plain line
        // after it still belongs to that item.
        TextPage page = TextPage.Parse("# 題\r\n本文\r\n// 覚え書き\r\n続き\r\n\r\n次\r\n12. 項目\r\nその続き\r\n---");
        Assert.Equal(["Title題", "Paragraph本文\n続き", "Paragraph次", "Item12.項目\nその続き", "Rule"], page.Blocks.Select(block => $"{block.Kind}{block.Mark}{block.Text}"));
    }

    [Fact]
    public void What_was_copied_is_pasted_as_far_as_it_fits_but_a_secret_is_never_copied()
    {
        var field = Make<TextInput>("""<Slot template="pieces/field" maxLength="4" isSecret="true"/>""");
        // Blank and line break are dropped before the limit counts: cutting to four characters
        // first would leave "AB", not "ABCD".
        Clipboard.Text = " AB\nCDE";
        driver.Press(field.Object);
        Array.ForEach([Key.Paste, Key.Copy], Keyboard.Press);
        driver.Next();
        Assert.Equal(("ABCD", " AB\nCDE", PointerLook.Text), (field.Text, Clipboard.Text, Pointer.Look));
    }
}
