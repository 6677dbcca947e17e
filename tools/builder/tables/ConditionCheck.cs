using System.Text.RegularExpressions;
using LumiKDX.Serializer;
using Teka;

namespace Builder.Tables;

/// <summary>Compiles every condition as the game does. What it cannot read the game leaves out, so that the condition holds more often than its author meant.</summary>
sealed partial class ConditionCheck : TableCheck
{
    public override IEnumerable<ContentException> FindFaults(SourceTables tables) =>
        from sheet in tables.Sheets
        from column in KeyedProperty.Of(sheet).Select(stored => stored.Property)
        let header = SheetReader.HeaderOf(column)
        where ConditionColumn().IsMatch(header) || ActionColumn().IsMatch(header)
        from row in tables.Rows(sheet)
        let cell = (string?)column.GetValue(row.Record) ?? ""
        from condition in ActionColumn().IsMatch(header) ? ConditionsIn(cell) : [cell]
        where condition.Trim() != ""
        from fault in ConditionFaults.Find(condition)
        select row.Fault(fault, header);

    /// <summary>"card(type==Skill)" of "AddCard【card(type==Skill)】". Ids stand in the same brackets, but have none themselves.</summary>
    static IEnumerable<string> ConditionsIn(string action) => BracketedCondition().Matches(action).Select(match => match.Groups[1].Value);

    [GeneratedRegex(@"^((trigger|target|unlock)?condition\d*|(play)?requirement)$")] private static partial Regex ConditionColumn();
    [GeneratedRegex(@"^action\d+$")] private static partial Regex ActionColumn();
    [GeneratedRegex(@"【([^】]*\([^】]*)】")] private static partial Regex BracketedCondition();
}
