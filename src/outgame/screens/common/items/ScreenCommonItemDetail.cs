namespace Outgame.UI.Common;

sealed class PScreenCommonItemDetail : PanelProperties
{
    public IInventoryStorable? Item;

    /// <summary>The offer behind the trade button, and what it is paid in.</summary>
    public ISellableItem? SellData;
    public Currency.Item? ShopCurrency;

    /// <summary>Is refreshed after a trade.</summary>
    public ScreenEnumerations CallerScreenId;

    /// <summary>Told where the item has no amount of its own, or <see cref="ShowCount"/> is off.</summary>
    public int Count;

    public bool ShowContent, ShowCount, ShowTradeButton, ShowCloseButton, ShowEquipmentUpgrades, IsUpgradedCard;

    /// <summary>Says what the offer costs.</summary>
    public bool ShowInfo;

    /// <summary>Dims all behind it, and a press anywhere closes it.</summary>
    public bool HasGreyout;

    public string? ScreenSortingLayer;
    public Vector2? ScreenPosition;

    public PScreenCommonItemDetail() => ResetPropertiesValues();

    public void ResetPropertiesValues()
    {
        (Item, SellData, ShopCurrency, ScreenSortingLayer, ScreenPosition) = (null, null, null, null, null);
        (CallerScreenId, Count) = (0, 0);
        ShowContent = ShowInfo = ShowCount = true;
        ShowTradeButton = ShowCloseButton = HasGreyout = ShowEquipmentUpgrades = IsUpgradedCard = false;
    }
}

/// <summary>An item's details: over any screen (<see cref="ItemDetails.Open"/>), or beside the shelf of an exchange shop.</summary>
sealed class ScreenCommonItemDetail : PanelController<PScreenCommonItemDetail>
{
    /// <summary>The room that price and trade button take at the foot of the sheet.</summary>
    const float TradeRoom = 110;

    [Authored(Required = true)] ItemDetails details = null!;
    [Authored(Required = true)] SceneObject baseTransform = null!, allContent = null!, itemInfo = null!, closeButtonObject = null!, blacking = null!;
    [Authored(Required = true)] Button tradeButton = null!;
    [Authored(Required = true)] Image priceIcon = null!;
    [Authored(Required = true)] Label priceText = null!;

    Vector2 _defaultPosition, defaultSize;

    bool CanPay => Properties.ShopCurrency?.GetNumber() >= Properties.SellData?.GetSellPrice();

    public void CloseSelf() => Close();

    protected override void OnCreate()
    {
        (_defaultPosition, defaultSize) = (baseTransform.AnchoredPosition, baseTransform.Size);
        tradeButton.Clicked.Add(Trade);
        Object.Add(new Anywhere(() =>
        {
            if (Properties.HasGreyout)
                CloseSelf();
        }));
    }

    protected override void OnPropertiesSet()
    {
        PScreenCommonItemDetail asked = Properties;
        SetSortingLayer(asked.ScreenSortingLayer);
        baseTransform.AnchoredPosition = asked.ScreenPosition ?? _defaultPosition;
        blacking.Switch(asked.HasGreyout);
        allContent.Switch(asked.ShowContent && asked.Item != null);
        if (asked.Item is not { } item)
            return;

        bool isResearchable = item.IsResearchable();
        int amount = isResearchable ? 0 : asked.ShowCount && item.GetNumber() > 0 ? item.GetNumber() : asked.Count;
        details.Show(item, isResearchable && item.GetIsUnlocked() ? item.GetProgress() : null, amount, asked.IsUpgradedCard, asked.ShowEquipmentUpgrades);
        closeButtonObject.Switch(asked.ShowCloseButton);
        tradeButton.Object.Switch(asked.ShowTradeButton);
        // What is researched to its end gains nothing from another copy.
        tradeButton.Interactable = !isResearchable || item.GetProgress() < 99.999f;
        itemInfo.Switch(asked is { ShowInfo: true, SellData: not null });
        priceIcon.Sprite = asked.ShopCurrency?.GetIcon();
        priceText.Text = CanPay ? $"{asked.SellData?.GetSellPrice():N0}" : $"<color=lacking>{asked.SellData?.GetSellPrice():N0}</color>";
        baseTransform.Size = defaultSize - new Vector2(0, asked.ShowTradeButton || itemInfo.IsOn ? 0 : TradeRoom);
    }

    protected override void OnHideAnimationEnd() => Properties.ResetPropertiesValues();

    void Trade()
    {
        if (Properties is not { SellData: { } offer, ShopCurrency: { } currency })
            return;
        if (CanPay)
            UI.Show(new PScreenCommonTradeDialog { SellData = offer, ShopCurrency = currency, CallerScreenId = Properties.CallerScreenId });
        else
            UI.Show(new PScreenCommonItemShortageDialog { CurrencyName = currency.GetName() });
    }

    /// <summary>No button: it neither sinks nor makes the pointer a hand.</summary>
    sealed class Anywhere(Action pressed) : Component, IPointerClick
    {
        public void OnPointerClick(PointerEvent pointer) => pressed();
    }
}
