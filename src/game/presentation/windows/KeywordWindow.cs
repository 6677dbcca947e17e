/*
 * Shows an ability carrier together with its keywords, and has a toggle for previewing an upgrade.
 */
namespace Teka.UI;

class KeywordWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : BaseWindowModel(title, cancelButton, acceptButton)
{
    public KeywordWindowModel() : this("") { }
}

class KeywordWindowView : BaseWindowView
{
    public void SetItem(IAbilityContainer? carrier) { }
    public void SetKeywords(List<Keyword>? list) { }
    public void EnableUpgradeToggle(bool enable, Action? action) { }
    public void SetUpgradeCheck(bool isOn) { }
}

/// <summary>A card or another carrier of abilities with the words that need explaining.</summary>
class KeywordWindow : BaseWindow<KeywordWindowModel, KeywordWindowView>
{
    public KeywordWindow(IAbilityContainer? keywordContainer, KeywordWindowModel? model) : this(keywordContainer, model, null) { }

    /// <summary>
    /// The shorter constructor ends here with a null view. Neither of the two makes a model, so the
    /// caller brings one, for instance new KeywordWindowModel() for an empty title.
    /// </summary>
    public KeywordWindow(IAbilityContainer? keywordContainer, KeywordWindowModel? model, KeywordWindowView? view) : base(model, view) { }

    public void ToggleUpgradePreview() { }
    public override void RefreshView() { }
}
