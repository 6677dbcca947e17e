/*
 * Runs cells through the game's own readers and turns what these complain of into faults.
 * FindFaults chooses the columns whose header, without the digits at its end, is a key of the
 * judges, and hands each cell to its judge. Judges of actions, skills and options also look into
 * the tables, so all rows have to be read before.
 */
using LumiKDX.DataConversion;
using Teka.Abilities;
using Teka.Cards;
using Teka.Characters;
using Teka.DurationSystem;
using Teka.Encounters;
using Teka.Loot;
using Teka.Pickups;
using Teka.XlsxDataSystem;

namespace Builder.Tables;

/// <summary>Reads the cells of all abilities as the game does, and tells what the game would pass over in silence.</summary>
sealed class ScriptCheck : TableCheck
{
    /// <summary>
    /// Yields a message for each thing that is wrong. A null among them means that nothing is, so a
    /// judge can pass on a reader's single answer without testing it.
    /// </summary>
    delegate IEnumerable<string?> Judge(string cell, SourceTables tables);

    /// <summary>
    /// Keyed by family: the cell under actionlevel2 goes to 'actionlevel'. A skill or option whose
    /// row is not found is judged with an empty list of actions, so what stands in its brackets
    /// must then be numbers; the lost row itself is told by ReferenceCheck.
    /// </summary>
    static readonly Dictionary<string, Judge> judges = new()
    {
        ["action"] = JudgeAction,
        ["actionlevel"] = (cell, _) => [XlsxFormulaReader.FindFault(cell)],
        ["actiontimes"] = (cell, _) => [XlsxFormulaReader.FindFault(cell)],
        ["actiontarget"] = (cell, _) => [XlsxTargetReader.FindFault(cell, XlsxTargetReader.ReadTargetData(cell))],
        ["actiontrigger"] = (cell, _) => [XlsxTriggerReader.FindFault(cell, XlsxTriggerReader.ReadTriggerData(cell))],
        ["trigger"] = (cell, _) => [XlsxTriggerReader.FindFault(cell, XlsxTriggerReader.ReadTriggerData(cell))],
        ["actionduration"] = (cell, _) => [XlsxDurationReader.ReadDuration(cell).DurationType == EDurationType.None ? $"there is no duration '{cell}'" : null],
        ["statuscountdown"] = (cell, _) => [XlsxStatusReader.FindFault(cell)],
        ["cost"] = (cell, _) => [BracketsGlossary.ExtractCardCost(cell) == "" ? $"a cost stands in brackets: 【{cell}】" : null],
        ["skill"] = (cell, tables) => JudgeReference(cell, tables.Find(typeof(SkillsData), SourceRow.NameIn(cell)!)?.Record as SkillsData is { } skill ? skill.GetActionList : []),
        ["option"] = (cell, tables) => JudgeReference(cell, tables.Find(typeof(HappeningOptionData), SourceRow.NameIn(cell)!)?.Record as HappeningOptionData is { } option ? option.GetActionList : []),
    };

    /// <summary>The sheet in which a model of the game is written.</summary>
    static readonly Dictionary<Type, Type> sheets = new()
    {
        [typeof(CardModel)] = typeof(CardData),
        [typeof(StatusModel)] = typeof(StatusData),
        [typeof(PowerModel)] = typeof(PowerData),
        [typeof(PotionModel)] = typeof(PotionData),
        [typeof(RelicModel)] = typeof(RelicData),
        [typeof(AiCharacterModel)] = typeof(EnemyData),
        [typeof(CharacterSkillModel)] = typeof(SkillsData),
        [typeof(LootCollection)] = typeof(LootData),
        [typeof(HappeningModel)] = typeof(HappeningData),
    };

    /// <summary>
    /// The lookup of the judge cannot miss, because the filter on headers and the cell's Family cut
    /// off the digits in the same way.
    /// </summary>
    public override IEnumerable<ContentException> FindFaults(SourceTables tables) =>
        from cell in tables.Cells(header => judges.ContainsKey(SourceCell.FamilyOf(header)))
        from fault in judges[cell.Family](cell.Text, tables)
        where fault != null
        select cell.Fault(fault);

    /// <summary>
    /// Finds faults of two kinds: what the reader notes about the writing, and rows that the action
    /// names but no sheet has. A type of model that turns up among the references needs an entry in
    /// sheets, or the indexer throws.
    /// </summary>
    static IEnumerable<string?> JudgeAction(string cell, SourceTables tables)
    {
        // Filled by the reader as it goes. Only these notes count here; the action that it returns
        // is dropped.
        var notes = new ScriptNotes();
        XlsxActionReader.ReadAction(cell, notes);
        return notes.Faults.Concat(from reference in notes.References
                                   let sheet = sheets[reference.Model]
                                   where tables.Find(sheet, reference.ID) == null
                                   select tables.Miss(sheet, reference.ID));
    }

    /// <summary>What a skill or an option is given in brackets are numbers, unless one of its actions looks something up.</summary>
    static IEnumerable<string?> JudgeReference(string cell, List<string?> actions) =>
        from piece in TemplateReference.Parse(cell).Groups.SelectMany(pieces => pieces.Split(','))
        where piece != "" && !TemplateReference.IsNumber(piece) && !actions.Exists(action => XlsxActionReader.ReadAction(action) is Teka.ActionSystem.ILookupAction)
        select $"'{piece}' is no number such as 6, 6x2 or &2";
}
