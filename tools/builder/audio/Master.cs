namespace Builder.Audio;

/// <summary>Brings a mix to its loudness: a tape's warmth, then a limiter.</summary>
static class Master
{
    const int Block = 64;

    /// <param name="written">The file to blame if there is nothing to hear.</param>
    public static void Finish(Bus mix, double loudness, Func<Bus, double> measure, string written)
    {
        double heard = measure(mix);
        if (!(heard > -100) || mix.Channels.Any(channel => !float.IsFinite(channel.Sum())))
            throw new ContentException(written, 1, "nothing of this can be heard");
        var raw = mix.Channels.Select(channel => (float[])channel.Clone()).ToArray();
        double gain = loudness - heard;
        for (int round = 0; round < 3; round++)
        {
            for (int channel = 0; channel < 2; channel++)
                Warm(raw[channel], mix.Channels[channel], (float)Tone.Gain(gain));
            Limit(mix);
            double missing = loudness - measure(mix);
            if (Math.Abs(missing) < 0.1)
                return;
            gain += missing;
        }
    }

    /// <summary>Tape bends loud waves a little before it clips them.</summary>
    static void Warm(float[] from, float[] to, float gain)
    {
        for (int i = 0; i < from.Length; i++)
        {
            float x = Math.Clamp(from[i] * gain * 0.7f, -3, 3), square = x * x;
            to[i] = x * (27 + square) / (27 + 9 * square) / 0.7f;
        }
    }

    /// <summary>Turns down around peaks, quickly before and slowly after them. The end counts as what comes before the beginning.</summary>
    static void Limit(Bus mix)
    {
        int blocks = (mix.Length + Block - 1) / Block;
        var gains = new float[blocks];
        for (int i = 0; i < blocks; i++)
        {
            float peak = 1e-9f;
            foreach (float[] channel in mix.Channels)
            {
                // The wave also peaks between the samples.
                for (int at = Math.Max(1, i * Block); at < Math.Min(mix.Length - 2, (i + 1) * Block); at++)
                    peak = Math.Max(peak, Math.Max(Math.Abs(channel[at]), Math.Abs(0.6f * (channel[at] + channel[at + 1]) - 0.1f * (channel[at - 1] + channel[at + 2]))));
            }
            gains[i] = Math.Min(1, (float)Tone.Gain(-2.5) / peak);
        }
        for (int i = 2 * blocks - 1; i >= 0; i--)
            gains[i % blocks] = Math.Min(gains[i % blocks], gains[(i + 1) % blocks] + 0.06f);
        for (int i = 1; i < 2 * blocks; i++)
            gains[i % blocks] = Math.Min(gains[i % blocks], gains[(i - 1) % blocks] + 0.012f);
        for (int i = 0; i < blocks; i++)
        {
            float gain = Math.Min(gains[(i + blocks - 1) % blocks], gains[i]), step = (Math.Min(gains[i], gains[(i + 1) % blocks]) - gain) / Block;
            for (int at = i * Block; at < Math.Min(mix.Length, (i + 1) * Block); at++, gain += step)
                (mix.Left[at], mix.Right[at]) = (mix.Left[at] * gain, mix.Right[at] * gain);
        }
    }
}
