/*
 * Defines two windows: one for a task with its icon, and one that sets a left and a right value
 * beside a symbol. Their models take texts and sprites at construction and offer no setters for
 * them. Both window constructors accept a missing view.
 */
namespace Teka.UI;

class TaskWindowModel(string? title, Sprite? icon, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
    : BaseWindowModel(title, description, cancelButton, acceptButton)
{
    public Sprite? Icon { get; } = icon;
}

class TaskWindowView : BaseWindowView
{
    public SceneObject? TaskImageTransform => null;
    public void SetTaskSprite(Sprite? sprite) { }
    public void SetDescription(string? text) { }
}

/// <summary>Something that is being done, under its icon.</summary>
class TaskWindow(TaskWindowModel? model, TaskWindowView? view = null) : BaseWindow<TaskWindowModel, TaskWindowView>(model, view)
{
    public SceneObject? TaskIconTransform => null;
    /// <summary>
    /// Replaces the base's null with the place of the icon. It reads TaskIconTransform on each
    /// call, so when that is null this is null too.
    /// </summary>
    public override SceneObject? GetPopupCenter() => TaskIconTransform;
    public override IEnumerator<Wait> PlayVFX(string vfxName) { yield break; }
    public override void RefreshView() { }
}

/// <summary>
/// Five strings stand in a row, so swapped arguments still compile; naming them at the call helps.
/// The left and right values arrive as finished text and the caller picks the symbol, as nothing is
/// compared here.
/// </summary>
class ValueCompareWindowModel(string? title, string? description, string? valueName, string? leftValueText, string? rightValueText, Sprite? compareSymbol,
    WindowButton? cancelButton = null, WindowButton? acceptButton = null) : BaseWindowModel(title, description, cancelButton, acceptButton)
{
    public string ValueName { get; } = valueName ?? "";
    public string LeftValueText { get; } = leftValueText ?? "";
    public Sprite? CompareSymbol { get; } = compareSymbol;
    public string RightValueText { get; } = rightValueText ?? "";
}

class ValueCompareWindowView : BaseWindowView
{
    public void SetDescription(string? text) { }
    public void SetValueName(string? text) { }
    public void SetLeftValue(string? text) { }
    public void SetRightValue(string? text) { }
    public void SetSymbol(Sprite? sprite) { }
}

/// <summary>A number before and after.</summary>
class ValueCompareWindow(ValueCompareWindowModel? model, ValueCompareWindowView? view = null) : BaseWindow<ValueCompareWindowModel, ValueCompareWindowView>(model, view)
{
    public override void RefreshView() { }
}
