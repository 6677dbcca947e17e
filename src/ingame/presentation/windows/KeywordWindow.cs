/*
 * Explains the keywords of a card or another carrier of abilities and can preview the card's
 * upgrade. The window prepares the upgraded card in its constructor and remembers in
 * isUpgradePreview which version is on show. RefreshView and ToggleUpgradePreview both hand that
 * version to SetItem, which shows cards through a copy and anything else through plain labels. The
 * keywords come from the original carrier in either state.
 */
namespace Teka.UI;

class KeywordWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : BaseWindowModel(title, cancelButton, acceptButton)
{
    public KeywordWindowModel() : this("") { }
}

class KeywordWindowView : BaseWindowView
{
    /// <summary>Shows whatever is no card.</summary>
    [Authored] SceneObject? itemView;
    [Authored] SceneObject? cardView;
    [Authored] SceneObject? keywordsRoot;
    [Authored] Image? itemIcon;
    [Authored] Label? itemName;
    [Authored] Label? itemDescription;
    [Authored] Label? flavour;
    [Authored] Button? upgradeToggle;

    readonly List<Keyword> currentKeywords = [];
    /// <summary>A copy of the card that was pressed; that one stays where it is.</summary>
    Card? item;

    /// <summary>
    /// Each sprite is loaded at its first use and then shared by all views.
    /// </summary>
    static Sprite? HappeningIcon => field ??= ABResourceLoadFactory.Load<Sprite>("art", "Happning_help");
    static Sprite? ToggleOn => field ??= ABResourceLoadFactory.Load<Sprite>("streaming_art", "button_radio_slide_on");
    static Sprite? ToggleOff => field ??= ABResourceLoadFactory.Load<Sprite>("streaming_art", "button_radio_slide_off");

    public void SetItem(IAbilityContainer? carrier)
    {
        // The copy from the last call must go first, since the field can hold only one and the
        // toggle calls this again and again.
        ClearItem();
        flavour.Write((carrier as IHasFlavour)?.GetFlavour());
        cardView.Turn(carrier is Card);
        itemView.Turn(carrier is not Card);
        if (carrier is Card card)
        {
            // The copy has a view of its own, so trashing it in ClearItem leaves the pressed
            // card's view alone.
            item = new Card(card.Model);
            item.PreviewStats();
            item.ShowInside(cardView);
            return;
        }
        carrier?.PreviewStats();
        itemIcon.Picture(carrier is HappeningOption ? HappeningIcon : carrier?.GetArtwork());
        itemName.Write(carrier?.GetName());
        // A skill's text is parsed from the details in its model; other carriers supply their
        // finished text.
        itemDescription.Write(carrier is CharacterSkill skill ? SkillProfile.ParseDetails(skill.Model?.Details) : carrier?.GetDescriptionDisplay());
        carrier?.DisableSorting(ESortingLayer.Default);
    }

    public void ClearItem()
    {
        item?.UnPreviewStats();
        item?.TrashView();
        item = null;
    }

    /// <summary>Says so where there is nothing to explain.</summary>
    public void SetKeywords(List<Keyword>? list)
    {
        currentKeywords.TrashAll();
        currentKeywords.AddRange(list is { Count: > 0 } ? list : [Keyword.Empty]);
        currentKeywords.ForEach(keyword => keyword.ShowInside(keywordsRoot));
    }

    public void EnableUpgradeToggle(bool enable, Action? action)
    {
        if (!upgradeToggle.Exists())
            return;
        // Each refresh sets the action again. Without clearing, two refreshes would leave two
        // handlers, and one press would turn the preview on and straight off again.
        upgradeToggle.Clicked.Clear();
        upgradeToggle.Interactable = enable;
        upgradeToggle.Turn(enable);
        if (enable && action != null)
            upgradeToggle.Clicked.Add(action);
    }

    public void SetUpgradeCheck(bool isOn) => upgradeToggle?.Get<Image>().Picture(isOn ? ToggleOn : ToggleOff);
}

/// <summary>A card or another carrier of abilities with the words that need explaining.</summary>
class KeywordWindow : BaseWindow<KeywordWindowModel, KeywordWindowView>
{
    readonly IAbilityContainer? keywordContainer;
    readonly Card? asCard, asUpgrade;
    bool isUpgradePreview;

    public KeywordWindow(IAbilityContainer? keywordContainer, KeywordWindowModel? model) : this(keywordContainer, model, null) { }

    public KeywordWindow(IAbilityContainer? keywordContainer, KeywordWindowModel? model, KeywordWindowView? view) : base(model, view)
    {
        this.keywordContainer = keywordContainer;
        asCard = keywordContainer as Card;
        // Stays null for anything but an upgradable card, and RefreshView then disables and hides
        // the toggle.
        if (asCard?.IsUpgradable() == true && asCard.GetUpgrade() is { } upgrade)
            asUpgrade = new Card(upgrade);
    }

    public void ToggleUpgradePreview()
    {
        isUpgradePreview = !isUpgradePreview;
        ShownView?.SetUpgradeCheck(isUpgradePreview);
        // asCard serves here because the toggle is offered only when there is an upgrade, and that
        // requires the carrier to be a card.
        ShownView?.SetItem(isUpgradePreview ? asUpgrade : asCard);
    }

    public override void RefreshView()
    {
        base.RefreshView();
        if (ShownView is not { } view || keywordContainer == null)
            return;
        // The preview state outlasts a refresh, so a window that is shown again keeps the version
        // chosen last.
        view.SetItem(isUpgradePreview ? asUpgrade : keywordContainer);
        view.SetKeywords(keywordContainer.GetKeywords());
        view.EnableUpgradeToggle(asUpgrade != null, ToggleUpgradePreview);
        view.SetUpgradeCheck(isUpgradePreview);
    }

    protected override void OnTrashView() => ShownView?.ClearItem();
}
