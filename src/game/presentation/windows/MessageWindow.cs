/*
 * Provides windows that show a title and a message, with a generic base that ties a message model
 * to a matching view. MessageWindow uses the plain pair, while QuitWindow uses the quit pair and
 * overrides RefreshView once more for its own view.
 */
namespace Teka.UI;

class MessageWindowModel(string? title, string? message, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
    : BaseWindowModel(title, cancelButton, acceptButton)
{
    /// <summary>
    /// Held apart from the description, for which this class passes nothing to its base; a null
    /// message becomes an empty string.
    /// </summary>
    public string Message { get; } = message ?? "";
}

class MessageWindowView : BaseWindowView
{
    public void SetMessage(string? message) { }
}

abstract class MessageWindow<TModel, TView>(TModel? model, TView? view) : BaseWindow<TModel, TView>(model, view) where TModel : MessageWindowModel where TView : MessageWindowView
{
    public override void RefreshView() { }
}

/// <summary>A title and a message.</summary>
class MessageWindow(MessageWindowModel? model, MessageWindowView? view = null) : MessageWindow<MessageWindowModel, MessageWindowView>(model, view);

class QuitWindowModel(string? title, string? message, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
    : MessageWindowModel(title, message, cancelButton, acceptButton);

class QuitWindowView : MessageWindowView
{
    public void EnableTitleButton(bool enable) { }
    public void SetDungeonName(string? name) { }
    public void SetFloorName(string? name) { }
}

/// <summary>Asks whether to give the run up, to leave it for later or to stay.</summary>
class QuitWindow(QuitWindowModel? model, QuitWindowView? view = null) : MessageWindow<QuitWindowModel, QuitWindowView>(model, view)
{
    public override void RefreshView() { }
}
