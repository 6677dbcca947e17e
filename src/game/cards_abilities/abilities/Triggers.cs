/*
 * Describes what sets off an ability or a voice line. The base holds the condition, the category
 * and the dispatcher filter, and declares the calls for enabling, counting and disabling.
 * ManualTrigger is tied to a category, AutoAbilityTrigger to the event class T and a frequency.
 * Duplicate makes a separate trigger of the same kind from the constructor values.
 */
namespace Teka.Abilities;

/// <summary>What fires an ability: a moment in the life of its carrier, or an event.</summary>
abstract class BaseTrigger(ETriggerDispatcher dispatcherCull = ETriggerDispatcher.Any, ETriggerCategory triggerCategory = ETriggerCategory.AutoTrigger, BaseMatch? triggerCondition = null)
{
    /// <summary>
    /// Settable, unlike the category and the filter. Duplicate passes on the current condition
    /// object itself, so trigger and copy share it.
    /// </summary>
    public BaseMatch? TriggerCondition { get; set; } = triggerCondition;
    public ETriggerCategory TriggerCategory { get; } = triggerCategory;
    public ETriggerDispatcher DispatcherCull { get; } = dispatcherCull;
    /// <summary>
    /// Falls back to the trigger's own class; AutoAbilityTrigger answers typeof(T) instead.
    /// IsSimilar relies on this, so two ManualTriggers of different categories count as similar:
    /// both report ManualTrigger and the Any filter.
    /// </summary>
    public virtual Type EventType => GetType();

    /// <summary>Hears the same events of the same people.</summary>
    public bool IsSimilar(BaseTrigger? other) => other != null && EventType == other.EventType && DispatcherCull == other.DispatcherCull;

    public abstract int GetCountdown();
    public abstract void SetCountdown(int countdown);
    /// <summary>
    /// The -1 stands for a trigger that does not count up; AutoAbilityTrigger overrides it.
    /// </summary>
    public virtual int GetCountup() => -1;
    public abstract void EnableVoiceTrigger(VoiceSelection voices);
    public abstract void EnableAbilityTrigger(BaseAbility ability);
    public abstract void ResetCoundown();
    public abstract void DisableTrigger();
    public abstract BaseTrigger Duplicate();
}

/// <summary>Fired by the carrier itself at the moments of <see cref="ETriggerCategory"/>.</summary>
class ManualTrigger(ETriggerCategory category, BaseMatch? condition = null) : BaseTrigger(ETriggerDispatcher.Any, category, condition)
{
    public override int GetCountdown() => 0;
    public override void SetCountdown(int countdown) { }
    public override void EnableVoiceTrigger(VoiceSelection voices) { }
    public override void EnableAbilityTrigger(BaseAbility ability) { }
    public override void ResetCoundown() { }
    public override void DisableTrigger() { }
    /// <summary>
    /// The dispatcher needs no copying because the constructor always sets it to Any.
    /// </summary>
    public override BaseTrigger Duplicate() => new ManualTrigger(TriggerCategory, TriggerCondition);
}

/// <summary>Fires its ability, or a voice line, at every so many events of one class.</summary>
class AutoAbilityTrigger<T>(ETriggerDispatcher dispatcherCull, BaseMatch? condition, int frequency) : BaseTrigger(dispatcherCull, ETriggerCategory.AutoTrigger, condition)
    where T : GameplayEvent
{
    /// <summary>
    /// Shorthand for no filter and no condition: passing 3 equals passing Any, null and 3.
    /// </summary>
    public AutoAbilityTrigger(int frequency) : this(ETriggerDispatcher.Any, null, frequency) { }

    public override Type EventType => typeof(T);
    protected int Frequency { get; } = frequency;

    public override int GetCountdown() => 0;
    public override void SetCountdown(int countdown) { }
    public override int GetCountup() => 0;
    public override void EnableVoiceTrigger(VoiceSelection voices) { }
    public override void EnableAbilityTrigger(BaseAbility ability) { }
    public override void ResetCoundown() { }
    public override void DisableTrigger() { }
    /// <summary>
    /// Built from filter, condition and frequency alone, so a countdown set on this trigger is not
    /// handed to the copy.
    /// </summary>
    public override BaseTrigger Duplicate() => new AutoAbilityTrigger<T>(DispatcherCull, TriggerCondition, Frequency);
}
