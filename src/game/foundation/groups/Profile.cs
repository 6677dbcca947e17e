/*
 * Presents another entity as a row with an icon, a name and a description. Profile reads these
 * values from the entity into a ProfileModel when it is built, and keeps the entity itself in
 * Source for derived rows.
 */
namespace Teka;

interface IProfile
{
    void SetScroller(ScrollView? scroller);
}

/// <summary>
/// T appears in no member; it only lets code tell rows apart by the kind of entity.
/// </summary>
interface IProfile<T> : IProfile, IEntity, IClickableEntity;

class ProfileModel(string id, Sprite? icon, string name, string? description) : EntityModel(id, name, description)
{
    public Sprite? Icon { get; } = icon;
}

class ProfileView : EntityView
{
    public void SetIcon(Sprite? sprite) { }

    public void SetName(string text) { }

    public void SetDescription(string text) { }
}

/// <summary>A row of a details window: icon, name and description of another entity.</summary>
class Profile<T> : Entity<ProfileModel, ProfileView>, IProfile<T>, IDraggableEntity where T : IEntity
{
    /// <summary>
    /// An entity without IHasArtwork gets a null icon. The texts are read once here, so a later
    /// change of the entity does not reach the model by itself.
    /// </summary>
    public Profile(T entity) : this(entity, new ProfileModel(entity.GetID(), (entity as IHasArtwork)?.GetArtwork(), entity.GetName(), entity.GetDescriptionDisplay())) { }

    public Profile(T entity, ProfileModel model, ProfileView? view = null) : base(model, view) => Source = entity;

    /// <summary>The entity that the row tells about.</summary>
    protected T Source { get; }

    public override void ShowView(SceneObject? parent = null) { }

    public override void RefreshView() { }

    protected override void OnTrashView() { }

    public virtual void SetScroller(ScrollView? scroller) { }

    /// <summary>
    /// This and the other gesture handlers do nothing here; a derived row overrides those that it
    /// answers.
    /// </summary>
    public virtual void OnTap(TapEvent tap) { }

    public virtual void OnDoubleTap(DoubleTapEvent doubleTap) { }

    public virtual void OnLongTapRelease(LongTapEvent longTap) { }

    public virtual void OnPointerEnter(PointerEnterEvent pointerEnter) { }

    public virtual void OnPointerExit(PointerExitEvent pointerExit) { }

    public virtual void OnLongPress(PointerDownEvent? press) { }

    public virtual void OnDragBegin(DragBeginEvent dragBegin) { }

    public virtual void OnDragStay(DragStayEvent dragStay) { }

    public virtual void OnDragEnd(DragEndEvent dragEnd) { }
}
