/*
 * Remembers per list how the player filters and sorts it, and applies this to any item list. Save
 * writes one preference per setting, and Sort reads them back, turns each row's properties into
 * flag bits, drops rows that share no bit with a filter and orders the rest. SortEquipmentID is an
 * extra pass over the result of Sort and relies on the same saved order.
 */
using Protocol;

namespace Outgame.UI.Data;

/// <summary>
/// Filters and orders item lists as the player has asked. Each list has an id under which its settings are remembered; a filter of 0 lets all pass.
/// </summary>
static class SortConfig
{
    /// <summary>Mind the names: 0, where every list starts, puts the largest first.</summary>
    public enum Orders { Ascending, Descending }

    /// <summary>
    /// Saved as numbers, so renumbering would change what players have already chosen.
    /// </summary>
    public enum Sorts { ID, Name, Progress, Datetime }

    /// <summary>
    /// Bit n-1 stands for rarity n: a rarity of 3 gives 1 &lt;&lt; 2 = 4, which is SR.
    /// </summary>
    [Flags] public enum Rarity { C = 1, R = 2, SR = 4, SSR = 8 }

    /// <summary>
    /// Cards and materials share this one filter. Technical cards count as Defense and ingots as
    /// Ore; Trouble and Material cards have no bit, so any category filter hides them.
    /// </summary>
    [Flags] public enum Category { Offense = 1, Defense = 2, Assist = 4, Hazard = 8, Ink = 16, Herb = 32, Ore = 64 }

    /// <summary>
    /// A row can carry several: a card that was found, stands at 40 percent and can be taken along
    /// has 1 + 2 + 4 = 7. InResearch also covers progress of 0.
    /// </summary>
    [Flags] public enum Status { Unlock = 1, Exaction = 2, InResearch = 4, CompleteResearch = 8 }

    [Flags] public enum Character { Avrel = 1, Nimsa = 2, Quenra = 4, Ulvane = 8, Ostrel = 16, Common = 32 }

    [Flags] public enum EquipType { Weapon = 1, Armor = 2, Accessory = 4 }

    /// <summary>
    /// Save pairs these with its values by position, so both lists must keep the same order.
    /// </summary>
    static readonly string[] words = ["Order", "Sort", "Rarity", "Category", "Status", "Character", "EquipType"];

    public static string GetKey(int id, string key) => $"{id}_{key}";

    public static int GetOrder(int id) => Saved(id, "Order");
    public static int GetSort(int id) => Saved(id, "Sort");
    public static int GetRarity(int id) => Saved(id, "Rarity");
    public static int GetCategory(int id) => Saved(id, "Category");
    public static int GetStatus(int id) => Saved(id, "Status");
    public static int GetCharacter(int id) => Saved(id, "Character");
    public static int GetEquipType(int id) => Saved(id, "EquipType");

    public static void Save(int id, int order, int sort, int rarity, int category, int status, int character, int equipType)
    {
        foreach ((string word, int value) in words.Zip([order, sort, rarity, category, status, character, equipType]))
            Preferences.Set(GetKey(id, word), value);
        Preferences.Save();
    }

    /// <summary>The list is as it was at first.</summary>
    public static void Forget(int id) => Array.ForEach(words, word => Preferences.Delete(GetKey(id, word)));

