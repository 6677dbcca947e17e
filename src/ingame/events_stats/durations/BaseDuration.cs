namespace Teka.DurationSystem;

/// <summary>An effect that a duration ends.</summary>
interface IHasDuration
{
    void OnDurationEnd();
    void SetDuration(BaseDuration? duration);
    BaseDuration? GetDuration();
    void SetTimer(BaseDurationTimer? timer);
    BaseDurationTimer? GetTimer();
}

/// <summary>A duration as the game's data describes it.</summary>
class DurationModel(EDurationType durationType = EDurationType.Instantaneous, int durationTicks = 0, bool isPersistent = false, ETriggerDispatcher dispatcherCull = ETriggerDispatcher.Any)
{
    public EDurationType DurationType { get; } = durationType;
    /// <summary>How many counted events end it.</summary>
    public int DurationTicks { get; } = durationTicks;
    /// <summary>Whether it outlives the battle.</summary>
    public bool IsPersistent { get; } = isPersistent;
    public ETriggerDispatcher DispatcherCull { get; } = dispatcherCull;
}

/// <summary>How long an effect lasts. Started, it makes a timer that counts events.</summary>
abstract class BaseDuration(EDurationType durationType, int ticks, bool remainAfterCombat)
{
    public EDurationType DurationType { get; } = durationType;
    public bool RemainAfterCombat { get; } = remainAfterCombat;

    /// <summary>The length. The timers that were started share it: a modifier makes them longer or shorter, and at 0 they end.</summary>
    protected VariableStat Length { get; private set; } = MakeLength(ticks);

    /// <summary>Setting it does not touch the timers that run already.</summary>
    public int RemainingTicks { get => Length.CurrentValue; set => Length = MakeLength(value); }

    /// <summary>A new duration at each read, as are all of these.</summary>
    public static BaseDuration EndOfCombat => new ActionDuration<CombatEndEvent>(EDurationType.CombatEnd, 1, false, ETriggerDispatcher.Any);
    public static BaseDuration EndOfDungeon => new ActionDuration<DungeonEndEvent>(EDurationType.DungeonEnd, 1, true, ETriggerDispatcher.Any);

    /// <summary>None where the kind counts no event.</summary>
    public static BaseDuration? NewDuration(DurationModel? model) => model == null ? null : DurationKinds.Make(model);

    public static BaseDuration? NewDuration(DurationSaveData? record)
        => record != null && UtilEnum.TryParse(record.DurationTrigger?.TriggerType, out EDurationType type)
            ? NewDuration(new DurationModel(type, record.RemainingTicks, record.RemaininAfterCombat, UtilEnum.QuickParse<ETriggerDispatcher>(record.DurationTrigger?.TriggerCull)))
            : null;

    public abstract void Start(IHasDuration effect);
    public abstract void Start(Action onEnd);

    static VariableStat MakeLength(int ticks) => new("Duration", EStat.AbilityDuration, ticks, overflow: false);
}

class Duration(EDurationType durationType, int ticks, bool remainAfterCombat) : BaseDuration(durationType, ticks, remainAfterCombat)
{
    public override void Start(IHasDuration effect) { }
    public override void Start(Action onEnd) { }
}

/// <summary>Counts events of one class.</summary>
class ActionDuration<T>(EDurationType durationType, int ticks, bool remainAfterCombat, ETriggerDispatcher dispatcherCull) : Duration(durationType, ticks, remainAfterCombat)
    where T : GameplayEvent
{
    public ETriggerDispatcher DispatcherCull { get; } = dispatcherCull;

    public override void Start(IHasDuration effect)
    {
        effect.SetDuration(this);
        DurationClock.AddTimer(new DurationTimer<T>(effect, Length, RemainAfterCombat, DispatcherCull));
    }

    public override void Start(Action onEnd) => DurationClock.AddTimer(new DurationTimer<T>(onEnd, Length, RemainAfterCombat, DispatcherCull));
}

/// <summary>Lasts as long as a status has stacks.</summary>
class StatusDuration(Status status) : Duration(EDurationType.StatusEnd, status.GetStacks().CurrentValue, false)
{
    public Status Status { get; } = status;

    public override void Start(IHasDuration effect)
    {
        effect.SetDuration(this);
        if (Status.GetStacks().CurrentValue > 0)
            DurationClock.AddTimer(new StatusTimer(Status, effect, RemainAfterCombat));
        else
            effect.OnDurationEnd();
    }
}
