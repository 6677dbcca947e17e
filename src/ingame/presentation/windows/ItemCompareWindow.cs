/*
 * Puts two entities side by side with an optional icon for the comparison. The window holds both
 * entities and, on each RefreshView, shows them in the two places of its view. They bring their
 * own views, which OnTrashView trashes together with the window's.
 */
namespace Teka.UI;

class ItemCompareWindowModel : BaseWindowModel
{
    public ItemCompareWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null, Sprite? compareIcon = null)
        : base(title, cancelButton, acceptButton) => CompareIcon = compareIcon;

    public ItemCompareWindowModel(string? title, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null, Sprite? compareIcon = null)
        : base(title, description, cancelButton, acceptButton) => CompareIcon = compareIcon;

    /// <summary>
    /// Null leaves the picture in the view as it is.
    /// </summary>
    public Sprite? CompareIcon { get; }
}

class ItemCompareWindowView : BaseWindowView
{
    [Authored] public SceneObject? ItemA { get; private set; }
    [Authored] public SceneObject? ItemB { get; private set; }
    [Authored] Image? compareIcon;

    /// <summary>Without one the template's own stays.</summary>
    public void SetCompareIcon(Sprite? icon)
    {
        if (icon != null)
            compareIcon.Picture(icon);
    }
}

/// <summary>Shows a thing as it is and as it will be.</summary>
class ItemCompareWindow<T> : BaseWindow<ItemCompareWindowModel, ItemCompareWindowView> where T : class, IEntity
{
    public ItemCompareWindow(T? itemA, T? itemB, ItemCompareWindowModel? model) : this(itemA, itemB, model, null) { }

    public ItemCompareWindow(T? itemA, T? itemB, ItemCompareWindowModel? model, ItemCompareWindowView? view) : base(model, view)
    {
        ItemA = itemA;
        ItemB = itemB;
    }

    public T? ItemA { get; }
    public T? ItemB { get; }

    public override void RefreshView()
    {
        base.RefreshView();
        // The base call has written the title by now; without a view there is no place for the
        // entities, so nothing more is done.
        if (ShownView is not { } view)
            return;
        view.SetCompareIcon(Model?.CompareIcon);
        ItemA.ShowInside(view.ItemA);
        ItemB.ShowInside(view.ItemB);
    }

    protected override void OnTrashView()
    {
        // The entities outlive the window, so only their views are trashed and either can be shown
        // again elsewhere.
        ItemA?.TrashView();
        ItemB?.TrashView();
    }
}
