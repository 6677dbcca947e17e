/*
 * Loads a picture's XML and checks its elements, attributes and class names before anything is cut
 * from it. The constructor judges each element and collects the ids, then reads the size, the
 * views and whether there are joints. Later calls ask for frames, numbers, transforms and
 * outlines; these go through Read, which turns a FormatException into a fault with the attribute's
 * line. Outlines are built by Cut or Plain and kept, so that an element used by several views is
 * computed once.
 */
using System.Xml;
using System.Xml.Linq;
using Host;
using SkiaSharp;

namespace Builder.Art;

/// <summary>A picture as it is written, with the lines on which things stand. Reading it judges every word in it.</summary>
sealed class PictureSource
{
    /// <summary>
    /// An element missing here is refused, so one that the painting code learns to handle must be
    /// added too.
    /// </summary>
    static readonly HashSet<string> elements = ["svg", "g", "path", "circle", "ellipse", "rect", "text", "tspan", "use", "image", "view", "defs", "clipPath", "title", "desc", "style"];
    static readonly HashSet<string> kinds = ["line", "pin", "glow", "gloom", "thread", "serif", "sans", "whole"];
    /// <summary>
    /// These attributes are known but not parsed by the attribute loop in Judge; some are checked
    /// further on, others when they are used. Shape names come from Outlines, so a new shape is
    /// accepted here by itself.
    /// </summary>
    static readonly HashSet<string> texts =
        ["id", "class", "href", "fill", "fill-rule", "text-anchor", "clip-path", "viewBox", "d", "style", "display", "data-pose", "data-choice", "data-joint", "data-slot", "data-holes", "data-repeat", .. Outlines.Names.Select(name => "data-" + name)];
    /// <summary>
    /// Judge parses each of these as a single number, so a unit such as "10px" is a fault.
    /// </summary>
    static readonly HashSet<string> numbers =
        ["x", "y", "width", "height", "cx", "cy", "r", "rx", "ry", "opacity", "stroke-width", "font-size", "letter-spacing", "data-px", "data-room"];

    readonly Dictionary<string, XElement> byId = [];
    /// <summary>
    /// The flag belongs to the key because the same points give an open line or a closed outline.
    /// Elements are compared by reference. Callers receive the kept path itself, so one that
    /// changed or disposed it would spoil it for the next.
    /// </summary>
    readonly Dictionary<(XElement, bool), SKPath> outlines = [];

    public string Path { get; }
    public Palette Palette { get; }
    public XElement Root { get; }

    /// <summary>Pixels of the logical screen that one unit fills.</summary>
    public float Px { get; }

    /// <summary>Units that are painted beyond the frame.</summary>
    public float Room { get; }

    /// <summary>The named views, in order. The first is how the picture shows itself.</summary>
    public IReadOnlyList<XElement> Views { get; }

    /// <summary>Whether it has parts that turn.</summary>
    public bool IsJointed { get; }

