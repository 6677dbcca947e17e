namespace Host;

/// <summary>The player's own files, in the place that the platform keeps for them.</summary>
public static class PlayerFolder
{
    static string? path;

    /// <summary>TEKA_DATA, or <see cref="Path"/> set by a test, puts it elsewhere.</summary>
    public static string Path
    {
        get => path ??= Environment.GetEnvironmentVariable("TEKA_DATA") is { Length: > 0 } wanted
            ? wanted
            : System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "PaperLanterns");
        set => path = value;
    }

    public static bool Exists(string name) => File.Exists(In(name));

    /// <summary>The whole file, or null where there is none or it can't be read.</summary>
    public static byte[]? Read(string name)
    {
        try
        {
            return Exists(name) ? File.ReadAllBytes(In(name)) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, $"reading {name}");
            return null;
        }
    }

    /// <summary>Writes a whole file so that at any moment either the old or the new one is there. Answers whether it went well.</summary>
    public static bool Write(string name, ReadOnlySpan<byte> content)
    {
        string at = In(name), fresh = at + ".new";
        try
        {
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(at)!);
            using (var file = new FileStream(fresh, FileMode.Create, FileAccess.Write))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            File.Move(fresh, at, overwrite: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, $"writing {name}");
            return false;
        }
    }

    public static void Delete(string name)
    {
        try
        {
            File.Delete(In(name));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, $"deleting {name}");
        }
    }

    /// <summary>Names are the game's own; one that leads out of the folder is a mistake.</summary>
    static string In(string name)
    {
        string folder = System.IO.Path.GetFullPath(Path), at = System.IO.Path.GetFullPath(System.IO.Path.Combine(folder, name.TrimStart('/', '\\')));
        return at.StartsWith(folder + System.IO.Path.DirectorySeparatorChar, StringComparison.Ordinal) ? at : throw new ArgumentException($"'{name}' lies outside the player's folder");
    }
}
