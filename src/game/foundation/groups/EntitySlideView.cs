/*
 * Forms the screen side of a slide that shows one item. It has setters for the item's texts,
 * artwork, rarity and price, pairs of methods that show and hide arrows, buttons and price, and
 * Accept, Cancel and Refuse for the choice. SetController links it to the slide it serves.
 */
namespace Teka;

class EntitySlideView : EntityLayoutView
{
    public CustomButton? AcceptButton { get; set; }
    public CustomButton? CancelButton { get; set; }
    public CustomButton? RefuseButton { get; set; }

    public void Next() { }

    public void Previous() { }

    public void Accept() { }

    public void Cancel() { }

    public void Refuse() { }

    /// <summary>
    /// Takes the interface without a type parameter, so one view class serves slides of different
    /// item types.
    /// </summary>
    public void SetController(IEntitySlide controller) { }

    public void ShowAccept() { }

    public void HideAccept() { }

    public void ShowCancel() { }

    public void HideCancel() { }

    public void ShowPrice() { }

    public void HidePrice() { }

    public void SetPrice(int price) { }

    public void ShowNextArrow() { }

    public void HideNextArrow() { }

    public void ShowPreviousArrow() { }

    public void HidePreviousArrow() { }

    public void SetName(string name) { }

    public void SetType(string typeName) { }

    public void SetFlavour(string flavour) { }

    public void SetCost(string cost) { }

    public void SetItemDescription(string description) { }

    /// <summary>
    /// May get null, since the slide's model turns an empty accept text into null.
    /// </summary>
    public void SetAcceptText(string? acceptText) { }

    public void SetCancelText(string? cancelText) { }

    public void SetArtwork(Sprite? sprite) { }

    public void SetRarity(ERarity rarity) { }

    public void ShowCost(bool isShow) { }

    public void SetCostFrame(EHero category) { }

    public void SetCostFrame(Sprite? costIcon) { }

    public void TintCurrentBorder(Colour colour) { }

    public void TintBackgroundBorder(Colour colour) { }
}
