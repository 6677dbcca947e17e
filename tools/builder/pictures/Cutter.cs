/*
 * Turns the tree of a picture into a list of pieces: Paper with shapes, and Framed for what lies
 * behind a window. Cut starts Visit at the root; Visit works out look and matrix and passes on to
 * Sheet and Content, which come back to Visit for children or make shapes. The sheet being filled
 * travels as a parameter, while the window, the slot and the depth of the walk are fields that are
 * set and put back around nested calls. Pieces and Slots are filled by Cut, so read them after it,
 * and call it once, as a second call would add the pieces again.
 */
using System.Xml.Linq;
using Host;
using SkiaSharp;

namespace Builder.Art;

/// <summary>
/// Cuts a picture out of its source: walks the tree in the order in which it is drawn and hands over sheets of paper
/// in the coordinates of the whole picture, so that the light falls on all of them from one side.
/// </summary>
/// <param name="alsoRead">Told of every other picture that this one shows.</param>
/// <param name="withSamples">Writes into the slots what stands in them, instead of leaving them to the game.</param>
class Cutter(PictureSource source, Stance stance, Action<string>? alsoRead = null, bool withSamples = false)
{
    /// <summary>
    /// Turns the groove of a pin so that its right end stands higher: from (0.55r, 0) it goes to
    /// about (0.45r, -0.32r), with y down.
    /// </summary>
    static readonly SKMatrix slotTurn = SKMatrix.CreateRotationDegrees(-35);

    readonly List<Piece> pieces = [];
    /// <summary>
    /// The pieces behind the window that is open now, or null outside of one. Place looks here to
    /// decide where a piece goes.
    /// </summary>
    List<Piece>? framed;
    /// <summary>
    /// The lines of the slot that is open now, or null. While it is set, Write records text here
    /// instead of drawing it.
    /// </summary>
    List<Letters>? slot;
    /// <summary>
    /// How many visits are nested at the moment, counting those of the pictures around this one.
    /// </summary>
    int level;

    public IReadOnlyList<Piece> Pieces => pieces;

    /// <summary>What the game writes itself, by the name of its slot.</summary>
    public Dictionary<string, List<Letters>> Slots { get; } = [];

    protected PictureSource Source => source;

    public void Cut() => Visit(source.Root, SKMatrix.Identity, new Look(), 0, null);

    /// <param name="m">From the element's surroundings to the picture.</param>
    /// <param name="turned">How far the joint around it is turned in the picture.</param>
    /// <param name="sheet">The sheet that is being cut.</param>
    protected virtual void Visit(XElement e, SKMatrix m, Look look, float turned, List<Shape>? sheet)
    {
        // Other elements are skipped with all they contain. Shapes inside "defs" are therefore
        // drawn only where a "use" leads to them.
        if (e.Name.LocalName is not ("svg" or "g" or "use" or "image" or "text" or "path" or "circle" or "ellipse" or "rect") || stance.Hides(source, e))
            return;
        string[] classes = e.Attribute("class")?.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
        if (classes.Contains("thread"))
        {
            Thread(m.MapPoint(source.Number(e, "cx"), source.Number(e, "cy")));
            return;
        }
        // A "use" that leads back to itself, or pictures that show each other in a ring, would
        // never end; this limit stops them. Each normal way out below has to lower the level
        // again.
        if (++level > 100)
            throw source.Fault(e, "this shows itself");
        // The same element is visited a second time with the slot open, which makes this test fail
        // and lets the visit go on. A slot inside a slot adds its text to the outer one. Shapes in
        // a slot are still cut as usual; only text is held back.
        if (e.Attribute("data-slot") is { } name && slot == null && !withSamples)
        {
            slot = Slots[name.Value] = [];
            Visit(e, m, look, turned, sheet);
            slot = null;
            level--;
            return;
        }
        look = look.Within(source, e, classes, stance.ToneOf(source, e));
        // For a joint, Stand gives the matrix and may change the angle too. It changes this call's
        // own copy, so the new angle reaches the children but not the siblings.
        m = m.PreConcat(e.Attribute("data-pivot") != null ? stance.Stand(source, e, ref turned) : source.Transform(e));
        Depth? depth = classes.Select(source.Palette.Depth).FirstOrDefault(found => found != null);
        // A sheet is a flat list of shapes, with no room for pieces inside it.
        if (sheet != null && (depth != null || e.Attribute("data-pivot") != null || e.Name.LocalName == "image" || e.Attribute("clip-path") != null))
            throw source.Fault(e, "a sheet holds shapes only: no other sheet, joint, window or picture");
        // The window uses the matrix that already includes the element's own transform, so it
        // moves along with what it cuts off.
        if (e.Attribute("clip-path") is { } clip)
            Behind(Window(clip, m), () => Sheet(e, m, look, turned, sheet, depth, classes.Contains("whole")));
        else
            Sheet(e, m, look, turned, sheet, depth, classes.Contains("whole"));
        level--;
    }

