using System.Collections.Concurrent;

namespace Host;

/// <summary>Adds up all voices on the sound device's own thread. The game hands voices over and never waits for it.</summary>
sealed class Mixer
{
    public const int Rate = 44100;

    /// <summary>Samples of each channel that are mixed in one go.</summary>
    public const int Block = 64;

    readonly ConcurrentQueue<Voice> coming = new();
    readonly List<Voice> voices = new(64);
    readonly Limiter limiter = new();
    float listening = 1;

    public void Add(Voice voice) => coming.Enqueue(voice);

    /// <param name="mix">Filled with whole blocks, left and right by turns.</param>
    public void Fill(Span<float> mix)
    {
        while (coming.TryDequeue(out Voice? voice))
            voices.Add(voice);
        mix.Clear();
        for (; mix.Length > 0; mix = mix[(2 * Block)..])
        {
            Span<float> block = mix[..(2 * Block)];
            foreach (Voice voice in voices)
                voice.Mix(block);
            float next = listening + Math.Clamp((SoundListener.IsListening ? 1 : 0) - listening, -0.1f, 0.1f), change = (next - listening) / Block;
            for (int i = 0; i < block.Length; i += 2, listening += change)
                (block[i], block[i + 1]) = (block[i] * listening, block[i + 1] * listening);
            listening = next;
            limiter.Hold(block);
        }
        voices.RemoveAll(static voice => voice.HasEnded);
    }

    /// <summary>After a fault: better silent for a moment than the same fault for ever. Who waits for a sound finds it ended.</summary>
    public void Drop()
    {
        foreach (Voice voice in voices)
            voice.Drop();
        voices.Clear();
    }
}
