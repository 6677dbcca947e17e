using System.Globalization;

namespace LumiKDX.Utilities;

/// <summary>How cells of text are read that stand for something else.</summary>
public static class UtilText
{
    /// <summary>"yes", "y" and "true" in any case; all else is a no.</summary>
    public static bool StringToBool(string? text) =>
        text != null && (text.Equals("yes", StringComparison.OrdinalIgnoreCase) || text.Equals("y", StringComparison.OrdinalIgnoreCase) || text.Equals("true", StringComparison.OrdinalIgnoreCase));

    public static string BoolToString(bool value) => value ? "yes" : "no";

    /// <summary>0 for what is no number.</summary>
    public static float StringToFloat(string? text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0;
}