    public PictureSource(string path, Palette palette)
    {
        (Path, Palette) = (path, palette);
        try
        {
            // Without SetLineInfo the nodes have no lines, and Fault would report 0.
            Root = XDocument.Load(path, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException error)
        {
            throw new ContentException(path, error.LineNumber, error.Message);
        }
        // Path and Palette are set before this loop, since Judge looks up class names in the
        // palette and Fault names the path.
        foreach (XElement e in Root.DescendantsAndSelf())
        {
            Judge(e);
            if (e.Attribute("id") is { } id && !byId.TryAdd(id.Value, e))
                throw Fault(id, $"two things are called '{id.Value}'");
        }
        Px = Number(Root, "data-px", 1);
        Room = Number(Root, "data-room");
        Views = [.. Root.Descendants().Where(e => e.Name.LocalName == "view")];
        IsJointed = Root.Descendants().Any(e => e.Attribute("data-pivot") != null);
        // Frame(null) reads the root's viewBox, so the root needs one even if each view brings its
        // own.
        if (Px <= 0 || Frame(null).Width <= 0)
            throw Fault(Root, "a picture needs a viewBox with a size, and data-px above 0");
    }

    public XElement? Find(string id) => byId.GetValueOrDefault(id);

    /// <summary>What a reference such as "#id" leads to.</summary>
    public XElement Follow(XAttribute reference, string id) => Find(id) ?? throw Fault(reference, $"nothing here is called '{id}'");

    /// <summary>The view of that name, or the first; null for a picture without views.</summary>
    public XElement? View(string? name) => name == null ? Views.FirstOrDefault() : Views.FirstOrDefault(view => view.Attribute("id")?.Value == name);

    /// <summary>The part of the picture that a view shows.</summary>
    public SKRect Frame(XElement? view)
    {
        // A view without a viewBox of its own shows the frame of the whole picture.
        XAttribute box = view?.Attribute("viewBox") ?? Root.Attribute("viewBox") ?? throw Fault(Root, "a picture needs a viewBox");
        float[] v = Read(box, text => Numbers.All(text, 4, 4, "x y width height"));
        return SKRect.Create(v[0], v[1], v[2], v[3]);
    }

    /// <summary>
    /// The usual value stands in just for a missing attribute; a malformed one is a fault.
    /// </summary>
    public float Number(XElement e, string name, float usual = 0) => e.Attribute(name) is { } given ? Read(given, Numbers.One) : usual;

    public SKMatrix Transform(XElement e) => e.Attribute("transform") is { } given ? Read(given, Numbers.Transform) : SKMatrix.Identity;

    /// <summary>The outline of a path, circle, ellipse or rectangle, in its own coordinates.</summary>
    public SKPath Outline(XElement e, bool isLine)
    {
        // Judge has already asked for the closed outlines of most paths, so later calls often find
        // them here.
        if (!outlines.TryGetValue((e, isLine), out SKPath? outline))
            outlines[(e, isLine)] = outline = e.Name.LocalName == "path" ? Cut(e, isLine) : Plain(e);
        return outline;
    }

    public T Read<T>(XAttribute attribute, Func<string, T> read)
    {
        try
        {
            return read(attribute.Value);
        }
        catch (FormatException error)
        {
            throw Fault(attribute, $"{attribute.Name.LocalName}: {error.Message}");
        }
    }

    /// <summary>
    /// LINQ to XML implements IXmlLineInfo explicitly, hence the cast.
    /// </summary>
    public ContentException Fault(XObject at, string message) => new(Path, ((IXmlLineInfo)at).LineNumber, message);

    void Judge(XElement e)
    {
        string tag = e.Name.LocalName;
        if (!elements.Contains(tag))
            throw Fault(e, $"pictures have no <{tag}>");
        // Attributes with a namespace prefix, such as drawing programs add, are skipped. Elements
        // have no such exception: they are judged by their local name.
        foreach (XAttribute attribute in e.Attributes().Where(a => !a.IsNamespaceDeclaration && a.Name.NamespaceName == ""))
        {
            string name = attribute.Name.LocalName;
            if (numbers.Contains(name))
                Read(attribute, Numbers.One);
            else if (name == "transform")
                Read(attribute, Numbers.Transform);
            else if (name == "data-pivot")
                Read(attribute, text => Numbers.All(text, 2, 2, "x y"));
            else if (name == "stroke-dasharray")
                Read(attribute, Numbers.All);
            else if (!texts.Contains(name))
                throw Fault(attribute, $"pictures have no attribute '{name}'");
        }
        // A fill must be a hex colour; materials are chosen by class.
        if (e.Attribute("fill") is { } fill && fill.Value != "none")
            Read(fill, Palette.Hex);
        if (e.Attribute("class") is { } given)
            Judge(given, given.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        // Cutting the outline now brings faults in its data to light while loading. A path whose
        // class text contains "line" waits until its outline is asked for.
        if (tag == "path" && e.Attribute("class")?.Value.Contains("line") != true)
            Outline(e, isLine: false);
    }

    void Judge(XAttribute given, string[] classes)
    {
        // A class must be a kind, a material, a tone or a depth, so a misspelt one is reported and
        // not silently ignored.
        if (classes.FirstOrDefault(name => !kinds.Contains(name) && !Palette.HasMaterial(name) && !Palette.HasTone(name) && Palette.Depth(name) == null) is { } unknown)
            throw Fault(given, $"no material, depth or tone is called '{unknown}'");
        if (classes.Count(Palette.HasMaterial) > 1)
            throw Fault(given, "a shape has one material");
        if (classes.Count(name => Palette.Depth(name) != null) > 1)
            throw Fault(given, "a sheet has one depth");
    }

    SKPath Cut(XElement e, bool isLine)
    {
        XAttribute? shape = null;
        // The loop runs to the end even after a match, so that a second shape attribute is found
        // and refused.
        foreach (string name in Outlines.Names)
        {
            if (e.Attribute("data-" + name) is not { } given)
                continue;
            if (shape != null)
                throw Fault(given, $"a path has one shape, but also {shape.Name}");
            shape = given;
        }
        // A d is parsed even when a shape attribute stands beside it, because it is compared with
        // the shape below.
        SKPath? drawn = e.Attribute("d") is { } d ? SKPath.ParseSvgPathData(d.Value) ?? throw Fault(d, "d is no path") : null;
        if (shape == null)
            return drawn ?? throw Fault(e, "a path without d or a shape");
        // The range drops "data-" to leave the kind. Faults in data-holes or data-repeat are
        // reported at the shape attribute, since they are read in the same call.
        SKPath cut = Read(shape, text => Outlines.Of(shape.Name.LocalName[5..], text, e.Attribute("data-holes")?.Value, e.Attribute("data-repeat")?.Value, isLine));
        // The shape decides what is painted, and d just has to agree with its bounds. A d that
        // strayed means an edit that would otherwise be lost without a word.
        if (drawn != null && !Fits(drawn.TightBounds, cut.TightBounds))
            throw Fault(e.Attribute("d")!, $"d was changed in another program and does not fit {shape.Name} any more: remove one of them");
        return cut;
    }

    /// <summary>Other programs get rounded outlines, so these may differ a little.</summary>
    static bool Fits(SKRect a, SKRect b)
    {
        // The tolerance is 2 units and a hundredth of the longer side: 5 units for a shape of 300
        // by 100.
        float most = 2 + Math.Max(b.Width, b.Height) / 100;
        return Math.Abs(a.Left - b.Left) < most && Math.Abs(a.Top - b.Top) < most && Math.Abs(a.Right - b.Right) < most && Math.Abs(a.Bottom - b.Bottom) < most;
    }

    SKPath Plain(XElement e)
    {
        using var path = new SKPathBuilder();
        if (e.Name.LocalName == "rect")
        {
            // Each radius falls back to the other, as in SVG; with neither given, both are 0 and
            // the corners are square.
            float rx = Number(e, "rx", Number(e, "ry"));
            path.AddRoundRect(SKRect.Create(Number(e, "x"), Number(e, "y"), Number(e, "width"), Number(e, "height")), rx, Number(e, "ry", rx), SKPathDirection.Clockwise);
            return path.Detach();
        }
        // Circles and ellipses share this: r stands in for a missing rx or ry, so a circle gets
        // two equal radii.
        float r = Number(e, "r"), width = Number(e, "rx", r), height = Number(e, "ry", r), x = Number(e, "cx"), y = Number(e, "cy");
        path.AddOval(new(x - width, y - height, x + width, y + height), SKPathDirection.Clockwise);
        return path.Detach();
    }
}
