using SkiaSharp;

namespace Bench;

/// <summary>What a full battle screen costs to draw, beside a bare loop that draws the same bitmaps.</summary>
sealed class DrawMeasurement : Measurement
{
    public override string Name => "draw";

    public override void Run()
    {
        HeadlessDriver.Start();
        using var window = new WindowDriver("bench", 1920, 1080);
        using var grain = new Grain();
        using var card = GRContext.CreateGl();
        using SKSurface surface = SKSurface.Create(card, budgeted: false, new SKImageInfo(1920, 1080));
        BattleScene scene = BattleScene.Make();
        Action<SKCanvas> bare = scene.Bare();
        void Whole()
        {
            Frame.Step(1 / 60.0);
            surface.Canvas.ResetMatrix();
            surface.Canvas.Clear(SKColors.Black);
            Sheets.Draw(surface.Canvas, card, SKMatrix.Identity);
            grain.Draw(surface.Canvas, SKMatrix.Identity);
            card.Flush(submit: true, synchronous: true);
        }
        void Bitmaps()
        {
            surface.Canvas.ResetMatrix();
            surface.Canvas.Clear(SKColors.Black);
            bare(surface.Canvas);
            card.Flush(submit: true, synchronous: true);
        }
        double[] times = Compare(100, Whole, Bitmaps);
        var (whole, bitmaps) = (times[0], times[1]);
        Print("draw.battle", whole, "ms/frame");
        Print("draw.bitmaps", bitmaps, "ms/frame");
        Print("draw.share", whole / bitmaps, "times", atMost: 1.5);
        HeadlessDriver.Start();
    }
}
