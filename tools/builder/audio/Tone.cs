/*
 * Turns decibels into factors and cut-off frequencies into filter weights, and adds decaying sines
 * to a buffer of samples, with no state kept between calls.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Builder.Audio;

static class Tone
{
    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    /// <summary>The weight of the new sample in a one-pole low-pass.</summary>
    public static float Smooth(double hertz) => (float)(1 - Math.Exp(-2 * Math.PI * Math.Min(hertz, 20000) / Bus.Rate));

    /// <summary>Adds a sine that dies away, 60 dB in the given seconds, several samples at a time.</summary>
    public static void Ring(Span<float> target, double hertz, double gain, double seconds)
    {
        // The lower bound on the gain also keeps the audible time below from turning negative.
        if (hertz > 18000 || Math.Abs(gain) < 1e-5)
            return;
        int lanes = Vector<float>.Count;
        double turn = 2 * Math.PI * hertz / Bus.Rate, fade = Math.Exp(-6.908 / (seconds * Bus.Rate));
        // The sine is followed down to -100 dB: a gain of 0.1 starts at -20 dB, so it lasts 80/60
        // of the seconds.
        double audible = seconds * (100 + 20 * Math.Log10(Math.Abs(gain))) / 60;
        // The cast leaves out the last samples if they fill no whole vector.
        var vectors = MemoryMarshal.Cast<float, Vector<float>>(target[..Math.Min(target.Length, (int)(audible * Bus.Rate))]);
        Span<float> cosines = stackalloc float[lanes], sines = stackalloc float[lanes];
        for (int i = 0; i < lanes; i++)
        {
            cosines[i] = (float)(gain * Math.Pow(fade, i) * Math.Cos(turn * i));
            sines[i] = (float)(gain * Math.Pow(fade, i) * Math.Sin(turn * i));
        }
        Vector<float> x = new(cosines), y = new(sines);
        float stepX = (float)(Math.Pow(fade, lanes) * Math.Cos(turn * lanes)), stepY = (float)(Math.Pow(fade, lanes) * Math.Sin(turn * lanes));
        for (int i = 0; i < vectors.Length; i++)
        {
            // Only y is heard; x is its cosine partner, needed to turn and fade all lanes by one
            // whole vector without calling Sin again.
            vectors[i] += y;
            (x, y) = (x * stepX - y * stepY, x * stepY + y * stepX);
        }
    }
}
