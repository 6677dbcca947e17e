/*
 * Presents a list one item at a time, with optional accept and cancel texts. EntitySlideModel
 * keeps the texts, EntitySlide moves through the items with Next, Previous and SetCurrent, and
 * IEntitySlide exposes the current item without the type parameter, so that EntitySlideView can
 * take a slide as its controller.
 */
namespace Teka;

interface IEntitySlide : IEntityLayout
{
    BaseEntity? GetCurrent();
}

class EntitySlideModel(string? acceptText, string? cancelText) : EntityLayoutModel("", "")
{
    public EntitySlideModel() : this(null, null) { }

    /// <summary>
    /// An empty text is stored as null, so a reader needs only a null check; CancelText is kept as
    /// given, and an empty string there stays an empty string.
    /// </summary>
    public string? AcceptText { get; } = string.IsNullOrEmpty(acceptText) ? null : acceptText;
    public string? CancelText { get; } = cancelText;
}

/// <summary>Shows one item of a list at full size, with arrows to the others.</summary>
class EntitySlide<T> : EntityLayout<EntitySlideModel, EntitySlideView>, IEntitySlide, IClickableEntity
    where T : BaseEntity, IHasRarity, IHasArtwork, IHasFlavour
{
    public EntitySlide(List<T>? entities, int currentIndex = 0) : base(new EntitySlideModel(), null) { }

    public EntitySlide(List<T>? entities, T? current, string? acceptText, string? cancelText) : base(new EntitySlideModel(acceptText, cancelText), null) { }

    public BaseEntity? GetCurrent() => null;

    public override List<BaseEntity?> GetEntities() => [];

    public void Next() { }

    public void Previous() { }

    public void SetCurrent(T? current) { }

    public void SetCurrent(int index) { }

    public override void ShowView(SceneObject? parent = null) { }

    public override void RefreshView() { }

    protected override void OnHideView() { }

    public void OnTap(TapEvent tap) { }

    public void OnDoubleTap(DoubleTapEvent doubleTap) { }

    public void OnLongTapRelease(LongTapEvent longTap) { }

    public void OnPointerEnter(PointerEnterEvent pointerEnter) { }

    public void OnPointerExit(PointerExitEvent pointerExit) { }

    public void OnLongPress(PointerDownEvent? press) { }
}
