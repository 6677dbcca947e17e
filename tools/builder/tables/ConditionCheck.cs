using System.Text.RegularExpressions;
using Teka;

namespace Builder.Tables;

/// <summary>Compiles every condition as the game does. What it cannot read the game leaves out, so that the condition holds more often than its author meant.</summary>
sealed partial class ConditionCheck : TableCheck
{
    public override IEnumerable<ContentException> FindFaults(SourceTables tables) =>
        from cell in tables.Cells(header => ConditionColumn().IsMatch(header) || ActionColumn().IsMatch(header))
        from condition in ActionColumn().IsMatch(cell.Header) ? ConditionsIn(cell.Text) : [cell.Text]
        where condition.Trim() != ""
        from fault in ConditionFaults.Find(condition)
        select cell.Fault(fault);

    /// <summary>"card(type==Skill)" of "AddCard【card(type==Skill)】". Ids stand in the same brackets, but have none themselves.</summary>
    static IEnumerable<string> ConditionsIn(string action) => BracketedCondition().Matches(action).Select(match => match.Groups[1].Value);

    [GeneratedRegex(@"^((trigger|target|unlock)?condition\d*|(play)?requirement)$")] private static partial Regex ConditionColumn();
    [GeneratedRegex(@"^action\d+$")] private static partial Regex ActionColumn();
    [GeneratedRegex(@"【([^】]*\([^】]*)】")] private static partial Regex BracketedCondition();
}
