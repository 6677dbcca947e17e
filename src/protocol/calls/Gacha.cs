namespace TekaFirebaseApi;

public static class GachaLottery
{
    public class Request
    {
        public int gacha_id;

        /// <summary>"Purchase1CurrencyID" to "Purchase3CurrencyID".</summary>
        public string? button_key;
    }

    public class Response
    {
        public States? states;
        public User.Info? userInfo;
    }

    public class States
    {
        public bool reset_button;

        /// <summary>In the order of drawing.</summary>
        public List<Items>? items;

        public class Items
        {
            public bool is_extra_ticket;
            public int items_id;

            /// <summary>1 (C) to 4 (SSR).</summary>
            public int rarity;

            /// <summary>The item's research before the draw.</summary>
            public float progress;

            public int progress_add;
            public bool progress_comp;
            public int progress_overCent, add_num;

            /// <summary>The player gets it for the first time.</summary>
            public bool picked;
        }
    }
}

public static class GachaScreenComposition
{
    public class Request
    {
        public int prizeId;
    }

    public class Response
    {
        /// <summary>By the gacha's id.</summary>
        public OrderedDictionary<string, GachaInfo>? gacha;

        public class GachaInfo
        {
            public bool is_open;
            public uint shop_list_id, shop_point_id;
            public string? type;

            /// <summary>The n-th entry is button n.</summary>
            public OrderedDictionary<string, Purchase>? purchase;

            public OrderedDictionary<string, PickUpItem>? pickup_items;
            public bool reset_button;
        }

        public class Purchase
        {
            public int remain, max;
        }

        public class PickUpItem
        {
            public int remain, max;
        }
    }
}
