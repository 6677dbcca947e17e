/*
 * Builds paths from the short texts in a picture's data attributes. Of splits a text at
 * semicolons, lets Make choose a builder for each piece, adds the holes, and then lays down one
 * copy of everything for each repeat. Each builder returns a Cut, whose corner points tell which
 * way it runs, so that Of can turn solids one way and holes the other. Curves, locks and limbs all
 * end in Curve; stars, rays and scraps end in Polygon. Malformed text throws FormatException.
 */
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Builder.Art;

/// <summary>
/// What the data attributes of a path say, cut out: smooth curves, locks of hair, limbs, stars, rays, scraps.
/// Solid outlines run one way and holes the other, so that what lies beneath a hole shows.
/// </summary>
static partial class Outlines
{
    /// <summary>A closed outline, and the places at which its segments meet, from which its direction is told.</summary>
    readonly record struct Cut(SKPath Path, SKPoint[] Ends)
    {
        /// <summary>
        /// The shoelace sum over the ends, which is twice the signed area of their polygon. With y
        /// pointing down, clockwise is positive: the square 0 0, 1 0, 1 1, 0 1 gives 2.
        /// </summary>
        public float Area => Ends.Zip(Ends.Skip(1).Append(Ends[0])).Sum(pair => pair.First.X * pair.Second.Y - pair.Second.X * pair.First.Y);
    }

    readonly record struct Spot(SKPoint At, bool IsCorner = false);

    /// <summary>
    /// PictureSource puts "data-" before these to know the attributes, and Make needs an arm for
    /// each.
    /// </summary>
    public static readonly string[] Names = ["pts", "sym", "lock", "limb", "star", "rays", "scraps"];

