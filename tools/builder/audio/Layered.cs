/*
 * Builds a sound from layers, each of which plays filtered noise, a gliding tone or another
 * instrument, once or several times. Layered hands one source of chance through its layers in
 * turn, so a note's seed settles the whole sound, and the order of the layers matters. Layer.Play
 * places the strokes; Sound makes noise and tones sample by sample, with Envelope for the loudness
 * and a Sweep for each filter. Of the note, only pitch, loudness and seed count, not its length.
 */
namespace Builder.Audio;

/// <summary>Drums, brushes, paper and whole sounds: layers of noise, tones and other instruments.</summary>
sealed class Layered(List<Layer> layers) : Instrument
{
    public override bool Wide => true;

    public override bool Pitched => false;

    public override void Play(Note note, Bus bus, int start)
    {
        var chance = new Chance(note.Seed);
        foreach (Layer layer in layers)
            layer.Play(note, bus, start, ref chance);
    }
}

/// <summary>One line of a sound: what sounds, when, how it is filtered and how it dies away.</summary>
sealed class Layer
{
    /// <summary>
    /// Envelope, pitch and filters are reckoned anew every 16 samples, about 0.36 ms, which spares
    /// most of the costly functions.
    /// </summary>
    const int Block = 16;

    readonly Instrument? instrument;
    readonly double[] pitches;
    readonly bool noise;
    readonly double at, level, pan, attack, hold, fall, q, slide, grain, buzz, loose, times;
    readonly double[] every, wobble;
    readonly (Passes Passes, double[] Range)[] filters;

    public Layer(Line line, Orchestra orchestra)
    {
        string source = line.Words[0];
        var text = new Settings(line, line.Words);
        pitches = text.All(source);
        noise = source == "noise";
        // Find knows just the instruments that are already complete, so a layer can use only what
        // stands above it in the text.
        instrument = noise || source == "tone" ? null : orchestra.Find(source, line);
        if (!noise && pitches.Length == 0)
            throw line.Error($"'{source}' needs a pitch");
        (at, level, pan, times) = (text.Get("at", 0), text.Get("level", 0), text.Get("pan", 0) / 100, text.Get("times", 1));
        (attack, hold, fall) = (text.Get("attack", 0.001), text.Get("hold", 0), text.Get("fall", 0.1));
        (grain, buzz, loose, q) = (text.Get("grain", 0), text.Get("buzz", 0), text.Get("loose", 0.12), text.Get("q", 0.8));
        (every, wobble) = (text.All("every"), text.All("wobble"));
        // Filters run in the order of the enum, whatever the order in the line.
        filters = [.. Enum.GetValues<Passes>().Select(passes => (passes, text.All($"{passes}".ToLowerInvariant()))).Where(filter => filter.Item2.Length > 0)];
        slide = text.Get("slide", attack + hold + fall / 5);
        text.Finish();
    }

    public void Play(Note note, Bus bus, int start, ref Chance chance)
    {
        double time = at;
        // An instrument plays its pitches in turn, each at least once. For a tone they are the
        // stations of one glide and add no strokes.
        int count = instrument != null ? Math.Max(pitches.Length, (int)times) : (int)times;
        for (int i = 0; i < count; i++)
        {
            // Waits move from the first to the last value in equal ratios: "every 0.1 0.4" with 3
            // times gives 0.1, 0.2 and 0.4, so strokes at 0, 0.1 and 0.3 seconds before they are
            // loosened.
            double wait = every.Length == 0 ? 0 : every[0] * Math.Pow(every[^1] / every[0], count < 2 ? 0 : i / (count - 1.0));
            int from = start + (int)(Math.Max(0, time + (i == 0 ? 0 : loose * wait * chance.Next())) * Bus.Rate);
            double strength = note.Loudness + level + (instrument?.Level ?? 0) + (count > 1 ? 1.5 * chance.Next() : 0);
            // Drawn before the length is checked, so that strokes past the end of the bus do not
            // shift the chance of later layers. The result lies between 1e9 and 3e9 and fits a
            // uint.
            uint seed = (uint)(chance.Next() * 1e9 + 2e9);
            if (from < bus.Length && instrument != null)
            {
                // The instrument needs a bus of its own, because Finish copies channels and
                // filters everything on it.
                var part = new Bus(bus.Length);
                instrument.Play(new Note(Pitch.Of(pitches[i % pitches.Length]) + note.Pitch - 60, Math.Max(hold, 0.05), strength, seed), part, from);
                instrument.Finish(part);
                bus.Add(part, (float)Math.Sqrt((1 - pan) / 2), (float)Math.Sqrt((1 + pan) / 2));
            }
            else if (from < bus.Length)
                Sound(bus, from, Math.Pow(2, (note.Pitch - 60) / 12), Tone.Gain(strength - 12), new Chance(seed));
            time += wait;
        }
    }

