namespace Outgame.UI.Common;

sealed class PScreenHomeStoneShop : DialogProperties
{
    public Accounting Accounting = null!;

    /// <summary>Is refreshed when the shop closes.</summary>
    public ScreenEnumerations updateScreenId;

    public Action? OnClosed;

    /// <summary>A pack has been bought, so what the cells say of it is old.</summary>
    public bool IsUpdatePack;
}
