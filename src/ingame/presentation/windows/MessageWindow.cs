/*
 * Shows a title with a message, which RefreshView copies from the model to the view's label. The
 * generic base carries that step, so that windows with a richer model and view, such as
 * QuitWindow, can build on it.
 */
namespace Teka.UI;

class MessageWindowModel(string? title, string? message, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
    : BaseWindowModel(title, cancelButton, acceptButton)
{
    /// <summary>
    /// A null message becomes an empty text, so readers need no null check.
    /// </summary>
    public string Message { get; } = message ?? "";
}

class MessageWindowView : BaseWindowView
{
    [Authored] Label? message;

    public void SetMessage(string? message) => this.message.WriteOnPaper(message);
}

abstract class MessageWindow<TModel, TView>(TModel? model, TView? view) : BaseWindow<TModel, TView>(model, view) where TModel : MessageWindowModel where TView : MessageWindowView
{
    public override void RefreshView()
    {
        base.RefreshView();
        ShownView?.SetMessage(Model?.Message);
    }
}

/// <summary>A title and a message.</summary>
class MessageWindow(MessageWindowModel? model, MessageWindowView? view = null) : MessageWindow<MessageWindowModel, MessageWindowView>(model, view);
