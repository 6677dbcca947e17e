/*
 * Shows the details of one item of type T, which must be a class that implements IPickable. The
 * shorter constructors pass their arguments on to the longest one, filling in a model with an
 * empty title and a null view. The view takes each detail through a setter of its own, from name
 * and rarity to cost and frames.
 */
namespace Teka.UI;

class ItemDetailWindowModel : BaseWindowModel
{
    public ItemDetailWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : base(title, cancelButton, acceptButton) { }

    public ItemDetailWindowModel(string? title, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
        : base(title, description, cancelButton, acceptButton) { }
}

class ItemDetailWindowView : BaseWindowView
{
    public void SetName(string? name) { }
    public void SetType(string? type) { }
    public void SetRarity(ERarity rarity) { }
    public void SetArtwork(Sprite? sprite) { }
    public void SetDescription(string? description) { }
    public void SetFlavour(string? flavour) { }
    public void ShowEnchants(IEnchantable? enchantable) { }
    public void TrashEnchants() { }
    public void ShowCost(bool isShow) { }
    public void SetCost(int cost) { }
    public void SetCostFrame(EHero category) { }
    public void SetCostFrame(Sprite? costIcon) { }
    public void SetItemFrame(Sprite? itemFrame) { }
}

/// <summary>All that there is to know about something that can be owned.</summary>
class ItemDetailWindow<T> : BaseWindow<ItemDetailWindowModel, ItemDetailWindowView> where T : class, IPickable
{
    public ItemDetailWindow(T? item) : this(item, new ItemDetailWindowModel("")) { }

    public ItemDetailWindow(T? item, ItemDetailWindowModel? model) : this(item, model, null) { }

    /// <summary>
    /// The base constructor runs before Item is set, so code called from there would still see
    /// null. Item has no setter, so a window keeps the same item for its whole life.
    /// </summary>
    public ItemDetailWindow(T? item, ItemDetailWindowModel? model, ItemDetailWindowView? view) : base(model, view) => Item = item;

    public T? Item { get; }

    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    protected override void OnTrashView() { }
}
