/*
 * Builds a row's abilities from parallel columns: index i in each list belongs to one ability, and
 * the action column decides how many indexes are visited. The readers for targets, triggers,
 * actions, durations and formulas each turn one cell into a part, and the loop joins these parts
 * in an AbilityModel. The action list is output as well as input, since its cells are rewritten on
 * the way.
 */
namespace Teka.XlsxDataSystem;

/// <summary>Puts the cells of a row's abilities together.</summary>
static class XlsxAbilityReader
{
    /// <param name="actionSource">What the effects count as where their cell does not say it, such as "Attack". It is written into the list of actions.</param>
    public static List<AbilityModel> TranslateAbilityList(string actionSource, List<string?> actionList, List<string?> descriptionList, List<string?> levelList, List<string?> timesList,
        List<string?> targetList, List<string?> targetConditions, List<string?> triggerList, List<string?> triggerConditions, List<string?> durationList,
        List<string?> actionVfxList, List<string?> actionSfxList)
    {
        var abilities = new List<AbilityModel>();
        for (int i = 0; i < actionList.Count; i++)
        {
            // A blank action skips the whole index, so the result can be shorter than the columns,
            // and a position in it need not be a position in them.
            if (actionList[i] is not { Length: > 0 } cell)
                continue;
            // The tagged text goes to the caller's list and to ReadAction, while the model's own
            // name arguments get the untagged cell.
            actionList[i] = BracketsGlossary.EffectSourceBrackets.InsertUnique(cell, actionSource);
            // Columns other than the actions may be shorter: ElementAtOrDefault reads a missing
            // cell as null, the same as a blank one.
            BaseTargetModel target = XlsxTargetReader.ReadTargetData(targetList.ElementAtOrDefault(i));
            target.TargetCondition = Join(target.TargetCondition, targetConditions.ElementAtOrDefault(i));
            BaseTrigger? trigger = XlsxTriggerReader.ReadTriggerData(triggerList.ElementAtOrDefault(i));
            if (trigger != null)
                trigger.TriggerCondition = Join(trigger.TriggerCondition, triggerConditions.ElementAtOrDefault(i));
            abilities.Add(new(cell, cell, descriptionList.ElementAtOrDefault(i) ?? "", XlsxActionReader.IsHarmful(BracketsGlossary.ExtractName(cell), BracketsGlossary.ExtractArguments(cell)),
                XlsxActionReader.ReadAction(actionList[i]), ReadFormula(levelList.ElementAtOrDefault(i)), target, trigger, ReadFormula(timesList.ElementAtOrDefault(i)),
                durationList.ElementAtOrDefault(i) is { Length: > 0 } duration ? XlsxDurationReader.ReadDuration(duration) : null,
                actionVfxList.ElementAtOrDefault(i) ?? "", actionSfxList.ElementAtOrDefault(i) ?? ""));
        }
        return abilities;
    }

    /// <summary>Both conditions, the old one first.</summary>
    public static BaseMatch? Join(BaseMatch? condition, string? more) =>
        string.IsNullOrEmpty(more) ? condition : condition == null ? BaseMatch.New(more) : new AND(condition, BaseMatch.New(more));

    /// <summary>
    /// A blank level or times cell is read as the formula 0, not as a missing formula.
    /// </summary>
    static BaseStatFunction? ReadFormula(string? cell) => XlsxFormulaReader.ToStatFunction(string.IsNullOrEmpty(cell) ? "0" : cell);
}
