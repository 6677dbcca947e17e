/*
 * Paints small drawings through Preview.Paint and checks the fault it throws or the colour of
 * single pixels. The constructor writes a palette, and Write puts each body into a picture of 100
 * by 100 units with its origin in the middle, in the same folder. A pixel at 50, 50 therefore
 * shows the point 0, 0 of the drawing.
 */
using Builder.Art;
using SkiaSharp;

namespace Builder.Tests.Pictures;

public sealed class PictureTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("art-").FullName;

    /// <summary>
    /// Each material names one colour twice, so that a painted pixel can be compared exactly with
    /// pure red or pure blue.
    /// </summary>
    public PictureTests() => File.WriteAllText(Path.Combine(folder, "palette.json"), """
        {
          "light": { "edge": "#ffffff .24 .40", "shadow": "#000000", "layer": [2, 3, 2, 0.5, 1], "part": [6, 8, 4, 0.5, 1] },
          "tones": { "far": "#000000 #000000 .5" },
          "materials": { "red": "#ff0000 #ff0000", "blue": "#0000ff #0000ff" }
        }
        """);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string Write(string body)
    {
        string path = Path.Combine(folder, "picture.svg");
        File.WriteAllText(path, $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -50 100 100">
            {body}
            </svg>
            """);
        return path;
    }

    [Theory]
    [InlineData("""<circle class="rde" r="9"/>""", 2, "'rde'")]
    [InlineData("""<circle class="red blue" r="9"/>""", 2, "one material")]
    [InlineData("<g class=\"part\">\n<g>\n<circle class=\"layer red\" r=\"9\"/></g></g>", 4, "a sheet holds shapes only")]
    [InlineData("<g/>\n<path class=\"red\" data-pts=\"0 0!, 9 0!, 9 9!\" d=\"M0 0H40V40Z\"/>", 3, "does not fit")]
    [InlineData("""<path class="red" data-star="0 0 9"/>""", 2, "star")]
    [InlineData("""<use class="red" href="#leaf"/>""", 2, "'leaf'")]
    [InlineData("""<image href="nobody.svg" width="9" height="9"/>""", 2, "nobody.svg")]
    [InlineData("<view id=\"hurt\" data-pose=\"head 12\"/>\n<circle class=\"red\" r=\"9\"/>", 2, "'head'")]
    [InlineData("<g>\n<circle class=\"red\" r=\"9\">", 4, "")]
    public void What_is_wrong_is_said_with_its_line(string body, int line, string message)
    {
        ContentException fault = Assert.Throws<ContentException>(() => Preview.Paint(Write(body)));
        Assert.Equal(line, fault.Line);
        Assert.Contains(message, fault.Message);
    }

    [Fact]
    public void Paper_throws_its_shadow_to_the_lower_right_however_it_is_turned()
    {
        using SKBitmap seen = Paint("""<g transform="rotate(180)"><rect class="part red" x="-20" y="-20" width="40" height="40"/></g>""");
        // The square covers pixels 30 to 70 both ways. 73, 75 lies just beyond its lower right
        // corner and 22, 22 beyond the upper left, where the shadow would fall if it turned with
        // the paper.
        Assert.Equal(new SKColor(255, 0, 0), seen.GetPixel(50, 50));
        Assert.True(seen.GetPixel(73, 75).Alpha > 40);
        Assert.Equal(0, seen.GetPixel(22, 22).Alpha);
    }

    [Fact]
    public void A_view_says_what_is_shown()
    {
        const string Lamp = """
            <view id="off"/>
            <view id="red" data-pose="lamp red"/>
            <g data-choice="lamp blue"><circle class="blue" r="20"/></g>
            <g data-choice="lamp red"><circle class="red" r="20"/></g>
            """;
        // The red circle stands later and has the same size, so it would hide the blue one if both
        // choices were painted. With no view named, blue must show; the view "red" sets the lamp
        // to red.
        Assert.Equal(new SKColor(0, 0, 255), Paint(Lamp).GetPixel(50, 50));
        Assert.Equal(new SKColor(255, 0, 0), Paint(Lamp, "red").GetPixel(50, 50));
    }

    SKBitmap Paint(string body, string? view = null)
    {
        using SKImage image = Preview.Paint(Write(body), view);
        // The image is disposed on return, so the pixels are taken over into a bitmap that the
        // caller can still read.
        return SKBitmap.FromImage(image);
    }
}
