namespace Builder.HomeTables;

/// <summary>The columns by which the game looks rows up, outermost first. Tables that are not named here are asked by <c>ID</c>, or searched.</summary>
static class TableKeys
{
    const string Block = "DungeonBlockID";

    static readonly Dictionary<string, string[]> primary = new()
    {
        ["GachaPrizeTable"] = ["PrizeListID", "ItemID"],
        ["BoxGachaBoxTable"] = ["BoxID", "PrizeListID"],
        ["BoostRate"] = ["ID", "BP"],
        ["AccountingExtra"] = ["ID", "Number"],
        ["DungeonSkip"] = ["DungeonID"],
        ["DungeonFirstClearReward"] = ["ID", "ElementNum"],
        ["EventMarathon"] = [Block],
        ["EventMarathonStory"] = ["EventID", "Number"],
        ["EventMarathonReward"] = [Block, "Number"],
        ["EventLeague"] = [Block],
        ["EventLeagueSeason"] = [Block, "Season"],
        ["EventLeagueSeasonRank"] = [Block, "Season", "Rank"],
        ["EventLeagueRankUpReward"] = [Block, "Rank"],
        ["EventLeagueCloseReward"] = [Block, "Rank"],
        ["EventLeagueRewardPackage"] = ["PackageID", "ElementID"],
        ["RankingRewardPackage"] = ["PackageID", "ElementID"],
        ["RankingReward"] = ["ID", "Number"],
        ["IntelligenceClearRank"] = ["ID", "ClearRank"],
        ["IntelligenceClearReward"] = ["ID", "ClearRank", "Number"],
        ["SearchCampusDropList"] = ["CampusDropListID", "CampusDropCharaID", "CampusDropId"],
    };

    /// <summary>Searched, but no two of their rows may share these cells.</summary>
    static readonly Dictionary<string, string[]> distinct = new()
    {
        ["BoxGachaPrizeTable"] = ["PrizeListID", "ItemID"],
        ["DropItemList"] = ["LotteryID", "DropID"],
        ["DungeonSkipLoot"] = ["LotteryID", "DropID"],
        ["LoginBonusPrize"] = ["LoginBonusID", "Date"],
        ["GachaPremiumShop"] = ["ShopListID", "ShopItemID"],
        ["UserRank"] = ["Rank"],
    };

    /// <summary>As the last key these count from 1 by themselves.</summary>
    static readonly string[] counters = ["Number", "ElementID", "ElementNum", "DropID", "CampusDropId", "Date", "ShopItemID", "Rank"];

    public static string[] PrimaryOf(string table) => primary.GetValueOrDefault(table, []);

    /// <summary>Counts what was left blank, drops the rows of an "all" that another row has said already, and tells of other doubles.</summary>
    public static void Settle(string table, HomeBook book)
    {
        List<HomeRow> rows = book[table];
        string[] keys = primary.GetValueOrDefault(table) ?? distinct.GetValueOrDefault(table) ?? ["ID"];
        foreach (var same in rows.GroupBy(row => KeyOf(row, keys[..^1])).Where(_ => counters.Contains(keys[^1])))
        {
            foreach (var (index, row) in same.Index())
                row.Cells.TryAdd(keys[^1], index + 1);
        }
        if (keys is ["ID"] && (table.StartsWith(HomeTableMaker.ServerOnly, StringComparison.Ordinal) || rows.TrueForAll(row => row.Text("ID") == null)))
            return;
        book.Faults.AddRange(from row in rows from key in keys where row.Text(key) == null select row.Fault($"this row has no {key}"));
        var later = rows.OrderBy(row => row.IsOneOfAll).GroupBy(row => KeyOf(row, keys)).SelectMany(same => same.Skip(1)).ToHashSet();
        book.Faults.AddRange(later.Where(row => !row.IsOneOfAll).Select(row => row.Fault($"another row has the same {string.Join(" and ", keys)}")));
        rows.RemoveAll(later.Contains);
    }

    static string KeyOf(HomeRow row, string[] keys) => string.Join(' ', keys.Select(row.Text));
}
