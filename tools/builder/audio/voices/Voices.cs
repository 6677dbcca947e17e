namespace Builder.Audio;

/// <summary>The speakers of "voices.txt": each plays the <see cref="Melody"/> of what she says on her instrument.</summary>
sealed class Voices
{
    /// <summary>As loud as most sounds.</summary>
    const double Loud = -23;

    const double RingingOut = 0.45;
    const float Room = 0.1f;

    /// <summary>F, G, A, C and D: they sit well on nearly every chord of the theatre's music.</summary>
    static readonly int[] scale = [.. Enumerable.Range(24, 84).Where(pitch => pitch % 12 is 5 or 7 or 9 or 0 or 2)];

    readonly Dictionary<string, Speaker> speakers = [];
    readonly string path;

    public Voices(string path, Orchestra orchestra)
    {
        this.path = path;
        foreach (Line line in Line.Read(path))
        {
            var text = new Settings(line, line.Words.Skip(2));
            double around = Pitch.Of(text.Get("around", 440));
            speakers[line.Words[0]] = new(orchestra.Find(line.Words.ElementAtOrDefault(1) ?? "", line), Array.IndexOf(scale, scale.MinBy(pitch => Math.Abs(pitch - around))),
                text.Get("pace", 0.12), text.Get("range", 1), text.Get("hold", 0.8));
            text.Finish();
        }
    }

    /// <summary>Null where the sentence is all silence.</summary>
    /// <param name="written">Where it stands, for messages.</param>
    public Recording? Speak(string name, string sentence, Line written)
    {
        Speaker speaker = speakers.GetValueOrDefault(name) ?? throw written.Error($"{name} has no instrument in {Path.GetFileName(path)}");
        if (Melody.Of(sentence) is not [.., var last] tune)
            return null;
        var mix = new Bus((int)(((last.At + last.Beats) * speaker.Pace + RingingOut) * Bus.Rate));
        foreach (var (index, syllable) in tune.Index())
        {
            int pitch = scale[Math.Clamp(speaker.Home + (int)Math.Round(syllable.Step * speaker.Range), 0, scale.Length - 1)];
            var note = new Note(pitch, syllable.Beats * speaker.Pace * speaker.Hold, syllable.Stress + speaker.Instrument.Level, (uint)(index * 31 + sentence.Length));
            speaker.Instrument.Play(note, mix, (int)(syllable.At * speaker.Pace * Bus.Rate));
        }
        speaker.Instrument.Finish(mix);
        var echo = new Bus(mix.Length);
        echo.Add(mix, 1, 1);
        Hall.Fill(echo);
        mix.Add(echo, Room, Room);
        FadeOut(mix);
        Master.Finish(mix, Loud + tune.Max(syllable => syllable.Stress) / 2 - 1, Loudness.OfSound, written.File);
        return new(mix.Trimmed());
    }

    /// <summary>What rings long is damped, since the next line or a cut-in is waiting.</summary>
    static void FadeOut(Bus mix)
    {
        int length = (int)(RingingOut * Bus.Rate);
        foreach (float[] channel in mix.Channels)
        {
            for (int left = 0; left < length; left++)
                channel[^(left + 1)] *= MathF.Pow((float)left / length, 2);
        }
    }

    /// <param name="Home">Her own pitch, as a place in the scale.</param>
    sealed record Speaker(Instrument Instrument, int Home, double Pace, double Range, double Hold);
}
