/*
 * Reads a text file into lines without comments and blanks; rows are counted before blank ones are
 * dropped, so that messages point to the right place.
 */
using System.Text.RegularExpressions;

namespace Builder.Audio;

/// <summary>A written line, with its place for messages.</summary>
sealed partial record Line(string File, int Row, string Text)
{
    public bool Indented => char.IsWhiteSpace(Text[0]);

    public string[] Words => Text.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    public ContentException Error(string message) => new(File, Row, message);

    public static List<Line> Read(string path) =>
        [.. System.IO.File.ReadLines(path)
            .Select((text, index) => new Line(path, index + 1, Comment().Replace(text, "").Replace('\t', ' ').TrimEnd()))
            .Where(line => line.Text != "")];

    /// <summary>
    /// A # must stand free, so "F#m" and "7#5" survive.
    /// </summary>
    [GeneratedRegex(@"(^|\s)#(\s.*)?$")]
    private static partial Regex Comment();
}
