/*
 * Shows another entity as a row with icon, name and description. The row is an entity of its own,
 * with a model made from the source, but it reads the description from the source again at each
 * refresh. Showing the row starts a stat preview on a source that has abilities, and trashing it
 * ends the preview. Drags go to the scroll view given through SetScroller, and a long press goes
 * to the source.
 */
namespace Teka;

interface IProfile : IEntity
{
    void SetScroller(ScrollView? scroller);
}

interface IProfile<T> : IProfile, IClickableEntity;

class ProfileModel(string id, Sprite? icon, string name, string? description) : EntityModel(id, name, description)
{
    public Sprite? Icon { get; } = icon;
}

class ProfileView : EntityView
{
    [Authored] Image? icon;
    [Authored] Label? entityName;
    [Authored] Label? description;

    public void SetIcon(Sprite? sprite) => icon.Picture(sprite);

    public void SetName(string text) => entityName.Write(text);

    public void SetDescription(string text) => description.Write(text);
}

/// <summary>A row of a details window: icon, name and description of another entity.</summary>
class Profile<T> : Entity<ProfileModel, ProfileView>, IProfile<T>, IDraggableEntity where T : IEntity
{
    /// <summary>
    /// Null until SetScroller is called, and until then drags on the row do nothing.
    /// </summary>
    ScrollView? entityScroller;

    /// <summary>
    /// The row takes over the id of its entity, so the two cannot be told apart by id. An entity
    /// without artwork gives a null icon.
    /// </summary>
    public Profile(T entity) : this(entity, new ProfileModel(entity.GetID(), (entity as IHasArtwork)?.GetArtwork(), entity.GetName(), entity.GetDescriptionDisplay())) { }

    public Profile(T entity, ProfileModel model, ProfileView? view = null) : base(model, view) => Source = entity;

    /// <summary>The entity that the row tells about.</summary>
    protected T Source { get; }

    /// <summary>
    /// Pairs with OnTrashView, which takes the preview back. An override of either has to call its
    /// base method, or the two no longer match.
    /// </summary>
    public override void ShowView(SceneObject? parent = null)
    {
        // The description then has the numbers as they are for the heroine.
        (Source as IAbilityContainer)?.PreviewStats();
        base.ShowView(parent);
    }

    public override void RefreshView()
    {
        if (View is not { } view)
            return;
        // The icon is the one stored when the model was made, so later changes to the source's
        // artwork do not show.
        view.SetIcon(Model?.Icon);
        view.SetName(Source is IPermanent permanent ? Permanent.NameWithStacks(permanent) : GetName());
        view.SetDescription(Source.GetDescriptionDisplay());
    }

    protected override void OnTrashView() => (Source as IAbilityContainer)?.UnPreviewStats();

    /// <summary>The list that scrolls when the row is dragged.</summary>
    public virtual void SetScroller(ScrollView? scroller) => entityScroller = scroller;

    public virtual void OnTap(TapEvent tap) { }

    public virtual void OnDoubleTap(DoubleTapEvent doubleTap) { }

    public virtual void OnLongTapRelease(LongTapEvent longTap) { }

    public virtual void OnPointerEnter(PointerEnterEvent pointerEnter) { }

    public virtual void OnPointerExit(PointerExitEvent pointerExit) { }

    public virtual void OnLongPress(PointerDownEvent? press) => (Source as IClickableEntity)?.OnLongPress(press);

    public virtual void OnDragBegin(DragBeginEvent dragBegin) => Scroll(dragBegin, static (list, pointer) => list.OnDragBegin(pointer));

    public virtual void OnDragStay(DragStayEvent dragStay) => Scroll(dragStay, static (list, pointer) => list.OnDragMove(pointer));

    public virtual void OnDragEnd(DragEndEvent dragEnd) => Scroll(dragEnd, static (list, pointer) => list.OnDragEnd(pointer));

    /// <summary>
    /// The callers' lambdas are static and capture nothing, so the list and the pointer data are
    /// handed to them here, once both are known to exist.
    /// </summary>
    void Scroll(BaseInputEvent drag, Action<ScrollView, PointerEvent> how)
    {
        if (entityScroller.Exists() && drag.EventData != null)
            how(entityScroller, drag.EventData);
    }
}
