using System.Runtime.Intrinsics;

namespace Builder.Audio;

/// <summary>Loudness as broadcasters measure it (ITU-R BS.1770): the ear's weighting, then the mean of what is not silence.</summary>
static class Loudness
{
    /// <summary>Of a whole piece, in LUFS.</summary>
    public static double OfMusic(Bus bus)
    {
        double[] windows = Windows(bus, Bus.Rate / 10, 4);
        double gate = Level(Mean(windows.Where(power => Level(power) > -70))) - 10;
        return Level(Mean(windows.Where(power => Level(power) > gate)));
    }

    /// <summary>Of the loudest fifth of a second, which is what the ear compares in short sounds.</summary>
    public static double OfSound(Bus bus) => Level(Windows(bus, Bus.Rate / 50, 10).Max());

    static double Mean(IEnumerable<double> powers) => powers.DefaultIfEmpty(1e-12).Average();

    static double Level(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    /// <summary>The power of overlapping windows, each of some hops.</summary>
    static double[] Windows(Bus bus, int hop, int hops)
    {
        var powers = new double[bus.Length / hop + hops];
        Biquad.Filter shelf = Biquad.HighShelf(1681.97, 4, 0.7072).Start(), pass = Biquad.HighPass(38.1355, 0.5003).Start();
        for (int start = 0, window = 0; start < bus.Length; start += hop, window++)
        {
            var power = Vector128<double>.Zero;
            for (int i = start; i < Math.Min(start + hop, bus.Length); i++)
            {
                Vector128<double> heard = pass.Next(shelf.Next(Vector128.Create(bus.Left[i], (double)bus.Right[i])));
                power += heard * heard;
            }
            powers[window] = Vector128.Sum(power) / hop / hops;
        }
        for (int i = 0; i + hops <= powers.Length; i++)
            powers[i] = powers[i..(i + hops)].Sum();
        return powers[..(powers.Length - hops + 1)];
    }
}
