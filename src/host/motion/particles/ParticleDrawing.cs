using System.Numerics;
using SkiaSharp;

namespace Host;

// Plain particles of an effect are drawn in one call: on the processor that takes half the time of drawing them singly.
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
        SKCanvas canvas = painter.Canvas;
        int depth = canvas.Save();
        if (Trailing && Matrix3x2.Invert(Object.ToWorld, out Matrix3x2 m))
            canvas.Concat(new SKMatrix(m.M11, -m.M21, m.M31, -m.M12, m.M22, -m.M32, 0, 0, 1));
        paint.BlendMode = Shines ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        if (Sprite != null || Stretch != 1)
            DrawSingly(painter);
        else
            DrawTogether(painter);
        canvas.RestoreToCount(depth);
    }

    void DrawTogether(Painter painter)
    {
        if (pictures.Length < flying.Length)
            (pictures, places, colours) = (new SKRect[flying.Length], new SKRotationScaleMatrix[flying.Length], new SKColor[flying.Length]);
        for (int i = 0; i < count; i++)
        {
            var (at, turn, size, colour) = Appearance(flying[i]);
            pictures[i] = ParticleAtlas.Cell(Look, flying[i].Kind, flying[i].Phase * TumblePace);
            // Drawing stops at the first one without any size.
            float scale = Math.Max(0.001f, size / ParticleAtlas.CellContent), middle = pictures[i].Width / 2;
            var (up, across) = MathF.SinCos(-turn);
            (up, across) = (up * scale, across * scale);
            places[i] = new(across, up, at.X - across * middle + up * middle, -at.Y - up * middle - across * middle);
            colours[i] = colour.WithAlpha(colour.A * painter.Alpha).ToSkia();
        }
        // The arrays are as long as the most that ever flew; the rest of them shows nothing.
        Array.Clear(places, count, places.Length - count);
        painter.Canvas.DrawAtlas(ParticleAtlas.Image, pictures, places, colours, SKBlendMode.Modulate, smooth, paint);
    }

    /// <summary>Pictures, and what is not as high as it is wide.</summary>
    void DrawSingly(Painter painter)
    {
        SKCanvas canvas = painter.Canvas;
        for (int i = 0; i < count; i++)
        {
            var (at, turn, size, colour) = Appearance(flying[i]);
            int depth = canvas.Save();
            canvas.Translate(at.X, -at.Y);
            canvas.RotateRadians(-turn);
            SKPaint tinted = painter.Tinted(colour);
            tinted.BlendMode = paint.BlendMode;
            if (Sprite is { } sprite)
            {
                float height = size * Stretch * sprite.Size.Height / sprite.Size.Width;
                sprite.Draw(canvas, SKRect.Create(-size / 2, -height / 2, size, height), tinted);
            }
            else
            {
                SKRect cell = ParticleAtlas.Cell(Look, flying[i].Kind, flying[i].Phase * TumblePace);
                float width = size * cell.Width / ParticleAtlas.CellContent, height = width * Stretch;
                canvas.DrawImage(ParticleAtlas.Image, cell, SKRect.Create(-width / 2, -height / 2, width, height), smooth, tinted);
            }
            tinted.BlendMode = SKBlendMode.SrcOver;
            canvas.RestoreToCount(depth);
        }
    }

    /// <summary>Where and how one is seen now. The turn is in radians.</summary>
    (Vector2 At, float Turn, float Size, Colour Colour) Appearance(in Particle one)
    {
        float share = one.Age / one.Life, turn = one.Turn * (MathF.PI / 180);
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
        return (at, turn, one.Size * (Growth?.At(share) ?? 1), colour.WithAlpha(colour.A * Math.Clamp((Fading ?? fadingAtTheEnd).At(share), 0, 1)));
    }

    Colour Aged(float share)
    {
        float at = Math.Clamp(share, 0, 1) * (Ageing.Count - 1);
        int before = Math.Min((int)at, Math.Max(0, Ageing.Count - 2));
        return Colour.Lerp(Ageing[before], Ageing[Math.Min(before + 1, Ageing.Count - 1)], at - before);
    }
}
