namespace Outgame.UI.Data;

/// <summary>What it costs and brings to skip a dungeon. Rows are found by the dungeon's id.</summary>
sealed class DungeonSkip : Data<DungeonSkip.Item>
{
    public override Item? GetItem(uint dungeonID) => GetItem([dungeonID]);

    public sealed class Item
    {
        public int DungeonID { get; set; }
        public int DungeonSkipLootID { get; set; }
        public int LotteryNum { get; set; }
        public int ExpPoints { get; set; }
        public int RankPoints { get; set; }
        public int BPCost { get; set; }
        public int BoostRateID { get; set; }
    }
}

sealed class DungeonSkipLoot : Data<DungeonSkipLoot.Item>
{
    public sealed class Item : DropRow;
}

/// <summary>What one skipped run has brought, or several together.</summary>
sealed class SkipDungeonInfo(int rankPoints, int expPoints, int day, List<ItemSlot> items)
{
    public SkipDungeonInfo() : this(0, 0, 0, []) { }

    public int RankPoints { get; private set; } = rankPoints;
    public int ExpPoints { get; private set; } = expPoints;

    /// <summary>Which run it was; in the sum, how many there were.</summary>
    public int Day { get; set; } = day;

    public List<ItemSlot> Items { get; set; } = items;

    /// <summary>It is the sum.</summary>
    public bool IsResult { get; set; }

    public void Add(SkipDungeonInfo add)
    {
        RankPoints += add.RankPoints;
        ExpPoints += add.ExpPoints;
        foreach (ItemSlot stack in add.Items)
        {
            if (Items.Find(own => own.ID == stack.ID) is { } same)
                same.Number += stack.Number;
            else
                Items.Add(new(stack));
        }
    }
}
