namespace Builder.Audio;

/// <summary>A piece as written: who plays what when. Time is counted in quarter notes from the beginning.</summary>
sealed class Score
{
    public double Tempo { get; set; } = 100;
    public int Beats { get; set; } = 4;
    public double Beat { get; set; } = 1;
    public int[] Scale { get; set; } = [0, 2, 4, 5, 7, 9, 11];
    public uint Seed { get; set; } = 1;
    public double Hall { get; set; } = 0.3;
    public double Swing { get; set; } = 0.5;
    public double Loudness { get; set; } = -16;

    /// <summary>The first and the last bar of the loop; null if the piece ends.</summary>
    public (int From, int To)? Loop { get; set; }

    public List<Track> Tracks { get; } = [];
    public List<(double Start, double Length, double From, double To)> Tempos { get; } = [];
    public double Bar => Beats * Beat;
    public double Length => Tempos.Sum(part => part.Length);

    public double Seconds(double time)
    {
        double seconds = 0;
        foreach (var (start, length, from, to) in Tempos)
        {
            double inside = Math.Min(time - start, length), change = (to - from) / length;
            if (inside > 0)
                seconds += Math.Abs(change) < 1e-6 ? 60 * inside / from : 60 / change * Math.Log(1 + change * inside / from);
        }
        return seconds;
    }

    /// <summary>Offbeats of a swung piece come late.</summary>
    public double Swung(double time)
    {
        double beat = Math.Floor(time + 1e-9), part = Math.Max(0, time - beat);
        return beat + (part < 0.5 ? part * 2 * Swing : Swing + (part - 0.5) * 2 * (1 - Swing));
    }
}

/// <summary>One player: an instrument with its seat on the stage.</summary>
sealed record Track(string Name, Instrument Instrument, double Pan, double Level, double Around, double Far, double Loose)
{
    public List<Event> Events { get; } = [];
}

/// <summary>A written note or chord.</summary>
sealed record Event(double Start, double[] Pitches, string Marks)
{
    public double Length { get; set; }
    public double Loudness { get; set; }
    public double End => Start + Length;
}
