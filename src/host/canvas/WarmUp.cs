/*
 * Runs through a fixed list of sample drawings so that the driver has met each combination once.
 * Begin puts a component on a canvas of its own, each call of Draw paints the next sample, and
 * Update removes the object once the list is used up. The static counter is the only progress
 * kept, so a later Begin goes on where an earlier one stopped. The sample methods turn and clip
 * the canvas without undoing it, because Draw restores it after each of them.
 */
using SkiaSharp;

namespace Host;

/// <summary>
/// A driver compiles a program for each way of drawing when it first meets it, which can take several frames' time: a hit would stutter just as it lands.
/// This goes through those ways beforehand, one a frame, behind everything else. Begin it while a full screen hides it and nothing is in a hurry; it leaves when it is done.
/// </summary>
public sealed class WarmUp : Graphic, IUpdate
{
    static readonly SKRect spot = SKRect.Create(0.3f, 0.3f, 12, 12), cell = ParticleAtlas.Cell(ParticleLook.Scrap, 1, 0);
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);
    /// <summary>
    /// Filled once, when the type is initialised: this collects delegates and draws nothing. The
    /// counter is an index into it.
    /// </summary>
    static readonly Action<Painter>[] ways = [.. Ways()];

    /// <summary>How many of them this program has been through.</summary>
    static int done;

    /// <summary>Without a window there is no driver.</summary>
    /// <param name="layer">The hindmost sorting layer.</param>
    public static void Begin(string layer)
    {
        if (Pictures.Scale <= 0 || done == ways.Length)
            return;
        var sheet = new SceneObject(nameof(WarmUp));
        Canvas canvas = sheet.Add<Canvas>();
        (canvas.Layer, canvas.Order) = (layer, short.MinValue);
        sheet.Add<WarmUp>().TakesPointer = false;
    }

    public void Update()
    {
        // The last sample is drawn after this frame's updates, so the object goes in an update
        // that follows.
        if (done == ways.Length)
            Object.Destroy();
    }

    public override void Draw(Painter painter)
    {
        // Without a context nothing is counted, so no sample is used up before a driver could see
        // it. The second test keeps the index in range if Draw comes again before the object is
        // gone.
        if (painter.Context == null || done == ways.Length)
            return;
        int depth = painter.Canvas.Save();
        // The counter moves on before the call, so a sample that throws is not tried again.
        ways[done++](painter);
        painter.Canvas.RestoreToCount(depth);
    }

    /// <summary>
    /// Yields 54 samples for each value of isTurned, then 4 shapes and 2 atlas draws: 114 in all,
    /// so about two seconds at 60 frames a second. Each lambda keeps the loop values of its own
    /// round.
    /// </summary>
    static IEnumerable<Action<Painter>> Ways()
    {
        bool[] both = [false, true];
        foreach (bool isTurned in both)
        {
            foreach (bool isSmooth in both)
            {
                foreach (bool isPart in both)
                {
                    // Three tints in two blend modes, one more tint and two filtered ones make 9
                    // samples; with isSmooth and isPart that is 36 for each turn.
                    foreach (Colour tint in (Colour[])[Colour.White, Colour.White.WithAlpha(0.5f), new(1, 0.5f, 0.5f)])
                    {
                        yield return painter => Picture(painter, isTurned, isSmooth, isPart, tint, SKBlendMode.SrcOver, null);
                        yield return painter => Picture(painter, isTurned, isSmooth, isPart, tint, SKBlendMode.Plus, null);
                    }
                    yield return painter => Picture(painter, isTurned, isSmooth, isPart, new(1, 0.5f, 0.5f, 0.5f), SKBlendMode.SrcOver, null);
                    foreach (Colour tint in (Colour[])[Colour.White, Colour.White.WithAlpha(0.5f)])
                        yield return painter => Picture(painter, isTurned, isSmooth, isPart, tint, SKBlendMode.SrcOver, Flash.Filter(Colour.White, 0.85f));
                }
            }
            foreach (bool isSmooth in both)
            {
                yield return painter => CutPicture(painter, isTurned, isSmooth, Colour.White);
                yield return painter => CutPicture(painter, isTurned, isSmooth, Colour.White.WithAlpha(0.5f));
            }
            yield return painter => Shadow(painter, isTurned);
            foreach (float radius in (float[])[0, 3])
                yield return painter => Plain(painter.Canvas, isTurned, radius);
            // The effects are created while the list is built and live on in the lambdas.
            foreach (Effect effect in (Effect[])[new GreyOut(), new Dissolve { Amount = 0.5f }])
                yield return painter => Through(painter, isTurned, effect);
            // letters come from one kind of sheet or another by their size, and the largest are drawn as shapes
            foreach (float size in (float[])[30, 200, 400])
            {
                // 0 is a plain fill, 1 an outline, 2 a gradient.
                foreach (int look in (int[])[0, 1, 2])
                    yield return painter => Letter(painter.Canvas, isTurned, size, isOutline: look == 1, isRunning: look == 2);
            }
        }
        foreach (float size in (float[])[40, 400])
        {
            yield return painter => Shape(painter.Canvas, size, SKPaintStyle.Fill);
            yield return painter => Shape(painter.Canvas, size, SKPaintStyle.Stroke);
        }
        foreach (SKBlendMode blend in (SKBlendMode[])[SKBlendMode.SrcOver, SKBlendMode.Plus])
        {
            yield return painter =>
            {
                using var paint = new SKPaint { IsAntialias = true, BlendMode = blend };
                // The matrix holds scaled cosine and sine: 0.2 and 0.1 shrink the cell to about
                // 0.22 and turn it by about 27 degrees. Modulate mixes cell and colour; the
                // paint's own mode then mixes the result with the canvas.
                painter.Canvas.DrawAtlas(ParticleAtlas.Image, [cell], [new(0.2f, 0.1f, 0, 0)], [new SKColor(200, 100, 100, 200)], SKBlendMode.Modulate, smooth, paint);
            };
        }
    }

    /// <summary>
    /// Here isSmooth decides only about antialiased edges, since the sampling is linear either way.
    /// The paint is cloned so that these changes stay out of the one that Tinted returns.
    /// </summary>
    static void Picture(Painter painter, bool isTurned, bool isSmooth, bool isPart, Colour tint, SKBlendMode blend, SKColorFilter? filter)
    {
        using SKPaint paint = painter.Tinted(tint).Clone();
        (paint.IsAntialias, paint.BlendMode) = (isSmooth, blend);
        // Set only when given, so that null does not wipe out a filter the tinted paint may
        // already carry.
        if (filter != null)
            paint.ColorFilter = filter;
        painter.Canvas.RotateDegrees(isTurned ? 20 : 0);
        if (isPart)
            painter.Canvas.DrawImage(ParticleAtlas.Image, cell, spot, smooth, paint);
        else
            painter.Canvas.DrawImage(ParticleAtlas.Image, spot, smooth, paint);
    }

    /// <summary>Cut off between two pixels, as a picture that covers its rectangle.</summary>
    static void CutPicture(Painter painter, bool isTurned, bool isSmooth, Colour tint)
    {
        // Leaves 2.5 to 10.1 of the spot's 0.3 to 12.3 on both axes. The clip comes before the
        // turn in Picture, so it stays upright while the picture turns beneath it.
        painter.Canvas.ClipRect(SKRect.Inflate(spot, -2.2f, -2.2f), antialias: true);
        Picture(painter, isTurned, isSmooth, isPart: false, tint, SKBlendMode.SrcOver, null);
    }

    static void Shadow(Painter painter, bool isTurned)
    {
        using var shadow = new PuppetShadow();
        shadow.DrawShape(painter, spot, spot, 1, (canvas, paint) =>
        {
            canvas.RotateDegrees(isTurned ? 20 : 0);
            canvas.DrawImage(ParticleAtlas.Image, cell, spot, smooth, paint);
        });
        PuppetShadow.DrawFloor(painter.Canvas, 6, 12, 1);
    }

    static void Plain(SKCanvas canvas, bool isTurned, float radius)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new(20, 20, 40, 120) };
        canvas.RotateDegrees(isTurned ? 20 : 0);
        // Radius 0 gives square corners and 3 rounded ones, so one call serves both samples.
        canvas.DrawRoundRect(spot, radius, radius, paint);
    }

    static void Letter(SKCanvas canvas, bool isTurned, float size, bool isOutline, bool isRunning)
    {
        using var font = new SKFont { Size = size };
        using SKShader? run = isRunning ? SKShader.CreateLinearGradient(default, new(0, size), [SKColors.White, SKColors.Gold], SKShaderTileMode.Clamp) : null;
        // Stroke width and join count only for the outline; a null shader leaves the paint's plain
        // colour.
        using var paint = new SKPaint { IsAntialias = true, IsStroke = isOutline, StrokeWidth = 6, StrokeJoin = SKStrokeJoin.Round, Shader = run };
        canvas.RotateDegrees(isTurned ? 20 : 0);
        canvas.DrawText("8", 0, 0, SKTextAlign.Center, font, paint);
    }

    static void Shape(SKCanvas canvas, float size, SKPaintStyle style)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, 0);
        builder.CubicTo(size, 0, -size / 2, size, size, size);
        builder.LineTo(size / 3, size / 2);
        // The path is left open: a fill closes it by itself, while a stroke draws no edge from
        // here back to the start.
        builder.LineTo(0, size);
        using SKPath path = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Style = style, StrokeWidth = 3 };
        canvas.DrawPath(path, paint);
    }

    static void Through(Painter painter, bool isTurned, Effect effect)
    {
        // Turned before the layer begins, so that the effect itself meets a turned canvas and not
        // just the picture inside it.
        painter.Canvas.RotateDegrees(isTurned ? 20 : 0);
        int layer = EffectLayer.Begin(painter.Canvas, effect, spot, spot);
        painter.Canvas.DrawImage(ParticleAtlas.Image, cell, spot, smooth, painter.Tinted(Colour.White));
        EffectLayer.End(painter.Canvas, effect, spot, layer);
    }
}
