using TekaFirebaseWrapper;

namespace TekaFirebaseApi.Debug;

// Only a development server answers these, and the game itself can't send them.

/// <summary>Gives the player what she would have to play for. Every member may be left out. Answered with <see cref="User.Info"/>.</summary>
public static class Unlock
{
    public class Request
    {
        /// <summary>Her stamina from now on.</summary>
        public int? bp;
        public Rank? user;
        public Level? character;
        public All? icon, degree, costume, skin, talisman;
        public Amount? giff, drop_stone_pay, drop_stone_free;

        /// <summary>So many of each that there is.</summary>
        public Amount? dungeon_unlock_key, material, research_ticket, recovery_ticket, strengthen_ticket, dungeon_skip_ticket;
        public Cards? card;
        public Researched? potion;
        public Equipment? equip;
        public Currency? currency;
        public Clears? dungeon;
    }

    public class Rank
    {
        public int? rank;
    }

    public class Level
    {
        public int? level;
    }

    public class All
    {
        public bool unlock;
    }

    public class Amount
    {
        public int add;
    }

    public class Currency : Amount
    {
        /// <summary>Without it, of every currency.</summary>
        public int? id;
    }

    public class Researched
    {
        /// <summary>All that she then owns are researched to the end.</summary>
        public bool progress;
    }

    public class Cards : Researched
    {
        public bool picked;
    }

    public class Equipment : Researched
    {
        public bool should_force_added;
    }

    /// <summary>Counts a dungeon as cleared, or all of a category.</summary>
    public class Clears
    {
        public int dungeon_id, category, loop_count = 1;
        public User.DungeonHistory.MissionFlag mission_flag;
    }
}

/// <summary>Answers late, to see what a client does meanwhile.</summary>
public static class VerySlow
{
    public class Request
    {
        /// <summary>In milliseconds.</summary>
        public int timeout;
    }

    public class Response
    {
        public bool result;
    }
}

/// <summary>One gacha's row as the server has it today.</summary>
public static class GachaMaster
{
    public class Request
    {
        public int gacha_id;
    }

    public class Response
    {
        public Row? gacha_master;
    }

    public class Row
    {
        public int ID { get; set; }
        public string? Name { get; set; }
        public string? Description { get; set; }
        public string? Banner { get; set; }
        public long DayStart { get; set; }
        public long DayEnd { get; set; }
        public int Buttons { get; set; }
        public string? Purchase1Button { get; set; }
        public string? Purchase1Price { get; set; }
        public int Purchase1Emission { get; set; }
        public string? Purchase2Button { get; set; }
        public string? Purchase2Price { get; set; }
        public int Purchase2Emission { get; set; }
        public string? Purchase3Button { get; set; }
        public string? Purchase3Price { get; set; }
        public int Purchase3Emission { get; set; }
    }
}
