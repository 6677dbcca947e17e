/*
 * Turns an Ogg file into a Sound without decoding it yet. Load reads lengths and loop marks from
 * the heading and passes on a delegate, which the Sound calls when its waves are wanted. Unpack
 * then returns an empty Wave at once and fills it in a task, raising Ready as it goes.
 */
using NVorbis;

namespace Host;

/// <summary>Reads the Ogg files of the content builder: the heading at once, the waves on another thread, much faster than they are played.</summary>
static class SoundFile
{
    public const string Extension = ".ogg";

    const int Piece = 1 << 12;

    public static Sound Load(AssetFile file)
    {
        var heading = new SoundHeading(file.Path);
        // The versions share the file equally: 100000 samples with TAKES at 4 give 25000 each. An
        // empty file still counts as one take, which keeps the division from failing.
        int length = heading.Samples, takes = Math.Clamp(heading.Number("TAKES", 1), 1, Math.Max(1, length)), samples = length / takes;
        int loopStart = Math.Min(heading.Number("LOOPSTART", 0), samples);
        return new(Path.GetFileNameWithoutExtension(file.Name), samples, () => Unpack(file.Path, length))
        {
            Rate = heading.Rate,
            Takes = takes,
            LoopStart = loopStart,
            LoopLength = Math.Min(heading.Number("LOOPLENGTH", samples), samples - loopStart),
        };
    }

    static Wave Unpack(string path, int length)
    {
        var wave = new Wave(length);
        Task.Run(() =>
        {
            try
            {
                Unpack(path, wave);
            }
            catch (Exception error)
            {
                MainThread.Post(() => Log.Error(error, $"unpacking {path}"));
            }
            // What could not be read stays silent; the sound ends all the same.
            wave.Ready = length;
        });
        return wave;
    }

    static void Unpack(string path, Wave wave)
    {
        using var file = new VorbisReader(path);
        short[] samples = wave.Samples;
        // In a file with one channel right is 0, so both sides get the same sample; channels
        // beyond the second are skipped.
        int channels = file.Channels, right = Math.Min(1, channels - 1), at = 0;
        var piece = new float[Piece * channels];
        // Ready moves after a piece is written, and counts pairs, hence half of at.
        for (int count; at < samples.Length && (count = file.ReadSamples(piece, 0, piece.Length)) > 0; wave.Ready = at / 2)
        {
            for (int i = 0; i < count && at < samples.Length; i += channels)
            {
                samples[at++] = (short)(piece[i] * short.MaxValue);
                samples[at++] = (short)(piece[i + right] * short.MaxValue);
            }
        }
    }
}
