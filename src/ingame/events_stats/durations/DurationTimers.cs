namespace Teka.DurationSystem;

/// <summary>A running duration. It ends once: by its count, when its length falls to 0, or with the battle.</summary>
abstract class BaseDurationTimer
{
    readonly Action? onEnd;

    protected BaseDurationTimer(IHasDuration effect, VariableStat remainingTicks, bool remainAfterCombat, ETriggerDispatcher dispatcherCull)
        : this(remainingTicks, remainAfterCombat, dispatcherCull) => Effect = effect;

    protected BaseDurationTimer(Action onEnd, VariableStat remainingTicks, bool remainAfterCombat, ETriggerDispatcher dispatcherCull)
        : this(remainingTicks, remainAfterCombat, dispatcherCull) => this.onEnd = onEnd;

    BaseDurationTimer(VariableStat remainingTicks, bool remainAfterCombat, ETriggerDispatcher dispatcherCull)
    {
        RemainingTicks = remainingTicks;
        RemainAfterCombat = remainAfterCombat;
        DispatcherCull = dispatcherCull;
        GameEvents.AddEventListener<RefreshStatEvent>(OnStatChange);
    }

    public IHasDuration? Effect { get; }
    /// <summary>The length: changing the stat makes a running duration longer or shorter.</summary>
    public VariableStat RemainingTicks { get; }
    public bool RemainAfterCombat { get; }
    public ETriggerDispatcher DispatcherCull { get; }
    /// <summary>An ended timer may still hear the event that was being raised.</summary>
    protected bool IsEnded { get; private set; }

    public virtual int CountRemainingTicks() => RemainingTicks.CurrentValue;

    public void EndDuration()
    {
        // The last event may be raised again while the effect is taken back.
        if (IsEnded)
            return;
        IsEnded = true;
        StopListening();
        DurationClock.RemoveTimer(this);
        onEnd?.Invoke();
        GameEvents.RaiseEvent(new DurationEndEvent(this));
        Effect?.OnDurationEnd();
    }

    protected virtual void StopListening() => GameEvents.RemoveEventListener<RefreshStatEvent>(OnStatChange);

    void OnStatChange(RefreshStatEvent change)
    {
        if (change.Stat == RemainingTicks && RemainingTicks.CurrentValue < 1)
            EndDuration();
    }
}

/// <summary>Ends after a number of events of one class.</summary>
class DurationTimer<T> : BaseDurationTimer where T : GameplayEvent
{
    int tickCount;

    public DurationTimer(IHasDuration effect, VariableStat remainingTicks, bool remainAfterCombat, ETriggerDispatcher dispatcherCull)
        : base(effect, remainingTicks, remainAfterCombat, dispatcherCull)
    {
        effect.SetTimer(this);
        GameEvents.AddEventListener<T>(OnEvent);
    }

    public DurationTimer(Action onEnd, VariableStat remainingTicks, bool remainAfterCombat, ETriggerDispatcher dispatcherCull)
        : base(onEnd, remainingTicks, remainAfterCombat, dispatcherCull) => GameEvents.AddEventListener<T>(OnEvent);

    /// <summary>What is left of the length, so that a saved run goes on where it was.</summary>
    public override int CountRemainingTicks() => Math.Max(0, RemainingTicks.Value - tickCount);

    protected override void StopListening()
    {
        base.StopListening();
        GameEvents.RemoveEventListener<T>(OnEvent);
    }

    void OnEvent(T gameEvent)
    {
        if (IsEnded || !IsDispatcherPass(gameEvent))
            return;
        tickCount++;
        GameEvents.RaiseEvent(new DurationTickEvent(this));
        if (tickCount >= RemainingTicks.Value)
            EndDuration();
    }

    bool IsDispatcherPass(T gameEvent)
    {
        // A round is raised on nobody's behalf, but it has its side.
        if (DispatcherCull != ETriggerDispatcher.Any && gameEvent is BaseRoundEvent { Round: var round })
            return DispatcherCull is ETriggerDispatcher.Owner or ETriggerDispatcher.Hero ? round is PlayerRound : round is EnemyRound;
        return DispatcherCull.Hears(gameEvent.Dispatcher, Player.Hero);
    }
}

/// <summary>Ends when a status has no stacks left.</summary>
class StatusTimer(Status status, IHasDuration effect, bool remainAfterCombat) : BaseDurationTimer(effect, status.GetStacks(), remainAfterCombat, ETriggerDispatcher.Any)
{
    public Status Status { get; } = status;
}
