namespace Host;

/// <summary>The text that the system holds for pasting. Without a window it is the program's own.</summary>
public static class Clipboard
{
    static string kept = "";

    internal static (Func<string> Read, Action<string> Write)? System { get; set; }

    public static string Text
    {
        get => System?.Read() ?? kept;
        set
        {
            kept = value;
            System?.Write(value);
        }
    }

    internal static void Reset() => kept = "";
}
