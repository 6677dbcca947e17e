/*
 * Plays a note by reading one-period tables at a changing speed, once for each voice. Shape
 * computes loudness and brightness, and Bend the speed, one value for each block of samples; Play
 * draws straight lines between them. Tables makes a dark and a bright wave for the rounded pitch
 * and keeps them for later notes, and the brightness mixes the two. One Chance runs through Shape,
 * Bend and the starting phases, so a changed order of draws changes the sound. The right channel
 * is written only if there are several voices.
 */
namespace Builder.Audio;

/// <summary>Reeds, bows and pipes: one wave for each voice, from a dark and a bright table, shaped by breath or bow.</summary>
sealed class Sustained(Settings text) : Instrument
{
    /// <summary>
    /// Size must be a power of two, because indices are wrapped with &amp; (Size - 1).
    /// </summary>
    const int Size = 4096, Block = 64;

    readonly double[] voices = text.All("voices") is { Length: > 0 } cents ? cents : [0];
    readonly double[] formants = text.All("formants");
    readonly double[] vibrato = [text.Get("vibrato", 0), text.Get("vibrato", 5.4, 1), text.Get("vibrato", 0.3, 2)];
    readonly double[] shake = [text.Get("shake", 0), text.Get("shake", 4.5, 1)];
    readonly double tilt = text.Get("tilt", 6), soft = text.Get("soft", 6), top = text.Get("top", 6000), even = text.Get("even", 0);
    readonly double attack = text.Get("attack", 0.05), release = text.Get("release", 0.08);
    readonly double swell = text.Get("swell", 0), drift = text.Get("drift", 3), scoop = text.Get("scoop", 0);
    readonly Dictionary<int, (float[] Dark, float[] Bright)> tables = [];

    public override bool Wide => voices.Length > 1;

    public override void Play(Note note, Bus bus, int start)
    {
        var chance = new Chance(note.Seed);
        // The tail lasts 1.5 releases, the point where Shape's fade reaches zero. Fewer than two
        // blocks leave no pair of values to draw a line between.
        int blocks = (int)((note.Seconds + release * 1.5) * Bus.Rate) / Block;
        if (blocks < 2)
            return;
        var (loudness, brightness) = Shape(note, blocks, ref chance);
        var (dark, bright) = Tables((int)Math.Round(note.Pitch));
        for (int voice = 0; voice < voices.Length; voice++)
        {
            var pitch = Bend(note, voices[voice], blocks, ref chance);
            // Voices spread evenly, three of them at -0.6, 0 and 0.6. Dividing by their number
            // under the root keeps the total power from growing with it.
            float side = voices.Length == 1 ? 0 : 1.2f * voice / (voices.Length - 1) - 0.6f;
            float left = MathF.Sqrt((1 - side) / voices.Length), right = MathF.Sqrt((1 + side) / voices.Length);
            float phase = (chance.Next() + 1) * Size / 2;
            // A note that the end cuts off is played like a whole one, so that a loop's beginning sounds the same both times.
            for (int block = 0; block + 1 < blocks && start + (block + 1) * Block <= bus.Length; block++)
            {
                float gain = loudness[block], gainStep = (loudness[block + 1] - gain) / Block;
                float mix = brightness[block], step = pitch[block], stepStep = (pitch[block + 1] - step) / Block;
                int at = start + block * Block;
                for (int i = at; i < at + Block; i++)
                {
                    int index = (int)phase;
                    float part = phase - index;
                    int first = index & (Size - 1), next = (index + 1) & (Size - 1);
                    float low = dark[first] + part * (dark[next] - dark[first]), high = bright[first] + part * (bright[next] - bright[first]);
                    float sample = gain * (low + mix * (high - low));
                    bus.Left[i] += sample * left;
                    if (voices.Length > 1)
                        bus.Right[i] += sample * right;
                    phase += step;
                    step += stepStep;
                    gain += gainStep;
                }
                // A float loses its fine steps as it grows, so the phase is brought back into the
                // table after each block.
                phase %= Size;
            }
        }
    }

