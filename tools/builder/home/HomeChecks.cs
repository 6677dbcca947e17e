/*
 * Looks through the finished rows for ids that lead nowhere, missing pictures, items without their
 * recipes, and orders or counts that are broken. Each check takes the whole HomeBook and returns
 * its faults instead of throwing them, each made by the row it blames. The checks share no state
 * and don't call each other, but some leave a case to another: an unknown material, for example,
 * is found by its reference and not by the rules for recipes. Several rules go by the order of
 * rows in a table, so sorting a table can cause faults.
 */
using Builder.Tables;
using Newtonsoft.Json.Linq;
using Protocol;

namespace Builder.HomeTables;

/// <summary>Rows name each other by id; the game leaves out what it does not find.</summary>
sealed class HomeReferenceCheck : HomeCheck
{
    /// <summary>A column or a family of numbered ones, and the table and column of which one row must hold the same. Without a first table it holds for all.</summary>
    static readonly string[] references =
    [
        "UseMaterialID Material.ID", "CardID Card.ID", "PotionID Potion.ID", "TalismanID Talisman.ID", "EquipmentID Equipment.ID", "CharacterID Character.ID", "IconID Icon.ID",
        "DungeonID Dungeon.ID", "DungeonBlockID DungeonBlock.ID", "ParentDungeonBlockID DungeonBlock.ID", "BoostRateID BoostRate.ID", "RankingID Ranking.ID", "EventID Event.ID",
        "AttachedCardId Card.ID", "EffectID StrengthenEffect.ID", "StrengthenTableID StrengthenTable.ID", "AchievementID ResearchAchievement.ID", "LoginBonusID LoginBonus.ID",
        "Dungeon.UnlockDungeonID Dungeon.ID", "Dungeon.Hero Character.ID", "Dungeon.DungeonMissionID DungeonMission.ID", "Dungeon.MissionRewardID DungeonMissionReward.ID",
        "DungeonBlock.UnlockDungeonID DungeonBlock.ID", "DungeonFirstClearReward.ID Dungeon.ID", "DungeonUnlockKey.UnlockDungeonGroupID DungeonBlock.ID",
        "DropItemLottery.LotteryID DropItemList.LotteryID", "DungeonSkip.DungeonSkipLootID DungeonSkipLoot.LotteryID",
        "GachaTable.PrizeTableID GachaPrizeTable.PrizeListID", "GachaTable.ShopListID GachaPremiumShop.ShopListID", "GachaTable.ShopPointID Currency.ID",
        "BoxGachaTable.BoxTableID BoxGachaBoxTable.BoxID", "BoxGachaBoxTable.PrizeListID BoxGachaPrizeTable.PrizeListID", "EventGacha.GachaID BoxGachaTable.ID", "EventGacha.ID Event.ID",
        "Event.ID DungeonBlock.ID", "EventLeagueRankUpReward.PackageID EventLeagueRewardPackage.PackageID", "EventLeagueCloseReward.PackageID EventLeagueRewardPackage.PackageID",
        "Ranking.RewardID RankingReward.ID", "RankingReward.PackageID RankingRewardPackage.PackageID", "SearchCampus.CampusDropListId SearchCampusDropList.CampusDropListID",
        "IntelligenceAnalysis.DeckOptionID IntelligenceDeckOptions.ID", "IntelligenceAnalysis.ItemOptionID IntelligenceItemOptions.ID",
        "IntelligenceAnalysis.ClearRankID IntelligenceClearRank.ID", "IntelligenceAnalysis.ClearRewardID IntelligenceClearReward.ID", "Accounting.ExtraID AccountingExtra.ID",
    ];

    public override IEnumerable<ContentException> FindFaults(HomeBook book)
    {
        // ItemID and ExceededItemID may name an item of any kind, so their ids are looked up in
        // all item tables together.
        var items = ItemTables.Classes.Keys.SelectMany(table => book[table]).Select(row => row.Number("ID")).ToHashSet();
        // A copy is needed: asking the book for a table it lacks adds an empty one, which would
        // break a running enumeration of All.
        List<HomeRow> rows = [.. book.All];
        // "CardID Card.ID" splits into three words and "Dungeon.Hero Character.ID" into four.
        // Counted from the end, the column, the table and its key have the same places in both;
        // only the fourth word limits the search to one table.
        return references.Select(reference => reference.Split(' ', '.')).SelectMany(words => FindLost(
                words.Length == 4 ? book[words[0]] : rows, words[^3], [.. book[words[^2]].Select(row => row.Number(words[^1]))], words[^2]))
            .Concat(FindLost(rows, "ItemID", items, "the items")).Concat(FindLost(rows, "ExceededItemID", items, "the items"));
    }

