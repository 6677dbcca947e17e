namespace Protocol.Rules;

/// <summary>Which exam a game day has: a table with a row for every day of the month goes by the month, a smaller one by the week.</summary>
public static class ExamSchedule
{
    /// <summary>In stones, for each further sitting on one day.</summary>
    public const int RetryPrice = 50;

    public static bool IsMonthly(int exams) => exams > 30;

    /// <summary>Monday is 1 and Sunday 7.</summary>
    public static int WeekdayNumber(DayOfWeek today, int dayOffset = 0) => ((int)today + dayOffset) % 7 is var day && day > 0 ? day : day + 7;
}
