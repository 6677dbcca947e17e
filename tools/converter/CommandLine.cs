/*
 * Runs the converter from the command line. Main sorts the arguments into options with a value and
 * plain words, and Run picks the command from the words. The options --out and --classes fall back
 * to the places in KdxInstallPaths and travel as settings; Run looks up the others just where a
 * command uses them. Main turns the outcome into an exit code: 0 when Run returns, 1 for an
 * expected failure, 2 for arguments that it can't read.
 */
using System.Reflection;
using LumiKDX.CodeGeneration;
using LumiKDX.DataConversion;
using LumiKDX.TestSamples.Usage;

namespace LumiKDX;

static class CommandLine
{
    const string Usage = """
        usage: tools/convert WORKBOOK… [--out FOLDER] [--classes FOLDER] [--with ASSEMBLY] [--batch]
                   makes a table of every sheet that has a row class, and writes a class for every other one (not with --batch)
               tools/convert show WORKBOOK [--sheet NAME] [--cells B2:K10]    prints its rows as text
               tools/convert register [--classes FOLDER]                      writes missing containers and the registration anew
               tools/convert samples [--out FOLDER]                           runs the examples of the data library
        """;

    /// <summary>
    /// Each of these takes the next argument as its value. The flag --batch has none, so Main picks
    /// it out of the words instead.
    /// </summary>
    static readonly string[] options = ["--out", "--classes", "--with", "--sheet", "--cells"];

    public static int Main(string[] arguments)
    {
        var given = new Dictionary<string, string>();
        var words = new List<string>();
        for (int i = 0; i < arguments.Length; i++)
        {
            // An option that comes last has no value and falls among the words, where its dashes
            // lead to the usage text. If an option is given twice, the later value wins.
            if (options.Contains(arguments[i]) && i + 1 < arguments.Length)
                given[arguments[i]] = arguments[++i];
            else
                words.Add(arguments[i]);
        }
        // Has to come before the check for leftover dashes, which would otherwise reject the flag.
        bool isBatch = words.Remove("--batch");
        if (words.Count == 0 || words.Any(word => word.StartsWith("--", StringComparison.Ordinal)))
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        try
        {
            Run(words, given, new(given.GetValueOrDefault("--out") ?? KdxInstallPaths.OutputPath, given.GetValueOrDefault("--classes") ?? KdxInstallPaths.GeneratedPath, isBatch));
            return 0;
        }
        catch (Exception fault) when (fault is WorkbookException or IOException or UnauthorizedAccessException or FormatException or BadImageFormatException)
        {
            Console.Error.WriteLine(fault is WorkbookException ? fault.ToString() : $"error: {fault.Message}");
            return 1;
        }
    }

    static void Run(List<string> words, Dictionary<string, string> given, XlsxRefresherSetttings settings)
    {
        switch (words)
        {
            case ["show", var workbook]:
                ExcelCellRange range = given.TryGetValue("--cells", out string? cells) ? ExcelCellRange.Parse(cells) : default;
                Console.Out.Write(SheetYaml.Write(Workbook.Read(workbook, given.GetValueOrDefault("--sheet"), range), namesSource: false));
                break;
            case ["register"]:
                KdxRefresher.RefreshGeneratedCode(settings);
                break;
            case ["samples"]:
                Samples.Run(Path.Combine(settings.OutputPath, "samples"));
                break;
            default:
                // LoadFrom throws BadImageFormatException for a file that is no assembly, which is
                // why Main catches that type too.
                Assembly rows = given.TryGetValue("--with", out string? file) ? Assembly.LoadFrom(file) : typeof(TableAssets).Assembly;
                // A workbook that fails ends the loop by its exception: those before it stay
                // converted, those after it are not reached.
                foreach (string workbook in words)
                    new XlsxRefresher(settings, rows).RefreshKdxBinariesForXlsx(workbook);
                break;
        }
    }
}