    /// <summary>Hands over a finished piece.</summary>
    protected virtual void Add(Piece piece) => pieces.Add(piece);

    /// <summary>A thread holds here.</summary>
    protected virtual void Thread(SKPoint place) { }

    protected bool IsBehindWindow => framed != null;

    /// <summary>
    /// With a depth, the content is gathered in a list of its own and placed as one Paper, unless
    /// it is empty. Without one, the content goes on into the sheet around it, or stands alone if
    /// there is none.
    /// </summary>
    void Sheet(XElement e, SKMatrix m, Look look, float turned, List<Shape>? sheet, Depth? depth, bool whole)
    {
        if (depth == null)
        {
            Content(e, m, look, turned, sheet);
            return;
        }
        List<Shape> own = [];
        Content(e, m, look, turned, own);
        if (own.Count > 0)
            Place(new Paper(depth, whole, own));
    }

    void Content(XElement e, SKMatrix m, Look look, float turned, List<Shape>? sheet)
    {
        switch (e.Name.LocalName)
        {
            case "svg" or "g":
                foreach (XElement child in e.Elements())
                    Visit(child, m, look, turned, sheet);
                break;
            case "use":
                XAttribute href = e.Attribute("href") ?? throw source.Fault(e, "use wants href=\"#id\"");
                XElement used = source.Follow(href, href.Value.TrimStart('#'));
                // The offset is applied inside the matrix of the "use": with x = 10, a circle at
                // cx = 2 lands at 12. The look is inherited from the "use".
                Visit(used, m.PreConcat(SKMatrix.CreateTranslation(source.Number(e, "x"), source.Number(e, "y"))), look, turned, sheet);
                break;
            case "image":
                Include(e, m, look);
                break;
            case "text":
                Write(e, m, look, sheet);
                break;
            default:
                Shapes(sheet, look.Kind == "pin" ? Pin(e, m, look) : [Shape(source.Outline(e, look.IsLine), m, look)]);
                break;
        }
    }

