/*
 * Fills and drives a detail view of one item: the setters write its texts, pictures, price and
 * cost, and the show and hide methods switch the arrows and the accept and cancel buttons. The
 * view holds no item itself. Accept asks the controller given through SetController for the
 * current one, so before that call accepting raises no event and refusing does nothing. Arrow
 * presses only go out as events, and the content here changes when the setters are called again.
 */
using System.Globalization;

namespace Teka;

/// <summary>A large look at one item. Only the cost icon must be there, everything else shows where the template has a place for it.</summary>
class EntitySlideView : EntityLayoutView
{
    [Authored] Image? itemArtwork, itemFrame, backgroundFrame, itemRarity;
    [Authored(Required = true)] Image? costIcon;
    [Authored] SceneObject? costRoot, priceFrame, acceptRoot, cancelRoot;
    [Authored] Label? costValue, itemName, itemDescription, itemFlavour, itemType, priceText, acceptText, cancelText;
    [Authored] Button? next, previous;
    IEntitySlide? controller;

    [Authored] public CustomButton? AcceptButton { get; set; }
    [Authored] public CustomButton? CancelButton { get; set; }
    [Authored] public CustomButton? RefuseButton { get; set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        next.AddOnPointerDown(Next);
        previous.AddOnPointerDown(Previous);
        AcceptButton.AddOnPointerDown(Accept);
        RefuseButton.AddOnPointerDown(Refuse);
        // Shares its handler with RefuseButton, so both close the view in the same way.
        CancelButton.AddOnPointerDown(Refuse);
    }

    public void Next() => Step(previous: false);

    public void Previous() => Step(previous: true);

    public void Accept()
    {
        if (controller != null)
            GameEvents.RaiseEvent(new AcceptItemEvent(controller.GetCurrent()));
        // Runs with or without a controller, and after the event, so a listener that turns
        // Interactable off while the event is being raised is overruled here.
        foreach (CustomButton? button in (ReadOnlySpan<CustomButton?>)[AcceptButton, CancelButton, RefuseButton])
        {
            if (button.Exists())
                button.Interactable = true;
        }
    }

    public void Cancel() => Refuse();

    public void Refuse()
    {
        // The local keeps hold of the controller, so TrashView reaches the same one even if the
        // field is set anew during Close.
        if (controller is not { } shown)
            return;
        EntityInspector.Close();
        shown.TrashView();
    }

    public void SetController(IEntitySlide controller) => this.controller = controller;

    /// <summary>Without a text there is nothing to accept.</summary>
    public void ShowAccept(string? text)
    {
        SetAcceptText(text);
        Show(AcceptButton, acceptRoot, !string.IsNullOrEmpty(text));
    }

    public void ShowAccept() => Show(AcceptButton, acceptRoot, true);

    public void HideAccept() => Show(AcceptButton, acceptRoot, false);

    /// <summary>
    /// A null or empty text hides the button and its root. The overload without a text shows them
    /// with whatever was written last.
    /// </summary>
    public void ShowCancel(string? text)
    {
        SetCancelText(text);
        Show(CancelButton, cancelRoot, !string.IsNullOrEmpty(text));
    }

    public void ShowCancel() => Show(CancelButton, cancelRoot, true);

    public void HideCancel() => Show(CancelButton, cancelRoot, false);

    public void ShowPrice() => priceFrame.Turn(true);

    public void HidePrice() => priceFrame.Turn(false);

    /// <summary>
    /// The invariant culture keeps a minus sign the same on every device. Writing the price does
    /// not show its frame, which takes ShowPrice.
    /// </summary>
    public void SetPrice(int price) => priceText.Write(price.ToString(CultureInfo.InvariantCulture));

    public void ShowArrows(bool show)
    {
        next.Turn(show);
        previous.Turn(show);
    }

    public void ShowNextArrow() => next.Turn(true);

    public void HideNextArrow() => next.Turn(false);

    public void ShowPreviousArrow() => previous.Turn(true);

    public void HidePreviousArrow() => previous.Turn(false);

    public void SetName(string name) => itemName.Write(name);

    public void SetType(string typeName) => itemType.Write(typeName);

    public void SetFlavour(string flavour) => itemFlavour.Write(flavour);

    public void SetCost(string cost) => costValue.Write(cost);

    /// <summary>
    /// Unlike the other text setters, this one also switches its label on.
    /// </summary>
    public void SetItemDescription(string description)
    {
        itemDescription.Write(description);
        itemDescription.Turn(true);
    }

    public void SetAcceptText(string? acceptText) => this.acceptText.Write(acceptText);

    public void SetCancelText(string? cancelText) => this.cancelText.Write(cancelText);

    public void SetArtwork(Sprite? sprite) => itemArtwork.Picture(sprite);

    public void SetRarity(ERarity rarity)
    {
        // A rarity without an entry in RarityIcons hands on the default value instead of throwing.
        itemRarity.Picture(GameResources.RarityIcons.GetValueOrDefault(rarity));
        itemFrame.Picture(Pickup.GetFrameSprite(rarity));
    }

    public void ShowCost(bool isShow) => costRoot.Turn(isShow);

    public void SetCostFrame(EHero category) => SetCostFrame(CardAssets.GetCostIcon(category));

    /// <summary>
    /// The parameter hides the field of the same name, so "this." is needed to reach the image.
    /// </summary>
    public void SetCostFrame(Sprite? costIcon) => this.costIcon.Picture(costIcon);

    public void TintCurrentBorder(Colour colour) => itemFrame.Tint(colour);

    public void TintBackgroundBorder(Colour colour) => backgroundFrame.Tint(colour);

    /// <summary>
    /// The event carries only the direction, true for back. Which item comes next is not decided
    /// here.
    /// </summary>
    static void Step(bool previous)
    {
        SFX.Play(ESFX.TapMisc);
        GameEvents.RaiseEvent(new EntitySlideEvent(previous));
    }

    /// <summary>
    /// The root follows its button: without a button the method ends early and leaves the root as
    /// it was.
    /// </summary>
    static void Show(CustomButton? button, SceneObject? root, bool isShown)
    {
        if (!button.Exists())
            return;
        button.Enabled = isShown;
        button.Object.Switch(isShown);
        root.Turn(isShown);
    }
}
