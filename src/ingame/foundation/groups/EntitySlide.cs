/*
 * Shows one item out of a list and steps through the others in a ring. Next, Previous and the
 * lookup by item all end in SetCurrent(int), which clamps the index, picks the item and has Fill
 * write it into the view. RefreshView sets up only what surrounds the item, such as button texts
 * and arrows. Slide events move the selection from ShowView until OnHideView.
 */
using System.Globalization;

namespace Teka;

interface IEntitySlide : IEntityLayout
{
    BaseEntity? GetCurrent();
}

class EntitySlideModel(string? acceptText, string? cancelText) : EntityLayoutModel("", "")
{
    public EntitySlideModel() : this(null, null) { }

    public string? AcceptText { get; } = string.IsNullOrEmpty(acceptText) ? null : acceptText;
    public string? CancelText { get; } = cancelText;
}

/// <summary>Shows one item of a list at full size, with arrows to the others.</summary>
class EntitySlide<T> : EntityLayout<EntitySlideModel, EntitySlideView>, IEntitySlide, IClickableEntity
    where T : BaseEntity, IHasRarity, IHasArtwork, IHasFlavour
{
    /// <summary>The caller's own list: what leaves it is gone at the next step.</summary>
    readonly List<T> entities;
    int currentIndex;
    T? current;

    public EntitySlide(List<T>? entities, int currentIndex = 0) : this(entities, new EntitySlideModel()) => SetCurrent(currentIndex);

    public EntitySlide(List<T>? entities, T? current, string? acceptText, string? cancelText) : this(entities, new EntitySlideModel(acceptText, cancelText))
    {
        if (current == null)
            SetCurrent(0);
        else
            SetCurrent(current);
    }

    EntitySlide(List<T>? entities, EntitySlideModel model) : base(model, null) => this.entities = entities ?? [];

    public BaseEntity? GetCurrent() => current;

    public override List<BaseEntity?> GetEntities() => [.. entities];

    public void Next() => SetCurrent(currentIndex + 1 < entities.Count ? currentIndex + 1 : 0);

    /// <summary>
    /// Both steps wrap: with 3 items, Next from 2 gives 0 and Previous from 0 gives 2. An empty
    /// list gives -1 here, which SetCurrent(int) turns away.
    /// </summary>
    public void Previous() => SetCurrent(currentIndex > 0 ? currentIndex - 1 : entities.Count - 1);

    public void SetCurrent(T? current)
    {
        // An item that is null or not in the list gives -1 and leaves the selection as it was.
        int index = current == null ? -1 : entities.IndexOf(current);
        if (index >= 0)
            SetCurrent(index);
    }

    public void SetCurrent(int index)
    {
        if (entities.Count == 0)
            return;
        // The list may have shrunk since the last step: an index of 4 among 3 items becomes 2.
        currentIndex = Math.Clamp(index, 0, entities.Count - 1);
        current = entities[currentIndex];
        if (current != null && View is { } view)
            Fill(view, current);
    }

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        SetCurrent(current);
        Listen<EntitySlideEvent>(OnSlide);
    }

    public override void RefreshView()
    {
        if (View is not { } view)
            return;
        view.SetController(this);
        view.ShowAccept(Model?.AcceptText);
        view.ShowCancel(Model?.CancelText);
        view.HidePrice();
        view.ShowArrows(entities.Count > 1);
    }

    protected override void OnHideView() => StopListening<EntitySlideEvent>(OnSlide);

    public void OnLongPress(PointerDownEvent? press) => (current as IClickableEntity)?.OnLongPress(press);

    void OnSlide(EntitySlideEvent slide)
    {
        if (slide.Previous)
            Previous();
        else
            Next();
    }

    static void Fill(EntitySlideView view, T item)
    {
        view.SetArtwork(item.GetArtwork());
        view.SetRarity(item.GetRarity());
        view.SetName(item.GetName());
        view.SetItemDescription(item.GetDescriptionDisplay());
        view.SetFlavour(item.GetFlavour());
        // The view is reused from item to item, so an item without a type writes an empty text
        // over the last one's.
        view.SetType((item as IPickable)?.GetPickupType() ?? "");

        Card? card = item as Card;
        // Stays null for an item that is no card, and for a card without a cost unless it costs
        // all energy. A cost that is not null therefore implies a card, which card! below relies
        // on.
        string? cost = card?.Model?.CostsAllEnergy == true ? "X" : card?.Cost?.Value.ToString(CultureInfo.InvariantCulture);
        if (cost != null)
        {
            view.SetCostFrame(card!.GetCategory());
            view.SetCost(cost);
        }
        view.ShowCost(cost != null);
    }
}
