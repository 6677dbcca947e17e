/*
 * Shows a single entity with a description beneath the shared title and buttons. The window shows
 * the entity's own view inside the ItemRoot of its view and takes the text from its model, not
 * from the entity. OnTrashView trashes the entity's view along with the window's.
 */
namespace Teka.UI;

class ItemWindowModel : BaseWindowModel
{
    public ItemWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : base(title, cancelButton, acceptButton) { }

    public ItemWindowModel(string? title, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
        : base(title, description, cancelButton, acceptButton) { }
}

class ItemWindowView : BaseWindowView
{
    [Authored] Label? description;
    [Authored] public SceneObject? ItemRoot { get; private set; }

    public void SetDescription(string? description) => this.description.WriteOnPaper(description);
}

/// <summary>Shows one thing with a text and buttons.</summary>
class ItemWindow<T> : BaseWindow<ItemWindowModel, ItemWindowView> where T : class, IEntity
{
    public ItemWindow(T? item, ItemWindowModel? model) : this(item, model, null) { }

    public ItemWindow(T? item, ItemWindowModel? model, ItemWindowView? view) : base(model, view) => Item = item;

    public T? Item { get; }

    public override void RefreshView()
    {
        base.RefreshView();
        if (ShownView is not { } view)
            return;
        Item.ShowInside(view.ItemRoot);
        // The text comes from the window's model, so the same item can be shown with different
        // words, such as a question or a notice.
        view.SetDescription(Model?.Description);
    }

    protected override void OnTrashView() => Item?.TrashView();
}
