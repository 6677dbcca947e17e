namespace TekaFirebaseApi;

/// <summary>Answered with <see cref="User.Info"/>.</summary>
public static class SearchCampusStart
{
    public enum SearchHours { _1 = 1, _3 = 3, _6 = 6, _12 = 12 }

    public enum UseBP { _1 = 1, _2, _3, _4, _5 }

    public class Request
    {
        public int campus_id, character_id;
        public SearchHours search_hours;
        public UseBP use_bp;
    }
}

public static class SearchCampusStop
{
    public class Request
    {
        public int campus_id;
    }

    public class Response
    {
        public User.Info? info;

        /// <summary>What was found: an item's id, and how many.</summary>
        public OrderedDictionary<int, int>? drop;
    }
}

/// <summary>Answered with <see cref="User.Info"/>.</summary>
public static class RecoverBP
{
    public class Request
    {
        public int? ticket_id;

        /// <summary>An item's id, and how many of it. Absent when stones pay.</summary>
        public OrderedDictionary<int, int>? ticket_id_list;

        /// <summary>How many stones are paid.</summary>
        public int? use_drop_stone;
    }
}
