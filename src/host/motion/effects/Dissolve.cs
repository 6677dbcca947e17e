/*
 * Finish works on pixels that are already drawn: one pass colours the edge, another multiplies the
 * picture by a mask of what is left. Both passes use the same shader source, told apart by its
 * kind uniform, and the same noise, so edge and hole fit together. Both blend with whatever the
 * canvas holds within its clip, so the sheet must lie on a layer of its own, or what is behind it
 * is changed too.
 */
using SkiaSharp;

namespace Host;

/// <summary>Eats a sheet of paper away: it burns with a glowing edge, or crumbles with a torn one.</summary>
public sealed class Dissolve : Effect
{
    /// <summary>
    /// The shader has this size written out as 256.0, so both must change together; then one tile
    /// of noise covers the bounds exactly.
    /// </summary>
    const int NoiseSize = 256;

    /// <summary>What is left, and the edge round it. Both look at the same noise, which grows from the lower right corner to the upper left one.</summary>
    const string Source = """
        uniform shader noise;
        uniform half amount;
        uniform half kind;

        half left(float2 at) {
            half grain = noise.eval(at * 256.0).r;
            half far = half(at.x + at.y) * 0.5;
            return grain * 0.36 + (1.0 - far) * 0.64 - (amount * 1.2 - 0.1);
        }

        half4 main(float2 at) {
            half d = left(at);
            if (kind < 0.5) {
                half whole = smoothstep(0.0, 0.012, d);
                return half4(whole);
            }
            if (kind < 1.5) {
                half4 char = half4(0.10, 0.05, 0.07, 1.0) * (1.0 - smoothstep(0.04, 0.15, d));
                half4 ember = half4(0.88, 0.36, 0.10, 1.0) * (1.0 - smoothstep(0.02, 0.05, d));
                half4 flame = half4(1.0, 0.92, 0.62, 1.0) * (1.0 - smoothstep(0.01, 0.026, d));
                half4 below = ember + char * (1.0 - ember.a);
                return flame + below * (1.0 - flame.a);
            }
            half4 shade = half4(0.20, 0.13, 0.23, 1.0) * 0.45 * (1.0 - smoothstep(0.02, 0.1, d));
            half4 torn = half4(1.0, 0.965, 0.886, 1.0) * (1.0 - smoothstep(0.016, 0.028, d));
            return torn + shade * (1.0 - torn.a);
        }
        """;

    /// <summary>
    /// Lazy keeps a thrown exception, so a source that does not compile fails at each use with the
    /// same errors.
    /// </summary>
    static readonly Lazy<SKRuntimeEffect> effect = new(() => SKRuntimeEffect.CreateShader(Source, out string errors) ?? throw new InvalidOperationException(errors));
    static readonly Lazy<SKShader> noise = new(MakeNoise);
    /// <summary>
    /// The index is the shader's kind: 0 is the mask, 1 the burning edge, 2 the torn one.
    /// </summary>
    static readonly Steps<SKShader>[] shaders = [.. Enumerable.Range(0, 3).Select(kind => new Steps<SKShader>(90, amount => Make(amount, kind)))];
    /// <summary>
    /// DstIn keeps the picture only as far as the mask is opaque; SrcATop colours only where
    /// something is drawn and leaves its alpha alone.
    /// </summary>
    static readonly SKPaint cutting = new() { BlendMode = SKBlendMode.DstIn }, colouring = new() { BlendMode = SKBlendMode.SrcATop };

    /// <summary>From 0, whole, to 1, gone.</summary>
    public float Amount { get; set; }

    /// <summary>Off: it crumbles instead.</summary>
    public bool Burns { get; set; } = true;

    /// <summary>
    /// The paint stays as it is, since the passes need the finished picture beneath them.
    /// </summary>
    public override void Apply(SKPaint paint, SKRect bounds) { }

    public override void Finish(SKCanvas canvas, SKRect bounds)
    {
        // At 0 the mask would keep everything, but the burning edge reaches up to 0.15 while the
        // lower right corner can have as little as 0.1 left, so it would be singed.
        if (Amount <= 0)
            return;
        int depth = canvas.Save();
        // Maps the bounds to the unit square in which the shader reckons, so the pattern stretches
        // with the sheet.
        canvas.Translate(bounds.Left, bounds.Top);
        canvas.Scale(bounds.Width, bounds.Height);
        colouring.Shader = shaders[Burns ? 1 : 2].At(Amount);
        canvas.DrawPaint(colouring);
        cutting.Shader = shaders[0].At(Amount);
        canvas.DrawPaint(cutting);
        canvas.RestoreToCount(depth);
    }

    /// <summary>
    /// The amount moves a threshold from -0.1 to 1.1 across a sum of noise and position that lies
    /// between 0 and 1, so both ends are clear of it. At 0.5 the threshold is 0.5: the centre with
    /// middle grey has 0.18 + 0.32 = 0.5 and lies just on the edge.
    /// </summary>
    static SKShader Make(float amount, int kind)
    {
        SKRuntimeEffect source = effect.Value;
        var uniforms = new SKRuntimeEffectUniforms(source) { ["amount"] = amount, ["kind"] = (float)kind };
        var children = new SKRuntimeEffectChildren(source) { ["noise"] = noise.Value };
        return source.ToShader(uniforms, children);
    }

    /// <summary>Clouds whose greys are all equally frequent, so that the sheet shrinks evenly.</summary>
    static SKShader MakeNoise()
    {
        using var clouds = SKShader.CreatePerlinNoiseFractalNoise(0.03f, 0.03f, 4, 7, new SKPointI(NoiseSize, NoiseSize));
        // The last row sets alpha to 1 whatever the noise has there, so that only its colours
        // count.
        using var opaque = SKColorFilter.CreateColorMatrix([1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 1]);
        using var paint = new SKPaint { Shader = clouds, ColorFilter = opaque };
        using var bitmap = new SKBitmap(NoiseSize, NoiseSize);
        using (var canvas = new SKCanvas(bitmap))
            canvas.DrawPaint(paint);
        SKColor[] pixels = bitmap.Pixels;
        int[] order = [.. Enumerable.Range(0, pixels.Length).OrderBy(i => pixels[i].Red)];
        for (int rank = 0; rank < order.Length; rank++)
        {
            // The grey comes from the pixel's rank by red, not from its red. Of 65536 pixels, rank
            // 0 becomes 0, rank 32768 becomes 127 and the last one 254, with about 257 pixels to
            // each grey.
            byte grey = (byte)(rank * 255L / order.Length);
            pixels[order[rank]] = new(grey, grey, grey);
        }
        // Pixels gave a copy, so the new greys must be written back before the image is made.
        bitmap.Pixels = pixels;
        using var image = SKImage.FromBitmap(bitmap);
        return image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKCubicResampler.Mitchell));
    }
}
