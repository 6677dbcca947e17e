namespace Builder;

/// <summary>Turns one kind of source under <c>content/</c> into assets. Makers are found by their type: adding a class is enough.</summary>
abstract class Maker
{
    /// <summary>The word that asks for this kind on the command line: "pictures", "audio", "templates", "tables".</summary>
    public abstract string Kind { get; }

    /// <summary>Everything to make, marked with its kind.</summary>
    public IEnumerable<Job> Jobs(string contentFolder) => Plan(contentFolder).Select(job => job with { Recipe = $"{Kind} {job.Recipe}" });

    /// <summary>Called on every build, so it looks at names and dates only, never into files.</summary>
    public abstract IEnumerable<Job> Plan(string contentFolder);
}

/// <summary>One step of the build. It runs again only when a source, the recipe or one of its assets has changed.</summary>
/// <param name="Name">Unique among all jobs, such as "art/enemies/ink-slime".</param>
/// <param name="Recipe">Changes whenever the same sources would give another result: a version of the maker with its settings.</param>
/// <param name="Sources">The files that are read. <see cref="Products.AlsoRead"/> adds those that only turn up on the way.</param>
sealed record Job(string Name, string Recipe, IReadOnlyList<string> Sources, Action<Products> Make);

/// <summary>What a running job hands over.</summary>
sealed class Products(string assetFolder)
{
    readonly List<string> assets = [];
    readonly List<string> sources = [];

    public IReadOnlyList<string> Assets => assets;
    public IReadOnlyList<string> Sources => sources;

    /// <summary>A source that the job's plan did not know, such as a picture that shows another one.</summary>
    public void AlsoRead(string path) => sources.Add(Path.GetFullPath(path));

    /// <summary>Where to write an asset. Bundle and asset are lower-cased, as the game looks them up.</summary>
    /// <param name="asset">With its extension: "ink-slime.picture".</param>
    public string File(string bundle, string asset)
    {
        string name = $"{bundle}/{asset}".ToLowerInvariant(), path = Path.Combine(assetFolder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        assets.Add(name);
        return path;
    }
}

/// <summary>Something is wrong with what a person wrote. Shown as "file(line): error: message", which editors turn into a link.</summary>
sealed class ContentException(string file, int line, string message) : Exception(message)
{
    public string File => file;
    public int Line => line;

    /// <summary>A job fails with one fault; this one shows the others on lines of their own.</summary>
    public static ContentException AsOne(IEnumerable<ContentException> faults)
    {
        ContentException[] sorted = [.. faults.OrderBy(fault => fault.File, StringComparer.Ordinal).ThenBy(fault => fault.Line)];
        return new(sorted[0].File, sorted[0].Line, string.Join('\n', sorted.Skip(1).Select(fault => fault.ToString()).Prepend(sorted[0].Message)));
    }

    public override string ToString() => $"{File}({Math.Max(1, Line)}): error: {Message}";
}
