namespace Outgame.UI.Data;

/// <summary>A row that is known by an id. Only packed item ids have the other fields.</summary>
interface IMasterData
{
    int GetSubID() => 0;
    int GetRarity() => 0;

    /// <summary>The Type field of the id, not the row's class.</summary>
    int GetType() => 0;

    int GetCategory() => 0;
    int GetClassification() => 0;
    int GetID();
}

/// <summary>A row that item lists, their sorting and the present box can show.</summary>
interface IInventoryStorable : IMasterData
{
    string GetName();

    /// <summary>The reading by which names are sorted.</summary>
    string GetKana() => "";

    string GetDescription();
    bool IsResearchable() => false;

    /// <summary>How many the player holds.</summary>
    int GetNumber() => 0;

    float GetProgress() => 0;
    Sprite? GetIcon();

    /// <summary>What kind of thing it is, as the player reads it.</summary>
    string GetTypeAsString();

    bool GetIsUnlocked() => false;
    bool GetIsPickedUp() => false;
    bool GetIsAbleToPickUp() => false;
    bool GetIsNew() => false;
    int GetSubrarity() => 0;
}

/// <summary>What a shop sells, or what the player sells; that stands on no shop's list.</summary>
interface ISellableItem
{
    int GetShopListID() => 0;
    int GetShopItemID() => 0;
    int GetItemID();
    int GetSellNum();
    int GetSellPrice();
}

/// <summary>A dungeon or a block of dungeons.</summary>
interface IDungeon
{
    int GetID();
    int GetParentID();
    string GetName();
    string GetSubName();
}

/// <summary>A toggle whose three pictures a skin can replace. The getters give the pictures' names.</summary>
interface ISkinnable
{
    void ChangeOffSkin(Sprite sprite);
    void ChangeOnSkin(Sprite sprite);
    void ChangeUnavailableSkin(Sprite sprite);
    string GetOffSkin();
    string GetOnSkin();
    string GetUnavailableSkin();
}
