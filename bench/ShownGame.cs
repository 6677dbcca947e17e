using SkiaSharp;

namespace Bench;

/// <summary>The game with all that a window adds to it, stepped and drawn by hand. As in a window, no frame waits for more than a few new pictures.</summary>
sealed class ShownGame : IDisposable
{
    readonly Grain grain = new();
    readonly WindowDriver window;
    readonly GRContext card;
    readonly SKSurface surface;
    readonly Action<SKCanvas> whole;

    public ShownGame(ulong seed = 1)
    {
        WindowDriver.Prepare(static () => { }).Wait();
        Driver = HeadlessDriver.Start(seed);
        Pictures.KeepPace = true;
        window = new("bench", 1920, 1080);
        card = WindowDriver.Connect()!;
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

    /// <summary>Draws until nothing is missing: pictures that are still being unpacked or painted come a little later.</summary>
    public void Complete()
    {
        do
            Draw(finish: true);
        while (PictureShelf.IsAnyMissing);
    }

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
        Complete();
        using SKImage seen = surface.Snapshot(part);
        using SKBitmap bitmap = SKBitmap.FromImage(seen);
        return bitmap.Pixels;
    }

    public void Dispose()
    {
        Pictures.KeepPace = false;
        surface.Dispose();
        card.Dispose();
        window.Dispose();
        grain.Dispose();
        HeadlessDriver.Start();
    }
}
