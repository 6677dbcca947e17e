using System.Diagnostics.CodeAnalysis;

namespace Host;

/// <summary>The system's browser. Addresses come from tables and servers, so nothing but http and https ever reaches it.</summary>
public static class Browser
{
    internal static Func<string, bool>? System { get; set; }

    /// <summary>Told each address that is opened. Without a window that is all that happens.</summary>
    public static Signal<string> Opened { get; } = new();

    public static bool CanOpen([NotNullWhen(true)] string? address) => Checked(address) != null;

    /// <summary>Answers whether the address was handed over.</summary>
    public static bool Open(string? address)
    {
        if (Checked(address) is not { } safe || System?.Invoke(safe) == false)
            return false;
        Opened.Raise(safe);
        return true;
    }

    static string? Checked(string? address) => Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme is "http" or "https" ? uri.AbsoluteUri : null;
}
