namespace TekaFirebaseApi;

/// <summary>The server's record of a player. Times are Unix milliseconds. A member that is absent from a reply says nothing: it clears nothing.</summary>
public partial class User
{
    public Info? info;
    public Gacha? gacha;

    /// <summary>Her public id, by which others look her up.</summary>
    public string? support_id;

    /// <summary>What she owns and has done. The lists of items are keyed by packed item id.</summary>
    public class Info
    {
        public const uint DropStonePayId = 0x4104000, DropStoneFreeId = 0x4108000, GiffId = 0x410C000;

        public long install_date;
        public Profile? profile;
        public int? bp, bp_max;

        /// <summary>When stamina is full again.</summary>
        public long? bp_recovertime;

        /// <summary>Until when the raised limit of stamina lasts.</summary>
        public long? bp_extend_time;

        public LoginStatus? login_status;
        public int? user_exp, max_carry_cards;
        public EventData? event_data;
        public OrderedDictionary<int, ActiveCampus>? active_campus_list;
        public ActiveDungeon? active_dungeon;
        public OrderedDictionary<string, Present>? present_list;
        public OrderedDictionary<int, DungeonHistory>? dungeon_history;
        public OrderedDictionary<uint, Currency>? currency_list;
        public OrderedDictionary<uint, Material>? material_list;
        public OrderedDictionary<uint, Equipment>? equip_list;
        public OrderedDictionary<uint, Card>? card_list;
        public OrderedDictionary<uint, Potion>? potion_list;
        public OrderedDictionary<uint, bool>? icon_list;
        public OrderedDictionary<uint, Character>? character_list;
        public OrderedDictionary<uint, bool>? costume_list, skin_list, degree_list;
        public OrderedDictionary<uint, ResearchTicket>? research_ticket_list;
        public OrderedDictionary<uint, GachaTicket>? gacha_ticket_list;
        public OrderedDictionary<uint, RecoveryItem>? recovery_ticket_list;
        public OrderedDictionary<MissionCategory, MissionList>? mission_list;
        public OrderedDictionary<uint, DungeonUnlockKey>? dungeon_unlock_key_list;

        /// <summary>The blocks that were opened with a key.</summary>
        public OrderedDictionary<uint, UnlockedDungeon>? unlocked_dungeon_list;

        public OrderedDictionary<uint, bool>? talisman_list;
        public OrderedDictionary<uint, StrengthenTicket>? strengthen_ticket_list;
        public OrderedDictionary<uint, DungeonSkipTicket>? skip_ticket_list;

        /// <summary>By kind of limit, then by what is bought, then by the number of the day, week or month (0 for a permanent limit).</summary>
        public OrderedDictionary<PurchaseLimitType, OrderedDictionary<uint, OrderedDictionary<uint, Purchase>>>? purchase_history;

        public Review? review;
        public long? last_exam_dungeon_start_time;
        public int? last_exam_clear_rank_id;
        public bool? can_play_exam;

        [Ignore]
        public int? DropStonePay => Held(DropStonePayId);

        [Ignore]
        public int? DropStoneFree => Held(DropStoneFreeId);

        [Ignore]
        public int? Giff => Held(GiffId);

        int? Held(uint currency) => currency_list?.GetValueOrDefault(currency)?.num;
    }
}
