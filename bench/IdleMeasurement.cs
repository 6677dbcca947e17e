using SkiaSharp;

namespace Bench;

/// <summary>What a frame of the first screen allocates in which nobody does anything: puppets breathe, pages fall, the lantern flickers.</summary>
sealed class IdleMeasurement : Measurement
{
    public override string Name => "idle";

    public override void Run()
    {
        HeadlessDriver driver = HeadlessDriver.Start();
        using var grain = new Grain();
        using var window = new WindowDriver("bench", 1920, 1080);
        using var card = GRContext.CreateGl();
        using SKSurface surface = SKSurface.Create(card, budgeted: false, new SKImageInfo(1920, 1080));
        Teka.Opening.Begin();
        driver.Until(() => Teka.Opening.Stands);
        void Idle()
        {
            Frame.Step(1 / 60.0);
            Sheets.Draw(surface.Canvas, card, SKMatrix.Identity);
            grain.Draw(surface.Canvas, SKMatrix.Identity);
            card.Flush();
        }
        // After some seconds the figures grow restless and do something, which is no idle frame any more.
        Print("idle.allocates", Allocated(Idle, times: 180), "bytes/frame", atMost: 0);
        HeadlessDriver.Start();
    }
}
