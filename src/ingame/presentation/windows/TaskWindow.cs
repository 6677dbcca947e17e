/*
 * Shows a task's icon and description, both copied from the model by RefreshView. The icon also
 * serves as the window's anchor: GetPopupCenter and PlayVFX place popups and effects on it.
 */
namespace Teka.UI;

class TaskWindowModel(string? title, Sprite? icon, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
    : BaseWindowModel(title, description, cancelButton, acceptButton)
{
    public Sprite? Icon { get; } = icon;
}

class TaskWindowView : BaseWindowView
{
    [Authored] Image? taskImage;
    [Authored] Label? taskDescription;

    /// <summary>
    /// Without an authored image the view's Rect stands in, so that effects still have a place;
    /// with no view shown, TaskIconTransform is null.
    /// </summary>
    public SceneObject? TaskImageTransform => taskImage.Exists() ? taskImage.Object : Rect;

    public void SetTaskSprite(Sprite? sprite)
    {
        taskImage.Picture(sprite);
        // An image without a sprite is switched off instead of being left as an empty picture.
        taskImage?.Enabled = sprite != null;
    }

    public void SetDescription(string? text) => taskDescription.Write(text);
}

/// <summary>Something that is being done, under its icon.</summary>
class TaskWindow(TaskWindowModel? model, TaskWindowView? view = null) : BaseWindow<TaskWindowModel, TaskWindowView>(model, view)
{
    public SceneObject? TaskIconTransform => ShownView?.TaskImageTransform;

    public override SceneObject? GetPopupCenter() => TaskIconTransform;

    public override IEnumerator<Wait> PlayVFX(string vfxName) => PlayVFX(vfxName, TaskIconTransform);

    public override void RefreshView()
    {
        base.RefreshView();
        ShownView?.SetTaskSprite(Model?.Icon);
        ShownView?.SetDescription(Model?.Description);
    }
}
