/*
 * Reads a floor's cells into what each row can hold, how many cells it has and which enemy groups
 * can wait there. ReadCellRange and ReadCellChance make tables by row number, and
 * ParseIrregularLines lays these over the defaults to get one LineModel per row. ParseSpawnerData
 * does the like for the enemy groups of one category. All of them cut their text with Groups and
 * Rows, so a change of the notation there reaches them all.
 */
using System.Globalization;
using LumiKDX.DataConversion;

namespace Teka.XlsxDataSystem;

/// <summary>Reads how a floor is dealt. Its cells hold groups back to back, each beginning with the rows that it is for: (1~3,0.5)(4,0.2).</summary>
static class FloorParser
{
    /// <summary>No floor is longer; a slip of the pen would otherwise fill the memory.</summary>
    const int MostRows = 1000;

    /// <summary>The kinds of cells, in the order in which a roll walks them.</summary>
    static readonly (EDungeonEncounter Kind, Func<FloorData, string?> Cell)[] kinds =
    [
        (EDungeonEncounter.Battle, row => row.Battle),
        (EDungeonEncounter.Elite, row => row.Elite),
        (EDungeonEncounter.Boss, row => row.Boss),
        (EDungeonEncounter.Camp, row => row.Camp),
        (EDungeonEncounter.Treassure, row => row.Treassure),
        (EDungeonEncounter.Happening, row => row.Happening),
        (EDungeonEncounter.Retreat, row => row.Escape),
        (EDungeonEncounter.Shop, row => row.Shop),
    ];

    public static Dictionary<int, LineModel> ParseIrregularLines(FloorData dataEntry)
    {
        Dictionary<int, IntRange> cellRanges = ReadCellRange(dataEntry);
        var chances = kinds.Select(kind => (kind.Kind, Rows: ReadCellChance(kind.Cell(dataEntry), kind.Kind))).ToList();
        var lines = new Dictionary<int, LineModel>();
        // Row Lines is included, so the result has Lines + 1 entries. Groups for later rows are
        // parsed but not looked up here.
        for (int row = 0; row <= dataEntry.Lines; row++)
        {
            // ToDictionary makes a fresh copy for each row, which keeps the changes below out of
            // DefaultSelection and out of the other rows.
            var selection = LineModel.DefaultSelection.Where(entry => entry.Value.GetChance() > 0 && entry.Value.GetLimit() > 0).ToDictionary();
            foreach (var (kind, rows) in chances)
            {
                // An entry from the sheet replaces the default as a whole, even with a chance of
                // 0: "(3,0)" in the Battle cell sets Battle to 0 on row 3 alone.
                if (rows.TryGetValue(row, out CellChance chance))
                    selection[kind] = chance;
            }
            lines.Add(row, new(selection, cellRanges.GetValueOrDefault(row, LineModel.defaultCellRange)));
        }
        return lines;
    }

    /// <summary>How many cells a row has. The first group that names a row counts, here as for the chances.</summary>
    public static Dictionary<int, IntRange> ReadCellRange(FloorData floorData)
    {
        var ranges = new Dictionary<int, IntRange>();
        foreach (string[] group in Groups(floorData.Cellrange).Where(group => group.Length > 1))
        {
            foreach (int row in Rows(group))
                ranges.TryAdd(row, IntRange.FromString(group[1], 1, Floor.DefaultColumns));
        }
        return ranges;
    }

