namespace Teka.Abilities;

class DungeonRuleModel(string id, string name, string description, List<string>? applicableDungeons, List<AbilityModel>? abilities)
    : AbilityContainerModel(id, name, description, null, abilities)
{
    /// <summary>Ids of the dungeons in which the rule holds; everywhere without any.</summary>
    public List<string> ApplicableDungeons { get; } = applicableDungeons ?? [];

    public bool AppliesTo(Dungeon? dungeon) => ApplicableDungeons.Count == 0 || (dungeon?.GetID() is { Length: > 0 } id && ApplicableDungeons.Contains(id));
}

/// <summary>A standing effect of a dungeon.</summary>
class DungeonRule(DungeonRuleModel? model) : AbilityContainer<DungeonRuleModel, DungeonRuleView>(model)
{
    public override void OnTap(TapEvent tap) { }
}

class DungeonRuleView : AbilityContainerView;

/// <summary>The rules in force in the current dungeon.</summary>
static class DungeonRules
{
    static readonly List<DungeonRule> activeRules = [];

    static DungeonRules() => RunScope.OnReset(Disable);

    public static void EnableFor(Dungeon? dungeon)
    {
        Disable();
        foreach (DungeonRuleModel model in DatabaseManager.GetAll<DungeonRuleModel>())
        {
            if (!model.AppliesTo(dungeon))
                continue;
            var rule = new DungeonRule(model);
            rule.SetUser(Player.Hero);
            activeRules.Add(rule);
        }
    }

    /// <summary>What holds in a dungeon, a line for each rule; empty where nothing is special.</summary>
    /// <param name="mostLines">More rules than that are only named.</param>
    public static string Describe(Dungeon? dungeon, int mostLines = int.MaxValue)
    {
        // The text of a revival is its question.
        List<DungeonRuleModel> told = DatabaseManager.GetAll<DungeonRuleModel>()
            .FindAll(rule => rule.AppliesTo(dungeon) && rule.Description != "" && !rule.Abilities.Exists(ability => ability.Action is PayDropStones));
        return told.Count > mostLines
            ? $"<color=accent>{string.Join('、', told.Select(rule => rule.Name))}</color>"
            : RichText.ColorizeKeywords(string.Join('\n', told.Select(rule => $"<color=accent>{rule.Name}</color>　{rule.Description}")));
    }

    public static void Disable()
    {
        foreach (DungeonRule rule in activeRules)
            rule.DisableAbilities();
        activeRules.Clear();
    }
}
