namespace TekaFirebaseApi;

public enum MissionCategory { Daily = 1, Weekly, Permanently, Special }

public enum ApiRequestMissionType { Tutorial = 1, BetaTest }

/// <summary>Answered, like the calls for missions, with <see cref="User.Info"/>.</summary>
public static class OpenPresents
{
    public class Request
    {
        /// <summary>The empty text opens all.</summary>
        public string? present_id;
    }
}

public static class GetMissionReward
{
    public class Request
    {
        public int mission_id;
    }
}

public static class GetCategoryMissionReward
{
    public class Request
    {
        public MissionCategory category_id;
    }
}

/// <summary>Reports a mission that only the client can see done.</summary>
public static class MissionClear
{
    public class Request
    {
        public ApiRequestMissionType sub_id;
    }
}
