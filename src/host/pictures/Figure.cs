using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>
/// A jointed picture. It holds no state of its own: whoever shows it keeps the turns of its joints and what is shown, starts from a <see cref="Pose"/>,
/// has every joint's place worked out by <see cref="Arrange"/> and draws the parts with <see cref="Draw"/>. Both cost no allocation.
/// Lengths are pixels of the logical screen from the picture's own 0 0, y up; angles are degrees, counter-clockwise.
/// </summary>
public sealed class Figure
{
    internal const string Extension = ".figure";

    static readonly SKSamplingOptions sampling = new(SKFilterMode.Linear);

    readonly Texture texture;
    readonly Part[] parts;
    readonly Condition[] conditions;

    internal Figure(Vector2 corner, Vector2 size, Joint[] joints, Condition[] conditions, Pose[] poses, ThreadEnd[] threads, Part[] parts, Texture texture)
    {
        (Corner, Size, Joints, Poses, Threads) = (corner, size, joints, poses, threads);
        (this.conditions, this.parts, this.texture) = (conditions, parts, texture);
    }

    /// <summary>The lower left corner of the frame, which the figure fills in its first pose.</summary>
    public Vector2 Corner { get; }

    public Vector2 Size { get; }

    /// <summary>Parents before their children.</summary>
    public IReadOnlyList<Joint> Joints { get; }

    /// <summary>The first is the one in which it stands when nothing is said.</summary>
    public IReadOnlyList<Pose> Poses { get; }

    /// <summary>Where threads hold it. Whoever shows the figure draws them behind it, straight up out of sight.</summary>
    public IReadOnlyList<ThreadEnd> Threads { get; }

    public Pose? Pose(string name)
    {
        foreach (Pose pose in Poses)
        {
            if (pose.Name == name)
                return pose;
        }
        return null;
    }

    /// <summary>It is about to be shown: another thread begins to unpack it.</summary>
    internal void Prepare() => texture.Prepare();

    /// <summary>It will be shown soon, and is handed to the graphics card beforehand.</summary>
    internal void Expect() => PictureShelf.Expect(texture);

    /// <summary>The joint's index, or -1.</summary>
    public int Joint(string name)
    {
        for (int i = 0; i < Joints.Count; i++)
        {
            if (Joints[i].Name == name)
                return i;
        }
        return -1;
    }

    /// <summary>
    /// What is shown after one choice: <c>Choose(shown, "eyes", "closed")</c>. "off" leaves out what a pose can leave out, "on" shows it.
    /// A figure without this choice stays as it is.
    /// </summary>
    public ulong Choose(ulong shown, string kind, string which)
    {
        ulong all = 0, chosen = 0;
        for (int i = 0; i < conditions.Length; i++)
        {
            if (conditions[i].Kind != kind)
                continue;
            all |= 1ul << i;
            if (conditions[i].Which == which)
                chosen = 1ul << i;
        }
        return chosen == 0 && which != "off" ? shown : shown & ~all | chosen;
    }

    /// <summary>Works out where every joint stands: from the picture, in which nothing is turned, to the figure.</summary>
    /// <param name="turns">One for each joint.</param>
    public void Arrange(ReadOnlySpan<JointTurn> turns, Span<Matrix3x2> joints)
    {
        for (int i = 0; i < Joints.Count; i++)
        {
            Joint joint = Joints[i];
            Matrix3x2 parent = joint.Parent < 0 ? Matrix3x2.Identity : joints[joint.Parent];
            Matrix3x2 turned = Matrix3x2.CreateRotation(turns[i].Angle * (MathF.PI / 180)) * parent;
            Vector2 pivot = Vector2.Transform(joint.Pivot, parent) + turns[i].Shift;
            turned.Translation = default;
            turned.Translation = pivot - Vector2.Transform(joint.Pivot, turned);
            joints[i] = turned;
        }
    }

