namespace Teka.DurationSystem;

/// <summary>A running duration.</summary>
abstract class BaseDurationTimer(IHasDuration? effect, VariableStat? remainingTicks, bool remainAfterCombat, ETriggerDispatcher dispatcherCull)
{
    public IHasDuration? Effect { get; } = effect;
    /// <summary>The length: changing the stat makes a running duration longer or shorter.</summary>
    public VariableStat? RemainingTicks { get; } = remainingTicks;
    public bool RemainAfterCombat { get; } = remainAfterCombat;
    public ETriggerDispatcher DispatcherCull { get; } = dispatcherCull;

    public virtual int CountRemainingTicks() => RemainingTicks?.CurrentValue ?? 0;
    public virtual void EndDuration() { }
}

/// <summary>All running durations of the run.</summary>
static class DurationClock
{
    /// <summary>Ends the durations that do not outlive a battle.</summary>
    public static void CombatCleanup() { }
    /// <summary>Forgets all durations without ending them.</summary>
    public static void Clear() { }
    public static void AddTimer(BaseDurationTimer? timer) { }
}
