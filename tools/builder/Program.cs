/*
 * Command line of the content builder. The second argument chooses between issuing numbers,
 * publishing bundles and building; a build collects jobs from the makers and hands them to
 * Workshop, which runs those that are out of date. The exit code is 0 for success, 1 for faults in
 * the work and 2 for a wrong command line.
 */
using Builder;

if (args.Length < 2)
{
    Console.Error.WriteLine("usage: Builder CONTENT-FOLDER ASSET-FOLDER [all | KIND…]\n       Builder CONTENT-FOLDER --number [--forget]"
        + "\n       Builder ASSET-FOLDER --publish STORAGE-FOLDER BUNDLE…");
    return 2;
}
if (args[1] == "--number")
    return IssueNumbers(Path.GetFullPath(args[0]), args.Contains("--forget"));
if (args[1] == "--publish")
    return Publisher.Run(args[0], args[2..]);
string content = Path.GetFullPath(args[0]), assets = Path.GetFullPath(args[1]);
// Each maker needs a constructor without parameters, or CreateInstance throws.
var makers = typeof(Maker).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Maker)) && !type.IsAbstract)
    .Select(type => (Maker)Activator.CreateInstance(type)!).ToList();
var kinds = args[2..].SelectMany(word => word.Split([' ', ';', '+'], StringSplitOptions.RemoveEmptyEntries)).ToHashSet();
if (kinds.Count == 0 || kinds.Contains("all"))
    kinds = [.. makers.Select(maker => maker.Kind)];
if (kinds.FirstOrDefault(kind => makers.All(maker => maker.Kind != kind)) is { } unknown)
{
    Console.Error.WriteLine($"nothing makes '{unknown}'; there are: {string.Join(", ", makers.Select(maker => maker.Kind))}");
    return 2;
}

var jobs = makers.Where(maker => kinds.Contains(maker.Kind)).SelectMany(maker => maker.Jobs(content)).ToList();
// The kinds go along so that Workshop clears away old assets of these kinds and leaves the others
// alone.
var faults = new Workshop(assets).Run(jobs, kinds, Console.Out);
foreach (ContentException fault in faults)
    Console.Error.WriteLine(fault);
return faults.Count > 0 ? 1 : 0;

static int IssueNumbers(string content, bool forgets)
{
    try
    {
        Console.WriteLine($"{Builder.Tables.TableMaker.IssueNumbers(content, forgets)} numbers issued");
        return 0;
    }
    catch (ContentException fault)
    {
        Console.Error.WriteLine(fault);
        return 1;
    }
}
