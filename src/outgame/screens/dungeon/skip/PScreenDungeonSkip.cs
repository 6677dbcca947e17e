namespace Outgame.UI.Core;

/// <summary>What a skip has brought. All of it is booked by the time it is shown.</summary>
sealed class PScreenDungeonSkip : DialogProperties
{
    /// <summary>They climb with an item's place in its row.</summary>
    static readonly string[] pops = ["se_110_itmstd_00", "se_111_itmstd_50", "se_112_itmstd_75", "se_113_itmstd100"];

    public int DungeonID;
    public Character.Type Character = Data.Character.Type.Avrel;
    public int OldRank, NewRank, OldLevel, NewLevel;

    /// <summary>After paying for the skips, and after what a new rank has given back.</summary>
    public int OldBP, NewBP;

    /// <summary>One for each skipped run, in order.</summary>
    public List<SkipDungeonInfo> LootInfo = [];

    public bool NeedRankUp => OldRank < NewRank;

    public bool NeedLevelUp => OldLevel < NewLevel;

    public int TimesCleared => LootInfo.Count;

    /// <summary>An item that no table knows takes no place.</summary>
    public void GenerateLootMap(OrderedDictionary<int, OrderedDictionary<int, int>> serverLootInfo)
    {
        DungeonSkip.Item? skip = NetworkDataStorage.Table<DungeonSkip>().GetItem(DungeonID);
        LootInfo = [];
        foreach (var counts in serverLootInfo.Values)
        {
            List<ItemSlot> items = [];
            foreach ((int id, int count) in counts ?? [])
            {
                if (NetworkDataStorage.Instance.GetByID(id) is { } item)
                    items.Add(new(item, count, items.Count, AudioManager.Effect(pops[Math.Min(items.Count, pops.Length - 1)])));
            }
            LootInfo.Add(new(skip?.RankPoints ?? 0, skip?.ExpPoints ?? 0, LootInfo.Count, items));
        }
    }

    /// <summary>The sum of all runs.</summary>
    public SkipDungeonInfo GetResultInfo()
    {
        var total = new SkipDungeonInfo { IsResult = true, Day = TimesCleared };
        LootInfo.ForEach(total.Add);
        total.Items = [.. total.Items.OrderBy(item => item.SubRarity)];
        return total;
    }
}
