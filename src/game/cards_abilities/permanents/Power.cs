/*
 * Defines powers, which are always buffs because PowerModel passes that affinity on, and a
 * temporary kind that also carries a duration and a timer.
 */
namespace Teka.Abilities;

class PowerModel(string id, string name, string description, Sprite? artwork, List<AbilityModel>? abilities)
    : PermanentModel(id, name, description, EEffectAffinity.Buff, artwork, abilities);

/// <summary>Lies on a character until the battle ends.</summary>
class Power(PowerModel? model, int stacks) : Permanent<PowerModel, PowerView>(model, stacks)
{
    public override void Dispose(bool isTriggerable) { }
}

class TemporaryPower(PowerModel? model, int stacks) : Power(model, stacks), IHasDuration
{
    /// <summary>
    /// Null until SetDuration is called, so GetDuration can return null on a new power.
    /// </summary>
    BaseDuration? duration;
    BaseDurationTimer? timer;

    public override void Dispose(bool isTriggerable) { }
    public virtual void OnDurationEnd() { }
    /// <summary>
    /// Stores the given object itself; null clears it. The timer is separate and stays as it was.
    /// </summary>
    public virtual void SetDuration(BaseDuration? duration) => this.duration = duration;
    public virtual BaseDuration? GetDuration() => duration;
    public virtual void SetTimer(BaseDurationTimer? timer) => this.timer = timer;
    public virtual BaseDurationTimer? GetTimer() => timer;
}
