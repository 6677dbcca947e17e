using Newtonsoft.Json;
using Protocol;
using Protocol.Rules;

namespace Outgame.UI.Data;

/// <summary>What a gacha and a box gacha have in common, their first two buttons included. Buttons count from 0; too high an index means the last.</summary>
abstract class GachaRow : ITimeItem, IMasterData
{
    public int ID { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string Type { get; set; } = "";
    public float EmissionRateR { get; set; }
    public float EmissionRateSR { get; set; }
    public float EmissionRateSSR { get; set; }

    /// <summary>Not 0 for one that is listed with its banner.</summary>
    public int Buttons { get; set; }

    public long DayStart { get; set; }

    /// <summary>0 is a time long past: one that never closes needs a far date.</summary>
    public long DayEnd { get; set; }

    /// <summary>The page about what it features, or "-".</summary>
    public string Pickup { get; set; } = "";

    [JsonProperty("Banner")] public string? BannerPath { get; set; }

    /// <summary>The ids of what can pay for it, parted by commas.</summary>
    public string? Purchase1CurrencyID { get; set; }

    public string? Purchase2CurrencyID { get; set; }
    public int Purchase1Limit { get; set; }
    public int Purchase2Limit { get; set; }

    /// <summary>Prizes for one press.</summary>
    public int Purchase1Emission { get; set; }

    [JsonProperty("Purchase1Button")] public string? Purchase1ButtonPath { get; set; }
    [JsonProperty("Purchase2Button")] public string? Purchase2ButtonPath { get; set; }

    public uint Purchase1Remain { get; internal set; }
    public uint Purchase2Remain { get; internal set; }

    /// <summary>The button that was chosen last.</summary>
    public int SelectButtonIndex { get; internal set; }

    [JsonIgnore] public Sprite? Banner => ABResourceLoadFactory.Load<Sprite>(BannerPath);

    public bool IsBanner => Buttons != 0;
    public TimeWindow Window => new(DayStart, DayEnd);
    public bool HasDeadline => DayStart != 0 && DayEnd != 0;

    protected abstract int ButtonCount { get; }

    public int GetID() => ID;

    public float GetEmmisionRate(DataRarity rarity) => rarity switch
    {
        DataRarity.R => EmissionRateR,
        DataRarity.SR => EmissionRateSR,
        DataRarity.SSR => EmissionRateSSR,
        _ => 0,
    };

    /// <summary>The name by which a draw tells the server its button.</summary>
    public string PurchaseCurrencyString(int index) => $"Purchase{((uint)index < ButtonCount ? index + 1 : ButtonCount)}CurrencyID";

    public abstract string? PurchaseCurrencyID(int index);

    public abstract string? GetButtonPath(int index);

    public abstract int GetLimit(int index);

    public Sprite? GetButtonSprite(int index) => ABResourceLoadFactory.Load<Sprite>(GetButtonPath(index));

    public List<int> GetPurchaseCurrencyId(int index) => [.. PurchaseCurrencyID(index)?.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse) ?? []];

    /// <summary>Those of all buttons, one after the other.</summary>
    public List<int> GetAllPurchaseCurrencyId() => [.. Enumerable.Range(0, ButtonCount).SelectMany(GetPurchaseCurrencyId)];

    internal static IEnumerable<string?> PathsOf(IReadOnlyList<GachaRow> rows, int buttons)
        => [.. rows.Select(row => row.BannerPath), .. Enumerable.Range(0, buttons).SelectMany(index => rows.Select(row => row.GetButtonPath(index))), "gachacard"];

    protected static T Choose<T>(int index, params ReadOnlySpan<T> columns) => columns[(uint)index < columns.Length ? index : ^1];
}
