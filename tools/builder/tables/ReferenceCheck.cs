using LumiKDX.DataConversion;
using LumiKDX.Serializer;

namespace Builder.Tables;

/// <summary>Rows name each other by id; the game leaves out what it does not find.</summary>
sealed class ReferenceCheck : TableCheck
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

    public override IEnumerable<ContentException> FindFaults(SourceTables tables) =>
        from reference in references
        from column in KeyedProperty.Of(reference.Sheet).Select(stored => stored.Property)
        let header = SheetReader.HeaderOf(column)
        where header.TrimEnd("0123456789".ToCharArray()) == reference.Column
        from row in tables.Rows(reference.Sheet)
        from id in ((string?)column.GetValue(row.Record) ?? "").Split(reference.Column == "dungeons" ? ',' : '\n', StringSplitOptions.RemoveEmptyEntries)
        where tables.Find(reference.Named, SourceRow.NameIn(id)!) == null
        select row.Fault($"{reference.Named.Name} has no '{SourceRow.NameIn(id)}'", header);
}
