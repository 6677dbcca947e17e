/*
 * Checks how a Label measures, breaks, places and draws its text. Measuring tests build a label
 * with Write and compare SizeWithin or PreferredSize with sums of whole characters, since a
 * Japanese character is as wide as the font size. Drawing tests call Ink, which scans the rendered
 * picture for bright pixels, so they see what reaches the screen. Two more watch the cost: one
 * counts allocated bytes, the other times new texts.
 */
using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

namespace Host.Tests.Widgets;

public class LabelTests : Stage
{
    /// <summary>
    /// LineHeight is 1 so that a line is exactly as high as the font size. With the defaults, ten
    /// characters of 30 fill the width of 300, and sizes can be worked out by hand.
    /// </summary>
    Label Write(string text, float width = 300, float height = 100, float fontSize = 30)
    {
        var label = Empty("label", width: width, height: height).Add<Label>();
        (label.Text, label.FontSize, label.LineHeight) = (text, fontSize, 1);
        return label;
    }

    /// <summary>
    /// The other tests count on Japanese characters of full width, so a machine without such a font
    /// shows up here by name.
    /// </summary>
    [Fact]
    public void This_machine_can_write_Japanese() => Assert.True(Fonts.HasJapanese);

    /// <summary>Ten characters fit on a line. What a line must not begin or end with moves with its neighbour.</summary>
    [Theory]
    [InlineData("一二三四五六七八九十一二三", 2)]
    [InlineData("一二三四五六七八九十", 1)]
    [InlineData("一二三四五六七八九十。", 2)]
    [InlineData("一二三四五六七八九「十」", 2)]
    [InlineData("一二\n三\n\n四", 4)]
    public void Lines_break(string text, int lines)
    {
        Label label = Write(text);
        label.Wrap = true;
        // Height divided by the line height of 30 gives the number of lines. The empty line
        // between two breaks counts too, which makes the last case 4.
        Assert.Equal(lines, label.SizeWithin(300).Y / 30, 0.01);
    }

    /// <summary>
    /// Where the eleventh character may not begin a line, the tenth goes down with it and 9 remain.
    /// In the third case the bracket would be tenth and may not end the line. The last case has no
    /// such character and keeps 10.
    /// </summary>
    [Theory]
    [InlineData("一二三四五六七八九十。", 9)]
    [InlineData("一二三四五六七八九十、一", 9)]
    [InlineData("一二三四五六七八九「十」", 9)]
    [InlineData("一二三四五六七八九十ーっ", 9)]
    [InlineData("一二三四五六七八九十々", 9)]
    [InlineData("一二三四五六七八九十一", 10)]
    public void No_line_begins_with_a_stop_or_ends_with_an_opening_bracket(string text, int charactersOnFirst)
    {
        Label label = Write(text);
        // The first line's length shows as the width of the whole, since the second is short.
        Assert.Equal(charactersOnFirst * 30, label.SizeWithin(300).X, 1.0);
    }

    /// <summary>Twelve characters fit on a line.</summary>
    [Theory]
    [InlineData("手札のカードを|1枚コピーする。")]
    [InlineData("プレイすると学習する。|忘却。")]
    [InlineData("お札をもらうと|お守りが増える。")]
    [InlineData("デッドリーブレード|斬撃コンボ")]
    [InlineData("行け。戻れ。|そして一度だけ帰れ。")]
    [InlineData("ひらがなばかりでとてもなが|い")]
    public void Lines_end_between_phrases_where_they_can(string text)
    {
        Label label = Write(text.Replace("|", ""));
        // A width of 390 holds thirteen characters of 30. The last case shows it: the line is
        // filled to its thirteenth character before it breaks.
        Vector2 taken = label.SizeWithin(390);
        // The same text with its break written in must take the same size as the wrapped one. A
        // break at another place would change the widest line and so the width.
        label.Text = text.Replace('|', '\n');
        Assert.Equal(label.PreferredSize, taken);
    }