    /// <summary>Draws the parts in their order, each lit for the angle at which it is seen.</summary>
    /// <param name="canvas">Its origin is the picture's 0 0 and its y points down, as for every graphic.</param>
    /// <param name="joints">As <see cref="Arrange"/> worked them out.</param>
    /// <param name="paint">Tints every part by itself: what is to fade as a whole needs a layer of the canvas.</param>
    public void Draw(SKCanvas canvas, ReadOnlySpan<Matrix3x2> joints, ulong shown, SKPaint? paint = null)
    {
        if (texture.Image(canvas) is not { } image)
            return;
        float density = texture.Density, share = density / texture.Finest;
        SKMatrix ground = canvas.TotalMatrix;
        foreach (Part part in parts)
        {
            if ((part.Needs & ~shown) != 0)
                continue;
            Matrix3x2 joint = part.Joint < 0 ? Matrix3x2.Identity : joints[part.Joint];
            ref readonly PartView view = ref part.LitFor(joint);
            SKRect source = view.Source;
            source = new(source.Left * share, source.Top * share, source.Right * share, source.Bottom * share);
            canvas.SetMatrix(ground.PreConcat(ToCanvas.Matrix(joint)));
            canvas.DrawImage(image, source, SKRect.Create(view.Place.X, -view.Place.Y, source.Width / density, source.Height / density), sampling, paint);
        }
        canvas.SetMatrix(ground);
    }

    /// <summary>What the parts cover, seen from the picture's 0 0 with y down.</summary>
    /// <param name="joints">As <see cref="Arrange"/> worked them out.</param>
    /// <param name="whole">How the finished figure is moved.</param>
    internal SKRect Extent(ReadOnlySpan<Matrix3x2> joints, ulong shown, in Matrix3x2 whole)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (Part part in parts)
        {
            if ((part.Needs & ~shown) != 0)
                continue;
            Matrix3x2 joint = part.Joint < 0 ? Matrix3x2.Identity : joints[part.Joint];
            ref readonly PartView view = ref part.LitFor(joint);
            Matrix3x2 place = joint * whole;
            float width = view.Source.Width / texture.Finest, height = view.Source.Height / texture.Finest;
            for (int corner = 0; corner < 4; corner++)
            {
                Vector2 at = Vector2.Transform(new(view.Place.X + (corner & 1) * width, view.Place.Y - (corner >> 1) * height), place);
                (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
            }
        }
        return new(low.X, -high.Y, high.X, -low.Y);
    }

    internal sealed record Condition(string Kind, string Which);

    /// <param name="Needs">The conditions under which it is shown, as bits.</param>
    internal sealed record Part(int Joint, ulong Needs, PartView[] Views)
    {
        /// <summary>The bitmap whose light fits best.</summary>
        public ref readonly PartView LitFor(in Matrix3x2 joint)
        {
            int best = 0;
            float closest = -2;
            for (int i = 0; Views.Length > 1 && i < Views.Length; i++)
            {
                float closeness = joint.M11 * Views[i].Light.X + joint.M12 * Views[i].Light.Y;
                if (closeness > closest)
                    (best, closest) = (i, closeness);
            }
            return ref Views[best];
        }
    }

    /// <summary>A part lit for one angle.</summary>
    /// <param name="Light">The direction of its x axis when it is seen at that angle.</param>
    /// <param name="Source">Its place on the page, in pixels of the finest bitmap.</param>
    /// <param name="Place">Its upper left corner in the picture.</param>
    internal readonly record struct PartView(Vector2 Light, SKRect Source, Vector2 Place);
}

/// <summary>A pin on which parts turn.</summary>
/// <param name="Parent">The index of the joint that moves this one, or -1.</param>
/// <param name="Pivot">Where it lies while nothing is turned.</param>
public sealed record Joint(string Name, int Parent, Vector2 Pivot);

/// <summary>How far a joint is turned against its parent, and by how much it is moved on the screen.</summary>
public readonly record struct JointTurn(float Angle, Vector2 Shift)
{
    public static JointTurn Lerp(JointTurn a, JointTurn b, float t) => new(a.Angle + (b.Angle - a.Angle) * t, Vector2.Lerp(a.Shift, b.Shift, t));
}

/// <summary>A stance of a figure.</summary>
/// <param name="Turns">One for each joint, between -180 and 180 degrees: between two poses a limb never turns through its own back.</param>
/// <param name="Shown">Which of the choices are shown, for <see cref="Figure.Draw"/> and <see cref="Figure.Choose"/>.</param>
public sealed record Pose(string Name, JointTurn[] Turns, ulong Shown);

/// <summary>The end of a thread, on a joint or, at -1, on the figure's ground.</summary>
public readonly record struct ThreadEnd(int Joint, Vector2 Place);
