using Newtonsoft.Json;
using Protocol.Rules;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>The places to which a heroine can be sent searching, and who is there now.</summary>
sealed class SearchCampus : Data<SearchCampus.Item>, IRecordTable
{
    public enum DropResult { Few, Normal, Many }

    protected override IEnumerable<string?> AssetPaths => Rows.Select(row => row.CampusBannerPath);

    /// <summary>Here a null entry means something: the search at that place has ended.</summary>
    public void FirebaseUserInfo(User.Info? info)
    {
        foreach ((int id, User.ActiveCampus? search) in info?.active_campus_list ?? [])
            GetItem(id)?.ActiveCampus = search;
    }

    public sealed class Item : ITimeItem
    {
        public int ID { get; set; }
        public int CampusPlace { get; set; }
        public string CampusName { get; set; } = "";
        public int CampusDropListId { get; set; }
        [JsonProperty("CampusBanner")] public string? CampusBannerPath { get; set; }
        public long AtOpen { get; set; }

        /// <summary>0 is a time long past: a place that never closes needs a far date.</summary>
        public long AtClose { get; set; }

        public User.ActiveCampus? ActiveCampus { get; internal set; }

        [JsonIgnore] public Sprite? CampusBanner => ABResourceLoadFactory.Load<Sprite>(CampusBannerPath);

        public TimeWindow Window => new(AtOpen, AtClose);
        public bool HasDeadline => AtOpen > 0 && AtClose > 0;
    }
}

/// <summary>What can be found: by CampusDropListID, CampusDropCharaID, then CampusDropId.</summary>
sealed class SearchCampusDropList : Data<SearchCampusDropList.Item>
{
    public sealed class Item
    {
        public int CampusDropListID { get; set; }

        /// <summary>The heroine who can find it.</summary>
        public int CampusDropCharaID { get; set; }

        public int CampusDropId { get; set; }
        public int? ItemID { get; set; }
        public int CampusDropNum { get; set; }

        /// <summary>Its weight.</summary>
        public int CampusDropEmRate { get; set; }

        /// <summary>How often it was found; set on the rows that a result makes.</summary>
        public int Multiplier { get; internal set; }
    }
}
