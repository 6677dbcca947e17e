/*
 * Holds the gacha part of the player's record as plain data, from a box down to the count that is
 * left of each prize, with null for a list that was not set.
 */
namespace TekaFirebaseApi;

public partial class User
{
    public class Gacha
    {
        /// <summary>By the gacha's id.</summary>
        public OrderedDictionary<uint, GachaRemain>? gacha_list;

        /// <summary>What is left in each box, by the prize list's id.</summary>
        public OrderedDictionary<uint, PrizeId>? prize_list;

        public class GachaRemain
        {
            public uint prize, purchase1_remain, purchase2_remain, purchase3_remain;
        }

        public class PrizeId
        {
            public OrderedDictionary<uint, PrizeRemain>? currency_list, material_list, research_ticket_list, gacha_ticket_list, recovery_ticket_list;
            public OrderedDictionary<uint, PrizeRemain>? character_list, equip_list, card_list, potion_list;
            /// <summary>
            /// Nullable, so an id that was never set can be told from 0.
            /// </summary>
            public uint? prize_list_id;
        }

        public class PrizeRemain
        {
            public uint remain;
        }
    }
}
