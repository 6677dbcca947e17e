/*
 * Turns the flat, numbered columns of the exam tables into lists of cards, talismans, potions and
 * equipment. In a deck row, the columns CardID, Num and IsPlus with the same number write into one
 * entry of a shared array. The card lists are then expanded from that array, one element for each
 * copy, on every read. An item row keeps plain slots and gathers the filled ones into lists in the
 * same way, on demand.
 */
namespace Outgame.UI.Data;

/// <summary>The cards that an exam adds to its deck, or that replace it.</summary>
sealed class IntelligenceDeckOptions : Data<IntelligenceDeckOptions.Item>
{
    /// <summary>
    /// DeckType is plain text, so a row accepts a value other than these two without an error.
    /// </summary>
    public static class DeckTypes
    {
        public const string Add = "Add", Overwrite = "Overwrite";
    }

    public sealed class Item
    {
        /// <summary>
        /// Column n lies at index n - 1. The elements are structs, so all twenty exist from the
        /// start with null fields, and the setters can fill them in any order.
        /// </summary>
        readonly CardData[] cards = new CardData[20];

        public int ID { get; set; }
        /// <summary>
        /// A row that brings no DeckType of its own counts as Add.
        /// </summary>
        public string DeckType { get; set; } = DeckTypes.Add;

        /// <summary>
        /// The three columns of one number belong together. CardID3 = 12, Num3 = 2 and IsPlus3 =
        /// true fill cards[2]; CardList then holds 12 twice, CardUpgradableList true twice, and
        /// CardDictionary maps 12 to 2.
        /// </summary>
        public int? CardID1 { get => cards[0].ID; set => cards[0].ID = value; }
        public int? CardID2 { get => cards[1].ID; set => cards[1].ID = value; }
        public int? CardID3 { get => cards[2].ID; set => cards[2].ID = value; }
        public int? CardID4 { get => cards[3].ID; set => cards[3].ID = value; }
        public int? CardID5 { get => cards[4].ID; set => cards[4].ID = value; }
        public int? CardID6 { get => cards[5].ID; set => cards[5].ID = value; }
        public int? CardID7 { get => cards[6].ID; set => cards[6].ID = value; }
        public int? CardID8 { get => cards[7].ID; set => cards[7].ID = value; }
        public int? CardID9 { get => cards[8].ID; set => cards[8].ID = value; }
        public int? CardID10 { get => cards[9].ID; set => cards[9].ID = value; }
        public int? CardID11 { get => cards[10].ID; set => cards[10].ID = value; }
        public int? CardID12 { get => cards[11].ID; set => cards[11].ID = value; }
        public int? CardID13 { get => cards[12].ID; set => cards[12].ID = value; }
        public int? CardID14 { get => cards[13].ID; set => cards[13].ID = value; }
        public int? CardID15 { get => cards[14].ID; set => cards[14].ID = value; }
        public int? CardID16 { get => cards[15].ID; set => cards[15].ID = value; }
        public int? CardID17 { get => cards[16].ID; set => cards[16].ID = value; }
        public int? CardID18 { get => cards[17].ID; set => cards[17].ID = value; }
        public int? CardID19 { get => cards[18].ID; set => cards[18].ID = value; }
        /// <summary>
        /// The last index of the array. A further column needs a longer array as well, or its
        /// accessors throw an IndexOutOfRangeException.
        /// </summary>
        public int? CardID20 { get => cards[19].ID; set => cards[19].ID = value; }

        /// <summary>
        /// Null and 0 differ here: a missing count gives one copy, while 0 or a negative count
        /// gives none, though the entry stays visible in CardDeck.
        /// </summary>
        public int? Num1 { get => cards[0].Count; set => cards[0].Count = value; }
        public int? Num2 { get => cards[1].Count; set => cards[1].Count = value; }
        public int? Num3 { get => cards[2].Count; set => cards[2].Count = value; }
        public int? Num4 { get => cards[3].Count; set => cards[3].Count = value; }
        public int? Num5 { get => cards[4].Count; set => cards[4].Count = value; }
        public int? Num6 { get => cards[5].Count; set => cards[5].Count = value; }
        public int? Num7 { get => cards[6].Count; set => cards[6].Count = value; }
        public int? Num8 { get => cards[7].Count; set => cards[7].Count = value; }
        public int? Num9 { get => cards[8].Count; set => cards[8].Count = value; }
        public int? Num10 { get => cards[9].Count; set => cards[9].Count = value; }
        public int? Num11 { get => cards[10].Count; set => cards[10].Count = value; }
        public int? Num12 { get => cards[11].Count; set => cards[11].Count = value; }
        public int? Num13 { get => cards[12].Count; set => cards[12].Count = value; }
        public int? Num14 { get => cards[13].Count; set => cards[13].Count = value; }
        public int? Num15 { get => cards[14].Count; set => cards[14].Count = value; }
        public int? Num16 { get => cards[15].Count; set => cards[15].Count = value; }
        public int? Num17 { get => cards[16].Count; set => cards[16].Count = value; }
        public int? Num18 { get => cards[17].Count; set => cards[17].Count = value; }
        public int? Num19 { get => cards[18].Count; set => cards[18].Count = value; }
        public int? Num20 { get => cards[19].Count; set => cards[19].Count = value; }