    /// <summary>
    /// Only ids above 0 are looked up, so 0 can stand for no reference. The family must match
    /// exactly after the quick test of the prefix, so that a longer name with the same beginning is
    /// not taken for it.
    /// </summary>
    static IEnumerable<ContentException> FindLost(List<HomeRow> rows, string family, HashSet<long> known, string table) =>
        from row in rows
        from cell in row.Cells.Properties()
        where cell.Name.StartsWith(family, StringComparison.Ordinal) && SourceCell.FamilyOf(cell.Name) == family && row.Number(cell.Name) is > 0 and var id && !known.Contains(id)
        select row.Fault($"{cell.Value} is none of {table}", cell.Name);
}

/// <summary>Every picture that a row names is there, and every item has one.</summary>
sealed class HomePictureCheck : HomeCheck
{
    static readonly string[] columns =
        ["Icon", "Sp", "PanelImage", "Banner", "InfoBanner", "Background", "BunnerImagePath", "BannerImagePath", "CampusBanner", "Purchase1Button", "Purchase2Button", "Purchase3Button"];

    /// <summary>
    /// Only cells that hold text are checked. What follows '#' is cut off, and of the path only the
    /// first and last parts count: "Icons/a/b#c" asks for picture b in Icons. An empty path is
    /// passed over.
    /// </summary>
    public override IEnumerable<ContentException> FindFaults(HomeBook book) =>
        from row in book.All
        from column in columns
        where row.Cells[column] is { Type: JTokenType.String }
        let path = row.Text(column)!.Split('#')[0].Split('/')
        where path is not [""] && !book.Run.HasPicture(path[0], path[^1])
        select row.Fault($"there is no picture art/{path[0]}/{path[^1]}.svg".ToLowerInvariant(), column);
}

/// <summary>What the screens for items, research and strengthening rely on.</summary>
sealed class ItemCheck : HomeCheck
{
    const int Ranks = 6, Ink = 1, Herb = 2, Ingot = 3, FirstTrouble = 10;

    static readonly string[] milestones = ["AchievementID25", "AchievementID50", "AchievementID75", "AchievementID100"];

    public override IEnumerable<ContentException> FindFaults(HomeBook book)
    {
        // Cards from type 10 on are left out here, so they need neither a recipe nor research.
        List<HomeRow> materials = book["Material"], brought = [.. book["Card"].Where(card => card.Number("CardType") < FirstTrouble), .. book["Potion"]];
        // The ranks are compared as they stand in the table: 1, 2, 4, 3, 5, 6 is a fault, as is a
        // missing or doubled rank. Only the first row of the kind is blamed.
        foreach (var kind in materials.GroupBy(TypeOf).Where(kind => !kind.Select(row => (int)row.Number("SubRarity")).SequenceEqual(Enumerable.Range(1, Ranks))))
            yield return kind.First().Fault($"each kind of material has the ranks 1 to {Ranks}, in this order");
        foreach (var (items, table) in new[] { (brought, "BringItemRecipe"), (brought, "ResearchItem"), (book["Equipment"], "ResearchEquipment"), (book["Equipment"], "EquipmentStrengthen") })
        {
            foreach (HomeRow item in items.Where(item => !book[table].Exists(row => row.Number("ID") == item.Number("ID"))))
                yield return item.Fault($"'{ItemTables.NameOf(item)}' has no row in {table}");
        }
        // The rarity is read out of the packed id, not from a column, so a fault here means that
        // the id itself has to change.
        foreach (var (table, lowest, highest) in new[] { ("Equipment", 2, 4), ("ResearchTicket", 2, 4), ("StrengthenTicket", 2, 4), ("Potion", 1, 3) })
        {
            foreach (HomeRow item in book[table].Where(item => RarityOf(item) < lowest || RarityOf(item) > highest))
                yield return item.Fault($"there is no frame for the rarity of '{ItemTables.NameOf(item)}': potions are C to SR, equipment and its tickets R to SSR");
        }
        // A missing or null width counts as 0 and is a fault.
        foreach (HomeRow row in book["ResearchItem"].Where(row => ((double?)row.Cells["IncreaseWidth"] ?? 0) <= 0).Concat(book["ResearchTicket"].Where(row => row.Number("AdditionalValue") <= 0)))
            yield return row.Fault("this would never bring a research any further");
        // The names are taken in the order of the row's cells. Other columns may stand between
        // them and a null value passes, but a missing or misplaced name does not.
        foreach (HomeRow row in book["ResearchEquipment"].Where(row => !row.Cells.Properties().Select(cell => cell.Name).Where(milestones.Contains).SequenceEqual(milestones)))
            yield return row.Fault($"it names {string.Join(", ", milestones)} in this order, with null for none");
        foreach (var (table, kinds) in new[] { ("ResearchItem", new long[] { Ink, Herb, Ingot }), ("StrengthenTable", [Ingot, Ink, Herb]) })
        {
            // The sort is stable, so materials of one type keep their table order. A type that is
            // not among the kinds gets the index -1 and comes first.
            List<long> order = [.. materials.OrderBy(row => Array.IndexOf(kinds, TypeOf(row))).Select(row => row.Number("ID"))];
            // Intersect gives the recipe's materials in the wanted order: with an order of 11, 12,
            // 21, a recipe of 21, 11 is compared with 11, 21 and fails. A material named twice
            // fails too, since Intersect gives it once.
            foreach (HomeRow row in book[table].Where(row => !row.Numbers("UseMaterialID").SequenceEqual(order.Intersect(row.Numbers("UseMaterialID")))))
                yield return row.Fault("materials stand in the order of their table, for strengthening the ores first", "UseMaterialID1");
        }
        // The condition picks the materials that must not appear: all but inks for a card, all but
        // herbs for anything else.
        foreach (HomeRow row in book["ResearchItem"].Where(row => Uses(row, material => TypeOf(material) != (PackedId.ClassOf(row.Number("ID")) == DataClass.Card ? Ink : Herb))))
            yield return row.Fault("research shows only inks for a card and only herbs for a potion", "UseMaterialID1");
        // Here too the forbidden ones are picked: ingots pass at any rank, everything else only at
        // rank 6.
        foreach (HomeRow row in book["StrengthenTable"].Where(row => Uses(row, material => TypeOf(material) != Ingot && material.Number("SubRarity") != Ranks)))
            yield return row.Fault("strengthening shows only the ores, the finest ink and the finest herb", "UseMaterialID1");

        bool Uses(HomeRow recipe, Func<HomeRow, bool> isMeant) => materials.Where(isMeant).Any(material => recipe.Numbers("UseMaterialID").Contains(material.Number("ID")));
    }

