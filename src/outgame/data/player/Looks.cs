using Newtonsoft.Json;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>The pictures that a player can show on her profile.</summary>
sealed class Icon : ItemTable<Icon.Item>
{
    Item? current;

    /// <summary>For a player who has none.</summary>
    public static Sprite? DefaultIcon => ABResourceLoadFactory.Load<Sprite>("icon_chara", "icon_not_base");

    protected override IEnumerable<string?> AssetPaths => base.AssetPaths.Append("icon_costume");

    public Item? GetCurrent() => current;

    public void SetCurrent(int id) => SetCurrent(GetItem(id));

    public void SetCurrent(Item? item) => current = item ?? current;

    public override void FirebaseUserInfo(User.Info? info)
    {
        foreach ((Item row, bool isOwned) in Listed(info?.icon_list))
            (row.IsNew, row.IsUnlocked) = (isOwned && !row.IsUnlocked, isOwned);
        if (info?.profile?.simple is { } profile)
            SetCurrent(profile.icon);
    }

    public sealed class Item : ItemRow
    {
        /// <summary>The last press on it in the list was a long one, which asks for its details instead of choosing it.</summary>
        public bool LongPressed { get; internal set; }

        public override string TypeAsString => "アイコン";

        public override bool GetIsAbleToPickUp() => false;
        public override bool GetIsNew() => false;
    }
}

/// <summary>The pieces of a player's title: a word in front, a word behind, or a plate of its own.</summary>
sealed class Degree : ItemTable<Degree.Item>
{
    public enum Type { Front = 1, Back, Special }

    public Current CurrentSetting { get; set; } = new();

    /// <summary>Stands for any title in the present box, and for one without a picture.</summary>
    public static Sprite? GetDefaultIcon() => ABResourceLoadFactory.Load<Sprite>("icon_title", "icon_title_all");

    /// <summary>A title once owned stays owned.</summary>
    public override void FirebaseUserInfo(User.Info? info)
    {
        if (info is { degree_list: not null, profile.simple: { } profile })
            CurrentSetting = new() { Front = profile.degree_01, Rear = profile.degree_02, Special = profile.degree_03 };
        foreach ((Item row, _) in Listed(info?.degree_list).Where(listed => listed.Entry))
            (row.IsNew, row.IsUnlocked) = (!row.IsUnlocked, true);
    }

    /// <summary>The ids of the pieces in use; 0 where there is none.</summary>
    public sealed record Current
    {
        public int Front { get; set; }
        public int Rear { get; set; }
        public int Special { get; set; }
    }

    public sealed class Item : ItemRow<Type>
    {
        public string PlateName { get; set; } = "";
        public string Word { get; set; } = "";

        public override string TypeAsString => "称号";

        public override string GetName() => DataType == Type.Special ? PlateName : Word;
        public override Sprite? GetIcon() => base.GetIcon() ?? GetDefaultIcon();
        public override bool GetIsPickedUp() => true;
        public override bool GetIsAbleToPickUp() => IsUnlocked;
    }
}

/// <summary>Other pictures for the home's buttons. The choice is remembered on the device.</summary>
sealed class Skin : ItemTable<Skin.Item>
{
    public const string ChosenKey = "Skin";

    Item? current;

    protected override IEnumerable<string?> AssetPaths => Rows.Select(row => row.AtlasPath).Concat(base.AssetPaths);

    public Item? GetDefault() => Rows.FirstOrDefault(row => row.UniqueNumber == 0);

    public Item? GetCurrent() => current ??= GetItem(Preferences.GetInt(ChosenKey, GetDefault()?.ID ?? 0));

    public void SetCurrent(int id) => SetCurrent(GetItem(id));

    public void SetCurrent(Item? item)
    {
        if (item != null)
            Preferences.Set(ChosenKey, (current = item).ID);
    }

    public List<string> GetSkinArchiveNames(int skinID) => BundlesOf(skinID, [GetItem(skinID)?.AtlasPath]);

    public override void FirebaseUserInfo(User.Info? info)
    {
        foreach ((Item row, bool isOwned) in Listed(info?.skin_list))
            row.IsUnlocked = isOwned;
    }

    public sealed class Item : ItemRow
    {
        /// <summary>The bundle that holds its pictures.</summary>
        [JsonProperty("Path")] public string? AtlasPath { get; set; }

        public override string TypeAsString => "スキン";
    }
}