        /// <summary>
        /// Applies to every copy of its entry, and null counts as not upgraded. A mix of plain and
        /// upgraded copies takes two entries: card 7 twice plain and once upgraded gives 7, 7, 7 in
        /// CardList, false, false, true beside it, and 7 with 1 in CardDictionary.
        /// </summary>
        public bool? IsPlus1 { get => cards[0].IsPlus; set => cards[0].IsPlus = value; }
        public bool? IsPlus2 { get => cards[1].IsPlus; set => cards[1].IsPlus = value; }
        public bool? IsPlus3 { get => cards[2].IsPlus; set => cards[2].IsPlus = value; }
        public bool? IsPlus4 { get => cards[3].IsPlus; set => cards[3].IsPlus = value; }
        public bool? IsPlus5 { get => cards[4].IsPlus; set => cards[4].IsPlus = value; }
        public bool? IsPlus6 { get => cards[5].IsPlus; set => cards[5].IsPlus = value; }
        public bool? IsPlus7 { get => cards[6].IsPlus; set => cards[6].IsPlus = value; }
        public bool? IsPlus8 { get => cards[7].IsPlus; set => cards[7].IsPlus = value; }
        public bool? IsPlus9 { get => cards[8].IsPlus; set => cards[8].IsPlus = value; }
        public bool? IsPlus10 { get => cards[9].IsPlus; set => cards[9].IsPlus = value; }
        public bool? IsPlus11 { get => cards[10].IsPlus; set => cards[10].IsPlus = value; }
        public bool? IsPlus12 { get => cards[11].IsPlus; set => cards[11].IsPlus = value; }
        public bool? IsPlus13 { get => cards[12].IsPlus; set => cards[12].IsPlus = value; }
        public bool? IsPlus14 { get => cards[13].IsPlus; set => cards[13].IsPlus = value; }
        public bool? IsPlus15 { get => cards[14].IsPlus; set => cards[14].IsPlus = value; }
        public bool? IsPlus16 { get => cards[15].IsPlus; set => cards[15].IsPlus = value; }
        public bool? IsPlus17 { get => cards[16].IsPlus; set => cards[16].IsPlus = value; }
        public bool? IsPlus18 { get => cards[17].IsPlus; set => cards[17].IsPlus = value; }
        public bool? IsPlus19 { get => cards[18].IsPlus; set => cards[18].IsPlus = value; }
        public bool? IsPlus20 { get => cards[19].IsPlus; set => cards[19].IsPlus = value; }

        /// <summary>All twenty entries, the empty ones too.</summary>
        public IReadOnlyList<CardData> CardDeck => cards;

        /// <summary>One id for each copy.</summary>
        public List<uint> CardList => [.. Copies.Select(card => card.ID)];

        /// <summary>For each copy of <see cref="CardList"/> whether it is upgraded.</summary>
        public List<bool> CardUpgradableList => [.. Copies.Select(card => card.IsPlus)];

        /// <summary>The upgraded copies of each card.</summary>
        public Dictionary<uint, int> CardDictionary => new(Copies.Where(card => card.IsPlus).CountBy(card => card.ID));

        /// <summary>An entry without a count is one copy.</summary>
        IEnumerable<(uint ID, bool IsPlus)> Copies
            => cards.Where(card => card.ID > 0).SelectMany(card => Enumerable.Repeat(((uint)card.ID!, card.IsPlus == true), Math.Max(0, card.Count ?? 1)));

        /// <summary>
        /// Has to stay a struct while the array is created without filling it: as a class, its
        /// elements would be null and the first setter would throw. Assigning through cards[n]
        /// changes the stored element, whereas an entry read from CardDeck is a copy.
        /// </summary>
        public struct CardData
        {
            /// <summary>
            /// An ID that is null, 0 or negative leaves the whole entry out of the expanded lists,
            /// whatever its count says.
            /// </summary>
            public int? ID, Count;
            public bool? IsPlus;
        }
    }
}

/// <summary>What an exam hands the heroine besides cards.</summary>
sealed class IntelligenceItemOptions : Data<IntelligenceItemOptions.Item>
{
    public sealed class Item
    {
        public int ID { get; set; }
        /// <summary>
        /// Slots here are not nullable, so a column that is missing stays 0 and counts as empty, as
        /// does a negative id.
        /// </summary>
        public int TalismanID1 { get; set; }
        public int TalismanID2 { get; set; }
        public int TalismanID3 { get; set; }
        public int TalismanID4 { get; set; }
        public int PotionID1 { get; set; }
        public int PotionID2 { get; set; }
        public int PotionID3 { get; set; }
        public int EquipmentID1 { get; set; }
        public int EquipmentID2 { get; set; }
        public int EquipmentID3 { get; set; }
        public int EquipmentID4 { get; set; }
        public int EquipmentID5 { get; set; }

        /// <summary>
        /// A new list on each read, so changing it does not change the row. Gaps close up and order
        /// and duplicates stay: slots 5, 0, 8, 5 give 5, 8, 5.
        /// </summary>
        public List<uint> TalismanStock => Stock(TalismanID1, TalismanID2, TalismanID3, TalismanID4);
        public List<uint> PotionStock => Stock(PotionID1, PotionID2, PotionID3);
        public List<uint> EquipmentStock => Stock(EquipmentID1, EquipmentID2, EquipmentID3, EquipmentID4, EquipmentID5);

        /// <summary>
        /// The filter must run before the cast, because in an unchecked context -1 would become the
        /// id 4294967295.
        /// </summary>
        static List<uint> Stock(params int[] slots) => [.. slots.Where(id => id > 0).Select(id => (uint)id)];
    }
}
