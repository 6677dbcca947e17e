namespace Teka.DurationSystem;

/// <summary>All running durations of the run.</summary>
static class DurationClock
{
    static readonly List<BaseDurationTimer> timers = [];

    static DurationClock() => RunScope.OnReset(Clear);

    public static void AddTimer(BaseDurationTimer timer)
    {
        if (!timers.Contains(timer))
            timers.Add(timer);
    }

    public static void RemoveTimer(BaseDurationTimer timer) => timers.Remove(timer);

    /// <summary>Ends the durations that do not outlive a battle.</summary>
    public static void CombatCleanup()
    {
        foreach (BaseDurationTimer timer in timers.FindAll(timer => !timer.RemainAfterCombat))
            timer.EndDuration();
    }

    /// <summary>Forgets all durations without ending them.</summary>
    public static void Clear() => timers.Clear();
}