    /// <summary>A new list. A filter that is meant for another kind of item lets nothing pass; rows with equal keys keep their order.</summary>
    public static List<T> Sort<T>(IEnumerable<T> list, int id) where T : IInventoryStorable
    {
        (int rarity, int category, int status, int character, int equipType) = (GetRarity(id), GetCategory(id), GetStatus(id), GetCharacter(id), GetEquipType(id));
        // Sorting by rarity first decides ties later, since the final sort is stable. Cards and
        // equipment need a character bit even without a character filter, so those whose type has
        // none drop out; other kinds of item ignore that filter.
        IEnumerable<T> rows = (rarity == 0 ? list : list.OrderBy(row => row.GetRarity())).Distinct().Where(row =>
            Passes(rarity, Bit(row.GetRarity(), (int)DataRarity.SSR))
            && Passes(category, (int)CategoryOf(row))
            && Passes(status, (int)StatusOf(row))
            && (row is not (Card.Item or Equipment.Item) || Passes(character == 0 ? ~0 : character, CharacterOf(row)))
            && Passes(equipType, row is Equipment.Item piece ? Bit((int)piece.PositionID, (int)Equipment.ItemType.Accessory) : 0));

        // By time, equal times fall back to the id, and rows without a time get (0, 0), which puts
        // them last when the largest come first.
        return (Sorts)GetSort(id) switch
        {
            Sorts.ID => Ordered(rows, id, row => row.GetID()),
            Sorts.Name => Ordered(rows, id, row => row.GetKana(), StringComparer.Ordinal),
            Sorts.Progress => Ordered(rows, id, row => row.GetProgress()),
            Sorts.Datetime => Ordered(rows, id, row => TimeOf(row) is { } time ? (time, row.GetID()) : default),
            _ => [.. rows],
        };
    }

    /// <summary>For equipment, after <see cref="Sort"/>: "by id" means by where it is worn, then by name.</summary>
    public static List<T> SortEquipmentID<T>(List<T> list, int id) where T : IInventoryStorable
        => GetSort(id) != (int)Sorts.ID ? list : Ordered(Ordered(list, id, row => row.GetKana(), StringComparer.Ordinal), id,
            row => (row as Equipment.Item)?.PositionID);

    static int Saved(int id, string word) => Preferences.GetInt(GetKey(id, word));

    /// <summary>
    /// One shared bit is enough: a rarity filter of 5 lets C and SR pass.
    /// </summary>
    static bool Passes(int filter, int bits) => filter == 0 || (filter & bits) != 0;

    /// <summary>The filter's bit for values that count from 1.</summary>
    static int Bit(int value, int highest) => value >= 1 && value <= highest ? 1 << (value - 1) : 0;

    /// <summary>
    /// OrderBy and OrderByDescending both keep ties in place, which is what lets SortEquipmentID
    /// sort by name and then by position.
    /// </summary>
    static List<T> Ordered<T, TKey>(IEnumerable<T> rows, int id, Func<T, TKey> key, IComparer<TKey>? comparer = null)
        => [.. GetOrder(id) == 0 ? rows.OrderByDescending(key, comparer) : rows.OrderBy(key, comparer)];

    /// <summary>
    /// The parameter is an IMasterData so that GetType means the number from the id and not
    /// object's method.
    /// </summary>
    static int CharacterOf(IMasterData row) => row.GetType() == 0 ? (int)Character.Common : Bit(row.GetType(), (int)Data.Character.Type.Ostrel);

    static Category CategoryOf(IInventoryStorable row) => row switch
    {
        Card.Item { CardType: Card.ECardType.Offense } => Category.Offense,
        Card.Item { CardType: Card.ECardType.Technical } => Category.Defense,
        Card.Item { CardType: Card.ECardType.Assist } => Category.Assist,
        Card.Item { CardType: Card.ECardType.Hazard } => Category.Hazard,
        Material.Item { DataType: Material.Type.Ink } => Category.Ink,
        Material.Item { DataType: Material.Type.Herb } => Category.Herb,
        Material.Item { DataType: Material.Type.Ingot } => Category.Ore,
        _ => 0,
    };

    static Status StatusOf(IInventoryStorable row)
        => (row.GetIsAbleToPickUp() ? Status.Unlock : 0) | (row.GetIsPickedUp() ? Status.Exaction : 0)
            | (row.GetProgress() < ResearchableRow.Complete ? Status.InResearch : Status.CompleteResearch);

    static long? TimeOf(IInventoryStorable row) => row switch
    {
        Equipment.Item piece => piece.AcquisitionTime,
        Card.Item card => card.PickedTime,
        Potion.Item potion => potion.PickedTime,
        _ => null,
    };
}
