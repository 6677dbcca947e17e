/*
 * Gives each test a temporary folder and runs the converter as a process of its own. Convert hands
 * the assembly that holds Workbook to Run and sends the results to out and classes in that folder,
 * where In finds them. Dispose deletes the folder with whatever the test left there.
 */
using System.Diagnostics;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Converter.Tests;

public abstract class ConverterTest : IDisposable
{
    protected const string Tools = "Design_DataBase_Tools.xlsx";

    /// <summary>With signs that a shell would act on.</summary>
    protected string Folder { get; } = Directory.CreateTempSubdirectory("work books; $x ").FullName;

    public void Dispose() => Directory.Delete(Folder, recursive: true);

    protected string In(string path) => Path.Combine(Folder, path);

    protected string Copy(string file, string to)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(In(to))!);
        File.Copy(Path.Combine(AppContext.BaseDirectory, "files", file), In(to), overwrite: true);
        return In(to);
    }

    protected (int Status, string Said) Convert(params string[] arguments) =>
        Run([typeof(Workbook).Assembly.Location, .. arguments, "--out", In("out"), "--classes", In("classes")]);

    protected static (int Status, string Said) Run(string[] arguments)
    {
        var start = new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        using Process process = Process.Start(start)!;
        // Both pipes are drained at the same time. Read one after the other, a child that fills
        // the error pipe would wait for this process while this process waits for it.
        Task<string> errors = process.StandardError.ReadToEndAsync();
        string said = process.StandardOutput.ReadToEnd() + errors.Result;
        process.WaitForExit();
        return (process.ExitCode, said);
    }
}