    static long TypeOf(HomeRow item) => PackedId.FetchType(item.Number("ID"));

    static long RarityOf(HomeRow item) => PackedId.FetchRarity(item.Number("ID"));
}

/// <summary>What choosing a dungeon and climbing through ranks and levels rely on.</summary>
sealed class DungeonCheck : HomeCheck
{
    const int MostBP = 5, FirstFreeLevel = 300001, Free = 3;

    public override IEnumerable<ContentException> FindFaults(HomeBook book)
    {
        List<HomeRow> blocks = book["DungeonBlock"];
        // A cost of null is a fault of its own, while 0 is a valid cost.
        foreach (HomeRow row in book["Dungeon"].Where(row => row.Text("BPCost") == null || row.Number("BPCost") is < 0 or > MostBP))
            yield return row.Fault($"every dungeon costs 0 to {MostBP} BP", "BPCost");
        // The search starts at the block itself, so a block that names itself as its parent is
        // caught as well. A parent found nowhere is left to HomeReferenceCheck.
        foreach (var (index, block) in blocks.Index().Where(block => blocks.Skip(block.Index).Any(later => later.Number("ID") == block.Item.Number("ParentDungeonBlockID"))))
            yield return block.Fault("a block stands after its parent");
        // The first free block passes, and each further one is a fault; having none is not.
        foreach (HomeRow block in blocks.Where(block => block.Number("Category") == Free).Skip(1))
            yield return block.Fault("there is one free dungeon");
        // Rows with BP outside the range are allowed but don't count towards the six.
        foreach (var rates in book["BoostRate"].GroupBy(row => row.Number("ID")).Where(rates => rates.Count(row => row.Number("BP") is >= 0 and <= MostBP) != MostBP + 1))
            yield return rates.First().Fault($"a boost has a row for each of 0 to {MostBP} BP");
        // Without a free block the id is -1; if no dungeon names that as its parent, the list
        // below is empty and passes.
        long free = blocks.Find(block => block.Number("Category") == Free)?.Number("ID") ?? -1;
        foreach (var (rows, column, first) in new[] { (book["Dungeon"].FindAll(row => row.Number("ParentDungeonBlockID1") == free), "ID", FirstFreeLevel), (book["UserRank"], "Rank", 1), (book["CharacterLevel"], "Level", 0) })
        {
            // One gap shifts all rows after it, so only the first is reported: ranks 1, 2, 4, 5
            // give a fault at 4, where 3 was due, and none at 5.
            foreach (var (index, row) in rows.Index().Where(row => row.Item.Number(column) != first + row.Index).Take(1))
                yield return row.Fault($"these count from {first} without a gap", column);
        }
    }
}
