using Newtonsoft.Json;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

sealed class LoginBonus : Data<LoginBonus.Item>, IRecordTable
{
    public enum BonusType { Welcome, Comeback, Normal, VIP }

    /// <summary>The days that were granted so far: a copy of its own.</summary>
    public User.LoginStatus? loginBonusHistory { get; private set; }

    public Item? GetItem(BonusType type) => Rows.FirstOrDefault(row => row.DataType == type);

    public void FirebaseUserInfo(User.Info? info)
    {
        if (info?.login_status is { login_bonus_list: not null } status)
            loginBonusHistory = JsonClassSerializer.DeserializeObject<User.LoginStatus>(JsonClassSerializer.SerializeObjectFields(status));
    }

    public sealed class Item : TimedRow
    {
        public int ID { get; set; }
        public string Name { get; set; } = "";
        public int Priority { get; set; }
        public int? Period { get; set; }

        [JsonProperty(NullValueHandling = NullValueHandling.Include)] public string? Type { get; set; } = "welcome";

        public BonusType DataType => Type switch
        {
            "welcome" => BonusType.Welcome,
            "comeback" => BonusType.Comeback,
            "vip" => BonusType.VIP,
            _ => BonusType.Normal,
        };
    }
}

/// <summary>What each day of a bonus gives, and what was given at this login and has not been shown.</summary>
sealed class LoginBonusPrize : Data<LoginBonusPrize.Item>
{
    /// <summary>The last is shown first.</summary>
    public List<Item> awaiting { get; } = [];

    public Item? GetItem(int bonusID, int date) => Rows.FirstOrDefault(row => row.LoginBonusID == bonusID && row.Date == date);

    public List<Item> GetAll(int bonusID) => [.. Rows.Where(row => row.LoginBonusID == bonusID)];

    /// <param name="granted">The day of each bonus that the login has granted.</param>
    public void Await(IEnumerable<KeyValuePair<int, int>>? granted) => awaiting.AddRange(granted?.Select(day => GetItem(day.Key, day.Value)).OfType<Item>() ?? []);

    public bool NeedProcessing() => awaiting.Count > 0 && !TutorialManager.BlockLoginBonus;

    /// <summary>Takes the next prize to show. When none waits it is the first one of the welcome, as often as one asks.</summary>
    public Item? FetchFromProcessList()
    {
        if (awaiting is not [.., var last])
            return NetworkDataStorage.Table<LoginBonus>().GetItem(LoginBonus.BonusType.Welcome) is { } welcome ? GetAll(welcome.ID).FirstOrDefault() : null;
        awaiting.RemoveAt(awaiting.Count - 1);
        return last;
    }

    public sealed class Item : IMasterData
    {
        public int LoginBonusID { get; set; }

        /// <summary>The day of the bonus.</summary>
        public int Date { get; set; }

        public int ItemID { get; set; }
        public int Num { get; set; }
        public string FirebaseID { get; set; } = "";

        [JsonIgnore] public Sprite? Icon => NetworkDataStorage.Instance.GetByID(ItemID)?.GetIcon();

        public int GetID() => ItemID;
    }
}
