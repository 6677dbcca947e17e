namespace Outgame.UI.Utility;

/// <summary>Knows the chosen skin. A skin is a bundle of pictures, each called like the one whose place it takes.</summary>
sealed class SkinManager
{
    string bundle = "";

    public static SkinManager Instance => OutgameContext.Get<SkinManager>();

    public int ActiveSkin { get; private set; }

    public Signal Changed { get; } = new();

    /// <summary>All that is shown changes now, the rest when it is shown. An id without a row changes nothing.</summary>
    public void ChangeSkin(int id)
    {
        if (NetworkDataStorage.Table<Skin>().GetItem(id) is not { } skin)
            return;
        (ActiveSkin, bundle) = (id, ABUtils.GetArchiveName(skin.AtlasPath ?? ""));
        Changed.Raise();
    }

    /// <summary>Null where the skin has no picture of that name.</summary>
    public Sprite? GetSkinPart(string spriteName) => ABResourceLoadFactory.Load<Sprite>(bundle, ABUtils.GetFileName(spriteName));
}

/// <summary>Lets the skin change the toggle's pictures on its object, or else its one picture.</summary>
sealed class SkinAsset : Component
{
    SkinManager? manager;
    Sprite? own;

    public void ChangeSkin()
    {
        if (Get<ISkinnable>() is { } toggle)
        {
            Change(toggle.GetOffSkin(), toggle.ChangeOffSkin);
            Change(toggle.GetOnSkin(), toggle.ChangeOnSkin);
            Change(toggle.GetUnavailableSkin(), toggle.ChangeUnavailableSkin);
        }
        else if (Get<Image>() is { } image && (own ??= image.Sprite) is { } picture)
        {
            image.Sprite = SkinManager.Instance.GetSkinPart(picture.Name) ?? picture;
        }
    }

    protected override void OnEnable()
    {
        (manager = SkinManager.Instance).Changed.Add(ChangeSkin);
        ChangeSkin();
    }

    protected override void OnDisable() => manager?.Changed.Remove(ChangeSkin);

    static void Change(string name, Action<Sprite> change)
    {
        if (SkinManager.Instance.GetSkinPart(name) is { } sprite)
            change(sprite);
    }
}
