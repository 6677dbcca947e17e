namespace Host;

/// <summary>The player's own files, in the place that the platform keeps for them.</summary>
public static class PlayerFolder
{
    static string? given, lent;

    /// <summary>TEKA_DATA puts it elsewhere.</summary>
    public static string Path => given ?? lent ?? (Environment.GetEnvironmentVariable("TEKA_DATA") is { Length: > 0 } wanted
        ? wanted
        : System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "PaperLanterns"));

    /// <summary>A game without a window never touches a person's own files: it gets this folder, or an empty one that vanishes afterwards.</summary>
    internal static void Lend(string? folder)
    {
        if (lent == null)
            AppDomain.CurrentDomain.ProcessExit += static (_, _) => TakeBack();
        TakeBack();
        given = folder;
        lent = System.IO.Path.Combine(System.IO.Path.GetTempPath(), $"paper-lanterns-{Guid.NewGuid():N}");
        Preferences.Reload();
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
            if (File.Exists(In(name)))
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

    static void TakeBack()
    {
        if (Directory.Exists(lent))
            Guard.Run(static () => Directory.Delete(lent, recursive: true), "tidying up");
    }
}
