namespace Builder.HomeTables;

/// <summary>The tables whose rows are items, and the cells from which an item's id is packed.</summary>
static class ItemTables
{
    /// <summary>These cells only go into the id. <see cref="No"/> is written where the code knows an item by its id; <see cref="Key"/> keeps an item's old name when it gets a new one.</summary>
    public const string Type = "Type", Rarity = "Rarity", No = "No", Key = "Key";

    /// <summary>The item class of each.</summary>
    public static IReadOnlyDictionary<string, int> Classes { get; } = new Dictionary<string, int>
    {
        ["Currency"] = 1, ["Material"] = 2, ["ResearchTicket"] = 3, ["GachaTicket"] = 4, ["RecoveryItem"] = 5, ["Icon"] = 6, ["Character"] = 7, ["Costume"] = 8, ["Skin"] = 9,
        ["Degree"] = 11, ["Equipment"] = 12, ["Card"] = 13, ["Potion"] = 14, ["Talisman"] = 15, ["DungeonUnlockKey"] = 16, ["StrengthenTicket"] = 17, ["DungeonSkipTicket"] = 18,
    };

    public static IReadOnlyDictionary<string, int> Heroines { get; } = new Dictionary<string, int> { ["Any"] = 0, ["Avrel"] = 1, ["Nimsa"] = 2, ["Ostrel"] = 5 };

    static readonly string[] rarities = ["", "C", "R", "SR", "SSR"], names = [Key, "InGameID", "CampaignID", "EffectName", "Word", "PlateName", "Name"];

    public const int MostOfAKind = 1024;

    /// <summary>What other rows call it.</summary>
    public static string NameOf(HomeRow row) => names.Select(column => row.Cells[column] is { Type: Newtonsoft.Json.Linq.JTokenType.String } name ? (string?)name : null).FirstOrDefault(name => name != null) ?? "";

    /// <summary>The id that an item of this class, type and rarity has as number 0.</summary>
    /// <exception cref="ContentException">There is no such type or rarity.</exception>
    public static long FirstIdOf(HomeRow row)
    {
        int rarity = Array.IndexOf(rarities, row.Text(Rarity) ?? "");
        if (rarity < 0)
            throw row.Fault("there are C, R, SR and SSR", Rarity);
        if (!Heroines.TryGetValue(row.Text(Type) ?? "Any", out int type) && !(int.TryParse(row.Text(Type), out type) && type is >= 0 and < 64))
            throw row.Fault("a type is a heroine or a number below 64", Type);
        return (1L << 26) | ((long)Classes[row.Table] << 20) | ((long)type << 14) | ((long)rarity << 10);
    }
}
