using System.Text.RegularExpressions;
using LumiKDX.DataConversion;
using LumiKDX.Serializer;

namespace Builder.Tables;

/// <summary>Rows name each other by id; the game leaves out what it does not find.</summary>
sealed partial class ReferenceCheck : TableCheck
{
    /// <summary>A column, or a family of numbered ones, and the sheet of the rows that it names.</summary>
    static readonly (Type Sheet, string Column, Type Named)[] references =
    [
        (typeof(CardData), "upgrade", typeof(CardData)),
        (typeof(DeckData), "card", typeof(CardData)),
        (typeof(EnemyData), "skill", typeof(SkillsData)),
        (typeof(EnemyGroupData), "enemy", typeof(EnemyData)),
        (typeof(EnemyGroupData), "loot", typeof(LootData)),
        (typeof(FloorData), "happeninggroup", typeof(HappeningGroupData)),
        (typeof(FloorData), "shoprarity", typeof(ShopRarityData)),
        (typeof(FloorData), "normalgroup", typeof(EnemyGroupData)),
        (typeof(FloorData), "elitegroup", typeof(EnemyGroupData)),
        (typeof(FloorData), "bossgroup", typeof(EnemyGroupData)),
        (typeof(DungeonData), "floor", typeof(FloorData)),
        (typeof(DungeonRulesData), "dungeons", typeof(DungeonData)),
        (typeof(HappeningGroupData), "happening", typeof(HappeningData)),
        (typeof(HappeningData), "option", typeof(HappeningOptionData)),
    ];

    public override IEnumerable<ContentException> FindFaults(SourceTables tables) => FindLost(tables).Concat(FindUnexplained(tables)).Concat(
        from power in tables.Rows(typeof(PowerData))
        where tables.Find(typeof(StatusData), power.Id!) != null
        select power.Fault("a status has this id too, and characters carry both in one list", "powerid"));

    static IEnumerable<ContentException> FindUnexplained(SourceTables tables) =>
        from sheet in tables.Sheets
        from column in KeyedProperty.Of(sheet).Select(stored => stored.Property)
        where column.PropertyType == typeof(string)
        from row in tables.Rows(sheet)
        from Match word in MarkedWord().Matches((string?)column.GetValue(row.Record) ?? "")
        where tables.Find(typeof(KeywordData), word.Groups[1].Value.ToLowerInvariant()) == null
        select row.Fault(tables.Miss(typeof(KeywordData), word.Groups[1].Value), SheetReader.HeaderOf(column));

    [GeneratedRegex("<k>(.*?)</k>")] private static partial Regex MarkedWord();

    static IEnumerable<ContentException> FindLost(SourceTables tables) =>
        from reference in references
        from column in KeyedProperty.Of(reference.Sheet).Select(stored => stored.Property)
        let header = SheetReader.HeaderOf(column)
        where header.TrimEnd("0123456789".ToCharArray()) == reference.Column
        from row in tables.Rows(reference.Sheet)
        from id in ((string?)column.GetValue(row.Record) ?? "").Split(reference.Column == "dungeons" ? ',' : '\n', StringSplitOptions.RemoveEmptyEntries)
        where tables.Find(reference.Named, SourceRow.NameIn(id)!) == null
        select row.Fault(tables.Miss(reference.Named, SourceRow.NameIn(id)!), header);
}
