namespace Outgame;

/// <summary>The calendar of the home. Game time is UTC + 9 h, and a game day runs from 03:00 to 03:00. Times from the server are Unix milliseconds.</summary>
static class GameTime
{
    public static readonly TimeSpan TimeDifference = TimeSpan.FromHours(9), DayStartOffset = TimeSpan.FromHours(-3);

    const string DayKanjis = "日月火水木金土";

    /// <summary>The network's time where there is one, else that of <see cref="WallClock"/>, which tests replace.</summary>
    public static DateTime UtcNow => TekaFirebaseApi.Api.UtcServerTime;

    public static DateTime Now => FromUtc(UtcNow);

    public static DateTime LocalNow => UtcNow.ToLocalTime();

    public static long UnixNow => new DateTimeOffset(UtcNow.Ticks, TimeSpan.Zero).ToUnixTimeMilliseconds();

    /// <summary>When this game day began, on the device's own clock.</summary>
    public static DateTime DayStart => ToUtc(Today - DayStartOffset).ToLocalTime();

    public static DateTime DayEnd => DayStart.AddDays(1).AddMilliseconds(-1);

    public static TimeSpan SpanUntilDayEnd => SpanUntilDate((Today - DayStartOffset).AddDays(1).AddMilliseconds(-1));

    public static DayOfWeek DayOfWeek => Today.DayOfWeek;

    public static int DaysInMonth => DateTime.DaysInMonth(Today.Year, Today.Month);

    static DateTime Today => DayOf(Now);

    public static DateTime FromUtc(DateTime timeStampUtc) => DateTime.SpecifyKind(timeStampUtc + TimeDifference, DateTimeKind.Unspecified);

    public static DateTime ToUtc(DateTime timeStamp) => DateTime.SpecifyKind(timeStamp - TimeDifference, DateTimeKind.Utc);

    public static bool TryParse(string? s, out DateTime result) => DateTime.TryParse(s, out result);

    public static DateTime UtcFromUnixTime(long? milliseconds) => DateTimeOffset.FromUnixTimeMilliseconds(milliseconds ?? 0).UtcDateTime;

    public static DateTime FromUnixTime(long? milliseconds) => FromUtc(UtcFromUnixTime(milliseconds));

    /// <summary>Negative once it has passed.</summary>
    public static TimeSpan SpanUntilDate(DateTime timeStamp) => timeStamp - Now;

    public static TimeSpan SpanUntilDate(long? milliseconds) => SpanUntilDate(FromUnixTime(milliseconds));

    /// <summary>Strictly later. A time that is not given never passes.</summary>
    public static bool HasDatePassed(long? unixMillis, TimeSpan extraTime = default) => UnixNow - (long)extraTime.TotalMilliseconds > unixMillis;

    /// <summary>Whether something is open now. What never closes is open even before its opening.</summary>
    /// <param name="extraTime">How long it counts as open after its close.</param>
    public static bool IsValidTime(long? openMillis, long? closeMillis, TimeSpan extraTime = default)
        => new Protocol.Rules.TimeWindow(openMillis, closeMillis).Extended(extraTime).IsValid(UnixNow);

    /// <param name="offset">Game days from this one.</param>
    public static int DayOfMonth(int offset = 0) => Today.AddDays(offset).Day;

    public static bool IsDateToday(DateTime timeStamp) => DayOf(timeStamp) == Today;

    public static string DayOfWeekKanji(DayOfWeek day) => DayKanjis[(int)day].ToString();

    public static string DayOfWeekKanji(int day) => DayOfWeekKanji((DayOfWeek)day);

    static DateTime DayOf(DateTime timeStamp) => (timeStamp + DayStartOffset).Date;
}
