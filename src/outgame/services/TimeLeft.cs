namespace Outgame;

static class TimeLeft
{
    /// <summary>In its largest unit. Hours are rounded up, and what has run out is still a minute.</summary>
    /// <param name="gap">Between the number and its unit.</param>
    public static string Of(TimeSpan span, string gap)
        => span.Days >= 1 ? $"{span.Days}{gap}日" : span.Hours >= 1 ? $"{span.Hours + 1}{gap}時間" : $"{Math.Max(1, span.Minutes)}{gap}分";
}
