/*
 * Checks the numbered action columns of each sheet whose records have an Action1 property. Each
 * row is tried for the numbers 1 to 5, and one row can yield several faults.
 */
using LumiKDX.DataConversion;
using LumiKDX.Serializer;

namespace Builder.Tables;

/// <summary>Abilities are numbered families of cells: one without its action, or that acts no times, does nothing.</summary>
sealed class AbilityCheck : TableCheck
{
    /// <summary>
    /// Written without their number, in the lower case of the keys in Lines; a part missing here is
    /// not noticed when its action is absent.
    /// </summary>
    static readonly string[] partsOfAbility = ["actiondescription", "actionvfx", "actionsfx", "actionlevel", "actiontimes", "actiontrigger", "triggercondition", "actiontarget", "targetcondition", "actionduration"];

    public override IEnumerable<ContentException> FindFaults(SourceTables tables) =>
        from sheet in tables.Sheets
        where KeyedProperty.Of(sheet).Any(column => column.Property.Name == "Action1")
        from row in tables.Rows(sheet)
        from fault in FindFaults(row)
        select fault;

    static IEnumerable<ContentException> FindFaults(SourceRow row)
    {
        // whoever names a skill or an option says how often it acts
        bool saysHowOften = row.Record is not (SkillsData or HappeningOptionData);
        for (int number = 1; number <= 5; number++)
        {
            // A row with actiontimes2 but no action2 gets a fault at actiontimes2. With action2
            // alone, the fault is at action2, unless the record is a skill or an option.
            if (!row.Lines.ContainsKey($"action{number}"))
            {
                foreach (string part in partsOfAbility.Where(part => row.Lines.ContainsKey(part + number)))
                    yield return row.Fault($"there is no action{number} that it belongs to", part + number);
            }
            else if (saysHowOften && !row.Lines.ContainsKey($"actiontimes{number}"))
                yield return row.Fault($"does nothing without 'actiontimes{number}: 1'", $"action{number}");
            if (row.Lines.ContainsKey($"targetcondition{number}") && Cell(row, $"Actiontarget{number}") is "Owner" or "This")
                yield return row.Fault("Owner and This are hit whatever this says: ask in the triggercondition", $"targetcondition{number}");
            if (row.Record is DungeonRulesData && Cell(row, $"Actiontrigger{number}") == "OnDungeonStart")
                yield return row.Fault("rules come into force after that: the first thing they hear is OnStageStart", $"actiontrigger{number}");
        }
    }

    /// <summary>
    /// Reads the record's property, not the written cell, so upper and lower case must match the
    /// property's name. An unknown name or a value that is no text gives null, and then no fault
    /// arises.
    /// </summary>
    static string? Cell(SourceRow row, string column) => row.Record.GetType().GetProperty(column)?.GetValue(row.Record) as string;
}
