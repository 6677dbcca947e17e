using Protocol;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>What gives stamina back.</summary>
sealed class RecoveryItem : ItemTable<RecoveryItem.Item>
{
    public enum Type { Times_1 = 1, Times_10 }

    public Item? GetItem(Type type) => Rows.FirstOrDefault(row => row.DataType == type);

    public override void FirebaseUserInfo(User.Info? info) => Count(info?.recovery_ticket_list);

    public sealed class Item : ItemRow<Type>
    {
        public int BPRecoveryValue { get; set; }

        public override string TypeAsString => "BP回復薬";
    }
}

sealed class GachaTicket : ItemTable<GachaTicket.Item>
{
    public enum Type { Times_1 = 1, Times_10 }

    public override void FirebaseUserInfo(User.Info? info) => Count(info?.gacha_ticket_list);

    public sealed class Item : ItemRow<Type>
    {
        public override string TypeAsString => "ガチャチケット";
    }
}

sealed class ResearchTicket : ItemTable<ResearchTicket.Item>
{
    public enum Type { R = 1, SR, SSR }

    public override void FirebaseUserInfo(User.Info? info) => Count(info?.research_ticket_list, MarkOwned);

    public sealed class Item : ItemRow<Type>
    {
        /// <summary>The rarity of the equipment on which it can be used.</summary>
        public DataRarity TargetRarity { get; set; }

        /// <summary>The percent of research that one adds.</summary>
        public int AdditionalValue { get; set; }

        public override string TypeAsString => "研究チケット";
    }
}

sealed class StrengthenTicket : ItemTable<StrengthenTicket.Item>
{
    public enum Type { ANY, R, SR, SSR }

    public override void FirebaseUserInfo(User.Info? info) => Count(info?.strengthen_ticket_list, MarkOwned);

    public sealed class Item : ItemRow<Type>
    {
        /// <summary>The rarity of the equipment on which it can be used, unless its type is ANY.</summary>
        public DataRarity TargetRarity { get; set; }

        public int AdditionalValue { get; set; }

        public override string TypeAsString => "強化チケット";

        /// <summary>It is framed as the equipment on which it works.</summary>
        public override int GetRarity() => (int)(DataType switch
        {
            Type.ANY or Type.SSR => DataRarity.SSR,
            Type.SR => DataRarity.SR,
            _ => DataRarity.R,
        });
    }
}

/// <summary>What is spent instead of playing a dungeon again.</summary>
sealed class DungeonSkipTicket : ItemTable<DungeonSkipTicket.Item>
{
    public enum Type { Normal, Special }

    public Item? GetItem(Type type) => Rows.FirstOrDefault(row => row.DataType == type);

    public override void FirebaseUserInfo(User.Info? info) => Count(info?.skip_ticket_list, MarkOwned);

    public sealed class Item : ItemRow<Type>
    {
        public DataRarity TargetRarity { get; set; }

        public override string TypeAsString => "スキップチケット";

        public override string GetKana() => TypeAsString;
    }
}

/// <summary>Keys that open a weekday's dungeons on another day, for a while.</summary>
sealed class DungeonUnlockKey : ItemTable<DungeonUnlockKey.Item>
{
    public override void FirebaseUserInfo(User.Info? info) => Count(info?.dungeon_unlock_key_list);

    public sealed class Item : ItemRow
    {
        /// <summary>The block that it opens.</summary>
        public int UnlockDungeonGroupID { get; set; }

        public int UnlockDungeonID { get; set; }
        public int UnlockTimeMinute { get; set; }

        public override string TypeAsString => "曜日ダンジョン開放鍵";
    }
}
