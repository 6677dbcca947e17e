/*
 * Flattens the server's presents into rows of storageContainer, one for each item, which share
 * their present's key. A login replaces the whole box, later records add to it, and accepted
 * presents are taken out by key, with all their items at once. A row reads its texts and dates
 * from the present, and its name and icon from the item tables through NetworkDataStorage.
 */
using Protocol;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>The present box: one row for each item of each present that waits on the server.</summary>
sealed class Storage : Data<Storage.Item>, IRecordTable
{
    public enum Type { Present = 1, Achievement, Daily, Weekly, Limited }

    /// <summary>
    /// The server's message_id is cast to these numbers, which run on from 1 to 8 in this order. A
    /// member put in between would shift the meaning of those behind it.
    /// </summary>
    public enum EPresentType
    {
        LoginBonus = 1,
        Tutorial,
        ExamRankingReward,
        MarathonEventScoreReward,
        MarathonEventRankingReward,
        LeagueEventRankUpReward,
        LeagueEventFinalRankReward,
        LeagueEventRankingReward,
    }

    public List<Item> storageContainer { get; } = [];

    /// <summary>The box holds these presents and no others.</summary>
    public void FirebaseUserInfo(User.Info? info)
    {
        // Emptying first leaves no known keys, so the call below takes in the full list. A null
        // info leaves the box empty.
        storageContainer.Clear();
        AddFirebaseUserInfo(info);
    }

    /// <summary>These presents have arrived. One that is in the box already is not put in twice.</summary>
    public void AddFirebaseUserInfo(User.Info? info)
    {
        // Collected before the loop and not extended in it: a key stands for a whole present,
        // whose items go in together.
        HashSet<string> known = [.. storageContainer.Select(row => row.PresentID)];
        foreach ((string id, User.Present? present) in info?.present_list ?? [])
        {
            if (present?.item_list != null && !known.Contains(id))
                storageContainer.AddRange(present.item_list.Select(item => new Item(id, present, item.Key, item.Value)));
        }
    }

    /// <summary>These presents were accepted.</summary>
    public void RemoveFirebaseUserInfo(User.Info? info) => storageContainer.RemoveAll(row => info?.present_list?.ContainsKey(row.PresentID) == true);

    /// <summary>
    /// Through the interface an update adds, whereas the public method of the same name replaces
    /// the box. The type of the caller's variable therefore decides which one runs.
    /// </summary>
    void IRecordTable.FirebaseUserInfo(User.Info? info) => AddFirebaseUserInfo(info);

    void IRecordTable.FirebaseLoginInfo(User.Info info) => FirebaseUserInfo(info);

    /// <summary>
    /// A login bonus carries its id before the first bar, so "12|3" gives the name of bonus 12, and
    /// an unreadable or unknown id gives an empty text. The ranking and score texts fall back only
    /// on null; the last case passes over empty texts as well.
    /// </summary>
    static string Describe(User.Present present) => (EPresentType)present.message_id switch
    {
        EPresentType.LoginBonus => int.TryParse(present.message?.Split('|')[0], out int bonus)
            ? NetworkDataStorage.Table<LoginBonus>().GetItem(bonus)?.Name ?? "" : "",
        EPresentType.Tutorial => "シナリオ報酬",
        EPresentType.ExamRankingReward => present.description ?? "試験ランキング報酬",
        EPresentType.MarathonEventScoreReward => present.description ?? "マラソンイベント ポイント報酬",
        EPresentType.MarathonEventRankingReward => present.description ?? "マラソンイベント ランキング報酬",
        EPresentType.LeagueEventRankUpReward => present.description ?? "リーグイベント 昇格報酬",
        EPresentType.LeagueEventFinalRankReward => present.description ?? "リーグイベント 最終所属リーグ報酬",
        EPresentType.LeagueEventRankingReward => present.description ?? "リーグイベント ランキング報酬",
        _ => present.description is { Length: > 0 } text ? text : present.message is { Length: > 0 } message ? message : "No Description",
    };

    public sealed class Item(string presentID, User.Present present, int itemID, int amount) : IInventoryStorable
    {
        public int ID => itemID;
        public int Ammount => amount;

        /// <summary>Its key on the server.</summary>
        public string PresentID => presentID;

        /// <summary>The item's name, or the present's message for an item that no table knows.</summary>
        public string Name => Content?.GetName() ?? present.message ?? "No Name";

        /// <summary>
        /// Worked out once, when the row is made, unlike Name and Icon. The login bonus table must
        /// be filled by then, or the text stays empty.
        /// </summary>
        public string Description { get; } = Describe(present);
        public Type DataType => (Type)present.message_id;
        public EPresentType PresentType => (EPresentType)present.message_id;
        public long Delivery => present.delivery;
        public long Expiration => present.expiration;
        public DataRarity DataRarity => PackedId.RarityOf(ID);
        public Sprite? Icon => PackedId.ClassOf(ID) == DataClass.Title ? Degree.GetDefaultIcon() : Content?.GetIcon();

        IInventoryStorable? Content => NetworkDataStorage.Instance.GetByID(ID);

        public int GetID() => ID;
        public int GetSubID() => PackedId.FetchNumber(ID);
        public int GetRarity() => (int)DataRarity;
        /// <summary>
        /// This is the present's message number, not the type of the item inside; category and
        /// classification do come from the item's id.
        /// </summary>
        int IMasterData.GetType() => (int)DataType;
        public int GetCategory() => PackedId.FetchCategory(ID);
        public int GetClassification() => PackedId.FetchClassification(ID);
        public string GetName() => Name;
        public string GetDescription() => Description;
        public Sprite? GetIcon() => Icon;
        public int GetNumber() => Ammount;
        public string GetTypeAsString() => "ストレージ";
        public bool GetIsAbleToPickUp() => true;
    }
}
