using System.Globalization;
using System.Numerics;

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

    /// <inheritdoc cref="StringToFloat"/>
    public static int StringToInt(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>Whether it says yes or no in so many words, quoted or not.</summary>
    public static bool IsBool(string? text) => text?.Replace("\"", "").Trim().ToLowerInvariant() is "yes" or "y" or "true" or "no" or "n" or "false";

    public static bool IsInt(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out _);

    public static bool IsFloat(string? text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    public static bool IsVector(string? text, int size) => Components(text) is var pieces && pieces.Length == size && pieces.All(IsFloat);

    /// <summary>"x: 4, y: -5" is (4, -5, 0, 0): only numbers and commas count. Numbers beyond the size, which is 2 to 4, are left out.</summary>
    public static Vector4 StringToVector(string? text, int size)
    {
        Vector4 vector = default;
        foreach (var (axis, piece) in Components(text).Take(size is >= 2 and <= 4 ? size : 0).Index())
        {
            if (!IsFloat(piece))
                Log.Warning($"UtilText::StringToVector - Failed to convert value {piece} from string {text} into Vector");
            vector[axis] = StringToFloat(piece);
        }
        return vector;
    }

    public static Vector2 StringToVector2(string? text) => StringToVector(text, 2).AsVector2();
    public static Vector3 StringToVector3(string? text) => StringToVector(text, 3).AsVector3();
    public static Vector4 StringToVector4(string? text) => StringToVector(text, 4);

    /// <summary>Without exponents, which would not be read back.</summary>
    public static string VectorToString(params float[] components) =>
        $"\"{string.Join(',', components.Select(number => number.ToString("0.############", CultureInfo.InvariantCulture)))}\"";

    static string[] Components(string? text) => string.IsNullOrEmpty(text) ? [] : string.Concat(text.Where(sign => char.IsAsciiDigit(sign) || sign is '.' or ',' or '-')).Split(',');
}