    /// <param name="kind">One of <see cref="Names"/>.</param>
    /// <param name="isLine">Points are joined to an open line.</param>
    public static SKPath Of(string kind, string text, string? holes, string? repeat, bool isLine)
    {
        // Other kinds have closed outlines even when they are drawn as lines.
        bool isOpen = isLine && kind == "pts";
        List<(Cut Cut, bool IsSolid)> cuts = [.. text.Split(';').SelectMany(one => isOpen ? [Curve(Spots(one), isClosed: false)] : Make(kind, one)).Select(cut => (cut, true))];
        foreach (string hole in holes?.Split(';', StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            // A hole may start with the name of its shape, as in "star 0 0 5 2 5"; without a name
            // it is read as points.
            string word = Word().Match(hole).Groups[1].Value;
            cuts.AddRange(Make(word == "" ? "pts" : word, hole[(hole.IndexOf(word, StringComparison.Ordinal) + word.Length)..]).Select(cut => (cut, false)));
        }
        using var all = new SKPathBuilder();
        foreach (SKMatrix step in Copies(repeat))
        {
            foreach ((Cut cut, bool isSolid) in cuts)
            {
                using var there = new SKPath();
                cut.Path.Transform(in step, there);
                // A mirroring step flips the direction, so the sign of the area is multiplied by
                // that of the determinant. Solids end up positive and holes negative, whichever
                // way they were written, and cancel under the nonzero winding rule. An open line
                // encloses nothing and keeps its direction.
                if (isOpen || cut.Area * Numbers.Determinant(step) > 0 == isSolid)
                    all.AddPath(there);
                else
                    all.ReverseAddPath(there);
            }
        }
        return all.Detach();
    }

    /// <summary>"number transform": each copy is moved once more than the one before.</summary>
    static IEnumerable<SKMatrix> Copies(string? repeat)
    {
        // The first copy stands where the shape was drawn and counts towards the number: "3
        // rotate(120)" gives turns of 0, 120 and 240 degrees.
        SKMatrix at = SKMatrix.Identity;
        yield return at;
        if (repeat == null)
            yield break;
        if (repeat.Trim().Split(' ', 2) is not [var count, var transform] || !int.TryParse(count, out int number) || number is < 1 or > 1000)
            throw new FormatException($"data-repeat should be 'number transform', not '{repeat}'");
        SKMatrix step = Numbers.Transform(transform);
        for (int i = 1; i < number; i++)
            yield return at = at.PreConcat(step);
    }

    static IEnumerable<Cut> Make(string kind, string text) => kind switch
    {
        "pts" => [Curve(Spots(text))],
        "sym" => Mirrored(Spots(text)),
        "lock" => [Lock(text)],
        "limb" => [Limb(text)],
        "star" => [Star(Numbers.All(text, 5, 6, "x y outer inner points turn"))],
        "rays" => Rays(Numbers.All(text, 4, 5, "x y radius number turn")),
        "scraps" => text.Split(',').Select((one, i) => Scrap(i, Numbers.All(one, 3, 3, "x y size"))),
        _ => throw new FormatException($"no shape is called '{kind}'"),
    };

    /// <summary>
    /// Each place is "x y", and a "!" after it makes it a corner.
    /// </summary>
    static Spot[] Spots(string text)
    {
        Spot[] spots = [.. text.Split(',').Select(one =>
        {
            string place = one.Trim();
            float[] at = Numbers.All(place.TrimEnd('!'), 2, 2, "x y");
            return new Spot(new(at[0], at[1]), place.EndsWith('!'));
        })];
        // Curve takes directions and segments from neighbouring points, so one point is refused.
        return spots.Length > 1 ? spots : throw new FormatException($"'{text.Trim()}' is a single point");
    }

    /// <summary>Smooth through all points, straight between two corners.</summary>
    static Cut Curve(Spot[] p, bool isClosed = true)
    {
        int n = p.Length;
        // The unit tangent at a point runs parallel to the line between its two neighbours.
        // Corners and the ends of an open line have none. Where both neighbours coincide it is
        // zero, and the handle falls on the point itself.
        SKPoint? Direction(int i)
        {
            if (p[i].IsCorner || (!isClosed && (i == 0 || i == n - 1)))
                return null;
            SKPoint way = p[(i + 1) % n].At - p[(i + n - 1) % n].At;
            return way.Length == 0 ? way : new(way.X / way.Length, way.Y / way.Length);
        }
        using var path = new SKPathBuilder();
        path.MoveTo(p[0].At);
        for (int i = 0; i < (isClosed ? n : n - 1); i++)
        {
            SKPoint a = p[i].At, b = p[(i + 1) % n].At;
            // Handles reach 0.36 of the distance between the two points, so close points get short
            // handles and the curve does not overshoot there.
            float reach = 0.36f * (b - a).Length;
            SKPoint? first = Direction(i) is { } start ? new(a.X + start.X * reach, a.Y + start.Y * reach) : null;
            SKPoint? second = Direction((i + 1) % n) is { } end ? new(b.X - end.X * reach, b.Y - end.Y * reach) : null;
            // Without a tangent at either end the segment is straight. With one, the missing
            // handle is put halfway between its point and the other handle, so that the curve
            // still leaves the corner gently.
            if (first == null && second == null)
                path.LineTo(b);
            else
                path.CubicTo(first ?? Middle(a, second!.Value), second ?? Middle(b, first!.Value), b);
        }
        if (isClosed)
            path.Close();
        return new(path.Detach(), [.. p.Select(spot => spot.At)]);
    }

    static SKPoint Middle(SKPoint a, SKPoint b) => new((a.X + b.X) / 2, (a.Y + b.Y) / 2);

    /// <summary>The right half of an outline, from top to bottom. One that starts beside the middle appears on both sides.</summary>
    static IEnumerable<Cut> Mirrored(Spot[] p)
    {
        // Points on the axis are not mirrored, or they would appear twice: "0 -10, 5 0, 0 10" adds
        // just -5 0. Reversing the order lets the left half continue from the bottom back to the
        // top.
        Spot[] other = [.. p.Reverse().Where(spot => spot.At.X != 0).Select(spot => spot with { At = new(-spot.At.X, spot.At.Y) })];
        return p[0].At.X == 0 ? [Curve([.. p, .. other])] : [Curve(p), Curve(other)];
    }

    /// <summary>"width root peak power: x y, x y, ..": a strip that tapers to a tip.</summary>
    static Cut Lock(string text)
    {
        if (text.Split(':') is not [var sizes, var spine])
            throw new FormatException($"'{text.Trim()}' should be 'width root peak power: x y, ..'");
        float[] given = Numbers.All(sizes, 1, 4, "width root peak power");
        // Root is the share of the width at the start, peak the place from 0 to 1 where the lock
        // is widest, and power shapes the taper after it.
        float width = given[0], root = given.Length > 1 ? given[1] : 0.55f, peak = given.Length > 2 ? given[2] : 0.35f, power = given.Length > 3 ? given[3] : 1;
        using var measure = new SKPathMeasure(Curve(Spots(spine), isClosed: false).Path);
        List<Spot> left = [], right = [];
        // Seven stations at equal lengths along the spine carry the two sides.
        for (int i = 0; i <= 6; i++)
        {
            float t = i / 6f;
            measure.GetPositionAndTangent(measure.Length * t, out SKPoint at, out SKPoint way);
            // The share grows from root to 1 along a quarter sine, then falls to 0 at the tip
            // along a cosine. With the defaults it is 0.55 at the start and about 0.94 halfway. As
            // t must be below peak for the first branch, a peak of 0 never divides by zero.
            float share = t < peak ? root + (1 - root) * MathF.Sin(MathF.PI / 2 * t / peak) : MathF.Pow(MathF.Max(0, MathF.Cos(MathF.PI / 2 * (t - peak) / (1 - peak))), power);
            float half = width / 2 * share;
            // The normal is the tangent turned a quarter. Root and tip are corners, so the outline
            // breaks sharply there.
            left.Add(new(new(at.X + way.Y * half, at.Y - way.X * half), i is 0 or 6));
            right.Add(new(new(at.X - way.Y * half, at.Y + way.X * half), i == 0));
        }
        // The outline runs up the left side and back down the right. The right tip is dropped
        // because it coincides with the left one, and so is the right root when root is 0.
        return Curve([.. left, .. right.Take(6).Skip(root == 0 ? 1 : 0).Reverse()]);
    }

    /// <summary>"x y width, ..": a strip with round ends; where its width is 0 it ends in a point.</summary>
    static Cut Limb(string text)
    {
        float[][] p = [.. text.Split(',').Select(one => Numbers.All(one, 3, 3, "x y width"))];
        if (p.Length < 2)
            throw new FormatException($"'{text.Trim()}' is a limb of one place");
        List<Spot> left = [], right = [], ends = [];
        for (int i = 0; i < p.Length; i++)
        {
            // The direction at a place runs from the one before to the one after; the first and
            // last places stand in for their missing neighbour.
            float[] before = p[Math.Max(i - 1, 0)], after = p[Math.Min(i + 1, p.Length - 1)];
            var way = new SKPoint(after[0] - before[0], after[1] - before[1]);
            // Scaled so that dx, dy is half the width along the direction. Where the neighbours
            // coincide it is zero.
            float half = way.Length == 0 ? 0 : p[i][2] / 2 / way.Length, dx = way.X * half, dy = way.Y * half;
            // A place of width 0 gets no sides, as both would fall on one point; at an end, the
            // cap point alone remains, as a corner.
            if (p[i][2] != 0)
            {
                left.Add(new(new(p[i][0] + dy, p[i][1] - dx)));
                right.Add(new(new(p[i][0] - dy, p[i][1] + dx)));
            }
            // Caps stand half a width beyond the ends: "0 0 4, 10 0 4" has them at -2 0 and 12 0,
            // with sides at y = -2 and 2.
            int outwards = i == 0 ? -1 : 1;
            ends.Add(new(new(p[i][0] + outwards * dx, p[i][1] + outwards * dy), p[i][2] == 0));
        }
        right.Reverse();
        return Curve([ends[0], .. left, ends[^1], .. right]);
    }

    /// <summary>
    /// A turn of 0 points up and grows clockwise on the screen, in radians.
    /// </summary>
    static SKPoint Around(float x, float y, float radius, float turn) => new(x + radius * MathF.Sin(turn), y - radius * MathF.Cos(turn));

    static Cut Polygon(SKPoint[] corners)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(corners);
        return new(path.Detach(), corners);
    }

