namespace Teka.Loot;

class LootItemView : EntityView
{
    public void SetTitle(string title) { }
    public void SetIcon(Sprite? sprite) { }
    public void ResizeIcon(Vector2 deltaSize) { }
    public void SetDescription(string description) { }
    public void SetRarity(ERarity rarity, bool hideRarity) { }
    public void HideRarity(bool hide) { }
    public void HideIconFrame() { }
    public void EnablePickupButton(bool enable) { }
    public void SetPickButton(Action pickupAction, string label) { }
    public void ShowNewTag(bool show) { }
    /// <summary>Greys it out: taken, or not to be had.</summary>
    public void Cover(bool cover) { }
    public void ShowUnavailable(bool show) { }
    /// <summary>Animation clips call it by name.</summary>
    public void Shine() { }
}
