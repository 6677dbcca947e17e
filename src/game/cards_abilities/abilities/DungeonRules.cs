namespace Teka.Abilities;

class DungeonRuleModel(string id, string name, string description, List<string>? applicableDungeons, List<AbilityModel>? abilities)
    : AbilityContainerModel(id, name, description, null, abilities)
{
    /// <summary>Ids of the dungeons in which the rule holds; everywhere without any.</summary>
    public List<string> ApplicableDungeons { get; } = applicableDungeons ?? [];

    public bool AppliesTo(Dungeon? dungeon) => false;
}

class DungeonRule(DungeonRuleModel? model) : AbilityContainer<DungeonRuleModel, DungeonRuleView>(model)
{
    public override void OnTap(TapEvent tap) { }
}

class DungeonRuleView : AbilityContainerView;

/// <summary>The rules in force in the current dungeon.</summary>
static class DungeonRules
{
    public static void EnableFor(Dungeon? dungeon) { }
    public static void Disable() { }
}
