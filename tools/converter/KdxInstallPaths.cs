namespace LumiKDX;

/// <summary>The converter's places in the repository in which it was built.</summary>
static class KdxInstallPaths
{
    public static string ProjectPath => field ??= FindProject();
    public static string OutputPath => Path.Combine(ProjectPath, "artifacts", "converter");

    /// <summary>Inside the run's project, so that a new row class is the game's after the next build.</summary>
    public static string GeneratedPath => Path.Combine(ProjectPath, "src", "ingame", "datalib", "generated");

    public static string SampleFilesDirectory => Path.Combine(ProjectPath, "tools", "converter", "samples", "SampleFiles");

    static string FindProject()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            if (File.Exists(Path.Combine(at.FullName, "Directory.Build.props")))
                return at.FullName;
        }
        return Directory.GetCurrentDirectory();
    }
}
