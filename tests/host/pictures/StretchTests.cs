/*
 * Checks that stretching a piece moves its ends to the new width but leaves points nearer the
 * middle alone. Coordinates count from the centre: at a width of 224 the end is at 112, and at 324
 * it is at 162.
 */
using SkiaSharp;

namespace Host.Tests.Pictures;

public sealed class StretchTests
{
    [Theory]
    [InlineData(324, 162)]
    [InlineData(194, 97)]
    public void A_piece_keeps_its_ends_when_it_grows_or_shrinks(float width, float end)
    {
        var stretch = new Stretch(new(224, 24), new(width, 24));
        Assert.Equal(new SKPoint(end, 12), stretch.Move(new SKPoint(112, 12)));
        Assert.Equal(new SKPoint(-end, 0), stretch.Move(new SKPoint(-112, 0)));
        // Plain scaling would move this point to about 72 or 43.
        Assert.Equal(new SKPoint(50, 0), stretch.Move(new SKPoint(50, 0)));
    }
}
