/*
 * Replaces the sound on a bus by its echo, through fast convolution with a response that is made
 * once and kept as a spectrum. Fill halves the rate, takes the signal block by block through
 * Forward, a multiplication and Backward, and adds the overlapping results back at the full rate.
 * Response draws from a fixed seed, so the echo is the same in every run. The transforms work in
 * place and only for arrays of Size.
 */
namespace Builder.Audio;

/// <summary>
/// The echo of a small wooden theatre: a few early reflections, then noise that dies away, highs first. It is reckoned
/// at half the rate, as nothing above 8 kHz comes back from the walls. Left and right travel as the two parts of one
/// complex signal; a complex response makes them cross.
/// </summary>
static class Hall
{
    /// <summary>
    /// A block of Hop samples and a response of Length give Hop + Length - 1 = Size - 1 samples, so
    /// the end of a block's echo never wraps around onto its start. In numbers: 97997 + 33075 - 1 =
    /// 131071.
    /// </summary>
    const int Size = 1 << 17, Rate = Bus.Rate / 2, Length = (int)(1.5 * Rate), Hop = Size - Length;

    static readonly float[] cosines = [.. Enumerable.Range(0, Size / 2).Select(i => (float)Math.Cos(2 * Math.PI * i / Size))];
    static readonly float[] sines = [.. Enumerable.Range(0, Size / 2).Select(i => (float)Math.Sin(2 * Math.PI * i / Size))];
    /// <summary>
    /// Must stay below the two tables: static fields are set in the order of the text, and Response
    /// already transforms with them.
    /// </summary>
    static readonly (float[] X, float[] Y) response = Response();

    /// <summary>Turns what is played on a bus into its echo.</summary>
    public static void Fill(Bus bus)
    {
        float[] left = Halve(bus.Left), right = Halve(bus.Right), x = new float[Size], y = new float[Size];
        bus.Clear();
        for (int start = 0; start < left.Length; start += Hop)
        {
            int count = Math.Min(Hop, left.Length - start);
            Array.Clear(x);
            Array.Clear(y);
            Array.Copy(left, start, x, 0, count);
            Array.Copy(right, start, y, 0, count);
            Forward(x, y);
            for (int i = 0; i < Size; i++)
                (x[i], y[i]) = (x[i] * response.X[i] - y[i] * response.Y[i], x[i] * response.Y[i] + y[i] * response.X[i]);
            Backward(x, y);
            // Each result goes to an even sample, and the mean of two neighbours to the odd one
            // after it. What rings past the end of the bus is dropped.
            for (int i = 0, at = 2 * start; i < Size - 1 && at + 1 < bus.Length; i++, at += 2)
            {
                bus.Left[at] += x[i];
                bus.Left[at + 1] += (x[i] + x[i + 1]) / 2;
                bus.Right[at] += y[i];
                bus.Right[at + 1] += (y[i] + y[i + 1]) / 2;
            }
        }
    }

    static float[] Halve(float[] samples)
    {
        var half = new float[samples.Length / 2];
        // Weights of 1/4, 1/2 and 1/4 soften the highs that would fold down at half the rate.
        // Sample 0 stays silent, as it has no left neighbour.
        for (int i = 1; i < half.Length; i++)
            half[i] = samples[2 * i] / 2 + (samples[2 * i - 1] + samples[2 * i + 1]) / 4;
        return half;
    }

    static (float[] X, float[] Y) Response()
    {
        float[][] parts = [new float[Size], new float[Size]];
        var chance = new Chance(5);
        foreach (float[] part in parts)
        {
            float low = 0, lower = 0;
            for (int i = (int)(0.014 * Rate); i < Length; i++)
            {
                // Three factors: a fall by 60 dB in 1.25 seconds (6.908 is ln 1000), a swelling
                // from 12 ms on, and a fade over the last 2000 samples.
                double time = i / (double)Rate, loudness = Math.Exp(-6.908 * time / 1.25) * (1 - Math.Exp(-(time - 0.012) / 0.025)) * Math.Min(1, (Length - i) / 2000.0);
                low += Tone.Smooth(2 * (900 + 6000 * Math.Exp(-time / 0.35))) * (chance.Next() - low);
                lower += Tone.Smooth(2 * 170) * (low - lower);
                part[i] = (low - lower) * (float)loudness;
            }
            foreach (int milliseconds in new[] { 11, 17, 23, 31, 38, 47, 59 })
            {
                int at = (int)((milliseconds + 2.5 * chance.Next()) * Rate / 1000);
                for (int i = 0; i < 6; i++)
                    part[at + i] += (chance.Next() > 0 ? 1.5f : -1.5f) * MathF.Exp(-milliseconds / 40f) * (6 - i) / 12;
            }
        }
        // Sets the energy of both parts together to 1.5 squared. The division by Size below
        // belongs to Backward, which does not scale its result.
        float gain = 1.5f / MathF.Sqrt(parts.Sum(part => part.Sum(sample => sample * sample)));
        for (int i = 0; i < Size; i++)
            (parts[0][i], parts[1][i]) = (parts[0][i] * gain / Size, parts[1][i] * gain / Size);
        Forward(parts[0], parts[1]);
        return (parts[0], parts[1]);
    }

    /// <summary>Fourier transform into shuffled order, which Backward undoes: a convolution needs no sorting.</summary>
    static void Forward(float[] x, float[] y)
    {
        // The half shrinks as the stride grows, so turn stays below Size / 2 and half a circle of
        // cosines is enough.
        for (int half = Size / 2, stride = 1; half >= 1; half /= 2, stride *= 2)
            for (int start = 0; start < Size; start += 2 * half)
                for (int i = start, j = start + half, turn = 0; i < start + half; i++, j++, turn += stride)
                {
                    float dx = x[i] - x[j], dy = y[i] - y[j], c = cosines[turn], s = sines[turn];
                    (x[i], y[i]) = (x[i] + x[j], y[i] + y[j]);
                    (x[j], y[j]) = (dx * c + dy * s, dy * c - dx * s);
                }
    }

    static void Backward(float[] x, float[] y)
    {
        // Runs the steps of Forward in reverse with the opposite rotation, which brings the
        // samples back into their natural order, but Size times as large.
        for (int half = 1, stride = Size / 2; half < Size; half *= 2, stride /= 2)
            for (int start = 0; start < Size; start += 2 * half)
                for (int i = start, j = start + half, turn = 0; i < start + half; i++, j++, turn += stride)
                {
                    float c = cosines[turn], s = sines[turn], dx = x[j] * c - y[j] * s, dy = y[j] * c + x[j] * s;
                    (x[j], y[j]) = (x[i] - dx, y[i] - dy);
                    (x[i], y[i]) = (x[i] + dx, y[i] + dy);
                }
    }
}
