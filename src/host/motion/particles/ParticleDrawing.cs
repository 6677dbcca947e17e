using System.Numerics;
using SkiaSharp;

namespace Host;

// All particles of an effect in one call: on the processor that takes half the time of drawing them singly.
public partial class Particles
{
    /// <summary>How far fluttering paper tilts, in radians, and how often it swings and tumbles for each turn of its phase.</summary>
    const float Tilt = 0.6f, SwingPace = 3.2f, TumblePace = 7;

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);
    static readonly SKPaint paint = new() { IsAntialias = true };

    SKRect[] pictures = [];
    SKRotationScaleMatrix[] places = [];
    SKColor[] colours = [];

    public override void Draw(Painter painter)
    {
        if (count == 0)
            return;
        if (Sprite != null || Stretch != 1)
        {
            DrawSingly(painter);
            return;
        }
        if (pictures.Length < flying.Length)
            (pictures, places, colours) = (new SKRect[flying.Length], new SKRotationScaleMatrix[flying.Length], new SKColor[flying.Length]);
        for (int i = 0; i < count; i++)
            Place(i, flying[i], painter.Alpha);
        // The arrays are as long as the most that ever flew; the rest of them shows nothing.
        Array.Clear(places, count, places.Length - count);

        SKCanvas canvas = painter.Canvas;
        int depth = Begin(canvas);
        canvas.DrawAtlas(ParticleAtlas.Image, pictures, places, colours, SKBlendMode.Modulate, smooth, paint);
        canvas.RestoreToCount(depth);
    }

    /// <summary>Pictures of their own, and shapes that are drawn out.</summary>
    void DrawSingly(Painter painter)
    {
        SKCanvas canvas = painter.Canvas;
        int depth = Begin(canvas);
        SKMatrix ground = canvas.TotalMatrix;
        for (int i = 0; i < count; i++)
        {
            ref readonly Particle one = ref flying[i];
            var (at, turn, size, colour) = Seen(one, 1);
            var (sin, cos) = MathF.SinCos(-turn);
            SKPaint paint = painter.Tinted(colour);
            paint.BlendMode = Shines ? SKBlendMode.Plus : SKBlendMode.SrcOver;
            // Fluttering paper shows its narrow side now and then.
            float height = size * Stretch * (Flutter > 0 ? 0.72f + 0.28f * MathF.Cos(one.Phase * SwingPace * 2) : 1);
            canvas.SetMatrix(ground.PreConcat(new SKMatrix(cos, -sin, at.X, sin, cos, -at.Y, 0, 0, 1)));
            if (Sprite is { } sprite)
            {
                height *= sprite.Size.Height / sprite.Size.Width;
                sprite.Draw(canvas, SKRect.Create(-size / 2, -height / 2, size, height), paint);
            }
            else
            {
                SKRect cell = ParticleAtlas.Cell(Look, one.Kind, one.Phase * TumblePace);
                float scale = cell.Width / ParticleAtlas.CellContent;
                canvas.DrawImage(ParticleAtlas.Image, cell, SKRect.Create(-size * scale / 2, -height * scale / 2, size * scale, height * scale), smooth, paint);
            }
            paint.BlendMode = SKBlendMode.SrcOver;
        }
        canvas.RestoreToCount(depth);
    }

    int Begin(SKCanvas canvas)
    {
        int depth = canvas.Save();
        if (Trailing && Matrix3x2.Invert(Object.ToWorld, out Matrix3x2 fromWorld))
            canvas.Concat(ToCanvas.Matrix(fromWorld));
        paint.BlendMode = Shines ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        return depth;
    }

    /// <summary>Where one is seen, how it is turned, how large it is and in which colour.</summary>
    (Vector2 At, float Turn, float Size, Colour Colour) Seen(in Particle one, float alpha)
    {
        float share = one.Age / one.Life, size = one.Size * (Growth?.At(share) ?? 1), turn = one.Turn * (MathF.PI / 180);
        Vector2 at = one.Place;
        if (Flutter > 0)
        {
            // It sinks in shallow bows, highest and most tilted where it turns back. Thrown paper flies straight at first.
            float swing = one.Phase * SwingPace, settled = Math.Min(1, one.Age * 1.5f);
            var (sin, cos) = MathF.SinCos(swing);
            at += new Vector2(sin, 0.3f * (sin * sin - cos * cos)) * (Flutter * settled);
            turn += sin * Tilt * settled;
        }
        if (AlongPath)
            turn += MathF.Atan2(one.Speed.Y, one.Speed.X);
        Colour colour = Tint * one.Colour;
        if (Ageing.Count > 0)
            colour *= Aged(share);
        return (at, turn, size, colour.WithAlpha(colour.A * alpha * Math.Clamp((Fading ?? fadingAtTheEnd).At(share), 0, 1)));
    }

    void Place(int i, in Particle one, float alpha)
    {
        var (at, turn, size, colour) = Seen(one, alpha);
        pictures[i] = ParticleAtlas.Cell(Look, one.Kind, one.Phase * TumblePace);

        // Drawing stops at the first one without any size.
        float scale = Math.Max(0.001f, size / ParticleAtlas.CellContent);
        var (up, across) = MathF.SinCos(-turn);
        (up, across) = (up * scale, across * scale);
        float middle = pictures[i].Width / 2;
        places[i] = new(across, up, at.X - across * middle + up * middle, -at.Y - up * middle - across * middle);
        colours[i] = colour.ToSkia();
    }

    Colour Aged(float share)
    {
        float at = Math.Clamp(share, 0, 1) * (Ageing.Count - 1);
        int before = Math.Min((int)at, Math.Max(0, Ageing.Count - 2));
        return Colour.Lerp(Ageing[before], Ageing[Math.Min(before + 1, Ageing.Count - 1)], at - before);
    }
}
