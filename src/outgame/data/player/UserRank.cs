using Protocol.Rules;

namespace Outgame.UI.Data;

/// <summary>The points that fill each of the player's ranks. Rows are found by their rank; the highest has none.</summary>
sealed class UserRank : Data<UserRank.Item>
{
    public override Item? GetItem(uint level) => Rows.LastOrDefault(row => row.Rank == level);

    public sealed class Item
    {
        public int Rank { get; set; }
        public int RankPoint { get; set; }
    }
}

/// <summary>What a rank brings.</summary>
sealed class RankUnlock : Data<RankUnlock.Item>
{
    /// <summary>The most that the ranks of one rise unlock.</summary>
    public int GetNumberOfUnlocks(int afterLevel, int beforeLevel, Item.Type type)
        => Levels.Unlocked(Rows.Where(row => row.TypeID == type).Select(row => (row.Level, row.Value)), afterLevel, beforeLevel);

    public sealed class Item
    {
        public enum Type { None, CardNumber }

        public int Level { get; set; }
        public Type TypeID { get; set; }
        public int Value { get; set; }
    }
}
