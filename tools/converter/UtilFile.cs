using System.Text;

namespace LumiKDX.Utilities;

static class UtilFile
{
    /// <summary>Writes beside the file and then swaps, so that the old one stays until the new one is whole.</summary>
    public static void Replace(string path, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path + ".new", content);
        File.Move(path + ".new", path, overwrite: true);
    }

    public static void Replace(string path, string text) => Replace(path, Encoding.UTF8.GetBytes(text));

    public static bool HasExtension(string path, string extension) => Path.GetExtension(path).Equals(extension, StringComparison.OrdinalIgnoreCase);

    /// <summary>The path with the extension that it ought to have; if it had another, that is said.</summary>
    public static string WithExtension(string path, string extension, string warning)
    {
        if (HasExtension(path, extension))
            return path;
        Log.Warning(warning);
        return Path.ChangeExtension(path, extension);
    }
}
