namespace Builder.Audio;

/// <summary>A small repeatable source of chance: the same seed gives the same performance.</summary>
struct Chance(uint seed)
{
    uint state = (seed + 1) * 2654435769 ^ 0x5bd1e995;

    /// <summary>Evenly between -1 and 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state * (1f / 2147483648f);
    }

    /// <summary>Bell-shaped, with a deviation of 1 and never beyond 3.</summary>
    public float Normal() => Next() + Next() + Next();
}
