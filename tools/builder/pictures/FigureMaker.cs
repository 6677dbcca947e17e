/*
 * Builds a figure in two steps: the constructor cuts the source into parts, joints, conditions and
 * threads, and Write turns these into a file. Write goes through the views first, noting for each
 * pose its turns and the conditions it fulfils, and for each part the angles at which it is seen.
 * Print then draws each part once for each of these angles and lays the bitmaps on one page with
 * Atlas. Poses share the bitmaps, so a pose can turn, shift, show or hide parts but not recolour
 * them.
 */
using System.Numerics;
using System.Xml.Linq;
using Host;
using SkiaSharp;

namespace Builder.Art;

/// <summary>Builds a jointed picture: its joints and poses, turned into the game's directions, and the bitmaps of its parts on one page.</summary>
sealed class FigureMaker
{
    /// <summary>Degrees between the angles for which a part is lit. The game takes the nearest.</summary>
    const int LightStep = 30;

    readonly PictureSource source;
    readonly PartCutter cutter;
    readonly float density;

    public FigureMaker(PictureSource source, float density, Action<string> alsoRead)
    {
        (this.source, this.density) = (source, density);
        cutter = new PartCutter(source, alsoRead);
        cutter.Cut();
    }

    public void Write(Stream to)
    {
        // Views with a frame of their own are cut out for other pictures; the figure never stands like that.
        XElement[] views = [.. source.Views.Where(view => view.Attribute("viewBox") == null)];
        List<Pose> poses = [];
        var angles = new SortedSet<int>[cutter.Parts.Count];
        // A picture without such views still gets one pose, named "idle", from a null view.
        foreach (XElement? view in views.DefaultIfEmpty(null))
        {
            var stance = new Stance(source, view);
            if (view?.Attribute("data-pose") is { } given && stance.Chosen.Values.FirstOrDefault(source.Palette.HasTone) is { } tone)
                throw source.Fault(given, $"a figure keeps its colours: no pose can put a part in the tone '{tone}'");
            float[] seen = SeenAngles(stance);
            ulong shown = Shown(stance);
            poses.Add(new(view?.Attribute("id")?.Value ?? "idle", Turns(stance, seen), shown));
            for (int i = 0; i < angles.Length; i++)
            {
                // A part counts only if the pose shows every condition in its mask: with Needs
                // 0b101 and shown 0b100 one bit is left over, so it is hidden. The angle is
                // rounded to a step and brought into 0 to 359: 50 gives 60, -50 gives 300 and 350
                // gives 0. Parts that are unlit or have no joint need only 0. The set keeps equal
                // angles of several poses once.
                PartCutter.Part part = cutter.Parts[i];
                if ((part.Needs & ~shown) == 0)
                    (angles[i] ??= []).Add(IsLit(part.Pieces) && part.Joint >= 0 ? (int)(MathF.Round(seen[part.Joint] / LightStep) * LightStep % 360 + 360) % 360 : 0);
            }
        }
        (Figure.Part[] parts, SKBitmap page) = Print(angles);
        // Left and bottom are taken, because with y up that corner has the smallest coordinates.
        SKRect frame = source.Frame(null);
        using (page)
        {
            FigureFile.Write(to, InGame(new(frame.Left, frame.Bottom)), new Vector2(frame.Width, frame.Height) * source.Px,
                [.. cutter.Joints.Select(joint => new Joint(joint.Name, joint.Parent, InGame(joint.Pivot)))],
                [.. cutter.Conditions.Select(Condition)], [.. poses], [.. cutter.Threads.Select(thread => new ThreadEnd(thread.Joint, InGame(thread.Place)))], parts, page, density);
        }
    }

    /// <summary>From the picture's units, y down, to the game's, y up.</summary>
    Vector2 InGame(SKPoint place) => new(place.X * source.Px, -place.Y * source.Px);

    /// <summary>
    /// Two words are a kind and its choice; any other text is a kind as a whole that has to be
    /// "on".
    /// </summary>
    static Figure.Condition Condition(string text) => text.Split(' ') is [var kind, var which] ? new(kind, which) : new(text, "on");

    /// <summary>How far each joint is turned in the picture. One that the pose does not name moves with its parent.</summary>
    float[] SeenAngles(Stance stance)
    {
        float[] seen = new float[cutter.Joints.Count];
        // Joints have to stand after their parents in the list, since Around reads the parent's
        // angle from the part already filled.
        for (int i = 0; i < seen.Length; i++)
            seen[i] = stance.Turns.TryGetValue(cutter.Joints[i].Name, out var turn) ? turn.Angle : Around(i, seen);
        return seen;
    }

