namespace Host;

/// <summary>
/// Turns the mix down around its peaks, so that many sounds at once are loud and not torn. It hears each block before it lets it out,
/// and at the border of two blocks the louder one decides.
/// </summary>
sealed class Limiter
{
    const float Ceiling = 0.97f;

    /// <summary>How much of the full loudness comes back in a block; about a fifth of a second for the whole.</summary>
    const float Recovery = 0.008f;

    readonly float[] waiting = new float[2 * Mixer.Block];
    float gain = 1, allowed = 1;

    /// <summary>Takes a block and gives the one before it.</summary>
    public void Hold(Span<float> block)
    {
        float peak = 0;
        foreach (float sample in block)
            peak = Math.Max(peak, Math.Abs(sample));
        float allowedNow = peak > Ceiling ? Ceiling / peak : 1;
        float next = Math.Min(Math.Min(allowed, allowedNow), gain + Recovery), change = (next - gain) / Mixer.Block;
        for (int i = 0; i < block.Length; i += 2, gain += change)
        {
            (block[i], waiting[i]) = (waiting[i] * gain, block[i]);
            (block[i + 1], waiting[i + 1]) = (waiting[i + 1] * gain, block[i + 1]);
        }
        (gain, allowed) = (next, allowedNow);
    }
}
