/*
 * Checks how text with tags and escapes is split into plain text and styled spans. Markup.Read
 * returns the text without its markup and fills the list with spans that point into it. The test
 * writes the spans out in a short notation and compares that with the expected string.
 */
namespace Host.Tests.Text;

public class MarkupTests
{
    static readonly RunStyle plain = new(Face.Sans, false, false, 40, 0, null);

    // the style sheets may redefine every ordinary name
    static MarkupTests() => ColourNames.Define("signal", new(1, 0, 0));

    /// <summary>
    /// A percentage counts from the plain size, so 50% of 40 is 20, and a closing tag returns to
    /// the size before it. Tags may close in a different order than they opened, and an open one
    /// lasts to the end. Unknown tags and impossible sizes stay as text, but a lone closing b
    /// vanishes.
    /// </summary>
    [Theory]
    [InlineData("敵1体に6ダメージ", "敵1体に6ダメージ|")]
    [InlineData("敵<color=#ff0000>1</color>体", "敵|1 #ff0000ff|体|")]
    [InlineData("""<color="Signal">赤</color>と<color=#00ff0080>緑""", "赤 #ff0000ff|と|緑 #00ff0080|")]
    [InlineData("<size=50%>小<size=90>大</size>小</size>中", "小 20|大 90|小 20|中|")]
    [InlineData("<b>太<i>斜</b>斜</i>", "太 bold|斜 bold italic|斜 italic|")]
    [InlineData("一\\n二<br>三\r\n四\r五\\\\n", "一/二/三/四/五\\n|")]
    [InlineData("\\u5ca9\\ug", "岩\\ug|")]
    [InlineData("x < y > z <3 <sprite=1> <color=nothing>a</b>", "x < y > z <3 <sprite=1> <color=nothing>a|")]
    [InlineData("<size=-3>a<size=1e9>", "<size=-3>a<size=1e9>|")]
    [InlineData("<", "<|")]
    [InlineData("a\\", "a\\|")]
    [InlineData("", "")]
    public void Tags_turn_into_stretches(string text, string expected)
    {
        var spans = new List<TextSpan>();
        string written = Markup.Read(text, plain, spans);
        // A slash stands for a line break and a bar ends each span. Only what differs from the
        // plain style is named between them.
        string seen = "";
        foreach (var (start, length, style) in spans)
        {
            seen += written.Substring(start, length).Replace('\n', '/');
            seen += style.Colour is { } colour ? $" {colour}" : "";
            seen += style.Size != plain.Size ? $" {style.Size}" : "";
            seen += (style.Bold ? " bold" : "") + (style.Italic ? " italic" : "") + "|";
        }
        Assert.Equal(expected, seen);
        // The spans together must be as long as the text, so none of it is lost or covered twice.
        Assert.Equal(written.Length, spans.Sum(span => span.Length));
    }
}
