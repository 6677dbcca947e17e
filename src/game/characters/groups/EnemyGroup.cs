/*
 * Describes a band of enemies through a model, with a group and a view type built on the general
 * character group. The model's data is set at construction, except that its loot is settled when
 * first read. The group asks its model about size and also copes with having no model.
 */
namespace Teka.Characters;

class EnemyGroupModel(string id, string name, IntRange goldAdjustment, string? spriteName, ECharacterCategory category,
    List<CharacterModel>? members, LootCollection? loot, List<BaseModifier>? groupModifiers) : CharacterGroupModel(id, name, members)
{
    /// <summary>
    /// Also picks the default loot when none was passed in, so it affects what Loot yields.
    /// </summary>
    public ECharacterCategory Category { get; } = category;
    public IntRange GoldAdjustment { get; } = goldAdjustment;
    public string SpriteName { get; } = spriteName ?? "";
    /// <summary>What the group drops; by default what groups of its category drop.</summary>
    public LootCollection? Loot => loot ??= LootCollection.GetDefault(Category);
    /// <summary>For all members but minions.</summary>
    public List<BaseModifier> GroupModifiers { get; } = groupModifiers ?? [];

    /// <summary>
    /// One large member is enough: Medium, Huge, Medium gives true. Null entries match neither size
    /// and are passed over, and an empty list gives false.
    /// </summary>
    public bool IsHuge() => Characters.Any(member => member?.CharacterSize is ECharacterSize.Huge or ECharacterSize.Colossal);

    /// <summary>A line for the list of groups that can appear.</summary>
    public string Print() => "";
}

class EnemyGroup : CharacterGroup<EnemyGroupModel, EnemyGroupView>
{
    public EnemyGroup(EnemyGroupModel? groupModel) : base(groupModel) { }

    public EnemyGroup(EnemyGroupModel? groupModel, EnemyGroupView? view) : base(groupModel, view) { }

    public ECharacterCategory Category => ECharacterCategory.None;
    public LootCollection? Loot => null;
    public int Gold => 0;

    public static List<BaseModifier> ParseModifiers(string? data) => [];

    public List<AiCharacter> GetEnemies() => [];

    public void ApplyDefaultModifiers(bool resetHp) { }

    public void DropLoot(SceneObject? center) { }

    public bool IsLootable() => false;

    public void RemoveFromLootable(AiCharacter enemy) { }

    public void AddStolen(int stolenGold) { }

    /// <summary>
    /// A group without a model counts as not huge.
    /// </summary>
    public bool IsHuge() => Model?.IsHuge() ?? false;

    public bool IsAnyLosingHp() => false;
}

class EnemyGroupView : CharacterGroupView;
