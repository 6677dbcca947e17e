using Protocol;

namespace Builder.HomeTables;

/// <summary>The tables whose rows are items, and the cells from which an item's id is packed.</summary>
static class ItemTables
{
    /// <summary>These cells only go into the id. <see cref="No"/> is written where the code knows an item by its id; <see cref="Key"/> keeps an item's old name when it gets a new one.</summary>
    public const string Type = "Type", Rarity = "Rarity", No = "No", Key = "Key";

    /// <summary>The item class of each.</summary>
    public static IReadOnlyDictionary<string, DataClass> Classes { get; } = Enum.GetValues<DataClass>().Where(itemClass => itemClass is not (0 or DataClass.Label)).ToDictionary(itemClass => itemClass switch
    {
        DataClass.Researchticket => "ResearchTicket",
        DataClass.Strengthenticket => "StrengthenTicket",
        DataClass.Title => "Degree",
        _ => itemClass.ToString(),
    });

    public static IReadOnlyDictionary<string, int> Heroines { get; } = new Dictionary<string, int> { ["Any"] = 0, ["Avrel"] = 1, ["Nimsa"] = 2, ["Ostrel"] = 5 };

    static readonly string[] names = [Key, "InGameID", "CampaignID", "EffectName", "Word", "PlateName", "Name"];

    public const int MostOfAKind = 1024;

    /// <summary>What other rows call it.</summary>
    public static string NameOf(HomeRow row) => names.Select(column => row.Cells[column] is { Type: Newtonsoft.Json.Linq.JTokenType.String } name ? (string?)name : null).FirstOrDefault(name => name != null) ?? "";

    /// <summary>The id that an item of this class, type and rarity has as number 0.</summary>
    /// <exception cref="ContentException">There is no such type or rarity.</exception>
    public static long FirstIdOf(HomeRow row)
    {
        if (!Enum.TryParse(row.Text(Rarity) ?? nameof(DataRarity.None), out DataRarity rarity) || !Enum.IsDefined(rarity))
            throw row.Fault("there are C, R, SR and SSR", Rarity);
        if (!Heroines.TryGetValue(row.Text(Type) ?? "Any", out int type) && !(int.TryParse(row.Text(Type), out type) && type is >= 0 and < 64))
            throw row.Fault("a type is a heroine or a number below 64", Type);
        return PackedId.Compose(Classes[row.Table], type, rarity, 0);
    }
}
