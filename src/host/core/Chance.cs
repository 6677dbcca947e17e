using System.Globalization;

namespace Host;

/// <summary>
/// A source of chance. There are two, so that the same seed deals the same cards whatever is shown:
/// what blinks and sparks must never take a number from the rules.
/// </summary>
public sealed class Chance
{
    ulong state;

    public Chance(ulong seed) => Seed = seed;

    /// <summary>For everything that decides about the game.</summary>
    public static Chance Rules { get; } = new(SeedFromSettings());

    /// <summary>For everything that is only seen or heard.</summary>
    public static Chance Looks { get; } = new(Rules.Seed + 1);

    /// <summary>The number this source started from; setting it starts anew.</summary>
    public ulong Seed
    {
        get;
        set
        {
            field = value;
            state = value * 0x9E3779B97F4A7C15 + 0x1234567;
            // far away from its neighbours, which would else give the same numbers a step later
            state = Next();
        }
    }

    /// <summary>Where it stands now; put back, it gives the same numbers again.</summary>
    public ulong State { get => state; set => state = value; }

    /// <summary>A whole number from <paramref name="from"/> up to but without <paramref name="to"/>; equal bounds give that number.</summary>
    public int Range(int from, int to)
    {
        if (to == from)
            return from;
        if (to < from)
            (from, to) = (to + 1, from + 1);
        return (int)(from + (long)(((UInt128)Next() * (ulong)((long)to - from)) >> 64));
    }

    /// <summary>A number between both bounds, each of them possible.</summary>
    public float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>Between 0 and 1, both possible.</summary>
    public float Value => (Next() >> 40) / (float)((1 << 24) - 1);

    /// <summary>One of a list, or the default of an empty one.</summary>
    public T? Pick<T>(IReadOnlyList<T> from) => from.Count == 0 ? default : from[Range(0, from.Count)];

    public void Shuffle<T>(IList<T> list)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int other = Range(0, i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }

    ulong Next()
    {
        state += 0x9E3779B97F4A7C15;
        ulong z = state;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }

    /// <summary>TEKA_SEED fixes both sources, for tests and for reports of bugs.</summary>
    static ulong SeedFromSettings() =>
        ulong.TryParse(Environment.GetEnvironmentVariable("TEKA_SEED"), CultureInfo.InvariantCulture, out ulong seed) ? seed : (ulong)DateTime.UtcNow.Ticks;
}
