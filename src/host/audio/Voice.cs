namespace Host;

/// <summary>
/// One playing of a sound by a source. The game's thread says what it wants, the mixer's thread moves the voice on.
/// Where nothing can be heard, the clock moves it.
/// </summary>
sealed class Voice
{
    /// <summary>How much of a change of volume is made within one of the mixer's blocks: whole steps would crackle.</summary>
    const float Smoothness = 0.2f;

    /// <summary>Nobody hears what is softer.</summary>
    const float Silence = 0.001f;

    readonly SoundSource source;
    readonly Sound sound;
    readonly Wave? wave;
    readonly int take;
    readonly float volume;
    readonly bool mayLoop;
    double at, lastLook = Clock.RealNow;
    float gain = -1;
    volatile int position;
    volatile bool isStopped, hasEnded;

    /// <param name="mixer">Null where nothing can be heard.</param>
    public Voice(SoundSource source, Sound sound, int from, float volume, bool mayLoop, Mixer? mixer)
    {
        (this.source, this.sound, this.volume, this.mayLoop) = (source, sound, volume, mayLoop);
        (at, position, take) = (from, from, sound.NextTake());
        wave = mixer == null ? null : sound.Wave();
        mixer?.Add(this);
    }

    public int Position
    {
        get
        {
            Follow();
            return position;
        }
    }

    public bool HasEnded
    {
        get
        {
            Follow();
            return hasEnded;
        }
    }

    bool Loops => mayLoop && source.Loops;

    int End => Loops ? sound.LoopStart + sound.LoopLength : sound.Samples;

    public void Stop()
    {
        Follow();
        isStopped = true;
        if (wave == null)
            hasEnded = true;
    }

    /// <summary>The mixer will never come back to it.</summary>
    public void Drop() => hasEnded = true;

    /// <summary>Without a mixer: catches up with the clock. Called before anything is asked or changed.</summary>
    public void Follow()
    {
        if (wave != null || hasEnded)
            return;
        double seconds = Math.Max(0, Clock.RealNow - lastLook);
        lastLook = Clock.RealNow;
        if (source.IsPaused)
            return;
        at += seconds * sound.Rate * source.Pitch;
        Turn(End);
        position = (int)at;
    }

    /// <summary>Adds the voice to a block of the mix, left and right by turns.</summary>
    public void Mix(Span<float> mix)
    {
        float wanted = isStopped || source.IsPaused ? 0 : volume * source.Loudness;
        if (gain < 0)
            gain = at > 0 ? 0 : wanted;
        float next = gain + (wanted - gain) * Smoothness;
        if (Math.Abs(next - wanted) < Silence)
            next = wanted;
        if (gain == 0 && next == 0 && (isStopped || source.IsPaused))
        {
            hasEnded = isStopped;
            return;
        }

        int end = End;
        double step = source.Pitch * sound.Rate / Mixer.Rate;
        // Only at the very beginning can the unpacking be behind; then the voice waits for it.
        if (wave!.Ready < Math.Min(sound.Samples * sound.Takes, take * sound.Samples + at + mix.Length * step + 2))
            return;
        float change = (next - gain) / mix.Length * 2;
        ReadOnlySpan<short> samples = wave.Samples.AsSpan(2 * take * sound.Samples, 2 * sound.Samples);
        for (int i = 0; i < mix.Length && Turn(end); i += 2, at += step)
        {
            int here = (int)at, after = here + 1 < end ? here + 1 : Loops ? sound.LoopStart : here;
            float part = (float)(at - here), loud = gain / short.MaxValue;
            mix[i] += loud * (samples[2 * here] + part * (samples[2 * after] - samples[2 * here]));
            mix[i + 1] += loud * (samples[2 * here + 1] + part * (samples[2 * after + 1] - samples[2 * here + 1]));
            gain += change;
        }
        gain = next;
        position = Math.Min((int)at, end);
    }

    /// <summary>At the end goes back to the loop's beginning, or ends. Answers whether it goes on.</summary>
    bool Turn(int end)
    {
        if (at < end)
            return true;
        if (Loops && sound.LoopLength > 0)
            at = sound.LoopStart + (at - end) % sound.LoopLength;
        else
            hasEnded = true;
        return !hasEnded;
    }
}
