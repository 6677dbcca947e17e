/*
 * Adds a note to the left channel of the bus by letting a burst of shaped noise circulate in a
 * delay line about one period long. Play starts one Pluck for each player, the later ones slightly
 * late and all of them detuned if there are several; they draw from one Chance, so the order of
 * draws decides the sound. Pluck works out the loop's filters, lets Excite fill the line, then
 * reads and rewrites it sample by sample.
 */
namespace Builder.Audio;

/// <summary>A plucked string: a delay line that goes round and loses its highs first.</summary>
sealed class Plucked(Settings text) : Instrument
{
    readonly double ring = text.Get("ring", 1), ringOfHighs = text.Get("highs", 0.2);
    readonly double place = text.Get("place", 0.2), pick = text.Get("pick", 2500), grit = text.Get("grit", 0.2);
    readonly double damp = text.Get("damp", 0), shorten = text.Get("shorten", 0.5);
    readonly int players = (int)text.Get("players", 1);

    public override void Play(Note note, Bus bus, int start)
    {
        var chance = new Chance(note.Seed);
        for (int player = 0; player < players; player++)
        {
            int late = player == 0 ? 0 : (int)((0.006 + 0.006 * chance.Next()) * Bus.Rate);
            double pitch = note.Pitch + (players > 1 ? 0.05 * chance.Next() : 0);
            if (start + late < bus.Length)
                Pluck(note, pitch, bus.Left.AsSpan(start + late), ref chance);
        }
    }

    void Pluck(Note note, double pitch, Span<float> target, ref Chance chance)
    {
        double hertz = Pitch.Hertz(pitch), period = Bus.Rate / hertz, turn = 2 * Math.PI / period;
        double length = Math.Pow(Pitch.Hertz(57) / hertz, shorten) * ring;
        // The factor for each round leaves e^-6.908, about 0.001, after the wanted seconds; here
        // these are ringOfHighs, met at 3000 Hz or at the second harmonic if that is higher.
        double pole = Pole(Math.Exp(-6.908 / (ringOfHighs * hertz)), Math.Cos(2 * Math.PI * Math.Max(3000, hertz * 2) / Bus.Rate));
        double lowest = (1 - pole) / Math.Sqrt(1 - 2 * pole * Math.Cos(turn) + pole * pole);
        // The low-pass delays the wave too, so its delay is taken off the period. What remains is
        // split: 100.2 samples become 99 in the line and 1.2 in the all-pass that bend controls.
        double rest = period - Math.Atan2(pole * Math.Sin(turn), 1 - pole * Math.Cos(turn)) / turn;
        int size = Math.Max(2, (int)(rest - 0.3));
        double fraction = rest - size;
        // Dividing by lowest makes up for what the low-pass takes from the fundamental; the cap
        // below 1 keeps the loop from growing.
        float keep = (float)Math.Min(0.99995, Math.Exp(-6.908 / (length * hertz)) / lowest);
        float blend = (float)(1 - pole), bend = (float)((1 - fraction) / (1 + fraction));

        var line = new float[size];
        Excite(line, note, ref chance);
        int sounding = Math.Min(target.Length, (int)(length * 1.25 * Bus.Rate));
        int held = damp > 0 ? (int)(note.Seconds * Bus.Rate) : sounding;
        float low = 0, before = 0, output = 0, fade = (float)Math.Exp(-6.908 / (Math.Max(0.01, damp) * Bus.Rate)), gain = 1;
        for (int i = 0, at = 0; i < sounding && gain > 1e-4f; i++)
        {
            float sample = line[at];
            low += blend * (sample - low);
            output = bend * (low - output) + before;
            before = low;
            line[at] = keep * output;
            at = at + 1 == size ? 0 : at + 1;
            if (i > held)
                gain *= fade;
            target[i] += sample * gain * Math.Min(1, i / 50f);
        }
    }

    /// <summary>The string's shape when it is let go: smooth from a soft finger, with a notch where it was plucked.</summary>
    void Excite(float[] line, Note note, ref Chance chance)
    {
        float smooth = Tone.Smooth(pick * Math.Pow(2, 2 * note.Brightness - 1)), a = 0, b = 0;
        int notch = (int)(line.Length * Math.Clamp(place + 0.03 * chance.Next(), 0.02, 0.5));
        // The first round, below zero, only settles the filters, so that the line's end joins its
        // beginning.
        for (int i = -line.Length; i < line.Length; i++)
        {
            a += smooth * ((i == 0 || i == -line.Length ? line.Length * 0.5f : 0) + (float)grit * 3 * chance.Next() - a);
            b += smooth * (a - b);
            if (i < 0)
                continue;
            line[i] += b;
            // Taking the same noise away again a notch later silences harmonics: a notch of a
            // fifth of the line removes every fifth one.
            line[(i + notch) % line.Length] -= b;
        }
        float mean = line.Average(), power = MathF.Sqrt(line.Sum(x => (x - mean) * (x - mean)) / line.Length) + 1e-9f;
        float gain = (float)Tone.Gain(note.Loudness - 18) / power;
        for (int i = 0; i < line.Length; i++)
            line[i] = (line[i] - mean) * gain;
    }

    /// <summary>The pole of a one-pole low-pass with that gain at the frequency with that cosine.</summary>
    static double Pole(double gain, double cosine)
    {
        // The squared gain of the filter gives a quadratic in the pole, whose smaller root lies
        // below 1. Near a gain of 1 its divisor vanishes, so 0, no filtering, is returned.
        double power = gain * gain, half = 1 - power * cosine;
        return power > 0.9999 ? 0 : (half - Math.Sqrt(half * half - (1 - power) * (1 - power))) / (1 - power);
    }
}
