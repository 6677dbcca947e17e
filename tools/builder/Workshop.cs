using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;

namespace Builder;

/// <summary>Runs the jobs whose sources changed, on all cores, and keeps the notes by which it knows.</summary>
sealed class Workshop(string assetFolder)
{
    readonly string notes = Path.Combine(assetFolder, ".notes");

    /// <summary>Makes what is out of date and writes the manifest. Answers what was wrong.</summary>
    public IReadOnlyList<ContentException> Run(IReadOnlyList<Job> jobs, IReadOnlySet<string> kindsBuilt, TextWriter report)
    {
        Directory.CreateDirectory(notes);
        using FileStream turn = WaitForTurn();
        var watch = Stopwatch.StartNew();
        var faults = new List<ContentException>();
        int made = 0;
        var twice = jobs.GroupBy(job => job.Name).FirstOrDefault(same => same.Count() > 1);
        if (twice != null)
            throw new InvalidOperationException($"two jobs are called {twice.Key}");

        // The long ones first, so that none is left alone at the end, and each taken singly: a list would be dealt out in stacks.
        var order = jobs.Where(job => !UpToDate(job)).OrderByDescending(job => job.Sources.Sum(source => File.Exists(source) ? new FileInfo(source).Length : 0)).ToList();
        Parallel.ForEach(Partitioner.Create(order, EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, job =>
        {
            try
            {
                Perform(job);
                Interlocked.Increment(ref made);
            }
            catch (Exception error)
            {
                lock (faults)
                    faults.Add(error as ContentException ?? new ContentException(job.Sources[0], 1, error is InvalidDataException or IOException ? error.Message : error.ToString()));
            }
        });
        WriteManifest(jobs, kindsBuilt);
        if (made > 0)
            report.WriteLine($"content: {made} of {jobs.Count} made in {watch.Elapsed.TotalSeconds:0.0} s");
        return [.. faults.OrderBy(fault => fault.File).ThenBy(fault => fault.Line)];
    }

    /// <summary>Several projects of one build may ask for content at the same time.</summary>
    FileStream WaitForTurn()
    {
        while (true)
        {
            try
            {
                return new FileStream(Path.Combine(assetFolder, ".lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(50);
            }
        }
    }

    string NoteOf(string job) => Path.Combine(notes, Uri.EscapeDataString(job));

    void Perform(Job job)
    {
        string note = NoteOf(job.Name);
        IEnumerable<string> before = Note.Read(note)?.Assets ?? [];
        File.Delete(note);
        var products = new Products(assetFolder);
        job.Make(products);
        foreach (string asset in before.Except(products.Assets))
            File.Delete(Path.Combine(assetFolder, asset));
        new Note(job.Recipe, [.. job.Sources.Concat(products.Sources).Select(Path.GetFullPath).Distinct().Select(Source.Of)], [.. products.Assets.Distinct()]).Write(note);
    }

    bool UpToDate(Job job)
    {
        if (Note.Read(NoteOf(job.Name)) is not { } note || note.Recipe != job.Recipe || job.Sources.Any(source => !note.Sources.Any(known => known.Path == Path.GetFullPath(source))))
            return false;
        return note.Sources.All(source => source.Holds()) && note.Assets.All(asset => File.Exists(Path.Combine(assetFolder, asset)));
    }

    /// <summary>Lists every asset with its digest, and clears away what no job makes any more.</summary>
    void WriteManifest(IReadOnlyList<Job> jobs, IReadOnlySet<string> kindsBuilt)
    {
        var wanted = jobs.Select(job => NoteOf(job.Name)).ToHashSet();
        var lines = new SortedSet<string>(StringComparer.Ordinal);
        foreach (string path in Directory.EnumerateFiles(notes))
        {
            // Its job runs again when its kind is built.
            if (Note.Read(path) is not { } note)
                continue;
            if (!wanted.Contains(path) && kindsBuilt.Contains(note.Recipe.Split(' ')[0]))
            {
                foreach (string asset in note.Assets)
                    File.Delete(Path.Combine(assetFolder, asset));
                File.Delete(path);
                continue;
            }
            foreach (string asset in note.Assets.Where(asset => File.Exists(Path.Combine(assetFolder, asset))))
                lines.Add($"{asset} {new FileInfo(Path.Combine(assetFolder, asset)).Length} {note.Digest}");
        }
        string manifest = Path.Combine(assetFolder, "manifest"), text = string.Concat(lines.Select(line => line + "\n"));
        if (!File.Exists(manifest) || File.ReadAllText(manifest) != text)
            File.WriteAllText(manifest, text);
    }

    /// <summary>A source as it was read. Its date is looked at first; only when that differs is the file read again.</summary>
    readonly record struct Source(string Path, long Date, string Digest)
    {
        public static Source Of(string path) => new(path, File.GetLastWriteTimeUtc(path).Ticks, DigestOf(path));

        public bool Holds() => File.Exists(Path) && (File.GetLastWriteTimeUtc(Path).Ticks == Date || DigestOf(Path) == Digest);

        static string DigestOf(string path) => Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(path)).AsSpan(0, 12));
    }

    sealed record Note(string Recipe, IReadOnlyList<Source> Sources, IReadOnlyList<string> Assets)
    {
        public string Digest => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Recipe + string.Concat(Sources.Select(source => source.Digest)))).AsSpan(0, 8)).ToLowerInvariant();

        /// <summary>Null where there is none, or only a part of one, as a build leaves it that was stopped.</summary>
        public static Note? Read(string path)
        {
            string text = File.Exists(path) ? File.ReadAllText(path) : "";
            if (!text.EndsWith('\n'))
                return null;
            string[] lines = text.Split(Environment.NewLine);
            return new(lines[0],
                [.. lines.Where(line => line.StartsWith("< ")).Select(line => line[2..].Split('|')).Select(part => new Source(part[2], long.Parse(part[0]), part[1]))],
                [.. lines.Where(line => line.StartsWith("> ")).Select(line => line[2..])]);
        }

        public void Write(string path) =>
            File.WriteAllLines(path, [Recipe, .. Sources.Select(source => $"< {source.Date}|{source.Digest}|{source.Path}"), .. Assets.Select(asset => "> " + asset)]);
    }
}
