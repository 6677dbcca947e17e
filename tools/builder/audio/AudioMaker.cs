/*
 * Plans one job for each score or sound, which plays it with the orchestra and writes the
 * recording as Ogg.
 */
using Host;

namespace Builder.Audio;

/// <summary>Plays what is written under <c>content/audio/BUNDLE</c>: every score and every sound becomes an Ogg file.</summary>
sealed class AudioMaker : Maker
{
    /// <summary>
    /// Part of each job's recipe: raise it when the same sources should sound different, or the old
    /// files are kept.
    /// </summary>
    const string Version = "3";

    public override string Kind => "audio";

    public override IEnumerable<Job> Plan(string contentFolder)
    {
        string folder = Path.Combine(contentFolder, "audio"), orchestra = Path.Combine(folder, "orchestra.txt");
        if (!Directory.Exists(folder))
            yield break;
        foreach (string path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            Func<Orchestra, string, Recording>? play = Path.GetExtension(path) switch
            {
                ".score" => Performance.Of,
                ".sound" => SoundEffect.Of,
                _ => null,
            };
            // "battle/hit/slash.sound" becomes bundle "battle" and asset "hit/slash". Files
            // directly in the audio folder have no bundle and are skipped.
            string[] place = Path.GetRelativePath(folder, Path.ChangeExtension(path, null)).Split(Path.DirectorySeparatorChar);
            if (play == null || place.Length < 2)
                continue;
            string asset = string.Join('/', place[1..]) + SoundFile.Extension;
            yield return new($"audio/{string.Join('/', place)}", Version, [path, orchestra], products =>
                OggFile.Write(products.File(place[0], asset), play(new Orchestra(orchestra), path)));
        }
    }
}
