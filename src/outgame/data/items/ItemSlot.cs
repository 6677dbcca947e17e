/*
 * Holds what a result cell shows, copied out of the item when the slot is built, so later changes
 * to the item's amount don't reach it. Frame starts out null and is left to the caller.
 */
using Protocol;

namespace Outgame.UI.Data;

/// <summary>A stack of one item in a grid of results.</summary>
sealed class ItemSlot
{
    public Sprite? Frame, Icon;
    public int ID, Number, Position, Rarity, SubRarity, MaxDisplayAmmount;

    /// <summary>Heard when it appears.</summary>
    public Sound? Sound;

    public ItemSlot(IInventoryStorable item, int number, int position, Sound? sound)
    {
        (ID, Rarity, SubRarity, Icon) = (item.GetID(), item.GetRarity(), item.GetSubrarity(), item.GetIcon());
        (Number, Position, Sound) = (number, position, sound);
        // Number itself is not cut to this limit: 1200 of a material stays 1200 beside a limit of
        // 999.
        MaxDisplayAmmount = PackedId.ClassOf(ID) == DataClass.Currency ? 99999 : 999;
    }

    /// <summary>A silent copy.</summary>
    public ItemSlot(ItemSlot copy)
    {
        (ID, Rarity, SubRarity, Icon, Frame) = (copy.ID, copy.Rarity, copy.SubRarity, copy.Icon, copy.Frame);
        (Number, Position, MaxDisplayAmmount) = (copy.Number, copy.Position, copy.MaxDisplayAmmount);
    }
}
