/*
 * Draws one loot entry: picture, texts, rarity, pick button and the marks for new, covered, lifted
 * and unavailable. The owner pushes each value in through a setter, as LootPack.RefreshView does.
 * Besides its authored parts the view remembers just isRare, which SetRarity writes and Shine
 * reads, so the rarity has to be set before the effect plays.
 */
namespace Teka.Loot;

class LootItemView : EntityView, ILiftable
{
    const string rareVFX = "FX_DropEffects_r", commonVFX = "FX_DropEffects";

    [Authored] Image? newTag, rarity, rarityFrame, icon, iconFrame, coverImage;
    [Authored] Label? title, description, buttonText;
    [Authored] SceneObject? buttonRoot, unavailableMessage;
    [Authored] Button? getButton;
    /// <summary>A piece of the page, for when the page itself lies in the dark.</summary>
    [Authored] SceneObject? backing;

    bool isRare;

    public void SetTitle(string title) => this.title.Write(title);
    public void SetIcon(Sprite? sprite) => icon.Picture(sprite);

    public void ResizeIcon(Vector2 deltaSize)
    {
        if (iconFrame.Exists())
            iconFrame.Object.SizeOffset = deltaSize;
        if (icon.Exists())
            icon.Object.SizeOffset = deltaSize;
    }

    public void SetDescription(string description) => this.description.Write(description);

    public void SetRarity(ERarity rarity, bool hideRarity)
    {
        // Strictly above Rare, so a Rare item still shines with the common effect. It is set
        // before the early return, because an item whose rarity stays hidden needs the right
        // effect too.
        isRare = rarity > ERarity.Rare;
        HideRarity(hideRarity);
        if (hideRarity)
            return;
        Sprite? sign = GameResources.RarityIcons.GetValueOrDefault(rarity);
        this.rarity.Picture(sign);
        // A rarity without an entry in the table gives null; the sign that HideRarity(false) just
        // turned on goes off again, while the frames stay.
        this.rarity.Turn(sign != null);
        iconFrame.Turn(true);
        iconFrame.Picture(Pickup.GetFrameSprite(rarity));
    }

    public void HideRarity(bool hide)
    {
        rarity.Turn(!hide);
        rarityFrame.Turn(!hide);
    }

    public void HideIconFrame() => iconFrame.Turn(false);

    public void EnablePickupButton(bool enable)
    {
        buttonRoot.Turn(enable);
        getButton.Turn(enable);
    }

    public void SetPickButton(Action pickupAction, string label)
    {
        EnablePickupButton(true);
        if (getButton.Exists())
        {
            // Every refresh of a pack comes through here. Without clearing, the actions would pile
            // up and one tap would run them all.
            getButton.Clicked.Clear();
            getButton.Clicked.Add(pickupAction);
        }
        buttonText.Write(label);
    }

    public void ShowNewTag(bool show) => newTag.Turn(show);

    /// <summary>Greys it out: taken, or not to be had.</summary>
    public void Cover(bool cover)
    {
        coverImage.Turn(cover);
        if (getButton.Exists())
            getButton.Interactable = !cover;
    }

    public void OnLifted(bool isLifted) => backing.Turn(isLifted);

    public void ShowUnavailable(bool show) => unavailableMessage.Turn(show);

    /// <summary>Animation clips call it by name.</summary>
    public void Shine() => GameTick.RunCoroutine(VFX.PlayAt(isRare ? rareVFX : commonVFX, GetVFXTransform(), default, true));
}
