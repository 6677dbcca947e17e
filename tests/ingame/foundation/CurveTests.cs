/*
 * Checks that Curves.AnimCurveToPath lifts a straight line by a height function and returns points
 * that leave out the start but finish exactly on the end.
 */
using System.Numerics;

namespace Tests.Foundation;

public class CurveTests
{
    static readonly Vector2 start = new(100, 0), end = new(500, 0);

    [Fact]
    public void A_path_rises_over_the_line_and_ends_at_its_end()
    {
        List<Vector2> path = Curves.AnimCurveToPath(start, end, progress => 40 * MathF.Sin(progress * MathF.PI), 16, 1);
        Assert.Equal(end, path[^1]);
        Assert.DoesNotContain(start, path);
        Assert.Equal(path.OrderBy(point => point.X), path);
        Assert.Equal(40, path.Max(point => point.Y), 0.1);
        // A flat curve with 60 as last argument must need fewer points than the arch.
        Assert.True(Curves.AnimCurveToPath(start, end, _ => 0, 16, 60).Count < path.Count);
    }

    [Fact]
    public void A_path_without_steps_is_its_end() => Assert.Equal([end], Curves.AnimCurveToPath(start, end, _ => 1, 2, 0));
}
