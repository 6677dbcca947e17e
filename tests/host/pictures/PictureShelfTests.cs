/*
 * Checks which pictures stay in memory and that drawing need not wait for slow ones. Picture makes
 * a sprite whose texture notes its name in the list each time it is really made, and Draw renders
 * a frame and reads its middle pixel. The limits are static settings shared with other tests,
 * which is why Dispose puts them back.
 */
using SkiaSharp;

namespace Host.Tests.Pictures;

public sealed class PictureShelfTests : Stage, IDisposable
{
    const int Side = 1500;

    readonly List<string> made = [];

    public void Dispose() => (PictureShelf.Covers, Host.Pictures.KeepPace) = (PictureShelf.MostCovers, false);

    [Fact]
    public void What_was_shown_longest_ago_leaves_and_comes_back()
    {
        PictureShelf.Covers = 1;
        Image image = Empty("image").Add<Image>();
        Dictionary<string, Sprite> pictures = "abcdef".ToDictionary(letter => $"{letter}", letter => Picture($"{letter}"));
        // Answers the names made for this one showing. An empty answer means that the picture was
        // still kept.
        string Show(string name)
        {
            made.Clear();
            image.Sprite = pictures[name];
            Assert.Equal(SKColors.Red, Draw());
            return string.Concat(made);
        }
        // The picture a is shown again and again between the others, so it is made only once. The
        // last line then finds it still there, while b, unseen since the second showing, has to be
        // made anew.
        Assert.Equal("abcdef", string.Concat("abcadaeaf".Select(letter => Show($"{letter}"))));
        Assert.Equal(["", "b"], [Show("a"), Show("b")]);
    }

    [Fact]
    public void No_frame_waits_for_more_than_a_few_new_pictures()
    {
        Host.Pictures.KeepPace = true;
        Empty("first", -300).Add<Image>().Sprite = Picture("first", seconds: 0.1);
        Empty("second").Add<Image>().Sprite = Picture("second", seconds: 0.3);
        // The first frame comes without the picture, which takes 0.3 seconds to make. Later frames
        // show it once it is ready.
        Assert.Equal(SKColors.Black, Draw());
        Assert.True(SpinWait.SpinUntil(() => Draw() == SKColors.Red, 5000));
        Assert.False(PictureShelf.IsAnyMissing);
    }

    Sprite Picture(string name, double seconds = 0)
    {
        var texture = new Texture(1, false, _ =>
        {
            // Pictures can be made on several threads at once, and they share this list.
            lock (made)
                made.Add(name);
            Thread.Sleep(TimeSpan.FromSeconds(seconds));
            var bitmap = new SKBitmap(Side, Side);
            bitmap.Erase(SKColors.Red);
            return bitmap;
        });
        return new(new(Side, Side), default, [], texture, SKRect.Create(Side, Side), [], []);
    }

    /// <summary>Answers what is seen in the middle.</summary>
    static SKColor Draw()
    {
        using SKImage seen = HeadlessDriver.Picture(192);
        using SKBitmap pixels = SKBitmap.FromImage(seen);
        // A picture 192 wide is 108 high at 16 to 9, so its middle is at 96, 54.
        return pixels.GetPixel(96, 54);
    }
}
