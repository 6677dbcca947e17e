using SkiaSharp;

namespace Host;

/// <summary>One bitmap with all plain particles in white: tumbling paper from every side, dots, stars, sparks and clouds. Drawn at first use.</summary>
static class ParticleAtlas
{
    const int CellSize = 64, Scraps = 4, Strips = 2, Sides = 13;

    /// <summary>How much of a cell the shapes fill; the rest is for soft edges.</summary>
    public const float CellContent = 52;

    static readonly Lazy<SKImage> image = new(Draw);

    public static SKImage Image => image.Value;

    /// <param name="kind">Any number; it chooses among shapes of one look.</param>
    /// <param name="tumbling">An angle in radians, for paper that turns over.</param>
    public static SKRect Cell(ParticleLook look, int kind, float tumbling)
    {
        if (look > ParticleLook.Strip)
            return At((int)look - 2, Scraps + Strips);
        float halfTurns = tumbling / MathF.PI;
        float side = (halfTurns - 2 * MathF.Floor(halfTurns / 2)) * (Sides - 1);
        int column = (int)(side < Sides - 1 ? side : 2 * (Sides - 1) - side);
        return At(column, look == ParticleLook.Scrap ? kind % Scraps : Scraps + kind % Strips);
    }

    static SKRect At(int column, int row) => SKRect.Create(column * CellSize, row * CellSize, CellSize, CellSize);

    static SKImage Draw()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Sides * CellSize, (Scraps + Strips + 1) * CellSize));
        SKCanvas canvas = surface.Canvas;
        canvas.Clear(SKColors.Transparent);
        for (int row = 0; row < Scraps + Strips; row++)
        {
            using SKPath shape = row < Scraps ? Torn(row) : Cut(row - Scraps);
            for (int column = 0; column < Sides; column++)
                Inside(canvas, At(column, row), () => Paper(canvas, shape, MathF.Cos(column * MathF.PI / (Sides - 1))));
        }
        Action<SKCanvas>[] others = [Dot, Star, Spark, Glow, Smoke];
        for (int i = 0; i < others.Length; i++)
            Inside(canvas, At(i, Scraps + Strips), () => others[i](canvas));
        return surface.Snapshot();
    }

    static void Inside(SKCanvas canvas, SKRect cell, Action draw)
    {
        int depth = canvas.Save();
        canvas.ClipRect(cell);
        canvas.Translate(cell.MidX, cell.MidY);
        draw();
        canvas.RestoreToCount(depth);
    }

    /// <summary>A sheet seen at an angle: the back is darker, and a lit edge runs along the upper left.</summary>
    /// <param name="width">From 1 for the front to -1 for the back.</param>
    static void Paper(SKCanvas canvas, SKPath shape, float width)
    {
        canvas.Scale(1, Math.Max(0.1f, Math.Abs(width)));
        using var paint = new SKPaint { IsAntialias = true };
        using (var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2))
        {
            (paint.Color, paint.MaskFilter) = (new(11, 16, 38, 110), soft);
            canvas.DrawPath(shape, paint);
        }
        paint.MaskFilter = null;
        paint.Color = SKColors.White;
        canvas.DrawPath(shape, paint);
        byte light = (byte)(width > 0 ? 205 + 35 * width : 165);
        paint.Color = new(light, light, light);
        canvas.Translate(1.2f, 1.4f);
        canvas.ClipPath(shape, antialias: true);
        canvas.DrawPath(shape, paint);
    }

    /// <summary>An uneven bit with four to six corners.</summary>
    static SKPath Torn(int kind)
    {
        float[][] bits =
        [
            [-24, -8, -6, -21, 12, -17, 25, -2, 9, 19, -13, 14],
            [-20, -16, 9, -22, 23, -5, 15, 17, -8, 11, -24, 15],
            [-25, 3, -10, -18, 20, -14, 14, 4, 24, 16, -6, 20],
            [-14, -23, 16, -11, 22, 13, 2, 20, -19, 7],
        ];
        return Closed(bits[kind]);
    }

    static SKPath Cut(int kind) => Closed(kind == 0 ? [-26, -6, 24, -8, 26, 5, -24, 8] : [-26, 2, -8, -9, 24, -7, 20, 4, -6, 3, -20, 11]);

    static SKPath Closed(float[] corners)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(corners[0], corners[1]);
        for (int i = 2; i < corners.Length; i += 2)
            path.LineTo(corners[i], corners[i + 1]);
        path.Close();
        return path.Detach();
    }

    static void Dot(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawCircle(0, 0, CellContent / 2, paint);
    }

    /// <summary>Four long points, as the stars of the stage have them.</summary>
    static void Star(SKCanvas canvas)
    {
        using var path = new SKPathBuilder();
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            float reach = i % 2 == 0 ? CellContent / 2 : 8;
            if (i == 0)
                path.MoveTo(cos * reach, sin * reach);
            else
                path.LineTo(cos * reach, sin * reach);
        }
        path.Close();
        using SKPath star = path.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawPath(star, paint);
    }

    /// <summary>It flies to the right.</summary>
    static void Spark(SKCanvas canvas)
    {
        using SKPath streak = Closed([-26, 0, 12, -4.5f, 26, 0, 12, 4.5f]);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawPath(streak, paint);
    }

    static void Glow(SKCanvas canvas) => Soft(canvas, [255, 110, 30, 0]);

    static void Smoke(SKCanvas canvas) => Soft(canvas, [150, 130, 60, 0]);

    static void Soft(SKCanvas canvas, byte[] opacities)
    {
        using var shader = SKShader.CreateRadialGradient(default, CellContent / 2, [.. opacities.Select(opacity => SKColors.White.WithAlpha(opacity))], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawCircle(0, 0, CellContent / 2, paint);
    }
}
