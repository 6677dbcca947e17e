/*
 * Adds a note to the left channel as a sum of ringing partials, with a burst of noise on top if a
 * knock is set. The modes are read in threes: frequency ratio, level and length, the last scaled
 * by the pitch. The knock's three numbers are its level, frequency and fade time, which Play and
 * Knock share.
 */
namespace Builder.Audio;

/// <summary>Bars, tines, bells, blocks and skins: a handful of partials that ring, and the knock of what struck them.</summary>
sealed class Struck(Settings text) : Instrument
{
    readonly double[] modes = text.All("modes");
    readonly double[] knock = text.All("knock");
    readonly double hardness = text.Get("hardness", 10);
    readonly double shorten = text.Get("shorten", 0.6);
    readonly double mistuned = text.Get("mistuned", 0);

    public override void Play(Note note, Bus bus, int start)
    {
        var target = bus.Left.AsSpan(start);
        var chance = new Chance(note.Seed);
        // Seeded by the pitch, not the note, so that the same pitch is equally mistuned each time
        // it is struck.
        double hertz = Pitch.Hertz(note.Pitch + mistuned / 100 * new Chance((uint)(note.Pitch * 7)).Next());
        double length = Math.Pow(Pitch.Hertz(72) / hertz, shorten), dull = hardness * (note.Brightness - 0.75);
        for (int i = 0; i + 2 < modes.Length; i += 3)
        {
            double level = modes[i + 1] + note.Loudness - 16 + (i > 0 ? dull + chance.Next() * 1.2 : 0);
            Tone.Ring(target, hertz * modes[i], Tone.Gain(level), modes[i + 2] * length);
        }
        if (knock.Length > 0)
            Knock(target, ref chance, Tone.Gain(knock[0] + note.Loudness + dull));
    }

    void Knock(Span<float> target, ref Chance chance, double gain)
    {
        float high = Tone.Smooth(knock[1] * 1.5), low = Tone.Smooth(knock[1] * 0.6), a = 0, b = 0;
        double envelope = gain * 3, fade = Math.Exp(-6.908 / (knock[2] * Bus.Rate));
        for (int i = 0; i < target.Length && envelope > 1e-5; i++, envelope *= fade)
        {
            // The difference of two low-passes leaves a band of noise around knock[1].
            a += high * (chance.Next() - a);
            b += low * (a - b);
            target[i] += (float)(envelope * Math.Min(1, i / 20.0)) * (a - b);
        }
    }
}
