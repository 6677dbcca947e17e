using TekaFirebaseApi;

namespace Outgame.UI.Data;

sealed class Potion : RunItemTable<Potion.Item>
{
    /// <summary>Unlike a card's, a potion's progress is the server's even where that is lower.</summary>
    public override void FirebaseUserInfo(User.Info? info)
    {
        foreach ((Item row, var entry) in Listed(info?.potion_list))
        {
            row.Progress = entry.progress;
            row.MarkListed();
            if ((row.IsUnlocked ? entry.research_end_time : entry.picked_time) is > 0 and var time)
                row.PickedTime = time;
        }
    }

    public sealed class Item() : ResearchableRow
    {
        /// <summary>An empty place among the potions that are taken along.</summary>
        public Item(bool isUnlocked) : this() => IsUnlocked = isUnlocked;

        public string Character { get; set; } = "";
        public int Price { get; set; }

        public override float Progress { get; internal set => IsUnlocked = (field = value) >= Complete; }

        /// <summary>When its research ended, or else when it was found.</summary>
        public long PickedTime { get; internal set; }

        public override string TypeAsString => "ポーション";
    }
}
