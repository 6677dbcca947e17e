/*
 * Holds one change of damage together with the duration and timer that will end it. A collection
 * stores the modifier and starts a duration on it, which fills both fields through the setters.
 * When the time is up, OnDurationEnd raises the event by which the collection drops the modifier.
 */
namespace Teka.StatSystem;

/// <summary>A change of damage of one source, perhaps only of hits that match a condition.</summary>
abstract class BaseDamageModifier(EDamageSource affectedSource, BaseMatch? damageMatch, float value, EDamageModifierType applicationType) : IHasDuration
{
    BaseDuration? duration;
    BaseDurationTimer? timer;

    /// <summary>
    /// The sign decides the side when a collection clears: above 0 is a buff, below 0 a debuff, 0
    /// neither.
    /// </summary>
    public float Value { get; set; } = value;
    public EDamageModifierType ApplicationType { get; } = applicationType;
    public EDamageSource AffectedSource { get; } = affectedSource;
    public BaseMatch? DamageMatch { get; } = damageMatch;

    /// <summary>Whoever holds the modifier hears of its end and lets it go.</summary>
    public virtual void OnDurationEnd()
    {
        // Raised while duration and timer are still set; they are cleared only afterwards.
        GameEvents.RaiseEvent(new DamageModifierEndEvent(this));
        duration = null;
        timer = null;
    }

    public virtual void SetDuration(BaseDuration? duration) => this.duration = duration;
    public virtual BaseDuration? GetDuration() => duration;
    public virtual void SetTimer(BaseDurationTimer? timer) => this.timer = timer;
    public virtual BaseDurationTimer? GetTimer() => timer;
}

class DamageModifier(EDamageSource affectedSource, BaseMatch? damageMatch, float value, EDamageModifierType applicationType)
    : BaseDamageModifier(affectedSource, damageMatch, value, applicationType)
{
    public DamageModifier(EDamageSource affectedSource, float value, EDamageModifierType applicationType) : this(affectedSource, null, value, applicationType) { }
}
