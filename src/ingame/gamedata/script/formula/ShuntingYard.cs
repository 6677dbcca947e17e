using System.Globalization;

namespace Teka.XlsxDataSystem;

/// <summary>Cuts a formula into its words and sorts them so that each operator follows what it joins.</summary>
static class ShuntingYard
{
    /// <summary>Multiplies a bracket or a function by its sign, before anything else takes it.</summary>
    const string Signed = "-*";

    /// <summary>How tightly each operator binds. Brackets bind nothing.</summary>
    static readonly Dictionary<string, int> operators = new() { ["*"] = 3, ["/"] = 3, ["+"] = 2, ["-"] = 2, ["("] = 0, [")"] = 0, ["~"] = 4, ["<"] = 4, [">"] = 4, [Signed] = 5 };

    public static bool IsOperator(string token) => operators.ContainsKey(token);

    public static bool IsNumber(string token, out float number) => float.TryParse(token, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out number);

    public static List<string> Prepare(string? formulaData)
    {
        string text = BracketsGlossary.RemoveTrash(formulaData).Replace(" ", "");
        if (text.Contains(BracketsGlossary.TargetIDBrackets.Opening))
            text = BracketsGlossary.TargetIDBrackets.ExtractContents(text);

        var tokens = new List<string>();
        for (int i = 0; i < text.Length; i++)
        {
            char letter = text[i];
            if (letter == GameFunc.OpeningChar)
            {
                TakeSign(tokens, null);
                int end = text.IndexOfAny([GameFunc.ClosingChar, GameFunc.OpeningChar], i + 1);
                end = end < 0 ? text.Length : end;
                tokens.Add(text[(i + 1)..end]);
                i = end;
            }
            else if (IsOperator($"{letter}"))
            {
                if (letter == '(')
                    TakeSign(tokens, null);
                tokens.Add($"{letter}");
            }
            else if (char.IsAsciiDigit(letter) || letter == '.')
            {
                if (TakeSign(tokens, letter))
                    continue;
                if (tokens.Count > 0 && IsNumber(tokens[^1], out _))
                    tokens[^1] += letter;
                else
                    tokens.Add($"{letter}");
            }
            else if (char.IsLetter(letter))
            {
                if (TakeSign(tokens, letter))
                    continue;
                if (tokens.Count == 0 || IsNumber(tokens[^1], out _) || IsOperator(tokens[^1]))
                    tokens.Add($"{letter}");
                else
                    tokens[^1] += letter;
            }
        }
        return tokens;
    }

    /// <summary>Operands and operators in postfix order. What is neither is left out.</summary>
    public static List<string> Generate(IEnumerable<string> shuntingReady)
    {
        var output = new List<string>();
        var waiting = new Stack<string>();
        foreach (string token in shuntingReady)
        {
            if (!operators.TryGetValue(token, out int precedence))
            {
                if (IsOperand(token))
                    output.Add(token);
            }
            else if (token == ")")
            {
                while (waiting.TryPop(out string? inner) && inner != "(")
                    output.Add(inner);
            }
            else
            {
                while (token != "(" && waiting.TryPeek(out string? before) && before != "(" && operators[before] >= precedence)
                    output.Add(waiting.Pop());
                waiting.Push(token);
            }
        }
        output.AddRange(waiting);
        return output.ConvertAll(token => token == Signed ? "*" : token);
    }

    public static bool IsOperand(string token) => IsNumber(token, out _) || IsStat(token) || GameFunc.TryParse(token) != null;

    public static bool IsStat(string token) => UtilEnum.IsDefined<EStat>(token.Replace("-", ""));

    /// <summary>
    /// A sign at the start, or after another operator, belongs to what follows it: to the number or word that begins with the letter,
    /// or to a whole bracket or function, which is then multiplied by -1.
    /// </summary>
    static bool TakeSign(List<string> tokens, char? letter)
    {
        if (tokens.Count == 0 || tokens[^1] is not ("+" or "-") || (tokens.Count > 1 && (!IsOperator(tokens[^2]) || tokens[^2] == ")")))
            return false;
        bool isMinus = tokens[^1] == "-";
        tokens.RemoveAt(tokens.Count - 1);
        if (letter != null)
            tokens.Add(isMinus ? $"-{letter}" : $"{letter}");
        else if (isMinus)
            tokens.AddRange("-1", Signed);
        return letter != null;
    }
}
