/*
 * Carries what the profile dialog shows, for the player herself or for a guest. The home's header
 * fills in the player's own figures before the dialog reads them. The scores, times, counts and
 * percentage limit themselves as they are set, so a reader can rely on their ranges without
 * checking again.
 */
namespace Outgame.UI.Screens;

/// <summary>The player's own profile, or somebody else's. The tables are always her own.</summary>
sealed class PScreenHomeProfile : DialogProperties
{
    /// <summary>
    /// The longest time is 999 minutes and 59.999 seconds in milliseconds; the highest count has
    /// six digits.
    /// </summary>
    const int MaxTimeValue = 59999999, MaxIterValue = 999999;

    public Icon Icons = null!;
    public Character Characters = null!;
    public Degree Degrees = null!;
    public Equipment Equipment = null!;
    public Card Card = null!;
    public UserInfo UserInfo = null!;
    public Skin Skin = null!;

    public string PlayerName = "";
    /// <summary>
    /// Set to true by the header's SetProfileInfo when the player opens her own profile.
    /// </summary>
    public bool IsUserProfile;
    public FreeDungeonInfo freeDungeonData = new();
    public ExamInfo examData = new();
    public ResearchInfo researchData = new();

    /// <summary>The icon and the title that somebody else wears.</summary>
    public TekaFirebaseApi.User.Profile.Simple? Guest;

    /// <summary>How many of the permanent missions are cleared, in percent.</summary>
    public float AchivementInfo { get; set => field = Math.Clamp(value, 0, 100); }

    /// <summary>
    /// A negative time becomes 0 and a longer one stops at the maximum, so 60000000 is kept as
    /// 59999999.
    /// </summary>
    static int Time(int milliseconds) => Math.Clamp(milliseconds, 0, MaxTimeValue);

    static int Count(int value) => Math.Clamp(value, 0, MaxIterValue);

    public sealed class FreeDungeonInfo
    {
        public int Highscore { get; set => field = Count(value); }
        public int BestTime { get; set => field = Time(value); }
        public int TimesCleared { get; set => field = Count(value); }
    }

    public sealed class ExamInfo
    {
        public int BestTime { get; set => field = Time(value); }
        public int TimesChallenged { get; set => field = Count(value); }
        public int TimesCleared { get; set => field = Count(value); }
        /// <summary>
        /// A rank is limited like a count, so 0 is allowed.
        /// </summary>
        public int BestRanking { get; set => field = Count(value); }
    }

    public sealed class ResearchInfo
    {
        public int ResearchedCards { get; set => field = Count(value); }
        public int ResearchedPotions { get; set => field = Count(value); }
        public int ResearchedEquipments { get; set => field = Count(value); }
    }
}
