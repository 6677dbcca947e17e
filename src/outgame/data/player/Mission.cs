/*
 * Mirrors the server's mission progress in the master data rows. A login wipes the rows and fills
 * them without analytics, while a later update merges into what is there and reports the clears.
 * Both run through the three-argument FirebaseUserInfo, which hands the known categories to Take;
 * Take raises the counts and leaves the flags to TakeFlags. Expirations carries the expiry of a
 * category from one update to the next, so that Take can notice a new period. OverallClearCount is
 * filled in by UserInfo.
 */
using Newtonsoft.Json;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>Daily, weekly, permanent and event missions. The server counts; this table mirrors it.</summary>
sealed class Mission : Data<Mission.Item>, IRecordTable
{
    /// <summary>What each category is called in the analytics.</summary>
    static readonly string[] trackedAs = ["daily_mission", "weekly_mission", "mission", "event_mission"];

    /// <summary>When each category starts afresh, by its number less one.</summary>
    public long?[] Expirations { get; } = new long?[trackedAs.Length];

    /// <summary>How many permanent missions are cleared.</summary>
    public uint OverallClearCount { get; set; }

    public float GetCompletePercentage() => GetCompletePercentage(OverallClearCount);

    /// <summary>
    /// The count is the caller's and is not capped. With 20 permanent rows, 5 gives 5 * 100f / 20 =
    /// 25; a table without such rows gives 0 instead of dividing by zero.
    /// </summary>
    public float GetCompletePercentage(uint count)
        => Rows.Count(row => row.CategoryID == (int)MissionCategory.Permanently) is > 0 and var all ? count * 100f / all : 0;

    public void FirebaseUserInfo(User.Info? info) => FirebaseUserInfo(info, isTracking: true, isInitialize: false);

    /// <param name="isInitialize">Forgets all progress first; otherwise progress only grows.</param>
    public void FirebaseUserInfo(User.Info? info, bool isTracking, bool isInitialize)
    {
        // Leaves before the reset below, so a login without a mission list keeps the old progress.
        if (info?.mission_list == null)
            return;
        foreach (Item row in isInitialize ? Rows : [])
            row.Reset();
        foreach ((MissionCategory category, User.MissionList? list) in info.mission_list)
        {
            if (list != null && IsCategory((int)category))
                Take((int)category, list, isTracking);
        }
        // Categories missing from this info are covered too, with the expiry stored earlier. A row
        // keeps its own where its category has none.
        foreach (Item row in Rows.Where(row => IsCategory(row.CategoryID)))
            row.Expiration = Expirations[row.CategoryID - 1] ?? row.Expiration;
    }

    void IRecordTable.FirebaseLoginInfo(User.Info info) => FirebaseUserInfo(info, isTracking: false, isInitialize: true);

    static bool IsCategory(int number) => number >= 1 && number <= trackedAs.Length;

    void Take(int category, User.MissionList list, bool isTracking)
    {
        Item[] rows = [.. Rows.Where(row => row.CategoryID == category)];

        // A new day or week has begun while the game was running: what the last one had counted is void.
        if ((MissionCategory)category is MissionCategory.Daily or MissionCategory.Weekly && list.expiration > Expirations[category - 1])
            Array.ForEach(rows, row => row.Reset());
        // Must follow the comparison above, which needs the old value. With 100 stored, a sent 200
        // voids the counts and another 100 does not; nor does a first list, since comparing with
        // null gives false.
        Expirations[category - 1] = list.expiration;

        foreach ((int typeID, var counted) in list.container ?? [])
        {
            foreach ((int subID, User.Mission? mission) in counted ?? [])
            {
                if (mission == null)
                    continue;
                // Several rows may count the same thing towards different goals. The larger value
                // stays, so a late 2 does not lower a 3.
                foreach (Item row in rows.Where(row => row.TypeID == typeID && row.SubID == subID))
                    row.Value = Math.Max(row.Value, mission.value);
                TakeFlags(mission, isTracking);
            }
        }
    }

    void TakeFlags(User.Mission mission, bool isTracking)
    {
        foreach ((Item row, bool isClear) in Listed(mission.fulfilled_list))
        {
            // True also puts Value at Goal, over the count just taken: with a goal of 5, a count
            // of 7 ends as 5.
            row.IsClear = isClear;
            // The row's own category names the event, so row 12 of category 1 gives
            // daily_mission_clear_12. Numbers without a name in trackedAs are kept from indexing
            // it.
            if (isTracking && IsCategory(row.CategoryID))
                AnalyticsManager.TrackEvent(trackedAs[row.CategoryID - 1], $"{trackedAs[row.CategoryID - 1]}_clear_{row.ID}");
        }
        foreach ((Item row, bool isReceived) in Listed(mission.reward_received_list))
            row.IsReceived = isReceived;
    }

    /// <summary>As an item it shows its reward.</summary>
    public sealed class Item : TimedRow, IInventoryStorable
    {
        public int ID { get; set; }
        public int CategoryID { get; set; }

        /// <summary>What is counted, and of which kind.</summary>
        public int? TypeID { get; set; }

        public int? SubID { get; set; }
        public int Priority { get; set; }
        public int Goal { get; set; }
        public string Description { get; set; } = "";
        public int ItemID { get; set; }
        public int RewardNum { get; set; }

        /// <summary>When its progress or its reward lapses.</summary>
        public long? Expiration { get; set; }

        public float Value { get; internal set; }
        public bool IsReceived { get; internal set; }

        /// <summary>An event's mission is clear only while the event lasts.</summary>
        public bool IsClear
        {
            get => field && (CategoryID != (int)MissionCategory.Special || this.IsValidTime);
            internal set => (field, Value) = (value, value ? Goal : Value);
        }

        public bool HasExpiration => Expiration != null;
        public string ItemName => GetStorable()?.GetName() ?? "";
        [JsonIgnore] public Sprite? Icon => GetStorable()?.GetIcon();

        public IInventoryStorable? GetStorable() => NetworkDataStorage.Instance.GetByID(ItemID);

        public int GetID() => ID;
        public int GetSubID() => SubID ?? 0;
        public int GetRarity() => GetStorable()?.GetRarity() ?? 0;
        int IMasterData.GetType() => GetStorable()?.GetType() ?? 0;
        public int GetCategory() => CategoryID;
        public string GetName() => ItemName;
        public string GetDescription() => GetStorable()?.GetDescription() ?? "";
        public string GetTypeAsString() => GetStorable()?.GetTypeAsString() ?? "";
        public Sprite? GetIcon() => Icon;

        /// <summary>
        /// The setter of IsClear writes Value back unchanged, so the 0 has to be assigned after it.
        /// </summary>
        internal void Reset() => (IsClear, IsReceived, Value) = (false, false, 0);
    }
}
