/*
 * Holds what one entry of the player's lists carries, as plain data. Kinds that are merely counted
 * share one base, while equipment, cards, potions and characters have state of their own. An
 * item's entry does not hold its own id, which is the key in the dictionaries of Info.
 */
namespace TekaFirebaseApi;

public partial class User
{
    /// <summary>Something of which a player holds a number.</summary>
    public abstract class Counted
    {
        /// <summary>
        /// Info reads its three balances from here: null without an entry, 0 where the entry exists
        /// but was given no number.
        /// </summary>
        public int num;
    }

    public class Currency : Counted;
    public class Material : Counted;
    public class ResearchTicket : Counted;
    public class GachaTicket : Counted;
    public class RecoveryItem : Counted;
    public class DungeonUnlockKey : Counted;
    public class StrengthenTicket : Counted;
    public class DungeonSkipTicket : Counted;

    public class Equipment
    {
        public long research_end_time, acquisition_time;
        public float progress;
        public SlotList? slot_list;

        public class SlotList
        {
            public Slot? slot1, slot2, slot3;
        }

        public class Slot
        {
            public int effect;

            /// <summary>Drawn by strengthening, and not yet kept or dropped.</summary>
            public int draft_effect;
        }
    }

    public class Card
    {
        public long research_end_time, picked_time;
        public bool picked;

        /// <summary>It comes with a piece of equipment.</summary>
        public bool is_attached;

        public float progress;
    }

    public class Potion
    {
        public long research_end_time, picked_time;
        public float progress;
    }

    public class Character
    {
        public int? exp, level, max_carry_accessories;
    }

    public class Present
    {
        /// <summary>An item's id, and how many.</summary>
        public OrderedDictionary<int, int>? item_list;

        public int message_id;
        public string? message, description;
        public long delivery, expiration;
    }

    public class Purchase
    {
        /// <summary>
        /// Counts one period only, as purchase_history keeps a separate entry for each day, week or
        /// month.
        /// </summary>
        public int count;
    }
}