    /// <summary>Groups of rows, chance and, if need be, priority and limit: (2~4,0.3,High,1).</summary>
    public static Dictionary<int, CellChance> ReadCellChance(string? data, EDungeonEncounter cell)
    {
        var chances = new Dictionary<int, CellChance>();
        foreach (string[] group in Groups(data).Where(group => group.Length > 1))
        {
            // Parts count by position and Groups drops empty ones, so a limit needs a priority
            // before it: in "(2,0.3,,1)" the 1 would be taken for the priority.
            EPriorityMask priority = group.Length > 2 ? UtilEnum.QuickParse<EPriorityMask>(group[2]) : EPriorityMask.Normal;
            // Without a fourth part the kind keeps its usual limit, or gets 1 if DefaultSelection
            // lacks it.
            int limit = LineModel.DefaultSelection.TryGetValue(cell, out CellChance usual) ? usual.GetLimit() : 1;
            if (group.Length > 3)
                int.TryParse(group[3], NumberStyles.Integer, CultureInfo.InvariantCulture, out limit);
            // "(2~4,0.3,High,1)" gives rows 2, 3 and 4 an entry each. A chance that can't be read
            // counts as 0, and a row that an earlier group named keeps its first entry.
            foreach (int row in Rows(group))
                chances.TryAdd(row, new(Number(group[1]) ?? 0, priority, limit, cell));
        }
        return chances;
    }

    /// <summary>The enemy groups that can wait in each row. One without rows waits in all but the last.</summary>
    public static Dictionary<int, GroupSpawnCollection> ParseSpawnerData(FloorData floorData, ECharacterCategory category)
    {
        var (groups, spawns) = category switch
        {
            ECharacterCategory.Normal => (floorData.GetNormalGroupList, floorData.GetNormalSpawnList),
            ECharacterCategory.Elite => (floorData.GetEliteGroupList, floorData.GetEliteSpawnList),
            ECharacterCategory.Boss => (floorData.GetBossGroupList, floorData.GetBossSpawnList),
            _ => ([], []),
        };
        var collections = new Dictionary<int, GroupSpawnCollection>();
        for (int i = 0; i < groups.Count; i++)
        {
            // The index pairs a group with its spawn cell, so unknown ids are skipped here;
            // filtering them out beforehand would shift the pairs.
            if (XlsxData.EnemyGroupDatabase.Find(groups[i]) is not { } enemies)
                continue;
            // With 10 Lines these are rows 0 to 9, without row 10. Max is needed because Range
            // throws on a negative count. The loop below finds no groups in an empty cell, so
            // nothing is added twice.
            if (string.IsNullOrEmpty(spawns[i]))
                Add(enemies, Enumerable.Range(0, Math.Max(0, floorData.Lines)), 1);
            foreach (string[] group in Groups(spawns[i]))
                Add(enemies, Rows(group), group.Length > 1 ? Number(RegexUtils.DotNumbers(group[1])) ?? 1 : 1);
        }
        return collections;

        // Entries add up here: a row named twice gets the enemy group twice, unlike the other
        // readers with their TryAdd.
        void Add(EnemyGroupModel enemies, IEnumerable<int> rows, float weight)
        {
            foreach (int row in rows)
            {
                if (!collections.TryGetValue(row, out var collection))
                    collections.Add(row, collection = new(null));
                collection.Add(new(enemies, row, weight, null));
            }
        }
    }

    /// <summary>
    /// "(1~3,0.5)(4,0.2)" is split at ")(", then loses its outer brackets and becomes [1~3, 0.5]
    /// and [4, 0.2]. Groups without parts are dropped, so group[0] exists for every caller.
    /// </summary>
    static IEnumerable<string[]> Groups(string? cell) => (cell ?? "").Replace(" ", "").Split(")(", StringSplitOptions.RemoveEmptyEntries)
        .Select(group => group.Replace("(", "").Replace(")", "").Split(',', StringSplitOptions.RemoveEmptyEntries)).Where(group => group.Length > 0);

    static IEnumerable<int> Rows(string[] group)
    {
        // "1~3" gives a count of 3 - 1 + 1 = 3 from row 1 on, so rows 1, 2 and 3.
        IntRange rows = IntRange.FromString(group[0], 0, 1);
        return Enumerable.Range(rows.Min, Math.Min(rows.Max - rows.Min + 1, MostRows));
    }

    /// <summary>
    /// The invariant culture makes the dot the decimal mark on every machine. Null lets each caller
    /// choose its own fallback: 0 for a chance, 1 for a weight.
    /// </summary>
    static float? Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null;
}
