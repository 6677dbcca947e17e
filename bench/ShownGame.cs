using SkiaSharp;

namespace Bench;

/// <summary>The game with all that a window adds to it, stepped and drawn by hand.</summary>
sealed class ShownGame : IDisposable
{
    readonly Grain grain = new();
    readonly WindowDriver window;
    readonly GRContext card;
    readonly SKSurface surface;
    readonly Action<SKCanvas> whole;

    public ShownGame(ulong seed = 1)
    {
        Driver = HeadlessDriver.Start(seed);
        window = new("bench", 1920, 1080);
        card = GRContext.CreateGl();
        surface = SKSurface.Create(card, budgeted: false, new SKImageInfo(1920, 1080));
        whole = canvas =>
        {
            Sheets.Draw(canvas, card, SKMatrix.Identity);
            grain.Draw(canvas, SKMatrix.Identity);
        };
    }

    public HeadlessDriver Driver { get; }

    public static void Step() => Frame.Step(1 / 60.0);

    /// <param name="finish">Waits until the card is done with it.</param>
    public void Draw(bool finish = false) => Draw(whole, finish);

    public void Draw(Action<SKCanvas> draw, bool finish)
    {
        surface.Canvas.ResetMatrix();
        surface.Canvas.Clear(SKColors.Black);
        draw(surface.Canvas);
        card.Flush(submit: true, synchronous: finish);
    }

    /// <summary>What can be seen in a part of the screen.</summary>
    public SKColor[] Look(SKRectI part)
    {
        Draw(finish: true);
        using SKImage seen = surface.Snapshot(part);
        using SKBitmap bitmap = SKBitmap.FromImage(seen);
        return bitmap.Pixels;
    }

    public void Dispose()
    {
        surface.Dispose();
        card.Dispose();
        window.Dispose();
        grain.Dispose();
        HeadlessDriver.Start();
    }
}
