namespace Teka.EventSystem;

/// <summary>Anything about a stat has changed: its value, its modifiers or what it is linked to.</summary>
class RefreshStatEvent(BaseStat stat) : BaseEvent
{
    public BaseStat Stat { get; } = stat;
}

class RefreshAbilityEvent(BaseAbility ability) : BaseEvent
{
    public BaseAbility Ability { get; } = ability;
}

class RefreshGoldEvent : BaseEvent;

class RefreshZoneEvent : BaseEvent;

/// <summary>A log book has counted an event.</summary>
class RecordEvent(LogBook recorder, Type eventType, BaseStat eventCounter) : BaseEvent, INonRecordableEvent
{
    public LogBook Recorder { get; } = recorder;
    public Type EventType { get; } = eventType;
    public BaseStat EventCounter { get; } = eventCounter;
}

class DamageModifierEvent(DamageModifierCollection modifierCollection, DamageModifier? modifier = null) : BaseEvent
{
    public DamageModifierCollection ModifierCollection { get; } = modifierCollection;
    /// <summary>None when a whole group was cleared.</summary>
    public DamageModifier? Modifier { get; } = modifier;
}

class DamageModifierEndEvent(BaseDamageModifier modifier) : BaseEvent
{
    public BaseDamageModifier Modifier { get; } = modifier;
}

class DurationTickEvent(BaseDurationTimer durationTimer) : BaseEvent
{
    public BaseDurationTimer DurationTimer { get; } = durationTimer;
    public IHasDuration? Effect => DurationTimer.Effect;
}

class DurationEndEvent(BaseDurationTimer durationTimer) : BaseEvent
{
    public BaseDurationTimer DurationTimer { get; } = durationTimer;
    public IHasDuration? Effect => DurationTimer.Effect;
}

/// <summary>The window closes; the run has a last chance to save itself.</summary>
class ApplicationQuitEvent : BaseEvent;
