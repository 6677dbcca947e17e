/*
 * Turns a tagged text into the plain text to show and a list of styled stretches. Stretches count
 * characters of the answered text, not of the source; they follow each other without gaps, and
 * none is empty. A Reader walks the source once, and each of its handlers writes what is to be
 * seen and answers how many source characters it has used up. Tags change the current style
 * through Turn, which first closes the stretch written so far.
 */
using System.Globalization;
using System.Text;

namespace Host;

/// <summary>A stretch of a text that is written in one way.</summary>
readonly record struct TextSpan(int Start, int Length, RunStyle Style);

/// <summary>
/// Reads the tags of a text: <c>&lt;color=#RRGGBB&gt;</c> or a colour's name, <c>&lt;size=80%&gt;</c> or units, <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c>,
/// <c>&lt;br&gt;</c>, and the escapes \n, \t, \\ and \uXXXX. What it does not know stays as it stands, so that nobody's words get lost.
/// </summary>
static class Markup
{
    /// <summary>Answers the text without its tags, and fills the stretches that they make of it.</summary>
    public static string Read(string text, RunStyle plain, List<TextSpan> spans)
    {
        // Without any of these signs nothing can change, so the same string comes back with one
        // stretch over all of it.
        if (text.AsSpan().IndexOfAny('<', '\\', '\r') < 0)
            return Keep(text, plain, spans);
        spans.Clear();
        return new Reader(text, plain, spans).Read();
    }

    /// <summary>Takes a text as it stands.</summary>
    public static string Keep(string text, RunStyle plain, List<TextSpan> spans)
    {
        spans.Clear();
        // An empty text gets no stretch at all.
        if (text.Length > 0)
            spans.Add(new(0, text.Length, plain));
        return text;
    }

    /// <summary>
    /// Serves one text only, since its fields carry the progress of a single pass.
    /// </summary>
    sealed class Reader(string text, RunStyle plain, List<TextSpan> spans)
    {
        /// <summary>
        /// The source's length is enough room: no handler writes more characters than it uses up.
        /// </summary>
        readonly StringBuilder written = new(text.Length);
        /// <summary>
        /// Tags not yet ended, in the order they were opened, each with the style in force before
        /// it. End may remove one from the middle, so a stack would not do.
        /// </summary>
        readonly List<(string Tag, RunStyle Before)> open = [];
        readonly float plainSize = plain.Size;
        RunStyle now = plain;
        /// <summary>
        /// Where in the written text the current stretch begins.
        /// </summary>
        int start;

        public string Read()
        {
            int at = 0;
            while (at < text.Length)
            {
                // Every arm answers at least 1, so the loop always moves on.
                at += text[at] switch
                {
                    '<' => Tag(at),
                    '\\' => Escape(at),
                    '\r' => LineEnd(at),
                    _ => Keep(at, 1),
                };
            }
            // Closes the last stretch; tags still open simply last until the end of the text.
            Close();
            return written.ToString();
        }

        int Keep(int at, int length)
        {
            written.Append(text, at, length);
            return length;
        }

        int LineEnd(int at)
        {
            written.Append('\n');
            // "\r\n" is used up as a pair and gives one line break, as a lone "\r" does.
            return at + 1 < text.Length && text[at + 1] == '\n' ? 2 : 1;
        }

        int Escape(int at)
        {
            // A backslash at the very end meets this blank, matches no case and is kept.
            char sign = at + 1 < text.Length ? text[at + 1] : ' ';
            switch (sign)
            {
                case 'n':
                    written.Append('\n');
                    return 2;
                case 't':
                    written.Append('\t');
                    return 2;
                case 'r':
                    // Writes nothing, so that an escaped \r\n gives one line break, which comes
                    // from the \n.
                    return 2;
                case '\\':
                    written.Append('\\');
                    return 2;
                case 'u' when at + 6 <= text.Length && ushort.TryParse(text.AsSpan(at + 2, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out ushort code):
                    written.Append((char)code);
                    return 6;
                default:
                    return Keep(at, 1);
            }
        }

        int Tag(int at)
        {
            int end = text.IndexOf('>', at);
            if (end < 0)
                return Keep(at, 1);
            ReadOnlySpan<char> inside = text.AsSpan(at + 1, end - at - 1);
            bool known = inside.StartsWith("/") ? End(inside[1..]) : Begin(inside);
            // Of an unknown tag only the '<' is kept here and reading goes on right behind it, so
            // in "<x<b>" the <b> still counts.
            return known ? end - at + 1 : Keep(at, 1);
        }

        bool Begin(ReadOnlySpan<char> inside)
        {
            int equals = inside.IndexOf('=');
            // Quotes around the value are dropped, so <color="red"> reads like <color=red>. Names
            // must be in lower case.
            ReadOnlySpan<char> name = equals < 0 ? inside : inside[..equals], value = equals < 0 ? default : inside[(equals + 1)..].Trim('"');
            switch (name)
            {
                case "br":
                    written.Append('\n');
                    return true;
                case "b":
                    Change("b", now with { Bold = true });
                    return true;
                case "i":
                    Change("i", now with { Italic = true });
                    return true;
                // A colour that cannot be read falls through to the default, and the tag stays
                // visible as text.
                case "color" when Colour.TryParse(value.ToString(), out Colour colour):
                    Change("color", now with { Colour = colour });
                    return true;
                // Size answers 0 for what it cannot read, so the lower bound turns away bad
                // numbers along with zero and negative ones.
                case "size" when Size(value) is > 0 and < 10000 and var size:
                    Change("size", now with { Size = size });
                    return true;
                default:
                    return false;
            }
        }

        float Size(ReadOnlySpan<char> value)
        {
            bool isShare = value.EndsWith("%");
            if (!float.TryParse(isShare ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
                return 0;
            // Shares refer to the plain size, not the current one: at a plain size of 20, 50%
            // within 80% gives 10, not 8.
            return isShare ? plainSize * number / 100 : number;
        }

        /// <summary>Ends the innermost tag of that name; those opened after it go on. An end without a beginning vanishes.</summary>
        bool End(ReadOnlySpan<char> name)
        {
            if (name is not ("b" or "i" or "color" or "size"))
                return false;
            for (int i = open.Count - 1; i >= 0; i--)
            {
                if (!name.SequenceEqual(open[i].Tag))
                    continue;
                // In "<b>x<i>y</b>z</i>", the </b> takes back only the boldness, so z is still
                // italic.
                RunStyle before = open[i].Before;
                open.RemoveAt(i);
                // Each gives back only what it had changed, so that tags may cross.
                Turn(name switch
                {
                    "b" => now with { Bold = before.Bold },
                    "i" => now with { Italic = before.Italic },
                    "color" => now with { Colour = before.Colour },
                    _ => now with { Size = before.Size },
                });
                break;
            }
            // Also true when no such tag was open, which uses up the stray end without writing it.
            return true;
        }

        void Change(string tag, RunStyle to)
        {
            // The old style must be noted before Turn replaces it, or End would have nothing to
            // give back.
            open.Add((tag, now));
            Turn(to);
        }

        void Turn(RunStyle to)
        {
            // What is written so far belongs to the old style, so its stretch has to be closed
            // before the style changes.
            Close();
            now = to;
        }

        void Close()
        {
            // Tags with nothing between them leave no empty stretch: "<b><i>x" gives a single one,
            // bold and italic.
            if (written.Length > start)
                spans.Add(new(start, written.Length - start, now));
            start = written.Length;
        }
    }
}
