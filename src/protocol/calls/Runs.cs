namespace TekaFirebaseApi;

/// <summary>Answered with <see cref="User.Info"/>, whose open run has its key, what was taken along and the first floor's drops.</summary>
public static class DungeonStart
{
    public class Request
    {
        public int dungeon_id, use_bp, character_id;
        public List<int>? pickup_equipments, pickup_cards;

        /// <summary>For each card, whether stones pay for it.</summary>
        public List<bool>? use_drop_stone_cards;

        public List<int>? pickup_potions;
        public List<bool>? use_drop_stone_potions;

        /// <summary>The first floor's enemy groups, by the two indices of their cells.</summary>
        public OrderedDictionary<int, OrderedDictionary<int, int>>? enemies;
    }
}

/// <summary>Answered with <see cref="User.Info"/>, whose open run has the next floor's drops.</summary>
public static class DungeonFloorEnd
{
    public class Request
    {
        /// <summary>The enemy groups of the floor that begins.</summary>
        public OrderedDictionary<int, OrderedDictionary<int, int>>? enemies;
    }
}

public static class DungeonEnd
{
    public enum Status { Clear, Retire, Failed }

    public enum ExamScoreRank { S = 1, A = 2, B = 3, C = 4, D = -1 }

    public class Request
    {
        public Status status;
        public int score, gachaPoint, room_count;

        /// <summary>The materials found: an item's id, and how many.</summary>
        public OrderedDictionary<int, int>? hold_item_list;

        /// <summary>The cards, then the potions, then the talismans that were picked up.</summary>
        public List<int>? picked_item_list;

        public Enemies? killed_enemies;
        public User.DungeonHistory.MissionFlag mission_flag;

        /// <summary>How long the run took, in milliseconds.</summary>
        public int time;

        public class Enemies
        {
            public int normal, elite, boss;
        }
    }

    public class Response
    {
        public User.Info? user_info;
        public DungeonReport? dungeon_report;

        /// <summary>What followed from the run: event scores and presents.</summary>
        public User.Info? post_process_report;

        [Ignore]
        public User.Info? event_report => post_process_report;
    }

    /// <summary>What a run earned. Rewards map an item's id to a count.</summary>
    public class DungeonReport
    {
        public int use_bp, exp, giff, rank_point;
        public OrderedDictionary<int, int>? drop_item;
        public List<int>? picked_item;
        public OrderedDictionary<int, int>? first_clear_reward;
        public User.DungeonHistory.MissionFlag clear_flag;
        public OrderedDictionary<int, int>? mission_clear_reward;

        /// <summary>The equipment that was carried, with its research after the run.</summary>
        public OrderedDictionary<int, float>? equipment_list;

        public ExamScoreRank exam_score_rank_id;
        public OrderedDictionary<int, int>? exam_score_reward;
        public long? ranking_score;
        public int event_point;
    }
}

/// <summary>Answered with <see cref="User.Info"/>.</summary>
public static class DungeonPay
{
    public enum Cause { Revive = 1 }

    public class Request
    {
        public Cause cause;
    }
}

public static class DungeonSkip
{
    public class Request
    {
        public int dungeon_id, character_id, skip_ticket_id, skip_count, use_bp;
    }

    public class Response
    {
        public User.Info? user_info;
        public SkipReport? skip_report;
    }

    public class SkipReport
    {
        /// <summary>For each skipped run: an item's id, and how many.</summary>
        public OrderedDictionary<int, OrderedDictionary<int, int>>? items_per_count;
    }
}

/// <summary>Answered with <see cref="User.Info"/>.</summary>
public static class UnlockDungeon
{
    public class Request
    {
        public int dungeon_block_id, dungeon_unlock_key_id;
    }
}
