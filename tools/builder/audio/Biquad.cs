/*
 * Computes filter coefficients for three equaliser shapes and runs them over stereo sound. A shape
 * is an immutable value; Start gives it a Filter with its own history, which Apply feeds sample by
 * sample.
 */
using System.Runtime.Intrinsics;

namespace Builder.Audio;

/// <summary>A two-pole filter: the classic equaliser shapes.</summary>
readonly record struct Biquad(double B0, double B1, double B2, double A1, double A2)
{
    public static Biquad Peak(double hertz, double decibels, double q)
    {
        // Dividing by 40 makes this the square root of the gain, as it counts once above and once
        // below the line. At 0 decibels both sides are equal and the sound passes unchanged.
        double a = Math.Pow(10, decibels / 40), w = 2 * Math.PI * hertz / Bus.Rate, alpha = Math.Sin(w) / (2 * q), c = -2 * Math.Cos(w);
        return Of(1 + alpha * a, c, 1 - alpha * a, 1 + alpha / a, c, 1 - alpha / a);
    }

    public static Biquad HighPass(double hertz, double q)
    {
        double w = 2 * Math.PI * hertz / Bus.Rate, alpha = Math.Sin(w) / (2 * q), c = Math.Cos(w);
        return Of((1 + c) / 2, -1 - c, (1 + c) / 2, 1 + alpha, -2 * c, 1 - alpha);
    }

    public static Biquad HighShelf(double hertz, double decibels, double q)
    {
        double a = Math.Pow(10, decibels / 40), w = 2 * Math.PI * hertz / Bus.Rate, c = Math.Cos(w), s = Math.Sin(w) / q * Math.Sqrt(a);
        return Of(a * (a + 1 + (a - 1) * c + s), -2 * a * (a - 1 + (a + 1) * c), a * (a + 1 + (a - 1) * c - s),
            a + 1 - (a - 1) * c + s, 2 * (a - 1 - (a + 1) * c), a + 1 - (a - 1) * c - s);
    }

    /// <summary>
    /// Dividing by a0 makes the output's own factor 1, so Next can leave it out.
    /// </summary>
    static Biquad Of(double b0, double b1, double b2, double a0, double a1, double a2) =>
        new(b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);

    /// <summary>
    /// Overwrites the bus and starts from silence, so a sound cut into several calls would lose its
    /// history at each cut.
    /// </summary>
    public void Apply(Bus bus)
    {
        float[] left = bus.Left, right = bus.Right;
        Filter filter = Start();
        for (int i = 0; i < left.Length; i++)
        {
            Vector128<double> heard = filter.Next(Vector128.Create(left[i], (double)right[i]));
            (left[i], right[i]) = ((float)heard[0], (float)heard[1]);
        }
    }

    public Filter Start() => new(this);

    /// <summary>The filter at work on both channels at once.</summary>
    public struct Filter(Biquad shape)
    {
        readonly Vector128<double> b0 = Vector128.Create(shape.B0), b1 = Vector128.Create(shape.B1), b2 = Vector128.Create(shape.B2);
        readonly Vector128<double> a1 = Vector128.Create(shape.A1), a2 = Vector128.Create(shape.A2);
        /// <summary>
        /// The last two inputs and outputs. Copying the struct copies them too, so keep one
        /// variable for each running sound.
        /// </summary>
        Vector128<double> in1, in2, out1, out2;

        public Vector128<double> Next(Vector128<double> sample)
        {
            var heard = b0 * sample + b1 * in1 + b2 * in2 - a2 * out2 - a1 * out1;
            (in2, in1, out2, out1) = (in1, sample, out1, heard);
            return heard;
        }
    }
}
