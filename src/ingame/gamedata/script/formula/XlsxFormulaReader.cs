/*
 * Builds one BaseStatFunction from the text of a formula. ShuntingYard cuts the text and puts it
 * in postfix order; ToStatFunction then walks the tokens with a stack, where ToOperand makes the
 * operands and EvaluateStatFunction joins the top two at each operator. FindFault goes through the
 * same steps to explain a text instead of using it.
 */
namespace Teka.XlsxDataSystem;

/// <summary>Reads how strong an ability is and how often it acts: <c>6+Strength</c>, <c>2*$count(Hand);</c>, <c>1~3</c>.</summary>
static class XlsxFormulaReader
{
    /// <summary>None for a text that is no formula.</summary>
    public static BaseStatFunction? ToStatFunction(string? rawFormula)
    {
        var values = new Stack<BaseStatFunction>();
        foreach (string token in ShuntingYard.Generate(ShuntingYard.Prepare(rawFormula)))
        {
            if (!ShuntingYard.IsOperator(token))
            {
                if (ToOperand(token) is { } operand)
                    values.Push(operand);
                continue;
            }
            if (values.Count < 2)
                break;
            // The right operand was pushed last and so comes off first. For "6-2" the tokens are
            // 6, 2 and -, so right is 2, left is 6, and StatSum.Of folds them into the constant 6
            // + -1 * 2 = 4.
            BaseStatFunction right = values.Pop(), left = values.Pop();
            if (EvaluateStatFunction(right, token, left) is { } joined)
                values.Push(joined);
        }
        // Two operands with no operator between them, as in "2Strength", leave two values and so
        // give null.
        return values.Count == 1 ? values.Pop() : null;
    }

    /// <param name="a">The right operand.</param>
    /// <param name="b">The left operand.</param>
    public static BaseStatFunction? EvaluateStatFunction(BaseStatFunction a, string operation, BaseStatFunction b) => operation switch
    {
        "*" => StatProduct.Of(b, a),
        "/" => new StatDivision(b, a),
        "+" => StatSum.Of(b, a, 1),
        "-" => StatSum.Of(b, a, -1),
        "~" => new RandomRangeToken(a, b, ERangeStatType.Random),
        "<" => new RandomRangeToken(a, b, ERangeStatType.Min),
        ">" => new RandomRangeToken(a, b, ERangeStatType.Max),
        _ => null,
    };

    /// <summary>Says what is wrong with a text of which something is left out.</summary>
    public static string? FindFault(string? rawFormula)
    {
        // Words are checked first because Generate drops unknown ones in silence: "6+Foo" would
        // still be read as 6.
        if (ShuntingYard.Prepare(rawFormula).Find(token => !ShuntingYard.IsOperator(token) && !ShuntingYard.IsOperand(token)) is { } unknown)
            return $"'{unknown}' is no number, stat or function{Spelling.Guess(unknown, Enum.GetNames<EStat>())}";
        return ToStatFunction(rawFormula) == null ? $"'{rawFormula}' is no formula" : null;
    }

    static BaseStatFunction? ToOperand(string token)
    {
        if (ShuntingYard.IsNumber(token, out float number))
            return new ConstantToken(number);
        if (!ShuntingYard.IsStat(token))
            return GameFunc.TryParse(token);
        var stat = new StatToken(UtilEnum.QuickParse<EStat>(token.Replace("-", "")));
        // A minus that Prepare joined to the name becomes the factor -1 in a sum, which a later
        // StatSum.Of can merge with other parts.
        return token.Contains('-') ? new StatSum(0, [(stat, -1)]) : stat;
    }
}
