/*
 * Reads numbers and transform lists from the text of pictures, and measures matrices. The plain
 * All splits text into words and gives each to One; the other All also checks how many there are,
 * and Transform reads the arguments of each step through that one. Failures are thrown as
 * FormatException, which PictureSource.Read turns into a fault with a line.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Builder.Art;

/// <summary>Numbers and transforms as pictures write them. What is malformed is a <see cref="FormatException"/>, never zero.</summary>
static partial class Numbers
{
    /// <summary>
    /// The finite check is needed because an overflow such as "1e999" parses as infinity.
    /// </summary>
    public static float One(string text) =>
        float.TryParse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint | NumberStyles.AllowExponent, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value)
            ? value : throw new FormatException($"'{text}' is no number");

    /// <summary>Numbers parted by spaces or commas, or by a minus alone.</summary>
    public static float[] All(string text) => [.. Parting().Split(text.Trim()).Where(word => word != "").Select(One)];

    public static float[] All(string text, int least, int most, string meaning)
    {
        float[] values = All(text);
        return values.Length >= least && values.Length <= most ? values : throw new FormatException($"'{text.Trim()}' should be '{meaning}'");
    }

    public static SKMatrix Transform(string text)
    {
        SKMatrix matrix = SKMatrix.Identity;
        int end = 0;
        foreach (Match step in Step().Matches(text))
        {
            // Between two steps there may be just spaces and commas. At anything else the loop
            // stops with end before it, so that the last line reports the rest.
            if (text[end..step.Index].Trim(' ', ',') != "")
                break;
            end = step.Index + step.Length;
            string values = step.Groups[2].Value;
            // With PreConcat the step written last acts on a point first: "translate(10 0)
            // scale(2)" takes x = 1 to 12.
            matrix = matrix.PreConcat(step.Groups[1].Value switch
            {
                "translate" => All(values, 1, 2, "x y") is var v ? SKMatrix.CreateTranslation(v[0], v.Length > 1 ? v[1] : 0) : default,
                "scale" => All(values, 1, 2, "x y") is var v ? SKMatrix.CreateScale(v[0], v[^1]) : default,
                "rotate" => All(values, 1, 3, "angle x y") is var v && v.Length != 2 ? SKMatrix.CreateRotationDegrees(v[0], v.ElementAtOrDefault(1), v.ElementAtOrDefault(2)) : throw new FormatException("rotate wants 'angle' or 'angle x y'"),
                "matrix" => All(values, 6, 6, "a b c d e f") is var v ? new SKMatrix(v[0], v[2], v[4], v[1], v[3], v[5], 0, 0, 1) : default,
                var other => throw new FormatException($"no transform is called '{other}'"),
            });
        }
        return text[end..].Trim() == "" ? matrix : throw new FormatException($"'{text[end..].Trim()}' is no transform");
    }

    /// <summary>How much a matrix enlarges, by its area.</summary>
    public static float ScaleOf(SKMatrix m) => MathF.Sqrt(MathF.Abs(Determinant(m)));

    /// <summary>
    /// Negative when the matrix mirrors, which reverses the direction of outlines.
    /// </summary>
    public static float Determinant(SKMatrix m) => m.ScaleX * m.ScaleY - m.SkewX * m.SkewY;

    /// <summary>
    /// The second branch splits without eating the minus: "10-5" gives 10 and -5, while "1e-5"
    /// stays whole because an e precedes its minus.
    /// </summary>
    [GeneratedRegex(@"[\s,]+|(?<=[\d.])(?=-)")]
    private static partial Regex Parting();

    [GeneratedRegex(@"([A-Za-z]+)\s*\(([^)]*)\)")]
    private static partial Regex Step();
}
