/*
 * Shows what the heroine is about to take into a dungeon, shelf by shelf, with what it costs.
 * Setting the properties may first bring back the last layout through Repack; after that the
 * luggage is unpacked once, and lists, counts and bill are filled from it. Pressing an edit button
 * or a chosen item hands the luggage to the party screen and goes there.
 */
using Protocol;

namespace Outgame.UI.Core;

/// <summary>The heroine beside her luggage, just before the run.</summary>
sealed class ScreenDungeonPrepare : PanelController<PScreenDungeonPrepare>
{
    [Authored(Required = true)] WidgetItemBoxDungeonChosen cardWidget = null!, equipmentWidget = null!, potionWidget = null!;
    [Authored(Required = true), Format(2)] Label cardSize = null!, equipmentSize = null!, potionSize = null!, heroName = null!;
    [Authored(Required = true)] Button cardButton = null!, equipmentButton = null!, potionButton = null!;
    [Authored(Required = true)] ScreenChange toParty = null!;
    [Authored(Required = true)] BringBill bill = null!;
    [Authored(Required = true)] Dictionary<Character.Type, Puppet> cast = [];

    (DataClass Kind, WidgetItemBoxDungeonChosen List, Label Size, Button Edit)[] Shelves =>
    [
        (DataClass.Card, cardWidget, cardSize, cardButton), (DataClass.Equipment, equipmentWidget, equipmentSize, equipmentButton), (DataClass.Potion, potionWidget, potionSize, potionButton),
    ];

    protected override void OnCreate()
    {
        foreach (var (kind, list, _, edit) in Shelves)
        {
            edit.Clicked.Add(() => SetItem(kind));
            list.Chosen.Add(_ => SetItem(kind));
        }
    }

    protected override void OnPropertiesSet()
    {
        // Repack clears the flag, so a later update keeps the luggage as it stands in the
        // properties instead of loading the last layout again.
        if (Properties.NeedItemLoad)
            Repack();
        Luggage luggage = Properties.Unpack();
        foreach (var (kind, list, size, _) in Shelves)
        {
            List<BringSlot> slots = luggage.Slots(kind);
            list.Fill(slots);
            // Filled slots come first, then slots without an unlock condition: of five slots, two
            // filled and one still locked, this shows 2 and 4.
            size.Fill(slots.Count(slot => slot.Item != null), slots.Count(slot => slot.UnlockCondition == null));
        }
        foreach (var (type, puppet) in cast)
            puppet.Object.Switch(type == Properties.DungeonCharacter);
        heroName.Fill(Properties.Heroine.Name, Properties.Heroine.Level);
        bill.Show(luggage.Cost, Material.Type.Ink, Material.Type.Herb);
        // Closing the stone shop updates this screen as well, which brings the bill up to date.
        UI.Record<PScreenHomeStoneShop>().OnClosed = static () =>
            UIManager.Instance.UpdateScreen(ScreenEnumerations.ScreenDungeonPrepare, ScreenEnumerations.ScreenDungeonParty, ScreenEnumerations.ScreenCommonStone);
        UI.UpdateScreen(ScreenEnumerations.ScreenDungeonFooterStart);
    }

    /// <summary>What was taken along last time, as far as it can be paid. Potions go before cards; equipment stays.</summary>
    void Repack()
    {
        Properties.NeedItemLoad = false;
        Properties.LoadItemsLayout();
        // The single | makes both calls run; with || the cards would go unchecked as soon as a
        // potion had been dropped.
        if (ItemValidation.DropOverbudgetItems(Properties.PotionDeck, Properties.CardDeck) | ItemValidation.DropOverbudgetItems(Properties.CardDeck, Properties.PotionDeck))
            Popups.Notice("素材・Giffの不足", "一部の「ポーション」、「カード」の持ち込みに必要な「素材」、「Giff」が不足していたため、編成から外れました。");
    }

    void SetItem(DataClass kind)
    {
        // Stored before the screen changes, so that the kind of item and the luggage are there for
        // it.
        UIDataStorage.Instance.Set(new PScreenDungeonParty { ItemType = kind, Luggage = Properties.Unpack() });
        toParty.ChangeScreen();
    }
}
