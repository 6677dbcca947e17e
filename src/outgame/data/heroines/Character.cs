using Newtonsoft.Json;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>The heroines, and which of them the player has chosen.</summary>
sealed class Character : ItemTable<Character.Item>
{
    public const string ChosenKey = "ChosenCharacter";

    /// <summary>Also says whose a card, potion, talisman, costume or piece of equipment is; Any is everybody's.</summary>
    public enum Type { Any, Avrel, Nimsa, Quenra, Ulvane, Ostrel, Brevik, Dorvane, Halbrecht, Pirra, Rerize, Etc }

    /// <summary>The menu lists only those who stand here.</summary>
    public static IReadOnlyDictionary<Type, uint> DisplayPriority { get; } = new Dictionary<Type, uint>
    {
        [Type.Avrel] = 10000,
        [Type.Nimsa] = 9000,
        [Type.Ostrel] = 8000,
        [Type.Quenra] = 7000,
        [Type.Ulvane] = 6000,
    };

    public static IReadOnlyDictionary<Type, string> KatakanaName { get; } = new Dictionary<Type, string>
    {
        [Type.Avrel] = "フランメ　アヴレル",
        [Type.Nimsa] = "アランビ　ニムサ",
        [Type.Quenra] = "リュネット　クエンラ",
        [Type.Ulvane] = "ブリュム　ウルヴェイン",
        [Type.Ostrel] = "フォリオ　オストレル",
    };

    public Type Chosen { get; private set; } = Type.Avrel;

    protected override IEnumerable<string?> AssetPaths => [.. Rows.Select(row => row.SpPath), .. Rows.Select(row => row.PanelPath)];

    public Item? GetItem(Type type) => Rows.FirstOrDefault(row => row.DataType == type);

    public Item? GetItemUnique(int number) => Rows.FirstOrDefault(row => row.UniqueNumber == number);

    public Item? GetChosenCharacter() => GetItem(Chosen);

    public void ChooseCharacter(Type type) => Chosen = type;

    /// <summary>The choice is the device's: one that this account doesn't have, after a take-over for instance, is not restored.</summary>
    public void LoadChosenCharacter()
    {
        if (GetItem((Type)Preferences.GetInt(ChosenKey, (int)Chosen)) is { IsUnlocked: true } remembered)
            Chosen = remembered.DataType;
    }

    public override void FirebaseUserInfo(User.Info? info)
    {
        foreach ((Item row, var entry) in Listed(info?.character_list))
        {
            row.Level = entry.level ?? row.Level;
            row.Experience = entry.exp ?? row.Experience;
            row.MaxCarryAccessories = entry.max_carry_accessories ?? row.MaxCarryAccessories;
            MarkOwned(row);
        }
    }

    public sealed class Item : ItemRow<Type>
    {
        public int InGameID { get; set; }

        /// <summary>Her face, as a row of the icons.</summary>
        public int IconID { get; set; }

        [JsonProperty("Sp")] public string? SpPath { get; set; }
        [JsonProperty("PanelImage")] public string? PanelPath { get; set; }

        [JsonIgnore] public Sprite? Sp => ABResourceLoadFactory.Load<Sprite>(SpPath);
        [JsonIgnore] public Sprite? PanelImage => ABResourceLoadFactory.Load<Sprite>(PanelPath);

        /// <summary>Her puppet, as the run has it.</summary>
        [JsonIgnore] public Figure? Figure => Assets.Load<Figure>("figures", $"{DataType}".ToLowerInvariant());

        public int Level { get; internal set; }

        /// <summary>Within her level.</summary>
        public int Experience { get; internal set; }

        public int MaxCarryAccessories { get; internal set; }

        /// <summary>Counted by the profile for its own display.</summary>
        public Info? Information { get; internal set; }

        public override string TypeAsString => "キャラクター";

        public override Sprite? GetIcon() => NetworkDataStorage.Table<Icon>().GetItem(IconID)?.Icon;
        public override int GetNumber() => 1;
        public override bool GetIsAbleToPickUp() => false;

        public sealed record Info(int HoldEquipmentNumber, int HoldCardNumber, int MaxEquipmentNumber, int MaxCardNumber);
    }
}