    [Fact]
    public void Its_own_size_leaves_tags_out_and_follows_every_change()
    {
        Label label = Write("<color=red>一二</color>三");
        Assert.Equal(new Vector2(90, 30), label.PreferredSize);
        Assert.Equal(3, label.CharacterCount);
        label.ReadsTags = false;
        Assert.True(label.PreferredSize.X > 300);
        label.Text = "一\n二三";
        Assert.Equal(new Vector2(60, 60), label.PreferredSize);
        label.FontSize = 50;
        label.LetterSpacing = 10;
        // Two characters of 50 and one gap of 10 make 110: the spacing goes between letters and
        // not after the last. Two lines of 50 make 100.
        Assert.Equal(new Vector2(110, 100), label.PreferredSize);
        // Null is taken as no text, with a size of zero.
        label.Text = null!;
        Assert.Equal(default, label.PreferredSize);
    }

    [Fact]
    public void Numbers_a_little_larger_than_the_words_leave_the_lines_at_their_distance()
    {
        Assert.Equal(60, Write("一<size=34>6</size>\n二").PreferredSize.Y, 0.01);
        // At 200% the first line is 60 high and the second 30. The 34 above, against 30, is too
        // small a difference to push the lines apart.
        Assert.Equal(90, Write("<size=200%>一</size>\n二").PreferredSize.Y, 0.01);
    }

