using System.Xml.Linq;
using Host;
using SkiaSharp;

namespace Builder.Art;

/// <summary>Cuts a jointed figure into the parts that move: a new one begins wherever the joint or the choice changes in the order of the file.</summary>
sealed class PartCutter(PictureSource source, Action<string> alsoRead) : Cutter(source, Stance.Apart, alsoRead)
{
    readonly List<string> conditions = [];
    readonly HashSet<string> leftOut = [.. source.Views.Where(view => view.Attribute("viewBox") == null).SelectMany(view => new Stance(source, view).Chosen).Where(one => one.Value == "off").Select(one => one.Key)];
    Tag tag = new(-1, 0);

    /// <summary>Which joint moves a part, and the conditions under which it is shown.</summary>
    readonly record struct Tag(int Joint, ulong Needs);

    public sealed record Part(int Joint, ulong Needs, List<Piece> Pieces);

    /// <param name="Pivot">In the coordinates of the whole picture, nothing turned.</param>
    /// <param name="Scale">What a unit around the joint is in the whole picture.</param>
    public sealed record PartJoint(string Name, int Parent, SKPoint Pivot, float Scale);

    public List<Part> Parts { get; } = [];
    public List<PartJoint> Joints { get; } = [];
    public List<(int Joint, SKPoint Place)> Threads { get; } = [];

    /// <summary>"eyes closed" for a choice, "cape" for something that a pose leaves out. The place in the list is the bit.</summary>
    public IReadOnlyList<string> Conditions => conditions;

    protected override void Visit(XElement e, SKMatrix m, Look look, float turned, List<Shape>? sheet)
    {
        Tag around = tag;
        if (e.Attribute("data-pivot") is { } pivot)
            tag = tag with { Joint = Joint(e, pivot, m) };
        if (Stance.ChoiceOf(Source, e) is var (kind, which))
            tag = tag with { Needs = tag.Needs | Condition(e, $"{kind} {which}") };
        if (Stance.JointOf(e) is { } name && leftOut.Contains(name))
            tag = tag with { Needs = tag.Needs | Condition(e, name) };
        if (tag != around && (sheet != null || IsBehindWindow))
            throw Source.Fault(e, "within a sheet or a window nothing moves and nothing is chosen");
        base.Visit(e, m, look, turned, sheet);
        tag = around;
    }

    protected override void Add(Piece piece)
    {
        if (Parts.Count == 0 || new Tag(Parts[^1].Joint, Parts[^1].Needs) != tag)
            Parts.Add(new(tag.Joint, tag.Needs, []));
        Parts[^1].Pieces.Add(piece);
    }

    protected override void Thread(SKPoint place) => Threads.Add((tag.Joint, place));

    int Joint(XElement e, XAttribute pivot, SKMatrix m)
    {
        float[] at = Source.Read(pivot, Numbers.All);
        string name = Stance.JointOf(e) ?? throw Source.Fault(e, "a joint needs an id");
        if (e.Attribute("transform") != null)
            throw Source.Fault(e, "a joint has no transform of its own: put a group inside");
        float scale = Numbers.ScaleOf(m);
        if (Numbers.Determinant(m) < 0 || Math.Abs(m.ScaleX - m.ScaleY) + Math.Abs(m.SkewX + m.SkewY) > 0.01f * scale)
            throw Source.Fault(e, "what lies round a joint may be moved, turned and made larger, but not stretched or mirrored");
        var joint = new PartJoint(name, tag.Joint, m.MapPoint(at[0], at[1]), scale);
        int known = Joints.FindIndex(one => one.Name == name);
        if (known < 0)
        {
            Joints.Add(joint);
            return Joints.Count - 1;
        }
        // Another layer of a joint elsewhere in the order moves with the first.
        if (Joints[known].Parent != joint.Parent || SKPoint.Distance(Joints[known].Pivot, joint.Pivot) > 0.5f)
            throw Source.Fault(e, $"'{name}' hangs elsewhere, or turns on another point, than where it was first seen");
        return known;
    }

    ulong Condition(XElement e, string condition)
    {
        int bit = conditions.IndexOf(condition);
        if (bit < 0)
        {
            bit = conditions.Count;
            conditions.Add(condition);
        }
        return bit < 64 ? 1ul << bit : throw Source.Fault(e, "a figure has at most 64 choices");
    }
}
