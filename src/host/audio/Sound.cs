namespace Host;

/// <summary>A piece of music or a sound.</summary>
public sealed class Sound
{
    /// <summary>Seconds above which the waves are kept only while somebody plays them: a minute takes ten megabytes.</summary>
    const float Long = 10;

    readonly Func<Wave> unpack;
    readonly WeakReference<Wave?> lent = new(null);
    Wave? kept;
    int lastTake;

    internal Sound(string name, int samples, Func<Wave> unpack)
    {
        (Name, Samples, this.unpack) = (name, samples, unpack);
        LoopLength = samples;
    }

    public string Name { get; }

    /// <summary>Seconds that it takes from the beginning to the end.</summary>
    public float Length => (float)Samples / Rate;

    /// <summary>The same in samples; positions are counted in them.</summary>
    public int Samples { get; }

    /// <summary>Where a source that loops goes on when it has reached the end of the loop. An introduction lies before it.</summary>
    public int LoopStart { get; internal init; }

    public int LoopLength { get; internal init; }

    /// <summary>Samples a second.</summary>
    internal int Rate { get; init; } = Mixer.Rate;

    /// <summary>How many versions there are, one behind the other in the wave, so that what is heard often is never quite the same.</summary>
    internal int Takes { get; init; } = 1;

    internal bool IsLong => Length > Long;

    /// <summary>What it sounds like; unpacked when it is asked for.</summary>
    internal Wave Wave()
    {
        if (kept != null)
            return kept;
        if (!lent.TryGetTarget(out Wave? wave))
            lent.SetTarget(wave = unpack());
        if (!IsLong)
            kept = wave;
        return wave;
    }

    /// <summary>One of its versions, and not the last one again.</summary>
    internal int NextTake()
    {
        if (Takes > 1)
            lastTake = (lastTake + Chance.Looks.Range(1, Takes)) % Takes;
        return lastTake;
    }
}

/// <summary>Samples, left and right by turns. Another thread may still be unpacking them.</summary>
sealed class Wave(int length)
{
    volatile int ready;

    /// <summary>Music takes megabytes, so there is no room for it before the other thread begins.</summary>
    public short[] Samples => field ??= new short[2 * length];

    /// <summary>How many samples of each side can be heard by now.</summary>
    public int Ready { get => ready; set => ready = value; }
}