    /// <summary>Loudness and brightness over the note: it speaks, swells, sinks and lets go.</summary>
    (float[] Loudness, float[] Brightness) Shape(Note note, int blocks, ref Chance chance)
    {
        float[] loudness = new float[blocks], brightness = new float[blocks];
        double gain = Tone.Gain(note.Loudness - 18 - 0.1 * (note.Pitch - 60)), rise = Math.Min(attack * (note.Joined ? 0.6 : 1), note.Seconds * 0.35);
        double flutter = 0;
        for (int i = 0; i < blocks; i++)
        {
            double time = i * (double)Block / Bus.Rate, left = time - note.Seconds;
            flutter += 0.03 * (6 * chance.Next() - flutter);
            double level = time < rise ? Math.Pow(Math.Sin(Math.PI / 2 * time / rise), note.Joined ? 1 : 1.5) : 1;
            // The exponential alone would not reach silence; the straight factor brings it to zero
            // at 1.5 releases, so the note ends without a click.
            if (left > 0)
                level *= Math.Exp(-left / release * 4) * Math.Max(0, 1 - left / (release * 1.5));
            double arc = Math.Sin(Math.PI * Math.Pow(Math.Clamp(time / note.Seconds, 0, 1), 0.8));
            // The change is laid so that its louder end is the written loudness: 3 runs from -3 to
            // 0, and -3 runs from 0 to -3. Notes under 0.8 seconds swell less, in proportion to
            // their length.
            double breath = swell * Math.Min(1, note.Seconds / 0.8) * (arc - 0.5) + shake[0] * Math.Sin(2 * Math.PI * shake[1] * time) + flutter
                + note.Change * Math.Min(1, time / note.Seconds) - Math.Max(0, note.Change);
            loudness[i] = (float)(gain * level * Tone.Gain(breath));
            brightness[i] = (float)Math.Clamp((note.Brightness + breath / 15) * level + 0.2 * Math.Exp(-time / 0.06), 0, 1);
        }
        return (loudness, brightness);
    }

    /// <summary>How far the wave moves at each sample: its own tuning, a slow drift, a late vibrato and a scoop into the note.</summary>
    float[] Bend(Note note, double cents, int blocks, ref Chance chance)
    {
        var steps = new float[blocks];
        double wander = chance.Next() * drift, offset = chance.Next() * Math.PI, speed = vibrato[1] * (1 + 0.06 * chance.Next());
        // A joined note slides in from the one before, starting 60 cents off for each semitone
        // between them and at most 120; others start scoop cents low.
        double from = note.Joined ? Math.Clamp(note.Before - note.Pitch, -2, 2) * 60 : -scoop;
        for (int i = 0; i < blocks; i++)
        {
            double time = i * (double)Block / Bus.Rate;
            wander += 0.03 * (drift * chance.Normal() * 0.5 - 0.1 * wander);
            double depth = vibrato[0] * Math.Clamp((time - vibrato[2]) / 0.35, 0, 1);
            double bend = cents + wander + depth * Math.Sin(2 * Math.PI * speed * time + offset) + from * Math.Exp(-time / 0.018);
            steps[i] = (float)(Size * Pitch.Hertz(note.Pitch + bend / 100) / Bus.Rate);
        }
        return steps;
    }

    (float[] Dark, float[] Bright) Tables(int pitch)
    {
        if (tables.TryGetValue(pitch, out var known))
            return known;
        var (dark, bright) = (new float[Size], new float[Size]);
        double hertz = Pitch.Hertz(pitch), power = 0;
        // Harmonics stop below 17000 Hz, so a4 at 440 Hz has 38 and higher notes have fewer; a
        // table made for one pitch therefore does not suit a distant one.
        for (int harmonic = 1; harmonic * hertz < 17000; harmonic++)
        {
            double level = Strength(harmonic, harmonic * hertz), gain = Tone.Gain(level), dull = Tone.Gain(-soft * Math.Log2(harmonic));
            power += gain * gain / 2;
            for (int i = 0; i < Size; i++)
            {
                // The offset depends on the harmonic alone and keeps the peaks from piling up at
                // one point. Both tables share it, so mixing them cancels no harmonic.
                float wave = (float)(gain * Sines[(i * harmonic + harmonic * harmonic * 97) & (Size - 1)]);
                bright[i] += wave;
                dark[i] += wave * (float)dull;
            }
        }
        // Both are divided by the bright table's root mean square, which brings that table to 1
        // and keeps the dark one's strength relative to it.
        for (int i = 0; i < Size; i++)
            (dark[i], bright[i]) = (dark[i] / (float)Math.Sqrt(power), bright[i] / (float)Math.Sqrt(power));
        return tables[pitch] = (dark, bright);
    }

    static readonly float[] Sines = [.. Enumerable.Range(0, Size).Select(i => MathF.Sin(2 * MathF.PI * i / Size))];

    /// <summary>The strength of a harmonic: the source's slope, weak even ones in a closed pipe, and the body's fixed resonances.</summary>
    double Strength(int harmonic, double hertz)
    {
        // Two slopes add up: tilt for each octave above the fundamental, and a second one that
        // takes away 6 at top and about 14 an octave higher.
        double level = -tilt * Math.Log2(harmonic) - 6 * Math.Log2(1 + Math.Pow(hertz / top, 2));
        if (harmonic % 2 == 0)
            level += even * Math.Clamp(1 - hertz / 3000, 0, 1);
        // Read in threes of centre, height and width in octaves: one width away from the centre,
        // about 37 per cent of the height is left.
        for (int i = 0; i + 2 < formants.Length; i += 3)
            level += formants[i + 1] * Math.Exp(-Math.Pow(Math.Log2(hertz / formants[i]) / formants[i + 2], 2));
        return level;
    }
}
