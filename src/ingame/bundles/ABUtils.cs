namespace Teka.Common;

/// <summary>Cuts asset paths into their pieces.</summary>
static class ABUtils
{
    public static string[] Path2Node(string path) => path.Split('/', '\\');

    /// <summary>The bundle: the first piece.</summary>
    public static string GetArchiveName(string path) => Path2Node(path)[0];

    /// <summary>The asset: the last piece.</summary>
    public static string GetFileName(string path) => Path2Node(path)[^1];

    /// <summary>The piece that many places before the last, or the whole path where it has fewer.</summary>
    public static string GetNameFromPathIndex(string path, int lastIdx) => Path2Node(path) is var nodes && lastIdx < nodes.Length ? nodes[^(lastIdx + 1)] : path;
}
