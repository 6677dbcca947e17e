/*
 * Tests cells that must hold a word of an enumeration. FindFaults hands the record of each row to
 * WordsOf, which chooses the columns by the record's type, and Judge answers null for a known word
 * or a blank cell.
 */
using Custom.Utilities;
using LumiKDX.DataConversion;
using Teka;
using Teka.Abilities;
using Teka.Cards;
using Teka.Characters;
using Teka.Encounters;
using Teka.StatSystem;

namespace Builder.Tables;

/// <summary>Cells that hold one of a few words; the game takes the first of them for any other.</summary>
sealed class WordCheck : TableCheck
{
    public override IEnumerable<ContentException> FindFaults(SourceTables tables) =>
        from sheet in tables.Sheets
        from row in tables.Rows(sheet)
        from fault in WordsOf(row.Record)
        where fault.Message != null
        select row.Fault(fault.Message!, fault.Column);

    /// <summary>
    /// Each column is spelled like the header in the source, because SourceRow.Fault finds the line
    /// of the cell by it and falls back to the line of the row. Records of other types have nothing
    /// to judge.
    /// </summary>
    static IEnumerable<(string Column, string? Message)> WordsOf(object record) => record switch
    {
        CardData card => [("category", Judge<EHero>(card.Category)), ("type", Judge<ECardType>(card.Type)), ("rarity", Judge<ERarity>(card.Rarity))],
        EquipmentRow equipment => [("category", Judge<EHero>(equipment.Category)), ("rarity", Judge<ERarity>(equipment.Rarity))],
        RelicData relic => [("rarity", Judge<ERarity>(relic.Rarity))],
        PotionData potion => [("rarity", Judge<ERarity>(potion.Rarity))],
        StatusData status => [("statustype", Judge<EEffectAffinity>(status.Statustype))],
        SkillsData skill => [("type", Judge<ESkillType>(skill.Type))],
        EnemyData enemy => [("category", Judge<ECharacterCategory>(enemy.Category)), ("race", Judge<ECharacterRace>(enemy.Race)), ("size", Judge<ECharacterSize>(enemy.Size))],
        EnemyGroupData group => [("category", Judge<ECharacterCategory>(group.Category))],
        HappeningOptionData option => [("category", Judge<EHappeningCategory>(option.Category))],
        _ => [],
    };

    /// <summary>
    /// Two names of an enumeration can share a value, which GetValues then returns twice; Distinct
    /// keeps the message from listing it twice.
    /// </summary>
    static string? Judge<T>(string? word) where T : struct, Enum =>
        string.IsNullOrEmpty(word) || UtilEnum.IsDefined<T>(word) ? null : $"'{word}' is none of {string.Join(", ", Enum.GetValues<T>().Distinct().Select(UtilEnum.NameOf))}";
}