    /// <summary>The ink that a player sees, as a rectangle round the label's middle with y up.</summary>
    (float Left, float Bottom, float Right, float Top) Ink()
    {
        using SKImage picture = HeadlessDriver.Picture();
        using SKBitmap pixels = SKBitmap.FromImage(picture);
        // Starting from the opposite extremes lets the first bright pixel set all four edges. With
        // no ink they stay as they are, so Left is float.MaxValue.
        var (left, bottom, right, top) = (float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        for (int y = 0; y < pixels.Height; y++)
        {
            for (int x = 0; x < pixels.Width; x++)
            {
                // Dark pixels, such as the background and the faint rims of letters, are no ink.
                // The middle of the picture is at 960, 540 and rows count downwards, so pixel
                // (960, 539) covers 0 to 1 both ways.
                if (pixels.GetPixel(x, y).Red < 100)
                    continue;
                (left, right) = (Math.Min(left, x - 960), Math.Max(right, x - 959));
                (bottom, top) = (Math.Min(bottom, 539 - y), Math.Max(top, 540 - y));
            }
        }
        return (left, bottom, right, top);
    }

    [Fact]
    public void It_lies_where_it_is_told_to()
    {
        Label label = Write("国国", 300, 200);
        var ink = Ink();
        Assert.Equal(0, (ink.Left + ink.Right) / 2, 2.0);
        Assert.Equal(0, (ink.Top + ink.Bottom) / 2, 2.0);
        label.Align = Align.TopLeft;
        // The box of 300 by 200 has its top left corner at (-150, 100). Five units are allowed
        // because a character's ink does not fill its square.
        Assert.Equal((-150, 100), (Ink().Left, Ink().Top), (a, b) => Math.Abs(a.Item1 - b.Left) < 5 && Math.Abs(a.Item2 - b.Top) < 5);
        label.Align = Align.BottomRight;
        Assert.Equal((150, -100), (Ink().Right, Ink().Bottom), (a, b) => Math.Abs(a.Item1 - b.Right) < 5 && Math.Abs(a.Item2 - b.Bottom) < 5);
    }

    [Theory]
    [InlineData(Overflow.Spill, false, 440, 600)]
    [InlineData(Overflow.Clip, false, 290, 300)]
    [InlineData(Overflow.Dots, false, 250, 300)]
    [InlineData(Overflow.Shrink, false, 270, 300)]
    [InlineData(Overflow.Shrink, true, 200, 300)]
    [InlineData(Overflow.Dots, true, 250, 300)]
    public void What_is_too_long_is_dealt_with(Overflow overflow, bool wrap, float least, float most)
    {
        // The wrapped cases get a height of 40, which has room for one line of 30 but not for two.
        // Shrinking may use more lines: at size 20, fifteen characters fit across and two lines
        // fill the 40.
        Label label = Write("国国国国国国国国国国国国国国国国国国国国", 300, wrap ? 40 : 100);
        (label.Overflow, label.Wrap) = (overflow, wrap);
        var ink = Ink();
        Assert.InRange(ink.Right - ink.Left, least, most);
        if (wrap)
            Assert.InRange(ink.Top - ink.Bottom, 20, 40);
    }

    [Fact]
    public void Characters_appear_one_by_one_without_moving()
    {
        Label label = Write("国<color=#ffffff>国国</color>国");
        var whole = Ink();
        for (int shown = 1; shown <= 4; shown++)
        {
            label.ShownCharacters = shown;
            var ink = Ink();
            Assert.Equal(whole.Left, ink.Left);
            // Each character still hidden takes 30 off the right edge, so with one of four shown
            // it lies 90 further left. The left edge stays because the place is worked out for the
            // whole text; tags do not count as characters.
            Assert.Equal(whole.Right - 30 * (4 - shown), ink.Right, 1.0);
        }
        label.ShownCharacters = 0;
        Assert.Equal(float.MaxValue, Ink().Left);
    }

    [Fact]
    public void Moving_tinting_and_fading_lay_out_nothing_and_allocate_nothing()
    {
        Label label = Write("敵<color=red>1</color>体に、\n6ダメージを与える");
        label.Look = label.Look with { OutlineWidth = 5, ShadowColour = Colour.Black, FootColour = new(1, 0.5f, 0) };
        Root.Add(new Restless(label));
        Assert.Equal(0, IdleBytes());
    }

    /// <summary>
    /// Gives the label a new turn, place and alpha in each frame, so that IdleBytes measures frames
    /// with real changes. The alpha runs from 0 to 0.9 and begins again.
    /// </summary>
    sealed class Restless(Label label) : Component, IUpdate
    {
        public void Update()
        {
            label.Object.Turn = Clock.FrameCount;
            label.Object.AnchoredPosition = new(Clock.FrameCount, 0);
            label.Tint = label.Tint.WithAlpha(Clock.FrameCount % 10 / 10f);
        }
    }

    [Fact]
    public void A_counter_that_changes_every_frame_stays_cheap()
    {
        Label label = Write("0");
        using var surface = SKSurface.Create(new SKImageInfo(192, 108));
        double best = double.MaxValue;
        // The best of twenty rounds counts, so a pause or a slow first run in one of them does not
        // fail the test.
        for (int round = 0; round < 20; round++)
        {
            var watch = Stopwatch.StartNew();
            for (int i = 0; i < 100; i++)
            {
                // The numbers run from 0 to 1999 without repeating, so no earlier measurement
                // fits. Reading PreferredSize brings the measuring into the timed part.
                label.Text = (round * 100 + i).ToString();
                _ = label.PreferredSize;
            }
            best = Math.Min(best, watch.Elapsed.TotalMilliseconds / 100);
        }
        Assert.True(best < 0.2, $"{best * 1000:0} µs for a new number");
    }

    [Fact]
    public void A_style_replaces_all_of_the_one_before()
    {
        TextStyles.Define("name", new() { Face = Face.Serif, FontSize = 57, Colour = Colour.Black });
        Label label = Write("名");
        label.Bold = true;
        label.Style = "name";
        // Bold was set by hand and the style does not mention it, so it falls back to false
        // instead of surviving.
        Assert.Equal((Face.Serif, 57f, Colour.Black, false), (label.Face, label.FontSize, label.Colour, label.Bold));
        label.Colour = Colour.White;
        Assert.Equal(Colour.White, label.Look.Colour);
        // An unknown name leaves the look as it was, hence still 57.
        label.Style = "nobody knows it";
        Assert.Equal(57, label.FontSize);
    }
}
