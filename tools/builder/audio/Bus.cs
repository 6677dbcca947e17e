/*
 * Keeps stereo sound in two equally long arrays: Clear and Add change them in place, while Trimmed
 * leaves them alone and copies the part worth hearing into a new bus.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Builder.Audio;

/// <summary>Two channels of samples that everything is added to.</summary>
sealed class Bus(int length)
{
    public const int Rate = 44100;

    public float[] Left { get; } = new float[length];
    public float[] Right { get; } = new float[length];
    public int Length => Left.Length;
    public float[][] Channels => [Left, Right];

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    public void Add(Bus other, float left, float right)
    {
        Add(other.Left, Left, left);
        Add(other.Right, Right, right);
    }

    static void Add(float[] from, float[] to, float gain)
    {
        ReadOnlySpan<Vector<float>> read = MemoryMarshal.Cast<float, Vector<float>>(from);
        Span<Vector<float>> written = MemoryMarshal.Cast<float, Vector<float>>(to.AsSpan());
        for (int i = 0; i < written.Length; i++)
            written[i] += read[i] * gain;
        // Adds what does not fill a whole vector, such as the last 2 of 10 samples with vectors of
        // 8.
        for (int i = written.Length * Vector<float>.Count; i < to.Length; i++)
            to[i] += from[i] * gain;
    }

    /// <summary>The same up to where nobody hears it any more.</summary>
    public Bus Trimmed()
    {
        int end = Length;
        // The threshold is 0.2% of the peak. On a silent bus it is 0 and nothing lies below it, so
        // the full length stays.
        float audible = Channels.Max(channel => channel.Max(Math.Abs)) * 0.002f;
        while (end > 1000 && Math.Max(Math.Abs(Left[end - 1]), Math.Abs(Right[end - 1])) < audible)
            end--;
        var kept = new Bus(end);
        for (int i = 0; i < end; i++)
        {
            // The last 1500 samples sink in a straight line to 1/1500, so that the cut does not
            // click.
            float fade = Math.Min(1, (end - i) / 1500f);
            (kept.Left[i], kept.Right[i]) = (Left[i] * fade, Right[i] * fade);
        }
        return kept;
    }
}
