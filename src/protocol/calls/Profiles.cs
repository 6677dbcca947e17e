/*
 * Shapes the calls that change what a player shows of herself, fetch a profile by support_id, or
 * set a review status. The three that change an icon, title or name answer with the values alone,
 * not with User.Info.
 */
namespace TekaFirebaseApi;

public static class SetIcon
{
    public class Request
    {
        public int my_icon;
    }

    public class Response
    {
        public int icon;
    }
}

/// <summary>A title is a front and a rear part (01, 02) or one special part (03); 0 is none.</summary>
public static class SetDegree
{
    public class Request
    {
        /// <summary>
        /// All three are plain numbers, so a part left unset goes out as 0, which means none.
        /// </summary>
        public int my_degree_01, my_degree_02, my_degree_03;
    }

    public class Response
    {
        public int degree_01, degree_02, degree_03;
    }
}

public static class ChangeName
{
    public class Request
    {
        public string? name;
    }

    public class Response
    {
        public string? name;
    }
}

public static class GetUserProfile
{
    public class Request
    {
        public string? support_id;
    }

    public class Response
    {
        public User.Profile? profile;
    }
}

public static class SetReviewStatus
{
    public class Request
    {
        public User.Review.Status status;
    }
}
