using Newtonsoft.Json;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Outgame.UI.Data;

/// <summary>What the stone shop offers, and how often each was bought in its current period.</summary>
sealed class Accounting : Data<Accounting.Item>, IRecordTable
{
    protected override IEnumerable<string?> AssetPaths => Rows.Select(row => row.IconPath);

    public void FirebaseUserInfo(User.Info? info)
    {
        foreach ((PurchaseLimitType limit, var products) in info?.purchase_history ?? [])
        {
            uint period = (uint)(limit switch
            {
                PurchaseLimitType.Daily => GameTime.UtcNow.GetDateNumber(),
                PurchaseLimitType.Weekly => GameTime.UtcNow.GetWeekNumber(),
                PurchaseLimitType.Monthly => GameTime.UtcNow.GetMonthNumber(),
                _ => 0,
            });
            foreach ((Item row, var periods) in Listed(products))
                row.Count = periods.GetValueOrDefault(period)?.count ?? row.Count;
        }
    }

    public sealed class Item : TimedRow, IMasterData
    {
        const string Publisher = "theatre.paperlantern", VipProduct = "veltmoore.vip1";

        string product = "";

        public enum LimitTypes { Permanently = 1, Daily, Weekly, Monthly }

        public enum Status { Valid, Expired, Stockout, StockExpired }

        public enum Types { VIP, Stone }

        public int ID { get; set; }

        /// <summary>Written without the publisher's prefix, read with it.</summary>
        public string ProductID { get => $"{Publisher}.{product}"; set => product = value; }

        public string Name { get; set; } = "";
        public string Description { get; set; } = "";
        public string Detail { get; set; } = "";
        public int DisplayPriority { get; set; }
        public int DropstoneNum { get; set; }

        /// <summary>The set of things that come with the stones.</summary>
        public int? ExtraID { get; set; }

        public LimitTypes LimitType { get; set; }

        /// <summary>Purchases in a period; absent for no limit.</summary>
        public int? Limit { get; set; }

        [JsonProperty("Icon")] public string? IconPath { get; set; }
        [JsonIgnore] public Sprite? Icon => ABResourceLoadFactory.Load<Sprite>(IconPath);

        // Set by the shop.
        public decimal PriceDecimal { get; internal set; }
        public string PriceString { get; internal set; } = "";
        public bool IsShow { get; internal set; }

        public int Count { get; internal set; }

        public Types Type => product == VipProduct ? Types.VIP : Types.Stone;
        public bool IsPackItem => ExtraID != null || Limit != null || HasDeadline;
        public int RemainingCount => Limit - Count ?? int.MaxValue;

        public Status State => (RemainingCount < 1, HasDeadline) switch
        {
            (true, true) when this.IsValidTime => Status.StockExpired,
            (true, _) => Status.Stockout,
            (false, true) when !this.IsValidTime => Status.Expired,
            _ => Status.Valid,
        };

        public int GetID() => ID;
    }
}

/// <summary>What a pack holds beside its stones: by ID, then Number.</summary>
sealed class AccountingExtra : Data<AccountingExtra.Item>
{
    public sealed class Item
    {
        public enum Types { LoginBonus = 1, Material }

        public int ID { get; set; }
        public int Number { get; set; }
        public Types Type { get; set; }

        /// <summary>The id of the login bonus or of the item.</summary>
        public int Value { get; set; }

        /// <summary>The amount.</summary>
        public int Option1 { get; set; }
    }
}
