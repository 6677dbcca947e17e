namespace Builder.Audio;

/// <summary>
/// One note for an instrument: loudness in decibels from a calm mezzo-forte, and how much it changes while it is held.
/// A joined note grows out of the one before.
/// </summary>
readonly record struct Note(double Pitch, double Seconds, double Loudness, uint Seed, double Change = 0, bool Joined = false, double Before = 0)
{
    /// <summary>How bright it is played, from 0 (very soft) to 1 (very loud).</summary>
    public double Brightness => Math.Clamp(0.5 + Loudness / 24, 0, 1);
}

/// <summary>Something that can add a note to a bus. What it sounds like stands in the orchestra's text.</summary>
abstract class Instrument
{
    /// <summary>The resonances of its body, for everything it plays: frequency, decibels and width each.</summary>
    public required Biquad[] Body { get; init; }

    /// <summary>Decibels that make it as loud as the others.</summary>
    public double Level { get; init; }

    /// <summary>Whether it fills both channels itself; the others play on the left one.</summary>
    public virtual bool Wide => false;

    public virtual bool Pitched => true;

    public abstract void Play(Note note, Bus bus, int start);

    /// <summary>Completes a bus on which only this has played.</summary>
    public void Finish(Bus part)
    {
        if (!Wide)
            part.Left.CopyTo(part.Right, 0);
        foreach (Biquad resonance in Body)
            resonance.Apply(part);
    }
}
