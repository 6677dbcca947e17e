/*
 * Turns times into the game's day, week and month numbers and into the moments at which these
 * begin. The DateTime extensions convert to UnixTime, which does all the arithmetic in
 * milliseconds, and the beginnings come back as UTC. A DateTime of unspecified kind counts as
 * local time.
 */
using System.Globalization;

namespace TekaFirebaseWrapper;

/// <summary>The game's days, weeks and months. A day begins at 18:00 UTC, three in the morning in Japan; a week with that country's Monday.</summary>
public static class DateExtensions
{
    public const string Format = "yyyy-MM-dd(ddd) HH:mm:ss.fff";

    public static long GetDateNumber(this DateTime dateTime) => UnixTime.From(dateTime).GetDateNumber();

    public static long GetWeekNumber(this DateTime dateTime) => UnixTime.From(dateTime).GetWeekNumber();

    public static long GetMonthNumber(this DateTime dateTime) => UnixTime.From(dateTime).GetMonthNumber();

    public static DateTime GetBeginningOfDate(this DateTime dateTime) => UnixTime.From(UnixTime.From(dateTime).GetBeginningOfDate()).ToDateTime();

    public static DateTime GetBeginningOfWeek(this DateTime dateTime) => UnixTime.From(UnixTime.From(dateTime).GetBeginningOfWeek()).ToDateTime();

    public static DateTime GetBeginningOfMonth(this DateTime dateTime) => UnixTime.From(UnixTime.From(dateTime).GetBeginningOfMonth()).ToDateTime();

    public static string ToUniversalTimeString(this DateTime dateTime) => dateTime.ToUniversalTime().ToString(Format, CultureInfo.CurrentCulture);

    public static string ToLocalTimeString(this DateTime dateTime) => dateTime.ToLocalTime().ToString(Format, CultureInfo.CurrentCulture);

    /// <summary>Milliseconds since 1970, as all times are in records. The beginnings are given in the same unit.</summary>
    public readonly record struct UnixTime(long time)
    {
        public const long OneDate = 86_400_000, OneWeek = 7 * OneDate;
        /// <summary>
        /// Six hours: added to 18:00 UTC they give midnight, so whole days can be cut off by plain
        /// division.
        /// </summary>
        public const long DateOffset = OneDate / 4;

        /// <summary>1970 began on a Thursday.</summary>
        public const long WeekOffset = 3 * OneDate;

        /// <summary>
        /// Milliseconds from the year 1, where DateTime's ticks start, to 1970.
        /// </summary>
        public const long DateTimeUnixEpochOffset = 62_135_596_800_000;

        public static UnixTime From(DateTime dateTime) => new(dateTime.ToUniversalTime().Ticks / TimeSpan.TicksPerMillisecond - DateTimeUnixEpochOffset);

        public static UnixTime From(long milliseconds) => new(milliseconds);

        public DateTime ToDateTime() => DateTime.UnixEpoch.AddTicks(time * TimeSpan.TicksPerMillisecond);

        public long TimeWithOffset() => time + DateOffset;

        public long GetDateNumber() => TimeWithOffset() / OneDate;

        public long GetWeekNumber() => (TimeWithOffset() + WeekOffset) / OneWeek;

        /// <summary>
        /// Counts from January 1970 as 0. 31 January 2024, 18:00 UTC, is already 1 February in the
        /// game: 54 * 12 + 2 - 1 = 649.
        /// </summary>
        public long GetMonthNumber() => (GameDate.Year - 1970) * 12 + GameDate.Month - 1;

        /// <summary>
        /// At 20:00 UTC the shifted time is 2:00, so two hours are taken off, which gives 18:00.
        /// </summary>
        public long GetBeginningOfDate() => time - TimeWithOffset() % OneDate;

        public long GetBeginningOfWeek() => time - (TimeWithOffset() + WeekOffset) % OneWeek;

        /// <summary>
        /// Steps back to the number of the month's first day, then undoes the shift. For 10
        /// February 1970, 12:00 UTC: 40 - 10 + 1 = 31 days, less six hours, is 31 January, 18:00
        /// UTC.
        /// </summary>
        public long GetBeginningOfMonth() => (GetDateNumber() - GameDate.Day + 1) * OneDate - DateOffset;

        /// <summary>
        /// Shifted by six hours, so only its year, month and day are meaningful; it is not the real
        /// moment.
        /// </summary>
        DateTime GameDate => From(TimeWithOffset()).ToDateTime();
    }
}
