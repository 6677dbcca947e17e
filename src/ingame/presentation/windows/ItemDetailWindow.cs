/*
 * Shows everything about one pickable thing: artwork, rarity, texts, cost and enchants. ShowView
 * previews the item's stats before the base shows the view, and RefreshView then copies the item's
 * values into the view. Cost is shown for cards only, and enchants for things that can bear them.
 * For a potion the window also listens for the next tap and closes on it; that listener is removed
 * by the tap itself or in OnTrashView, whichever comes first.
 */
using System.Globalization;

namespace Teka.UI;

class ItemDetailWindowModel : BaseWindowModel
{
    public ItemDetailWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : base(title, cancelButton, acceptButton) { }

    public ItemDetailWindowModel(string? title, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
        : base(title, description, cancelButton, acceptButton) { }
}

class ItemDetailWindowView : BaseWindowView
{
    [Authored] Image? itemArtwork;
    [Authored] Image? itemFrame;
    [Authored] SceneObject? costRoot;
    [Authored] Image? costIcon;
    [Authored] Label? costValue;
    [Authored] Image? itemRarity;
    [Authored] Label? itemName;
    [Authored] Label? itemDescription;
    [Authored] Label? itemFlavour;
    [Authored] Label? itemType;
    [Authored] Canvas? enchantCanvas;
    [Authored] List<SceneObject> enchantSlots = [];

    readonly List<Enchant> viewEnchants = [];

    public void SetName(string? name) => itemName.Write(name);
    public void SetType(string? type) => itemType.Write(type);
    public void SetRarity(ERarity rarity) => itemRarity.Picture(GameResources.RarityIcons.GetValueOrDefault(rarity));
    public void SetArtwork(Sprite? sprite) => itemArtwork.Picture(sprite);
    public void SetDescription(string? description) => itemDescription.Write(description);
    public void SetFlavour(string? flavour) => itemFlavour.Write(flavour);
    public void ShowCost(bool isShow) => costRoot.Turn(isShow);
    /// <summary>
    /// The invariant culture keeps the number's form independent of the language settings of the
    /// device.
    /// </summary>
    public void SetCost(int cost) => costValue.Write(cost.ToString(CultureInfo.InvariantCulture));
    public void SetCostFrame(EHero category) => SetCostFrame(CardAssets.GetCostIcon(category));
    public void SetCostFrame(Sprite? costIcon) => this.costIcon.Picture(costIcon);
    public void SetItemFrame(Sprite? itemFrame) => this.itemFrame.Picture(itemFrame);

    /// <summary>As many as there are slots for.</summary>
    public void ShowEnchants(IEnchantable? enchantable)
    {
        if (!enchantCanvas.Exists())
            return;
        List<Enchant> enchants = enchantable?.GetEnchants() ?? [];
        // Only the enchants put up last are trashed, as only those were recorded.
        TrashEnchants();
        enchantCanvas.Turn(enchants.Count > 0);
        // Zip stops at the shorter list: five enchants with three slots show the first three, and
        // the other two are neither shown nor recorded.
        foreach (var (enchant, slot) in enchants.Zip(enchantSlots))
        {
            enchant.ShowInside(slot);
            // Comes after ShowInside, since it stretches the canvas of the view that was just
            // shown.
            enchant.GetViewCanvas().FullStretch();
            viewEnchants.Add(enchant);
        }
    }

    public void TrashEnchants() => viewEnchants.TrashAll();
}

/// <summary>All that there is to know about something that can be owned.</summary>
class ItemDetailWindow<T> : BaseWindow<ItemDetailWindowModel, ItemDetailWindowView> where T : class, IPickable
{
    public ItemDetailWindow(T? item) : this(item, new ItemDetailWindowModel("")) { }

    public ItemDetailWindow(T? item, ItemDetailWindowModel? model) : this(item, model, null) { }

    public ItemDetailWindow(T? item, ItemDetailWindowModel? model, ItemDetailWindowView? view) : base(model, view) => Item = item;

    public T? Item { get; }

    public override void ShowView(SceneObject? parent = null)
    {
        // Must come before the base call, so that the description written during the refresh can
        // reflect the previewed stats.
        Item?.PreviewStats();
        base.ShowView(parent);
        // A look at a potion ends with the next tap, wherever that is.
        if (Item is not Potion)
            return;
        // ShowView can run again while the window is open, for instance from SetNextWindow;
        // removing the listener first keeps it registered once.
        StopListening<TapEvent>(OnTapAnything);
        Listen<TapEvent>(OnTapAnything);
    }

    public override void RefreshView()
    {
        base.RefreshView();
        if (ShownView is not { } view || Item == null)
            return;
        view.SetArtwork(Item.GetArtwork());
        view.SetRarity(Item.GetRarity());
        // A rarity without an entry in Frames leaves the frame as it is.
        if (GameResources.Frames.ContainsKey(Item.GetRarity()))
            view.SetItemFrame(Pickup.GetFrameSprite(Item.GetRarity()));
        view.SetName(Item.GetName());
        view.SetDescription(Item.GetDescriptionDisplay());
        view.SetFlavour(Item.GetFlavour());
        view.SetType(Item.GetPickupType());
        var card = Item as Card;
        // Things that are no cards, and cards without a cost, have the whole cost part hidden, so
        // its old number and frame need no reset.
        view.ShowCost(card?.Cost != null);
        if (card?.Cost is { } cost)
        {
            view.SetCostFrame(card.GetCategory());
            view.SetCost(cost.Value);
        }
        // For a thing that cannot bear enchants the cast gives null, which clears the slots and
        // turns their canvas off.
        view.ShowEnchants(Item as IEnchantable);
    }

    protected override void OnTrashView()
    {
        // Needed for a potion window that is closed by something other than a tap; a later tap
        // would otherwise still reach it.
        StopListening<TapEvent>(OnTapAnything);
        ShownView?.TrashEnchants();
    }

    void OnTapAnything(TapEvent tap)
    {
        // One tap is enough, so further taps during the closing animation are not heard.
        StopListening<TapEvent>(OnTapAnything);
        Close();
    }
}