    void Sound(Bus bus, int start, double ratio, double gain, Chance chance)
    {
        // The fall reaches -60 dB after its time; a fifth more takes it to about -72 dB, where
        // stopping is not heard.
        int length = Math.Min(bus.Length - start, (int)((attack + hold + fall * 1.2) * Bus.Rate));
        double phase = 0, step = 0, burst = 0;
        float left = (float)Math.Sqrt(1 - pan), right = (float)Math.Sqrt(1 + pan), envelope = 0, soft = 0;
        // Sweep is a struct with a memory: it has to be used in place in the array, as a copy
        // would lose its state.
        Sweep[] sweeps = [.. filters.Select(filter => new Sweep(q, filter.Passes))];
        double burstFade = Math.Exp(-1 / (0.0012 * Bus.Rate)), burstChance = 2 * grain / Bus.Rate;
        for (int i = 0; i < length; i++)
        {
            // Also true for the first sample, so each filter is tuned before its first Next.
            if (i % Block == 0)
            {
                double time = i / (double)Bus.Rate, moved = 1 - Math.Exp(-time / Math.Max(0.001, slide));
                envelope = (float)(gain * Envelope(time));
                if (!noise)
                    step = 2 * Math.PI * Between(pitches, moved) * ratio / Bus.Rate;
                for (int k = 0; k < sweeps.Length; k++)
                    sweeps[k].Tune(Between(filters[k].Range, moved) * ratio);
            }
            float sample;
            if (noise)
            {
                // Paper and cloth swallow the hiss.
                sample = soft += 0.55f * (chance.Next() * 1.6f - soft);
                if (grain > 0)
                {
                    burst *= burstFade;
                    // Next() + 1 lies between 0 and 2, so a burst begins with a chance of grain /
                    // Rate per sample: about "grain" bursts a second.
                    if (chance.Next() + 1 < burstChance)
                        burst = Math.Max(burst, 0.4 + 2.6 * Math.Pow(Math.Abs(chance.Next()), 3));
                    sample *= (float)(burst + 0.03);
                }
            }
            else
            {
                phase += step;
                sample = (float)Math.Sin(phase);
                if (buzz > 0)
                    sample = (float)Math.Tanh(sample * (1 + buzz) + 0.3 * buzz) * 0.8f;
            }
            for (int k = 0; k < sweeps.Length; k++)
                sample = sweeps[k].Next(sample);
            bus.Left[start + i] += sample * envelope * left;
            bus.Right[start + i] += sample * envelope * right;
        }
    }

    double Envelope(double time)
    {
        double falling = time - attack - hold;
        double shape = time < attack ? Math.Pow(time / attack, 1.5) : falling < 0 ? 1 : Math.Exp(-6.908 * falling / fall);
        // Wobble is a rate and a depth: "6 0.4" swings between 0.6 and 1 six times a second,
        // beginning at 0.6. A single value does nothing.
        if (wobble.Length > 1)
            shape *= 1 - wobble[1] * (0.5 + 0.5 * Math.Cos(2 * Math.PI * wobble[0] * time));
        return shape;
    }

    /// <summary>
    /// Moves in equal ratios, as the ear hears pitch: from 400 to 100, halfway is 200. A single
    /// value stays where it is.
    /// </summary>
    static double Between(double[] range, double moved) => range[0] * Math.Pow(range[^1] / range[0], moved);
}

/// <summary>
/// The names in lower case are the words that a layer's line uses, and their order is that of
/// filtering.
/// </summary>
enum Passes
{
    High,
    Low,
    Band,
}

/// <summary>A state-variable filter whose frequency may move while it sounds.</summary>
struct Sweep(double q, Passes passes)
{
    float g, a, s1, s2;
    readonly float r = (float)(1 / q);

    public void Tune(double hertz)
    {
        // The limits keep the tangent finite, which it is not at half the rate. s1 and s2 stay
        // untouched, so the sound goes on while the frequency moves.
        g = (float)Math.Tan(Math.PI * Math.Clamp(hertz, 20, 18000) / Bus.Rate);
        a = 1 / (1 + g * (g + r));
    }

    public float Next(float x)
    {
        float high = (x - (r + g) * s1 - s2) * a, band = g * high + s1, low = g * band + s2;
        s1 = g * high + band;
        s2 = g * band + low;
        return passes switch { Passes.High => high, Passes.Low => low, _ => band * r };
    }
}
