namespace Outgame.UI.Common;

sealed class PScreenCommonPopupSelect : DialogProperties
{
    public sealed record ItemSlot(int Before, int After, IInventoryStorable Item);

    public string? HeaderText, BodyText;

    /// <summary>Without one a button keeps its own caption.</summary>
    public string? YesButtonText, NoButtonText;

    /// <summary>For a question that wants one of its two answers, because neither can be taken back.</summary>
    public bool IsCloseButtonHidden;

    /// <summary>They run after the close has been asked for. The last is for the close button and a press beside the dialog.</summary>
    public Action? YesButtonCallback, NoButtonCallback, CloseButtonCallback;

    /// <summary>What the answer would change. It serves one showing.</summary>
    public List<ItemSlot> ItemList { get; } = [];

    public bool HasItemInfo => ItemList.Count > 0;

    public void AddItem(int before, int after, IInventoryStorable item) => ItemList.Add(new(before, after, item));
}

/// <summary>A question, if need be with what it costs.</summary>
sealed class ScreenCommonPopupSelect : DialogController<PScreenCommonPopupSelect>
{
    [Authored(Required = true)] Label title = null!, body = null!, smallBody = null!;
    [Authored(Required = true)] Button yes = null!, no = null!;
    [Authored(Required = true)] SceneObject close = null!;
    [Authored(Required = true)] List<InternalsSetter> InfoSetter = [];

    public override void OnDismiss() => CloseWith(Properties.CloseButtonCallback);

    protected override void OnCreate()
    {
        yes.Clicked.Add(() => CloseWith(Properties.YesButtonCallback));
        no.Clicked.Add(() => CloseWith(Properties.NoButtonCallback));
    }

    protected override void OnPropertiesSet()
    {
        title.Text = Properties.HeaderText ?? "";
        body.Text = smallBody.Text = Properties.BodyText ?? "";
        body.Object.Switch(!Properties.HasItemInfo);
        smallBody.Object.Switch(Properties.HasItemInfo);
        yes.SetCaption(Properties.YesButtonText);
        no.SetCaption(Properties.NoButtonText);
        close.Switch(!Properties.IsCloseButtonHidden);
        for (int i = 0; i < InfoSetter.Count; i++)
            InfoSetter[i].Show(Properties.ItemList.ElementAtOrDefault(i));
    }

    /// <summary>Now and not once it has gone: the answer's callback may already be adding the rows of the next question.</summary>
    protected override void CheckProperties() => Properties.ItemList.Clear();
}

/// <summary>How many of an item there are now, and afterwards.</summary>
sealed class InternalsSetter : Component
{
    [Authored(Required = true)] Label ItemName = null!, TextBefore = null!, TextAfter = null!;
    [Authored(Required = true)] Image icon = null!;

    public void Show(PScreenCommonPopupSelect.ItemSlot? slot)
    {
        Object.Switch(slot != null);
        if (slot == null)
            return;
        ItemName.Text = slot.Item.GetName() ?? "";
        TextBefore.Text = $"{slot.Before:n0}";
        TextAfter.Text = $"<color=#F18219>{slot.After:n0}</color>";
        icon.Sprite = slot.Item.GetIcon();
        icon.Enabled = icon.Sprite != null;
    }
}
