/*
 * Turns rows about skills, enemies, enemy groups and dungeon rules into models, one method for
 * each kind of row; a group finds its enemies and its loot by id in their databases.
 */
using LumiKDX.DataConversion;

namespace Teka.XlsxDataSystem;

// Whom she meets.
static partial class XlsxData
{
    const string EnemyHudIcons = "Art/EnemyHUD/";

    /// <summary>
    /// Type is used twice: as text it goes to Abilities, where ReadDungeonRule passes the name of a
    /// damage source, and parsed it becomes the ESkillType.
    /// </summary>
    static CharacterSkillModel ReadSkill(SkillsData row) => WithArt(EnemyHudIcons + row.Icon, icon => new CharacterSkillModel(NameIn(row.Skillid), row.Skillname, row.Description, icon,
        Abilities(row, row.Type ?? ""), UtilEnum.QuickParse<ESkillType>(row.Type), row.Details ?? ""));

    /// <summary>
    /// Gold is a single number here and becomes a range with equal ends, 15 giving 15 to 15; a
    /// group's gold is read as a range.
    /// </summary>
    static AiCharacterModel ReadEnemy(EnemyData row) => new(row.Enemyid!, row.Enemyname ?? "", IntRange.FromString(row.Hprange, 1, 1), new IntRange(row.Gold, row.Gold), GameResources.EnemyArtPath + row.Sprite,
        XlsxSkillParser.GetSkillOptions(row), UtilEnum.QuickParse<ECharacterCategory>(row.Category), UtilEnum.QuickParse<ECharacterSize>(row.Size), UtilEnum.QuickParse<ECharacterRace>(row.Race));

    static EnemyGroupModel ReadEnemyGroup(EnemyGroupData row) => new(row.Groupid!, row.Groupid!, IntRange.FromString(row.Gold, 0, 0), row.Sprite, UtilEnum.QuickParse<ECharacterCategory>(row.Category),
        [.. Find(row.GetEnemyList, EnemyDatabase)], LootDatabase.Find(row.Loot), EnemyGroup.ParseModifiers(row.Modifiers));

    /// <summary>
    /// An empty Dungeons cell gives an empty list, and "A,,B" gives two ids.
    /// </summary>
    static DungeonRuleModel ReadDungeonRule(DungeonRulesData row) =>
        new(row.Ruleid!, row.Rulename ?? "", row.Description ?? "", [.. (row.Dungeons ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries)], Abilities(row, nameof(EDamageSource.Misc)));
}
