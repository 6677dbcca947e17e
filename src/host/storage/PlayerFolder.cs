namespace Host;

/// <summary>
/// The player's own files, in the place that the platform keeps for them. Another thread writes them, one after the other, since a disk can take longer than many frames;
/// whoever asks for a file waits for what is still to be written.
/// </summary>
public static class PlayerFolder
{
    static string? given, lent;
    static Task writing = Task.CompletedTask;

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

    /// <summary>From now on a folder inside it is the player's, so that what is tried there touches none of her files.</summary>
    public static void MoveInto(string name)
    {
        Finish();
        given = In(name);
        Preferences.Reload();
    }

    public static bool Exists(string name)
    {
        Finish();
        return File.Exists(In(name));
    }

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

    /// <summary>Writes a whole file so that at any moment either the old or the new one is there.</summary>
    /// <param name="onFailure">Told in a later frame if the old one had to stay.</param>
    /// <returns>Whether it came to lie on the disk.</returns>
    public static Task<bool> Write(string name, byte[] content, Action? onFailure = null)
    {
        string at = In(name);
        Task<bool> written = writing.ContinueWith(_ =>
        {
            try
            {
                Replace(at, content);
                return true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                MainThread.Post(() =>
                {
                    Log.Error(error, $"writing {name}");
                    onFailure?.Invoke();
                });
                return false;
            }
        }, TaskScheduler.Default);
        writing = written;
        return written;
    }

    /// <summary>Waits until everything lies on the disk.</summary>
    internal static void Finish() => writing.Wait();

    public static void Delete(string name)
    {
        try
        {
            if (Exists(name))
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
        string folder = System.IO.Path.TrimEndingDirectorySeparator(System.IO.Path.GetFullPath(Path)), at = System.IO.Path.GetFullPath(System.IO.Path.Combine(folder, name.TrimStart('/', '\\')));
        return at.StartsWith(folder + System.IO.Path.DirectorySeparatorChar, StringComparison.Ordinal) ? at : throw new ArgumentException($"'{name}' lies outside the player's folder");
    }

    static void Replace(string at, byte[] content)
    {
        string fresh = at + ".new";
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(at)!);
        using (var file = new FileStream(fresh, FileMode.Create, FileAccess.Write))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, at, overwrite: true);
    }

    static void TakeBack()
    {
        Finish();
        if (Directory.Exists(lent))
            Guard.Run(static () => Directory.Delete(lent, recursive: true), "tidying up");
    }
}