    /// <summary>
    /// Even corners lie on the outer radius and odd ones on the inner: 5 points give 10 corners, 36
    /// degrees apart. The optional turn is in degrees.
    /// </summary>
    static Cut Star(float[] v) => Polygon([.. Enumerable.Range(0, Count(2 * v[4])).Select(i => Around(v[0], v[1], v[2 + i % 2], MathF.PI * i / v[4] + v.ElementAtOrDefault(5) * MathF.PI / 180))]);

    /// <summary>
    /// Rays are triangles from the middle, as wide as the gaps between them: 6 rays are 30 degrees
    /// wide with 30 degrees between.
    /// </summary>
    static IEnumerable<Cut> Rays(float[] v) => Enumerable.Range(0, Count(v[3])).Select(i =>
    {
        float turn = 2 * MathF.PI * i / v[3] + v.ElementAtOrDefault(4) * MathF.PI / 180;
        return Polygon([new(v[0], v[1]), Around(v[0], v[1], v[2], turn), Around(v[0], v[1], v[2], turn + MathF.PI / v[3])]);
    });

    /// <summary>
    /// The range is checked before rounding. For a star the value is already doubled, so it allows
    /// from 1 to 500 points.
    /// </summary>
    static int Count(float value) => value is >= 2 and <= 1000 ? (int)MathF.Round(value) : throw new FormatException($"{value} is no number of points");

    /// <summary>A torn bit, each turned otherwise.</summary>
    static Cut Scrap(int i, float[] v)
    {
        // A scrap is turned about its own middle, then enlarged, then moved. The turn depends on
        // its place in the list (0, 137.5, 275 degrees), so inserting one turns those after it.
        SKMatrix place = SKMatrix.CreateTranslation(v[0], v[1]).PreConcat(SKMatrix.CreateScale(v[2], v[2])).PreConcat(SKMatrix.CreateRotationDegrees(137.5f * i));
        return Polygon(place.MapPoints([new(-1, -0.3f), new(0.2f, -0.7f), new(1, 0.2f), new(-0.1f, 0.6f)]));
    }

    [GeneratedRegex(@"^\s*([a-z]*)")]
    private static partial Regex Word();
}
