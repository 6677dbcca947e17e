namespace Protocol.Rules;

/// <summary>When the rehearsals of the week can be entered without a key.</summary>
public static class Weekdays
{
    /// <summary>Sunday lends the rehearsals of all other days up to this difficulty, "hard".</summary>
    const int HardestOnSunday = 2;

    public static bool IsLentToSunday(int difficulty) => difficulty <= HardestOnSunday;

    /// <param name="openWeek">The weekday of the rehearsal's block; without one only a key opens it.</param>
    public static bool IsOpen(int? openWeek, int difficulty, DayOfWeek today) => openWeek == (int)today || (today == DayOfWeek.Sunday && IsLentToSunday(difficulty));
}
