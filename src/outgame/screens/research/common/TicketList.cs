/*
 * Lists tickets, with the stock on those she owns and an empty face for the rest.
 */
namespace Outgame.UI.Widget;

/// <summary>The storage's tickets: for research, strengthening and skipping.</summary>
sealed class WidgetItemBoxResearchTicket : ItemList<IInventoryStorable>;

sealed class PWidgetItemBoxResearchTicket : OwnedItemCell<IInventoryStorable>
{
    public override void Reset(IInventoryStorable? record)
    {
        base.Reset(record);
        // Read after the base call, which takes in the new record.
        if (IsOwned)
            Face.ShowStock(record!.GetNumber());
        else
            Face.Show(null);
    }
}
