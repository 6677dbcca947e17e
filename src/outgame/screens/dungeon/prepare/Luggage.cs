/*
 * Keeps the rules for what a heroine may take along: which things she can choose, how many places
 * she has, and which cards depend on equipment. The three decks are plain lists that are edited in
 * place, and Slots lays them out anew on each call as taken, open and locked places. SetItem
 * relies on that layout to find room. Because a card may hang on a piece of equipment, equipment
 * has to be packed before cards, and ValidateAttachedCards has to run after pieces were taken out.
 */
using Protocol;
using Protocol.Rules;
using ItemType = Outgame.UI.Data.Equipment.ItemType;

namespace Outgame.UI.Core;

/// <summary>One place in the luggage: taken, open, or locked with the words that say what opens it.</summary>
sealed record BringSlot(ResearchableRow? Item, bool InStones = false, string? UnlockCondition = null, ItemType Position = 0);

/// <summary>What a heroine may bring, and the places that she has for it.</summary>
sealed record Luggage(Character.Item Heroine, List<Brought> Cards, List<Brought> Potions, List<Brought> Equipment)
{
    /// <summary>
    /// Also the order in which the equipment places are laid out.
    /// </summary>
    static readonly ItemType[] positions = [ItemType.Weapon, ItemType.Armor, ItemType.Accessory];

    public BringCost Cost => ItemValidation.CostOf([.. Cards, .. Equipment, .. Potions]);

    static UserInfo Player => NetworkDataStorage.Table<UserInfo>();

    static Equipment Pieces => NetworkDataStorage.Table<Equipment>();

    /// <summary>
    /// Gives the list itself, not a copy: adding to it or removing from it changes the luggage.
    /// </summary>
    public List<Brought> DeckOf(DataClass kind) => kind switch { DataClass.Card => Cards, DataClass.Potion => Potions, _ => Equipment };

    /// <summary>All that is owned or researched, and hers or anybody's.</summary>
    public IEnumerable<ResearchableRow> Choices(DataClass kind) => (kind switch
    {
        DataClass.Card => NetworkDataStorage.Table<Card>().Rows.Where(card => card.IsResearchable() && CanUseAttachedCard(card.ID)),
        DataClass.Potion => NetworkDataStorage.Table<Potion>().Rows,
        _ => Pieces.Rows.Cast<ResearchableRow>(),
    }).Where(item => item.IsUnlocked && item.IsFor(Heroine.DataType));

    /// <summary>
    /// Compares ids only, so a thing counts as held however it is paid.
    /// </summary>
    public bool Holds(ResearchableRow item) => DeckOf(KindOf(item)).Exists(brought => brought.ID == item.ID);

    /// <summary>Puts it into the first open place. Answers whether there was one.</summary>
    public bool SetItem(ResearchableRow item)
    {
        ItemType position = (item as Equipment.Item)?.PositionID ?? 0;
        // Refuses what is already packed and what has no open place; a locked one does not count
        // as open. Cards and potions have position 0, as their slots do, so the comparison only
        // matters for equipment.
        if (Holds(item) || !Slots(KindOf(item)).Any(slot => slot is { Item: null, UnlockCondition: null } && slot.Position == position))
            return false;
        DeckOf(KindOf(item)).Add(new(item.ID));
        // Sorts by position and refills the same list, so that whoever holds it sees the new
        // order. The sort is stable: accessories stay in the order they were chosen.
        List<Brought> inOrder = [.. Equipment.OrderBy(piece => Pieces.GetItem(piece.ID)?.PositionID)];
        Equipment.Clear();
        Equipment.AddRange(inOrder);
        return true;
    }

    /// <summary>
    /// Cards that hang on a removed piece stay in their deck until ValidateAttachedCards is called.
    /// </summary>
    public void UnsetItem(ResearchableRow item) => DeckOf(KindOf(item)).RemoveAll(brought => brought.ID == item.ID);

    /// <summary>From Giff and materials to stones, or back.</summary>
    public void ChangeItemCost(ResearchableRow item)
    {
        // Brought is a value, so the changed copy has to be written back to its place. What is not
        // packed is ignored.
        List<Brought> deck = DeckOf(KindOf(item));
        if (deck.FindIndex(brought => brought.ID == item.ID) is >= 0 and var place)
            deck[place] = deck[place] with { InStones = !deck[place].InStones };
    }

    /// <summary>A card stays at home with the equipment that it hangs on.</summary>
    public void ValidateAttachedCards() => Cards.RemoveAll(card => !CanUseAttachedCard(card.ID));

    public List<BringSlot> Slots(DataClass kind) => kind switch
    {
        DataClass.Card => Row(Cards, Player.MaxCarryCards ?? 0,
            NetworkDataStorage.Table<RankUnlock>().Rows.Where(row => row.Level > Player.UserLevel).Select(row => $"プレイヤーランク{row.Level}でアンロック")),
        DataClass.Potion => Row(Potions, BringCost.PotionSlots, []),
        _ => [.. positions.SelectMany(EquipmentSlots)],
    };

    IEnumerable<BringSlot> EquipmentSlots(ItemType position)
    {
        var unlocks = NetworkDataStorage.Table<CharacterUnlock>();
        var type = position switch { ItemType.Weapon => CharacterUnlock.Item.Type.WeaponNumber, ItemType.Armor => CharacterUnlock.Item.Type.ArmorNumber, _ => CharacterUnlock.Item.Type.AccessoryNumber };
        int open = position == ItemType.Accessory ? Heroine.MaxCarryAccessories : unlocks.GetNumberOfUnlocks(Heroine.ID, Heroine.Level, type);
        // Only levels that would open more places than she has now are listed: with one open, a
        // later row of value 1 is left out and one of value 2 is shown.
        var later = unlocks.Rows.Where(row => row.CharacterID == Heroine.ID && row.TypeID == type && row.Level > Heroine.Level && row.Value > open);
        return Row(Equipment.Where(piece => Pieces.GetItem(piece.ID)?.PositionID == position), open, later.Select(row => $"キャラクターレベル{row.Level}でアンロック"))
            .Select(slot => slot with { Position = position });
    }

    /// <summary>
    /// Two things in three open places with one locked give four slots: two taken, one open, one
    /// locked. When a deck holds more than is open, all of it is still shown and no open place is
    /// added.
    /// </summary>
    static List<BringSlot> Row(IEnumerable<Brought> deck, int open, IEnumerable<string> locked)
    {
        // An id that leads to no item is dropped here, and its place shows as open.
        List<BringSlot> taken = [.. deck.Select(brought => new BringSlot(NetworkDataStorage.Instance.GetByID(brought.ID) as ResearchableRow, brought.InStones)).Where(slot => slot.Item != null)];
        return [.. taken, .. Enumerable.Repeat(new BringSlot(null), Math.Max(0, open - taken.Count)), .. locked.Select(condition => new BringSlot(null, UnlockCondition: condition))];
    }

    /// <summary>
    /// Three kinds of card may come: one that hangs on no equipment, one whose piece has the
    /// special type that lets it be brought, and one whose piece is packed.
    /// </summary>
    bool CanUseAttachedCard(int card) => !Pieces.CardsToEquipment.TryGetValue((uint)card, out uint piece)
        || Pieces.GetItem(piece)?.SpecialType == Data.Equipment.SpecialEquipType.CanDropAndBringUpgradedCard || Equipment.Exists(brought => brought.ID == piece);

    /// <summary>
    /// The kind is read out of the id, so an item finds its deck without a test of its class.
    /// </summary>
    static DataClass KindOf(ResearchableRow item) => PackedId.ClassOf(item.ID);
}
