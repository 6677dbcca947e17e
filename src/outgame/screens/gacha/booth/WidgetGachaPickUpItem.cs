namespace Outgame.UI.Screens;

sealed record PickUpItemInfo(int Remaining, int Max, IInventoryStorable ItemData);

/// <summary>A featured prize of a gacha that is a box, and how many of it are still inside.</summary>
sealed class WidgetGachaPickUpItem : Component
{
    [Authored(Required = true)] ItemFace itemFace = null!;

    public void Prepare(PickUpItemInfo info)
    {
        itemFace.Show(info.ItemData);
        itemFace.Count = $"{info.Remaining}/{info.Max}";
    }
}
