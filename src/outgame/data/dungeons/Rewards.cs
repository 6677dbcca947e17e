using Newtonsoft.Json;
using Protocol.Rules;

namespace Outgame.UI.Data;

abstract class RewardRow : IMasterData
{
    public int ID { get; set; }
    public int ItemID { get; set; }
    public int RewardNum { get; set; }

    public int GetID() => ID;
    public int GetSubID() => ItemID;
}

sealed class DungeonMissionReward : Data<DungeonMissionReward.Item>
{
    public sealed class Item : RewardRow;
}

/// <summary>By the dungeon's ID, then ElementNum.</summary>
sealed class DungeonFirstClearReward : Data<DungeonFirstClearReward.Item>
{
    public List<Item> Of(int dungeonID) => RowsAt(dungeonID);

    public sealed class Item : RewardRow
    {
        public int ElementNum { get; set; }
    }
}

/// <summary>What a run's rewards are multiplied by for the stamina spent: by the dungeon's group ID, then BP.</summary>
sealed class BoostRate : Data<BoostRate.Item>
{
    public static int GetEventBoostRate(int bp) => Scores.EventBoostRate(bp);

    public sealed class Item : IMasterData
    {
        public int ID { get; set; }
        public int BP { get; set; }
        public float RankPoint { get; set; }
        public float CharacterExp { get; set; }
        public float Giff { get; set; }
        [JsonProperty("Item")] public float ItemRate { get; set; }
        public float ResearchBoostID { get; set; }

        public int GetID() => ID;
        public int GetSubID() => BP;
    }
}

/// <summary>One possible result of a lottery.</summary>
abstract class DropRow
{
    public int LotteryID { get; set; }
    public int DropID { get; set; }

    /// <summary>0 for a blank.</summary>
    public int ItemID { get; set; }

    public int ItemNum { get; set; }

    /// <summary>Its weight.</summary>
    public int DropRatio { get; set; }
}

sealed class DropItemList : Data<DropItemList.Item>
{
    public sealed class Item : DropRow;
}

/// <summary>Which lotteries are drawn in a dungeon, for which enemies and how often.</summary>
sealed class DropItemLottery : Data<DropItemLottery.Item>
{
    /// <summary>Everything that a dungeon can drop, lottery by lottery, without the blanks.</summary>
    public IEnumerable<DropItemList.Item> GetPossibleDrops(int dungeonID)
        => Rows.Where(row => row.DungeonID == dungeonID).Select(row => row.LotteryID).Distinct()
            .SelectMany(lottery => NetworkDataStorage.Table<DropItemList>().Rows.Where(drop => drop.LotteryID == lottery && drop.ItemID > 0));

    public sealed class Item
    {
        public int DungeonID { get; set; }
        public int EnemyGroupID { get; set; }
        public int LotteryID { get; set; }
        public int LotteryNum { get; set; }
    }
}
