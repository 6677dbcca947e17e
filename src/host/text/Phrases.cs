namespace Host;

/// <summary>
/// Where lines of Japanese may end without cutting a word in two. There are no blanks to go by, but phrases mostly end in hiragana,
/// and the next one begins with a sign of another kind. A short text ends its lines with its sentences, or else makes them about equally long.
/// </summary>
static class Phrases
{
    /// <summary>Up to so many lines a text is a notice, whose lines are balanced; longer ones are read, and fill each line.</summary>
    const int Notice = 4;

    enum Kind { Other, Hiragana, Katakana, Kanji, Latin, Opening, Closing, Blank }

    /// <summary>Answers the characters with which new lines begin, or null where lines had better break anywhere: even a word is too long, or it would take more lines.</summary>
    /// <param name="right">How far the text reaches, in one line, up to the end of each character.</param>
    /// <param name="most">So many lines it takes when they break anywhere.</param>
    public static List<int>? Break(string text, float[] right, float width, int most)
        => Break(text, right, width, most, MayBegin) ?? Break(text, right, width, most, MayBeginWord);

    static List<int>? Break(string text, float[] right, float width, int most, Func<string, int, bool> mayBegin)
    {
        var starts = new List<int>();
        int lines = 0;
        for (int begin = 0; begin < text.Length;)
        {
            int end = text.IndexOf('\n', begin) is var found && found >= 0 ? found : text.Length;
            if (!BreakLine(text, begin, end, right, width, starts, mayBegin, ref lines) || lines > most)
                return null;
            begin = end + 1;
        }
        return starts;
    }

    static bool BreakLine(string text, int begin, int end, float[] right, float width, List<int> starts, Func<string, int, bool> mayBegin, ref int lines)
    {
        int first = starts.Count;
        if (!Fill(text, begin, end, right, width, starts, mayBegin))
            return false;
        int taken = starts.Count - first + 1;
        lines += taken;
        if (taken is 1 or > Notice)
            return true;
        starts.RemoveRange(first, starts.Count - first);
        if (Fill(text, begin, end, right, width, starts, MayBeginSentence) && starts.Count - first < taken)
            return true;
        // the narrowest room that takes no more lines
        float low = width / 2, high = width;
        while (high - low > width / 64)
        {
            float middle = (low + high) / 2;
            starts.RemoveRange(first, starts.Count - first);
            if (Fill(text, begin, end, right, middle, starts, mayBegin) && starts.Count - first < taken)
                high = middle;
            else
                low = middle;
        }
        starts.RemoveRange(first, starts.Count - first);
        return Fill(text, begin, end, right, high, starts, mayBegin);
    }

    /// <summary>Puts as many phrases into each line as fit. Answers false where one alone does not.</summary>
    static bool Fill(string text, int begin, int end, float[] right, float width, List<int> starts, Func<string, int, bool> mayBegin)
    {
        int line = begin, phrase = begin;
        for (int i = begin + 1; i <= end; i++)
        {
            if (i < end && !mayBegin(text, i))
                continue;
            if (Reach(text, line, i, right) > width)
            {
                if (phrase == line || Reach(text, phrase, i, right) > width)
                    return false;
                starts.Add(line = phrase);
            }
            phrase = i;
        }
        return true;
    }

    /// <summary>How wide a stretch is without the blanks at its end.</summary>
    static float Reach(string text, int from, int to, float[] right)
    {
        while (to > from && text[to - 1] is ' ' or '　')
            to--;
        return to == from ? 0 : right[to - 1] - (from == 0 ? 0 : right[from - 1]);
    }

    static bool MayBegin(string text, int at)
    {
        char before = text[at - 1];
        Kind last = Of(before), next = Of(text[at]);
        return next switch
        {
            Kind.Closing or Kind.Blank => false,
            _ when last is Kind.Blank or Kind.Closing => true,
            Kind.Opening => last != Kind.Opening,
            Kind.Hiragana => before == 'を' || last == Kind.Hiragana && IsPolite(text, at),
            Kind.Other => false,
            _ => last == Kind.Hiragana && !IsPolite(text, at - 1),
        };
    }

    static bool MayBeginSentence(string text, int at)
        => Of(text[at]) is not (Kind.Closing or Kind.Blank) && text.AsSpan(0, at).TrimEnd(" 　") is [.., '。' or '！' or '？'];

    /// <summary>Where whole phrases don't fit, at least no word in katakana or kanji is cut, and no number is parted from what it counts.</summary>
    static bool MayBeginWord(string text, int at) => MayBegin(text, at) || (Of(text[at - 1]), Of(text[at])) switch
    {
        (Kind.Katakana, Kind.Hiragana or Kind.Kanji) or (Kind.Kanji, Kind.Katakana) => !"ーぁぃぅぇぉっゃゅょァィゥェォッャュョヶ々".Contains(text[at]),
        _ => false,
    };

    /// <summary>お and ご before a kanji belong to it.</summary>
    static bool IsPolite(string text, int at) => text[at] is 'お' or 'ご' && at + 1 < text.Length && Of(text[at + 1]) == Kind.Kanji;

    static Kind Of(char letter) => letter switch
    {
        ' ' or '　' => Kind.Blank,
        '、' or '。' or '！' or '？' or '」' or '』' or '）' or '】' or '…' or '・' or '，' or '．' or '!' or ',' or ')' or ':' or '：' or '～' => Kind.Closing,
        '「' or '『' or '（' or '【' or '(' => Kind.Opening,
        'ー' or >= 'ァ' and <= 'ヺ' => Kind.Katakana,
        >= 'ぁ' and <= 'ゟ' => Kind.Hiragana,
        '々' or >= '\u3400' and <= '\u9fff' => Kind.Kanji,
        _ when char.IsAsciiLetterOrDigit(letter) || letter is '+' or '-' => Kind.Latin,
        _ => Kind.Other,
    };
}
