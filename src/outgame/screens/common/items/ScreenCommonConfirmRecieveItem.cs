namespace Outgame.UI.Common;

sealed class PScreenCommonConfirmRecieveItem : DialogProperties
{
    public string? SortingLayer;
    public RecieveItemInfo ItemInfo = new();

    /// <summary>What every way out does. It has to close the dialog; without it the dialog closes by itself.</summary>
    public Action? ButtonClick;

    /// <summary>What is left out stays as the notice before had it.</summary>
    public sealed class RecieveItemInfo
    {
        public string? Header, Body;
        public IInventoryStorable? ItemData;
        public bool IsNew;

        /// <summary>Written on it if it is more than one.</summary>
        public int Count;
    }
}

/// <summary>Holds one new thing up to the light.</summary>
sealed class ScreenCommonConfirmRecieveItem : DialogController<PScreenCommonConfirmRecieveItem>
{
    [Authored(Required = true)] Label header = null!, item = null!, body = null!;
    [Authored(Required = true)] ItemFace face = null!;
    [Authored(Required = true)] SceneObject newMark = null!;

    public override void OnDismiss() => (Properties.ButtonClick ?? Close)();

    protected override void OnPropertiesSet()
    {
        PScreenCommonConfirmRecieveItem.RecieveItemInfo info = Properties.ItemInfo;
        SetSortingLayer(Properties.SortingLayer);
        header.Text = info.Header ?? header.Text;
        item.Text = info.ItemData?.GetName() ?? item.Text;
        body.Text = info.Body ?? body.Text;
        newMark.Switch(info.IsNew);
        if (info.ItemData != null)
            face.Show(info.ItemData);
        face.Count = info.Count > 1 ? $"×{info.Count}" : "";
    }
}
