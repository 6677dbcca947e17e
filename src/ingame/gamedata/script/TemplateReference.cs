using System.Globalization;

namespace Teka.XlsxDataSystem;

/// <summary>A skill or an option that a row names by its id with numbers and ids of its own: 単体攻撃(6x2), 弱体(毒,&amp;2)(3). Each group is for one ability, the last one for all that follow.</summary>
readonly record struct TemplateReference(string ID, string[] Groups)
{
    public static TemplateReference Parse(string cell)
    {
        int start = cell.IndexOf('(');
        return start < 0 ? new(cell, []) : new(cell[..start], cell[(start + 1)..].Replace(")(", ";").Replace(")", "").Trim().Split(';'));
    }

    /// <summary>The template's abilities with what the groups say.</summary>
    public List<AbilityModel> Fill(List<AbilityModel> template)
    {
        var filled = new List<AbilityModel>(template.Count);
        foreach (AbilityModel ability in template)
            filled.Add(Fill(ability, Groups.Length == 0 ? "" : Groups[Math.Min(filled.Count, Groups.Length - 1)]));
        return filled;
    }

    /// <summary>Whether a piece of a group is read as a number: 6+Strength, 6x2, x2 or, for rounds, &amp;2.</summary>
    public static bool IsNumber(string piece) =>
        (piece.Contains('&') && TryRead(piece.Replace("&", ""), out _)) || piece.StartsWith('x') || XlsxFormulaReader.FindFault(piece.Split('x')[0]) == null;

    static AbilityModel Fill(AbilityModel template, string group)
    {
        var ability = new AbilityModel(template) { Action = BaseAction.Clone<BaseAction>(template.Action) };
        BaseStatFunction? level = null;
        DurationModel? duration = null;
        int times = 1;
        string id = "";
        foreach (string piece in group.Trim().Split(','))
        {
            if (piece.Contains('&') && TryRead(piece.Replace("&", ""), out int rounds))
            {
                duration = new(EDurationType.RoundEnd, rounds);
                continue;
            }
            int x = piece.IndexOf('x');
            level ??= XlsxFormulaReader.ToStatFunction(x < 0 ? piece : piece[..x]);
            if (x >= 0 && TryRead(piece[(x + 1)..], out int repeats))
                times = repeats;
            else if (level == null)
                id = piece.Trim();
        }
        ability.LevelFormula = level ?? ability.LevelFormula;
        ability.RepetitionFormula = new ConstantToken(times);
        if (ability.Action is IOngoingAction)
            ability.DurationModel = duration ?? ability.DurationModel ?? new(EDurationType.CombatEnd, 1);
        if (id != "" && ability.Action is ILookupAction lookup)
            lookup.SetTargetID(id);
        return ability;
    }

    static bool TryRead(string text, out int number) => int.TryParse(text.Trim(), NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
