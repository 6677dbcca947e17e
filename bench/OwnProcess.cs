using System.Diagnostics;

namespace Bench;

/// <summary>The bench once more: what one measurement leaves behind disturbs no other.</summary>
static class OwnProcess
{
    public static ProcessStartInfo With(params string[] arguments)
    {
        string program = Environment.ProcessPath!;
        // A bench that was started by the dotnet command is no program by itself.
        return Path.GetFileNameWithoutExtension(program) == "dotnet" ? new(program, [typeof(OwnProcess).Assembly.Location, .. arguments]) : new(program, arguments);
    }

    /// <summary>Answers its exit status.</summary>
    public static int Run(params string[] arguments)
    {
        using Process running = Process.Start(With(arguments))!;
        running.WaitForExit();
        return running.ExitCode;
    }
}
