using System.Numerics;
using SkiaSharp;

namespace Host.Tests;

/// <summary>A world with one canvas as large as the screen, and quick ways to put things on it. Each test gets a new one.</summary>
public abstract class Stage
{
    protected Stage()
    {
        Driver = HeadlessDriver.Start();
        Driver.Leaps = false;
        Root = new SceneObject("stage") { Size = Screen.Size };
        Root.Add<Canvas>();
    }

    protected HeadlessDriver Driver { get; }

    protected SceneObject Root { get; }

    /// <summary>A coloured patch that takes pointers, with its middle at a place of its parent's.</summary>
    protected SceneObject Patch(string name, float x = 0, float y = 0, float width = 100, float height = 100, SceneObject? on = null)
    {
        SceneObject made = Empty(name, x, y, width, height, on);
        made.Add<Patch>();
        return made;
    }

    protected SceneObject Empty(string name, float x = 0, float y = 0, float width = 100, float height = 100, SceneObject? on = null) =>
        new(name, on ?? Root) { AnchoredPosition = new(x, y), Size = new(width, height) };

    protected T Make<T>(string name, float x = 0, float y = 0, float width = 100, float height = 100, SceneObject? on = null) where T : Component, new() =>
        Patch(name, x, y, width, height, on).Add<T>();

    /// <summary>The name of what a pointer meets at a place, or nothing.</summary>
    protected static string? At(float x, float y) => Pointer.Find(new(x, y))?.Name;

    protected void Press(float x, float y)
    {
        Pointer.Press(new(x, y));
        Driver.Next();
    }

    protected void Move(float x, float y)
    {
        Pointer.Move(new(x, y));
        Driver.Next();
    }

    protected void Release(float x, float y)
    {
        Pointer.Release(new(x, y));
        Driver.Next();
    }

    /// <summary>Bytes that a frame leaves behind once everything has settled, drawing included.</summary>
    protected long IdleBytes()
    {
        using var surface = SKSurface.Create(new SKImageInfo(192, 108));
        for (int i = 0; i < 40; i++)
            Frame();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 20; i++)
            Frame();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / 20;

        void Frame()
        {
            Driver.Next();
            Sheets.Draw(surface.Canvas, null, SKMatrix.CreateScale(0.1f, 0.1f));
        }
    }

    /// <summary>The colour that a player sees at a place.</summary>
    protected static SKColor Seen(float x, float y)
    {
        using SKImage picture = HeadlessDriver.Picture();
        using SKBitmap pixels = SKBitmap.FromImage(picture);
        return pixels.GetPixel((int)(x + Screen.Size.X / 2), (int)(Screen.Size.Y / 2 - y));
    }
}

/// <summary>A flat piece of colour.</summary>
sealed class Patch : Graphic
{
    readonly SKPaint paint = new();

    public override void Draw(Painter painter)
    {
        paint.Color = Tint.WithAlpha(Tint.A * painter.Alpha).ToSkia();
        painter.Canvas.DrawRect(painter.Bounds, paint);
    }
}

/// <summary>Writes down every pointer event that reaches it.</summary>
sealed class Witness : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit, IWheel
{
    public List<string> Seen { get; } = [];

    public void OnPointerDown(PointerEvent pointer) => Seen.Add("down");
    public void OnPointerUp(PointerEvent pointer) => Seen.Add("up");
    public void OnPointerClick(PointerEvent pointer) => Seen.Add($"click {pointer.ClickCount}");
    public void OnPointerEnter(PointerEvent pointer) => Seen.Add("enter");
    public void OnPointerExit(PointerEvent pointer) => Seen.Add("exit");
    public void OnWheel(PointerEvent pointer) => Seen.Add($"wheel {pointer.Wheel}");
}

/// <summary>Writes down drags.</summary>
sealed class Dragged : Component, IDragBegin, IDragMove, IDragEnd
{
    public List<string> Seen { get; } = [];
    public Vector2 Way { get; private set; }

    public void OnDragBegin(PointerEvent pointer) => Seen.Add("begin");
    public void OnDragEnd(PointerEvent pointer) => Seen.Add("end");

    public void OnDragMove(PointerEvent pointer)
    {
        Way += pointer.Delta;
        if (Seen[^1] != "move")
            Seen.Add("move");
    }
}
