/*
 * Compares the ids written in cells with the rows that exist, and yields a fault for each id that
 * no row answers to. The list of references drives FindLost, words marked inside texts go through
 * FindUnexplained, and FindFaults joins both with a test for ids that a power shares with a
 * status. The tables must be filled before, since Find knows only the rows added so far.
 */
using System.Text.RegularExpressions;
using LumiKDX.DataConversion;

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

    /// <summary>
    /// The word is looked up in lowercase but told as it was written: &lt;k&gt;Burn&lt;/k&gt; asks
    /// for the keyword 'burn'.
    /// </summary>
    static IEnumerable<ContentException> FindUnexplained(SourceTables tables) =>
        from cell in tables.Cells(_ => true)
        from Match word in MarkedWord().Matches(cell.Text)
        where tables.Find(typeof(KeywordData), word.Groups[1].Value.ToLowerInvariant()) == null
        select cell.Fault(tables.Miss(typeof(KeywordData), word.Groups[1].Value));

    /// <summary>
    /// Takes as little as it can, so two marked words in one text are two matches and not one long
    /// one.
    /// </summary>
    [GeneratedRegex("<k>(.*?)</k>")] private static partial Regex MarkedWord();

    /// <summary>
    /// One cell can name several rows: dungeons are split at commas, the others at line breaks.
    /// Each id loses its bracket before the search, so 'slash(6x2)' asks for 'slash'.
    /// </summary>
    static IEnumerable<ContentException> FindLost(SourceTables tables) =>
        from reference in references
        from cell in tables.Cells(reference.Sheet, header => SourceCell.FamilyOf(header) == reference.Column)
        from id in cell.Text.Split(reference.Column == "dungeons" ? ',' : '\n', StringSplitOptions.RemoveEmptyEntries)
        where tables.Find(reference.Named, SourceRow.NameIn(id)!) == null
        select cell.Fault(tables.Miss(reference.Named, SourceRow.NameIn(id)!));
}
