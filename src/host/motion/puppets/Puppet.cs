using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>
/// A jointed paper figure on its threads. It takes poses, breathes, blinks and speaks; it strikes, is hit, falls and is picked up again.
/// It stands on the middle of its rectangle's lower edge.
/// </summary>
public class Puppet : Graphic, IMove
{
    /// <summary>The pose in which the threads are slack, and the one in which those tip over that have none to lie in.</summary>
    const string Fallen = "down", Hurt = "hurt";

    const float FlashTime = 0.3f, WhiteTime = 0.07f;

    static readonly Colour hurt = new(0.93f, 0.2f, 0.15f);

    readonly PuppetPush push = new();
    readonly PuppetShadow shadow = new();
    readonly SKPaint paper = new() { IsAntialias = true }, fading = new();
    readonly Action<SKCanvas, SKPaint> drawFigure;
    PuppetBody? body;
    PuppetFace? face;
    PuppetThreads? threads;
    string pose = "";
    Colour flash;
    float flashing;
    long touchedIn = -1;

    public Puppet() => drawFigure = DrawFigure;

    [Authored]
    public Figure? Figure
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (IsActive)
                value?.Prepare();
            Assemble();
        }
    }

    /// <summary>The pose that it has or is taking. Setting it shows the pose at once.</summary>
    [Authored] public string Pose { get => pose; set => Take(value, 0); }

    /// <summary>Whether its picture looks to the left, as those of the enemies do.</summary>
    [Authored] public bool FacesLeft { get; set; }

    /// <summary>Turns it over, so that it looks the other way.</summary>
    [Authored] public bool IsTurned { get => push.IsTurned; set => push.IsTurned = value; }

    /// <summary>Whether threads hold it. Off for figures that lie on something else than the stage, such as a card.</summary>
    [Authored] public bool HasThreads { get; set; } = true;

    /// <summary>Whether it darkens the floor and the backdrop.</summary>
    [Authored] public bool HasShadow { get; set; } = true;

    /// <summary>Moves the mouth.</summary>
    public bool Speaks { get; set; }

    /// <summary>From 0, in colour, to 1.</summary>
    [Authored] public float Greyness { get; set; }

    public bool HasPose(string name) => Figure?.Pose(name) != null;

    /// <summary>Moves into a pose; it eases, overshoots a little and settles. In the pose "down" it falls with slack threads, and out of it it is picked up.</summary>
    public void Take(string pose, float seconds = 0.25f)
    {
        bool wasFallen = this.pose == Fallen, isFallen = pose == Fallen;
        this.pose = pose;
        if (Figure == null)
            return;
        Pose found = Figure.Pose(pose) ?? (isFallen ? Figure.Pose(Hurt) : null) ?? Figure.Poses[0];
        threads!.AreSlack = isFallen;
        push.Topples = isFallen && !HasPose(Fallen);
        body!.IsAlive = !isFallen;
        face!.Pose = found;
        touchedIn = Clock.FrameCount;
        if (seconds <= 0)
        {
            body.Take(found, 0, Ease.Linear);
            push.Settle();
            threads.Settle();
        }
        else if (isFallen)
            body.Take(found, Math.Max(seconds, 0.34f), Ease.InQuad);
        else if (wasFallen)
            body.Take(found, Math.Max(seconds, 0.5f), Ease.InOutQuad);
        else
            // It arrives with speed, which its joints swing out.
            body.Take(found, seconds * 0.7f, Ease.InSine);
    }

    /// <summary>Keeps one of its choices, such as ("eyes", "happy"), whatever the pose says; null leaves it to the pose again.</summary>
    public void Wear(string kind, string? which) => face?.Wear(kind, which);

    /// <summary>Draws back, strikes out to its front and returns.</summary>
    /// <param name="strength">How far, in its own units.</param>
    public void Lunge(float strength = 90)
    {
        touchedIn = Clock.FrameCount;
        push.Lunge(Front * strength);
    }

    /// <summary>Takes a hit from its front: it is thrown back, swings, and flashes.</summary>
    /// <param name="strength">How far, in its own units.</param>
    public void Recoil(float strength = 45)
    {
        LightUp(hurt);
        push.Throw(-Front * strength);
        if (Figure == null)
            return;
        // The figure's own joints know nothing of its being turned over.
        float swing = (FacesLeft ? -1 : 1) * Math.Min(strength, 120) * 4;
        body!.Kick(Figure.Joint("torso"), swing);
        body.Kick(Figure.Joint("body"), swing);
        body.Kick(Figure.Joint("head"), swing * 1.5f);
    }

    /// <summary>Flashes white and then in a colour that fades.</summary>
    public void LightUp(Colour colour)
    {
        touchedIn = Clock.FrameCount;
        (flash, flashing) = (colour, FlashTime);
    }

    /// <summary>Where a joint is and how it is turned, seen from the object's pivot; null where the figure has none of that name.</summary>
    public Matrix3x2? Place(string joint)
    {
        if (Figure?.Joint(joint) is not (>= 0 and var index))
            return null;
        Matrix3x2 place = body!.Places[index] * push.Whole;
        Vector2 size = Object.Size, foot = new((0.5f - Object.Pivot.X) * size.X, -Object.Pivot.Y * size.Y);
        place.Translation = Vector2.Transform(Figure.Joints[index].Pivot, place) + foot;
        return place;
    }

    public void Move(float seconds)
    {
        if (Figure == null)
            return;
        if (touchedIn == Clock.FrameCount)
            seconds = Math.Min(seconds, Clock.FrameTime);
        flashing = Math.Max(0, flashing - seconds);
        push.Move(seconds);
        body!.Move(seconds);
        face!.Speaks = Speaks;
        face.Move(seconds);
        threads!.Move(seconds, body.Places, push.Whole);
    }

    public override SKRect Reach(SKRect bounds)
    {
        if (Figure == null)
            return bounds;
        SKRect frame = Frame;
        frame.Offset(bounds.MidX, bounds.Bottom);
        return frame;
    }

    public override void Draw(Painter painter)
    {
        if (Figure == null)
            return;
        SKCanvas canvas = painter.Canvas;
        float alpha = painter.Alpha * Tint.A;
        int depth = canvas.Save();
        canvas.Translate(painter.Bounds.MidX, painter.Bounds.Bottom);
        if (HasShadow)
        {
            PuppetShadow.DrawFloor(canvas, Vector2.Transform(new(body!.Stand.Middle, 0), push.Whole).X, body.Stand.Width, alpha);
            shadow.DrawShape(painter, Frame, Figure.Extent(body.Places, face!.Shown, push.Whole), alpha, drawFigure);
        }
        if (HasThreads)
            threads!.Draw(canvas, alpha);
        if (alpha < 1)
        {
            // As one sheet, or its parts would show through each other.
            fading.Color = SKColors.White.WithAlpha((byte)(alpha * 255));
            canvas.SaveLayer(Frame, fading);
        }
        paper.ColorFilter = flashing > FlashTime - WhiteTime ? Flash.Filter(Colour.White, 0.85f)
            : flashing > 0 ? Flash.Filter(flash, 0.75f * flashing / FlashTime)
            : Greyness > 0 ? GreyOut.Filter(Greyness)
            : painter.Tinted(Tint.WithAlpha(1)).ColorFilter;
        DrawFigure(canvas, paper);
        canvas.RestoreToCount(depth);
    }

    protected override void OnEnable() => Figure?.Prepare();

    protected override void OnDestroy() => shadow.Dispose();

    float Front => FacesLeft == IsTurned ? 1 : -1;

    /// <summary>Everything that it may cover in any pose, seen from where it stands, y down.</summary>
    SKRect Frame
    {
        get
        {
            Vector2 corner = Figure!.Corner, size = Figure.Size;
            return new(corner.X - size.X * 0.3f, -corner.Y - size.Y * 1.25f, corner.X + size.X * 1.3f, -corner.Y + size.Y * 0.05f);
        }
    }

    void Assemble()
    {
        (body, face, threads) = Figure == null ? default((PuppetBody?, PuppetFace?, PuppetThreads?)) : (new(Figure), new(Figure), new(Figure));
        Take(pose, 0);
    }

    void DrawFigure(SKCanvas canvas, SKPaint paint)
    {
        int depth = canvas.Save();
        canvas.Concat(ToCanvas.Matrix(push.Whole));
        Figure!.Draw(canvas, body!.Places, face!.Shown, paint);
        canvas.RestoreToCount(depth);
    }
}
