/*
 * Sets two values side by side with a symbol between them, under a name and a description. The
 * model takes finished texts, so any formatting is the caller's work, and RefreshView copies them
 * one by one to the labels.
 */
namespace Teka.UI;

class ValueCompareWindowModel(string? title, string? description, string? valueName, string? leftValueText, string? rightValueText, Sprite? compareSymbol,
    WindowButton? cancelButton = null, WindowButton? acceptButton = null) : BaseWindowModel(title, description, cancelButton, acceptButton)
{
    /// <summary>
    /// The texts turn null into an empty string, while CompareSymbol keeps its null, because
    /// SetSymbol reads that as "change nothing".
    /// </summary>
    public string ValueName { get; } = valueName ?? "";
    public string LeftValueText { get; } = leftValueText ?? "";
    public Sprite? CompareSymbol { get; } = compareSymbol;
    public string RightValueText { get; } = rightValueText ?? "";
}

class ValueCompareWindowView : BaseWindowView
{
    [Authored] Label? description;
    [Authored] Label? valueName;
    [Authored] Label? leftValue;
    [Authored] Label? rightValue;
    [Authored] Image? compareSymbol;

    public void SetDescription(string? text) => description.Write(text);
    public void SetValueName(string? text) => valueName.Write(text);
    public void SetLeftValue(string? text) => leftValue.Write(text);
    public void SetRightValue(string? text) => rightValue.Write(text);

    /// <summary>Without one the template's own stays.</summary>
    public void SetSymbol(Sprite? sprite)
    {
        // A null after an earlier sprite therefore leaves that earlier one in place, not the
        // template's.
        if (sprite != null)
            compareSymbol.Picture(sprite);
    }
}

/// <summary>A number before and after.</summary>
class ValueCompareWindow(ValueCompareWindowModel? model, ValueCompareWindowView? view = null) : BaseWindow<ValueCompareWindowModel, ValueCompareWindowView>(model, view)
{
    public override void RefreshView()
    {
        base.RefreshView();
        // Both are needed: there is nothing to write to without a view and nothing to write
        // without a model.
        if (ShownView is not { } view || Model is not { } model)
            return;
        view.SetValueName(model.ValueName);
        view.SetLeftValue(model.LeftValueText);
        view.SetSymbol(model.CompareSymbol);
        view.SetRightValue(model.RightValueText);
        view.SetDescription(model.Description);
    }
}
