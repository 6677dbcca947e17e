namespace Outgame.UI.Common;

sealed class PScreenHomeStoneShop : DialogProperties
{
    /// <summary>Is refreshed when the shop closes.</summary>
    public ScreenEnumerations updateScreenId;

    public Action? OnClosed;
}
