/*
 * Sets up the window for the heroine, with view methods that refresh items, status and enchants
 * separately.
 */
namespace Teka.UI;

class HeroWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : BaseWindowModel(title, cancelButton, acceptButton);

class HeroWindowView : BaseWindowView
{
    public void SetHeroName(string? name) { }
    public void SetAvatar(Sprite? avatar) { }
    public void RefreshItems() { }
    public void RefreshStatus() { }
    public void RefreshEnchants() { }
}

/// <summary>The heroine, what she carries and what lies on her.</summary>
class HeroWindow : BaseWindow<HeroWindowModel, HeroWindowView>
{
    /// <summary>
    /// Supplies the default title and a null view; use the other constructor to bring your own
    /// model or view.
    /// </summary>
    public HeroWindow() : this(new HeroWindowModel("キャラクター詳細"), null) { }

    public HeroWindow(HeroWindowModel? model, HeroWindowView? view) : base(model, view) { }

    public override void RefreshView() { }
}