    float Around(int joint, float[] seen) => cutter.Joints[joint].Parent is >= 0 and var parent ? seen[parent] : 0;

    JointTurn[] Turns(Stance stance, float[] seen) => [.. cutter.Joints.Select((joint, i) =>
    {
        SKPoint shift = stance.Turns.TryGetValue(joint.Name, out var turn) ? turn.Shift : default;
        // The turn is relative to the parent, with its sign changed because y points up in the
        // game. The remainder takes the short way round: a parent at 10 and a joint at 350 give
        // -340, which becomes 20. A joint that the pose does not name gets 0.
        return new JointTurn(MathF.IEEERemainder(Around(i, seen) - seen[i], 360), new Vector2(shift.X, -shift.Y) * joint.Scale * source.Px);
    })];

    ulong Shown(Stance stance)
    {
        ulong shown = 0;
        for (int i = 0; i < cutter.Conditions.Count; i++)
        {
            Figure.Condition condition = Condition(cutter.Conditions[i]);
            // A kind that the stance does not choose counts as "on", so a condition of one word
            // holds by default and one with another choice does not.
            if (stance.Chosen.GetValueOrDefault(condition.Kind, "on") == condition.Which)
                shown |= 1ul << i;
        }
        return shown;
    }

    /// <summary>Whether it matters from where the light comes.</summary>
    static bool IsLit(IReadOnlyList<Piece> pieces) => pieces.Any(piece => piece is Framed framed ? IsLit(framed.Pieces) : piece is Paper paper && (paper.Depth != null || paper.Shapes.Any(shape => shape.Upright)));

    (Figure.Part[], SKBitmap Page) Print(SortedSet<int>?[] angles)
    {
        List<Print> prints = [];
        var parts = new List<(PartCutter.Part Part, List<(int Angle, int Print)> Views)>();
        for (int i = 0; i < angles.Length; i++)
        {
            PartCutter.Part part = cutter.Parts[i];
            List<(int, int)> views = [];
            // What no pose shows may still be chosen by the game: once is enough.
            foreach (int angle in angles[i] ?? [0])
            {
                // Without a print the part gets no view for this angle or later ones, and a part
                // with no views is left out below.
                if (Host.Print.Of(part.Pieces, source.Px, density, turn: angle) is not { } print)
                    break;
                // Angles or parts that come out with the same place and pixels share one bitmap on
                // the page.
                int same = prints.FindIndex(other => other.Place == print.Place && other.Bitmap.ByteCount == print.Bitmap.ByteCount && other.Bitmap.GetPixelSpan().SequenceEqual(print.Bitmap.GetPixelSpan()));
                if (same < 0)
                    prints.Add(print);
                views.Add((angle, same < 0 ? prints.Count - 1 : same));
            }
            if (views.Count > 0)
                parts.Add((part, views));
        }
        // This has to come before Atlas.Lay, which cannot take the largest of no sizes.
        if (prints.Count == 0)
            throw source.Fault(source.Root, "nothing of this figure can be seen");
        (SKSizeI size, SKPointI[] places) = Atlas.Lay([.. prints.Select(print => new SKSizeI(print.Bitmap.Width, print.Bitmap.Height))]);
        SKBitmap page = Host.Print.Blank(size.Width, size.Height);
        using (var canvas = new SKCanvas(page))
        {
            for (int i = 0; i < prints.Count; i++)
                canvas.DrawBitmap(prints[i].Bitmap, places[i], SKSamplingOptions.Default);
        }
        Figure.PartView View(int angle, int print)
        {
            // The angle is negated for y up, so a part printed at 90 gets the direction (0, -1).
            var (sin, cos) = MathF.SinCos(-angle * MathF.PI / 180);
            SKBitmap bitmap = prints[print].Bitmap;
            return new(new(cos, sin), SKRect.Create(places[print], new SKSize(bitmap.Width, bitmap.Height)), new(prints[print].Place.X, -prints[print].Place.Y));
        }
        return ([.. parts.Select(one => new Figure.Part(one.Part.Joint, one.Part.Needs, [.. one.Views.Select(view => View(view.Angle, view.Print))]))], page);
    }
}
