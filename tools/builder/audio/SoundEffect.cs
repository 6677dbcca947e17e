namespace Builder.Audio;

/// <summary>Plays one sound: a few words about the whole, then its layers. A sound that is heard often has several takes.</summary>
static class SoundEffect
{
    /// <summary>Silence between two takes, so that the file's coding does not let one be heard in the other.</summary>
    const int Gap = 2048;

    public static Recording Of(Orchestra orchestra, string path)
    {
        var about = new Settings();
        List<Layer> layers = [];
        foreach (Line line in Line.Read(path))
        {
            if (line.Words[0] is "loud" or "hall" or "vary" or "takes")
                about.Add(line, line.Words);
            else
                layers.Add(new Layer(line, orchestra));
        }
        double loud = about.Get("loud", -22), hall = about.Get("hall", 0.15), vary = about.Get("vary", 40) / 100;
        int count = Math.Max(1, (int)about.Get("takes", 1));
        about.Finish();
        var sound = new Layered(layers) { Body = [] };
        Bus[] takes = [.. Enumerable.Range(1, count).Select(take => Play(sound, (uint)take, vary, hall, loud, path))];
        int length = takes.Max(take => take.Length) + (count > 1 ? Gap : 0);
        var all = new Bus(length * count);
        for (int i = 0; i < count; i++)
        {
            for (int channel = 0; channel < 2; channel++)
                takes[i].Channels[channel].CopyTo(all.Channels[channel], i * length);
        }
        return new(all, Takes: count);
    }

    static Bus Play(Layered sound, uint take, double vary, double hall, double loud, string path)
    {
        var chance = new Chance(take * 977);
        chance.Next();
        Bus mix = new(5 * Bus.Rate), echo = new(5 * Bus.Rate);
        double pitch = 60 + (take == 1 ? 0 : vary * chance.Next());
        sound.Play(new Note(pitch, 1, 0, take), mix, 0);
        echo.Add(mix, 1, 1);
        Hall.Fill(echo);
        mix.Add(echo, (float)hall, (float)hall);
        Master.Finish(mix, loud, Loudness.OfSound, path);
        return mix.Trimmed();
    }
}
