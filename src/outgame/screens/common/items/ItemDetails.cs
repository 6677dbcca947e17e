using Protocol;
using ESortingLayer = Teka.ESortingLayer;

namespace Outgame.UI.Widget;

/// <summary>All that is told of one item, in a column: picture, name, kind, how many or how far researched, and its text.</summary>
sealed class ItemDetails : Component
{
    /// <summary>How far the thing makes room for the card that it carries.</summary>
    const float RoomForCard = 128;

    [Authored(Required = true)] ItemFace face = null!, attachedCard = null!;
    [Authored(Required = true)] SceneObject stand = null!;
    [Authored(Required = true)] Label typeText = null!, nameText = null!, descriptionText = null!, amountText = null!, fillRateText = null!;
    [Authored(Required = true)] RarityMark rarity = null!;
    [Authored(Required = true)] Stars subrarityStars = null!;

    /// <summary>The research gauge with its caption, and what fills it.</summary>
    [Authored(Required = true)] SceneObject fillBase = null!;
    [Authored(Required = true)] Image fillTarget = null!, owner = null!;
    [Authored(Required = true)] Sprite underWay = null!, finished = null!;

    /// <summary>The one way to tell the player what an item is: over everything, until she presses anywhere.</summary>
    /// <param name="count">How many are offered or won, told in place of how many she has.</param>
    public static void Open(IInventoryStorable? item, int count = 0, bool isUpgraded = false)
    {
        if (item == null || UIManager.Instance.IsVisible(ScreenEnumerations.ScreenCommonItemDetail))
            return;
        UIManager.Instance.Show(new PScreenCommonItemDetail
        {
            Item = item,
            Count = count,
            ShowCount = count <= 0,
            IsUpgradedCard = isUpgraded,
            ShowInfo = false,
            ShowCloseButton = true,
            HasGreyout = true,
            ScreenPosition = Vector2.Zero,
            ScreenSortingLayer = nameof(ESortingLayer.UIDialogHigh),
        });
    }

    public static string NameOf(IInventoryStorable item, bool isUpgraded) => isUpgraded ? item.GetName() + "+" : item.GetName();

    public static string DescriptionOf(IInventoryStorable item, bool isUpgraded) => (isUpgraded && item is Card.Item card ? card.PlusDescription : item.GetDescription()) ?? "";

    /// <param name="progress">Percent of its research; none hides the gauge.</param>
    /// <param name="amount">Told where it is above 0.</param>
    public void Show(IInventoryStorable item, float? progress, int amount, bool isUpgraded = false, bool showsEffects = false)
    {
        face.Show(item, isUpgraded);
        face.ShowEffects(showsEffects ? item : null);
        Equipment.Item? carrier = item is Equipment.Item { AttachedCard: not null } piece ? piece : null;
        stand.AnchoredPosition = new(carrier == null ? 0 : -RoomForCard, 0);
        attachedCard.Object.Switch(carrier != null);
        attachedCard.Show(carrier?.AttachedCard, carrier?.SpecialType >= Equipment.SpecialEquipType.CanBringUpgradedCard);
        owner.Sprite = (item as Equipment.Item)?.Owner?.GetIcon();
        owner.Object.Switch(owner.Sprite != null);
        typeText.Text = item.GetTypeAsString();
        typeText.Object.Parent!.Switch(typeText.Text != "");
        nameText.Text = NameOf(item, isUpgraded);
        descriptionText.Text = DescriptionOf(item, isUpgraded);
        descriptionText.Object.Parent!.Switch(descriptionText.Text != "");
        rarity.Show((DataRarity)item.GetRarity());
        subrarityStars.Show(item is Material.Item ? item.GetSubrarity() : 0);
        subrarityStars.Object.Switch(subrarityStars.Earned > 0);
        amountText.Text = $"×{amount}";
        amountText.Object.Switch(amount > 0);
        fillBase.Switch(progress != null);
        fillTarget.Fill = (progress ?? 0) / 100;
        fillTarget.Sprite = progress >= 100 ? finished : underWay;
        fillRateText.Text = $"{(int)(progress ?? 0)}%";
    }
}
