/*
 * Resolves the cells of enemies and happenings against the databases of skills and options. Both
 * parsers split a cell into an id and groups, find the template by the id, and let Fill make
 * copies of its abilities that carry the groups' values. A cell whose id finds no template adds
 * nothing to the result.
 */
using LumiKDX.DataConversion;

namespace Teka.XlsxDataSystem;

/// <summary>Reads what an enemy can do.</summary>
static class XlsxSkillParser
{
    public static List<SkillOption> GetSkillOptions(EnemyData dataEntry)
    {
        var options = new List<SkillOption>();
        // Skill, chance, condition and priority share the index i. The last three are indexed
        // directly, so they must reach as far as the last skill that is found.
        for (int i = 0; i < dataEntry.GetSkillList.Count; i++)
        {
            if (dataEntry.GetSkillList[i] is not { Length: > 0 } cell)
                continue;
            var reference = TemplateReference.Parse(cell);
            if (XlsxData.SkillsDatabase.Find(reference.ID) is { } template)
                options.Add(new(dataEntry.GetChanceList[i], new CharacterSkillModel(template, reference.Fill(template.Abilities)), BaseMatch.New(dataEntry.GetConditionList[i]), dataEntry.GetPriorityList[i]));
        }
        return options;
    }
}

/// <summary>Reads how a page of a happening can go on.</summary>
static class XlsxHappeningParser
{
    public static List<HappeningOptionModel> GetHappeningOptions(HappeningData dataEntry)
    {
        var options = new List<HappeningOptionModel>();
        foreach (string? cell in dataEntry.GetOptionList)
        {
            var reference = TemplateReference.Parse(cell ?? "");
            if (XlsxData.HappeningOptionDatabase.Find(reference.ID) is not { } template)
                continue;
            List<AbilityModel> abilities = reference.Fill(template.Abilities);
            // Abilities of an option fire when it is played, whatever trigger the template gave
            // them. Fill has returned new models, so the template keeps its own trigger.
            foreach (AbilityModel ability in abilities)
                ability.Trigger = new ManualTrigger(ETriggerCategory.OnPlay);
            options.Add(new(reference.ID, reference.ID, template.Description, abilities, template.Category));
        }
        return options;
    }
}
