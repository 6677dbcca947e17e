namespace TekaFirebaseApi;

public partial class User
{
    /// <summary>The run that the server holds open.</summary>
    public class ActiveDungeon
    {
        public int dungeon_id, use_bp;
        public long start_time;
        public int character_id;

        /// <summary>The password of this run's save.</summary>
        public string? crypto_key;

        public OrderedDictionary<int, bool>? pickup_equipments, pickup_cards, pickup_potions;

        /// <summary>What this floor drops: by the two indices of a battle's cell, a material's id and how many.</summary>
        public OrderedDictionary<int, OrderedDictionary<int, OrderedDictionary<int, int?>>>? drop_list;

        public OrderedDictionary<int, int>? drop_history;
        public int floor_count, pay_count;
    }

    public class DungeonHistory
    {
        [Flags]
        public enum MissionFlag { Mission1 = 1, Mission2 = 2, Mission3 = 4 }

        public int? challenge_count, clear_count, retire_count, failed_count;
        public MissionFlag mission_flag;
    }

    public class UnlockedDungeon
    {
        public long expiration;
    }

    public class ActiveCampus
    {
        public int droplist_id, character_id, used_bp;
        public long start_time;
        public int hours;
    }

    public class MissionList
    {
        /// <summary>Under two levels of mission ids.</summary>
        public OrderedDictionary<int, OrderedDictionary<int, Mission>>? container;

        public long? expiration;
    }

    public class Mission
    {
        public float value;
        public OrderedDictionary<int, bool>? fulfilled_list, reward_received_list;
    }

    public class EventData
    {
        public OrderedDictionary<uint, MarathonEventData>? marathon;
        public OrderedDictionary<uint, LeagueEventData>? league;
    }

    public class MarathonEventData
    {
        public int score;

        /// <summary>The rewards for scores that she has received.</summary>
        public OrderedDictionary<int, bool>? received_number;
    }

    public class LeagueEventData
    {
        public int now_season, last_recorded_season, now_league_rank_id, best_league_rank_id;

        /// <summary>By season, like the history.</summary>
        public OrderedDictionary<int, ScoreData>? score_list;

        public OrderedDictionary<int, HistoryData>? history;

        public class ScoreData
        {
            public long timestamp, score;
        }

        public class HistoryData
        {
            public int league_rank_id, rank, total_record;
        }
    }
}
