using Newtonsoft.Json;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>What the heroine wears at home: a figure, and the parts of it that are left out.</summary>
sealed class Costume : ItemTable<Costume.Item>
{
    public const string ChosenKey = "ChosenCostume";

    /// <summary>Avrel's own clothes, which everybody has.</summary>
    public const int DefaultID = 75513856;

    public enum ChangeStatus { None, StartCostume, StartCharacter, Initializet, End }

    public int Chosen { get; set; } = DefaultID;

    /// <summary>How far a change of heroine or costume has come; the menu's lists wait for its end.</summary>
    public ChangeStatus CurrentChangeStatus { get; set; }

    protected override IEnumerable<string?> AssetPaths => PathsOf(Rows);

    /// <summary>The chosen one.</summary>
    public Item? GetItem() => GetItem(Chosen);

    /// <summary>The first of a heroine's that the player owns.</summary>
    public Item? GetItem(Character.Type anyOfType) => Rows.FirstOrDefault(row => row.DataType == anyOfType && row.IsUnlocked);

    public List<string> GetCostumeArchiveNames(int costumeID) => BundlesOf(costumeID, PathsOf(Rows.Where(row => row.ID == costumeID)));

    /// <summary>The remembered one if this account has it and it fits the chosen heroine; else her first.</summary>
    public void LoadChosenCostume()
    {
        Character.Type heroine = NetworkDataStorage.Table<Character>().Chosen;
        Item? remembered = GetItem(Preferences.GetInt(ChosenKey, Chosen));
        Chosen = (remembered is { IsUnlocked: true } && remembered.DataType == heroine ? remembered : GetItem(heroine))?.ID ?? Chosen;
    }

    /// <summary>A costume that is listed is owned, whatever its flag says.</summary>
    public override void FirebaseUserInfo(User.Info? info)
    {
        foreach ((Item row, _) in Listed(info?.costume_list))
            MarkOwned(row);
    }

    static IEnumerable<string?> PathsOf(IEnumerable<Item> rows) => rows.Select(row => row.IconPath).Concat(rows.Select(row => row.BaseModel));

    public sealed class Item : ItemRow<Character.Type>
    {
        /// <summary>The path of its figure.</summary>
        public string? BaseModel { get; set; }

        [JsonConverter(typeof(LoadableList))] public List<string>? OnPartsName { get; set; }
        [JsonConverter(typeof(LoadableList))] public List<string>? OffPartsName { get; set; }

        [JsonIgnore] public Figure? Model => ABResourceLoadFactory.Load<Figure>(BaseModel);

        public override string TypeAsString => "コスチューム";

        /// <summary>What is shown of its figure: what a pose shows, without the parts that this costume leaves out.</summary>
        public ulong UpdateParts(Figure model, ulong shown) => OffPartsName?.Aggregate(shown, (left, part) => model.Choose(left, part, "off")) ?? shown;

        public override string GetKana() => Name;
        public override int GetNumber() => IsUnlocked ? 1 : 0;
        public override bool GetIsAbleToPickUp() => false;
    }
}