    /// <summary>Another picture in one of its views, fitted into a rectangle and cut off there.</summary>
    void Include(XElement e, SKMatrix m, Look look)
    {
        XAttribute href = e.Attribute("href") ?? throw source.Fault(e, "image wants href=\"other.svg#view\"");
        string[] words = href.Value.Split('#');
        string path = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(source.Path)!, words[0]));
        if (!File.Exists(path))
            throw source.Fault(href, $"there is no picture {words[0]}");
        // Only a picture that names itself directly is caught here; longer rings run into the
        // limit in Visit.
        if (path == Path.GetFullPath(source.Path))
            throw source.Fault(href, "a picture cannot show itself");
        alsoRead?.Invoke(path);
        var other = new PictureSource(path, source.Palette);
        XElement? view = other.View(words.ElementAtOrDefault(1));
        if (words.Length > 1 && view == null)
            throw source.Fault(href, $"{words[0]} has no view '{words[1]}'");
        // The smaller ratio is taken, so the whole frame fits and is centred. A frame of 200 by
        // 100 in a place of 50 by 50 gets the scale 0.25, is 50 by 25 and leaves 12.5 above and
        // below.
        SKRect box = other.Frame(view), place = SKRect.Create(source.Number(e, "x"), source.Number(e, "y"), source.Number(e, "width"), source.Number(e, "height"));
        float scale = Math.Min(place.Width / box.Width, place.Height / box.Height);
        SKMatrix inner = m.PreConcat(SKMatrix.CreateTranslation(place.MidX - box.MidX * scale, place.MidY - box.MidY * scale)).PreConcat(SKMatrix.CreateScale(scale, scale));
        // The level goes on counting from here, so that rings of pictures are noticed. Of the look
        // only the light is handed on; the rest starts afresh.
        var cutter = new Cutter(other, new Stance(other, view), alsoRead, withSamples) { level = level + 1 };
        cutter.Visit(other.Root, inner, new Look { Light = look.Light }, 0, null);
        using var window = new SKPathBuilder();
        window.AddRect(place, SKPathDirection.Clockwise);
        Place(new Framed(Moved(window.Detach(), m), cutter.Pieces));
    }

    SKPath Window(XAttribute clip, SKMatrix m)
    {
        if (!clip.Value.StartsWith("url(#", StringComparison.Ordinal) || !clip.Value.EndsWith(')'))
            throw source.Fault(clip, "clip-path should be 'url(#id)'");
        // Strips "url(#" and ")", so 'url(#eye)' gives "eye". Only the first element found there
        // forms the window.
        XElement window = source.Follow(clip, clip.Value[5..^1]).Elements().FirstOrDefault() ?? throw source.Fault(clip, "this window is empty");
        return Moved(source.Outline(window, isLine: false), m);
    }

    /// <summary>
    /// Gives a new path and leaves the one passed in as it was.
    /// </summary>
    static SKPath Moved(SKPath path, SKMatrix m)
    {
        var moved = new SKPath();
        path.Transform(in m, moved);
        return moved;
    }

    void Behind(SKPath window, Action cut)
    {
        List<Piece>? outer = framed;
        List<Piece> inside = framed = [];
        cut();
        // The outer list has to be back before Place is called, or the Framed would be put into
        // its own list. This also lets windows nest.
        framed = outer;
        Place(new Framed(window, inside));
    }

    /// <summary>
    /// Add sees only what lies behind no window; a window reaches it as one Framed with its content
    /// inside.
    /// </summary>
    void Place(Piece piece)
    {
        if (framed != null)
            framed.Add(piece);
        else
            Add(piece);
    }

    /// <summary>
    /// Shapes outside a sheet become a Paper without depth, one for each call, so a line of text
    /// stays together.
    /// </summary>
    void Shapes(List<Shape>? sheet, IReadOnlyList<Shape> shapes)
    {
        if (sheet != null)
            sheet.AddRange(shapes);
        else
            Place(new Paper(null, false, shapes));
    }

    Shape Shape(SKPath outline, SKMatrix m, Look look)
    {
        Ink ink = look.Ink(source.Palette);
        bool isSoft = look.Kind is "glow" or "gloom";
        // The fill rule is set on a copy, so the outline that was passed in keeps its own.
        if (outline.FillType != SKPathFillType.EvenOdd && look.EvenOdd)
            outline = new SKPath(outline) { FillType = SKPathFillType.EvenOdd };
        return new(outline, m, look.Kind switch
        {
            "glow" => ink with { Blend = Blend.Glow },
            "gloom" => ink with { Blend = Blend.Gloom },
            "" => ink,
            _ => new(Blend.Flat, [Palette.Flat(ink)]),
        })
        {
            // The edge is taken from the ink as it was before the kind made it flat. Glow and
            // gloom have none.
            Edge = look.IsSolid && !isSoft ? source.Palette.Edge(ink) : null,
            Stroke = look.IsLine ? look.Stroke : 0,
            Dashes = look.IsLine ? look.Dashes : [],
            Opacity = look.Opacity,
        };
    }

    /// <summary>A brass pin with its own small shadow and a slot. It lies upright however its part is turned.</summary>
    Shape[] Pin(XElement e, SKMatrix m, Look look)
    {
        SKPoint at = m.MapPoint(source.Number(e, "cx"), source.Number(e, "cy"));
        // Only the centre and the size are taken from the matrix, not its rotation, so shadow and
        // groove keep their direction in a turned part. With r = 10 the shadow lies 1.7 to the
        // right and 3.3 down.
        float r = source.Number(e, "r") * Numbers.ScaleOf(m);
        SKMatrix place = SKMatrix.CreateTranslation(at.X, at.Y);
        using SKPathBuilder shadow = new(), disc = new(), slot = new();
        shadow.AddCircle(0.17f * r, 0.33f * r, r, SKPathDirection.Clockwise);
        disc.AddCircle(0, 0, r, SKPathDirection.Clockwise);
        // Here "slot" is the groove of the pin and hides the field of that name.
        slot.MoveTo(-0.55f * r, 0);
        slot.LineTo(0.55f * r, 0);
        Shape One(SKPath path, Ink ink) => new(path, place, ink) { Anchor = at, Upright = true, Opacity = look.Opacity };
        return
        [
            One(shadow.Detach(), new(Blend.Flat, [new(0x0b, 0x10, 0x26)])) with { Opacity = 0.45f * look.Opacity },
            One(disc.Detach(), source.Palette.Ink("brass", look.Light)),
            One(Moved(slot.Detach(), slotTurn), new(Blend.Flat, [source.Palette.Lit(new(0x6b, 0x3f, 0x16), look.Light)])) with { Stroke = 0.22f * r },
        ];
    }

    void Write(XElement e, SKMatrix m, Look look, List<Shape>? sheet)
    {
        List<(string Text, Look Look)> runs = [];
        foreach (XNode node in e.Nodes())
        {
            if (node is XText text)
                runs.Add((text.Value, look));
            else if (node is XElement { Name.LocalName: "tspan" } span)
                runs.Add((span.Value, look.Within(source, span, span.Attribute("class")?.Value.Split(' ') ?? [], null)));
        }
        float x = source.Number(e, "x"), y = source.Number(e, "y");
        // The place is recorded without alignment, since the anchor is still in the looks of the
        // runs.
        if (slot != null)
        {
            slot.Add(new(m, new(x, y), runs));
            return;
        }
        float width = runs.Sum(run => Lettering.Font(run.Look.Kind, run.Look.FontSize).MeasureText(run.Text) + run.Look.LetterSpacing * run.Text.Length);
        // The anchor of the whole text counts, not that of a tspan. With x = 100 and a width of
        // 80, "middle" starts at 60 and "end" at 20. Each run then begins at the x where
        // Lettering.Write left off.
        x -= look.TextAnchor switch { "middle" => width / 2, "end" => width, _ => 0 };
        // Reads x again, because the variable has just been moved to the start of the line.
        SKPoint anchor = m.MapPoint(source.Number(e, "x"), y);
        List<Shape> shapes = [];
        foreach (var (text, own) in runs)
        {
            (SKPath outline, x) = Lettering.Write(text, Lettering.Font(own.Kind, own.FontSize), x, y, own.LetterSpacing);
            // Letters are flat, whatever their material.
            shapes.Add(Shape(outline, m, own with { Kind = own.Kind == "" ? "sans" : own.Kind }) with { Anchor = anchor });
        }
        Shapes(sheet, shapes);
    }
}

/// <summary>A line of text in a slot: its place, and the sample with its looks.</summary>
sealed record Letters(SKMatrix Matrix, SKPoint Place, IReadOnlyList<(string Text, Look Look)> Runs);
