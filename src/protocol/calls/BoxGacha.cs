/*
 * Shapes the two calls for a gacha that draws from a box: one draws, the other reads what the
 * screen shows and can reset a box. A draw names the gacha, the button and the number of draws,
 * and its answer pairs the drawn items with the user's info.
 */
namespace TekaFirebaseApi;

public static class BoxGachaLottery
{
    public class Request
    {
        public int gacha_id;

        /// <summary>"Purchase1CurrencyID" or "Purchase2CurrencyID".</summary>
        public string? button_key;

        /// <summary>Which of the button's numbers of draws was chosen.</summary>
        public int emission_key;
    }

    public class Response
    {
        public States? states;
        public User.Info? userInfo;
    }

    public class States
    {
        public bool reset_button;
        /// <summary>
        /// A map with numbers as keys, where GachaLottery answers with a plain list, so code
        /// written for one can't read the other.
        /// </summary>
        public OrderedDictionary<int, Items>? items;

        public class Items
        {
            public int items_id, rarity, progress, progress_add;
            public bool progress_comp;
            public int progress_overCent, add_num;
            public bool picked, isEquipment;
        }
    }
}

public static class BoxGachaScreenComposition
{
    /// <summary>
    /// A new request holds 0 and so only reads; a reset happens only for a caller that sets a
    /// table.
    /// </summary>
    public class Request
    {
        /// <summary>The table whose box is to be reset; 0 only reads.</summary>
        public int boxTableId;
    }

    public class Response
    {
        /// <summary>By the gacha's id.</summary>
        public OrderedDictionary<string, GachaInfo>? gacha;

        public class GachaInfo
        {
            public bool is_open;
            public string? type;
            public int box_num;
            public bool reset_button;
            public int prize_list_id, box_table_id;
            public OrderedDictionary<string, PrizeItem>? pickup_items, prize_items;

            /// <summary>By the button's number, from "1".</summary>
            public OrderedDictionary<string, Purchase>? purchase;
        }

        public class PrizeItem
        {
            public int remain, max;
        }

        public class Purchase
        {
            public int remain, max, emission;
        }
    }
}
