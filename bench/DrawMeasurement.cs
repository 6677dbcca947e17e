using SkiaSharp;

namespace Bench;

/// <summary>What a full battle screen costs to draw, beside a bare loop that draws the same bitmaps; and what an idle frame of it allocates.</summary>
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
        Save(surface, Whole, "whole");
        Save(surface, Bitmaps, "bare");
        //PROFILE
        static double Cpu(Action a) { for (int i = 0; i < 3; i++) a(); var t = Environment.CpuUsage.TotalTime; for (int i = 0; i < 12; i++) a(); return (Environment.CpuUsage.TotalTime - t).TotalMilliseconds / 12; }
        void T(string n, Action a) { a(); Console.WriteLine($"  without {n}: {Cpu(Whole):0.0}"); }
        if (Environment.GetEnvironmentVariable("PROF") != null)
        {
            var root = scene.Root;
            Console.WriteLine($"  cpu whole {Cpu(Whole):0.0} bare {Cpu(Bitmaps):0.0}"); double only = Cpu(() => { surface.Canvas.ResetMatrix(); grain.Draw(surface.Canvas, SKMatrix.Identity); card.Flush(submit: true, synchronous: true); });
            Console.WriteLine($"  grain alone {only:0.0}");
            T("shadows", () => { foreach (var p in root.GetAll<Puppet>()) p.HasShadow = false; });
            T("threads", () => { foreach (var p in root.GetAll<Puppet>()) p.HasThreads = false; });
            T("texts", () => { foreach (var p in root.GetAll<Label>()) p.Enabled = false; });
            T("particles", () => { foreach (var p in root.GetAll<Particles>()) p.Enabled = false; });
            T("veils", () => { foreach (var p in root.GetAll<Veil>()) p.Enabled = false; });
            T("puppets", () => { foreach (var p in root.GetAll<Puppet>()) p.Enabled = false; });
            T("cards", () => { foreach (var p in root.GetAll<Teka.Theatre.PaperCard>()) p.Object.Switch(false); });
        }
        Print("draw.battle", whole, "ms/frame");
        Print("draw.bitmaps", bitmaps, "ms/frame");
        Print("draw.share", whole / bitmaps, "times", atMost: 1.5);
        HeadlessDriver.Start();
    }

    static void Save(SKSurface surface, Action draw, string name)
    {
        draw();
        using SKImage seen = surface.Snapshot();
        using SKImage picture = seen.ToRasterImage(ensurePixelData: true);
        using SKData data = picture.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes($"/tmp/draw-{name}.png", data.ToArray());
    }
}
