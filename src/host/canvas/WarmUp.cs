using SkiaSharp;

namespace Host;

/// <summary>
/// A driver compiles a program for each way of drawing when it first meets it, which can take several frames' time: a hit would stutter just as it lands.
/// This goes through those ways beforehand, one a frame, on a few pixels. Put it behind everything else while nothing is in a hurry; it leaves when it is done.
/// </summary>
public sealed class WarmUp : Graphic, IUpdate
{
    static readonly SKRect spot = SKRect.Create(0.3f, 0.3f, 12, 12), cell = ParticleAtlas.Cell(ParticleLook.Scrap, 1, 0);
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);
    static readonly Action<Painter>[] ways = [.. Ways()];

    /// <summary>How many of them this program has been through.</summary>
    static int done;

    /// <summary>Without a window there is no driver.</summary>
    public static void Begin()
    {
        if (Pictures.Scale <= 0 || done == ways.Length)
            return;
        var sheet = new SceneObject(nameof(WarmUp));
        sheet.Add<Canvas>().Order = short.MinValue;
        sheet.Add<WarmUp>().TakesPointer = false;
    }

    public void Update()
    {
        if (done == ways.Length)
            Object.Destroy();
    }

    public override void Draw(Painter painter)
    {
        if (painter.Context == null || done == ways.Length)
            return;
        int depth = painter.Canvas.Save();
        ways[done++](painter);
        painter.Canvas.RestoreToCount(depth);
    }

    static IEnumerable<Action<Painter>> Ways()
    {
        bool[] both = [false, true];
        foreach (bool isTurned in both)
        {
            foreach (bool isSmooth in both)
            {
                foreach (bool isPart in both)
                {
                    foreach (Colour tint in (Colour[])[Colour.White, Colour.White.WithAlpha(0.5f), new(1, 0.5f, 0.5f)])
                    {
                        yield return painter => Picture(painter, isTurned, isSmooth, isPart, tint, SKBlendMode.SrcOver, null);
                        yield return painter => Picture(painter, isTurned, isSmooth, isPart, tint, SKBlendMode.Plus, null);
                    }
                    yield return painter => Picture(painter, isTurned, isSmooth, isPart, Colour.White, SKBlendMode.SrcOver, Flash.Filter(Colour.White, 0.85f));
                }
            }
            foreach (Effect effect in (Effect[])[new GreyOut(), new Dissolve { Amount = 0.5f }])
                yield return painter => Through(painter, isTurned, effect);
        }
        foreach (SKBlendMode blend in (SKBlendMode[])[SKBlendMode.SrcOver, SKBlendMode.Plus])
        {
            yield return painter =>
            {
                using var paint = new SKPaint { IsAntialias = true, BlendMode = blend };
                painter.Canvas.DrawAtlas(ParticleAtlas.Image, [cell], [new(0.2f, 0.1f, 0, 0)], [new SKColor(200, 100, 100, 200)], SKBlendMode.Modulate, smooth, paint);
            };
        }
    }

    static void Picture(Painter painter, bool isTurned, bool isSmooth, bool isPart, Colour tint, SKBlendMode blend, SKColorFilter? filter)
    {
        using SKPaint paint = painter.Tinted(tint).Clone();
        (paint.IsAntialias, paint.BlendMode) = (isSmooth, blend);
        if (filter != null)
            paint.ColorFilter = filter;
        painter.Canvas.RotateDegrees(isTurned ? 20 : 0);
        if (isPart)
            painter.Canvas.DrawImage(ParticleAtlas.Image, cell, spot, smooth, paint);
        else
            painter.Canvas.DrawImage(ParticleAtlas.Image, spot, smooth, paint);
    }

    static void Through(Painter painter, bool isTurned, Effect effect)
    {
        painter.Canvas.RotateDegrees(isTurned ? 20 : 0);
        int layer = EffectLayer.Begin(painter.Canvas, effect, spot, spot);
        painter.Canvas.DrawImage(ParticleAtlas.Image, cell, spot, smooth, painter.Tinted(Colour.White));
        EffectLayer.End(painter.Canvas, effect, spot, layer);
    }
}
