/*
 * Defines powers, which are buffs by their model and announce their end by event, and a temporary
 * kind that also carries a duration and its timer and disposes of itself when the duration ends.
 */
namespace Teka.Abilities;

class PowerModel(string id, string name, string description, Sprite? artwork, List<AbilityModel>? abilities)
    : PermanentModel(id, name, description, EEffectAffinity.Buff, artwork, abilities);

/// <summary>Lies on a character until the battle ends, even without stacks.</summary>
class Power(PowerModel? model, int stacks) : Permanent<PowerModel, PowerView>(model, stacks)
{
    protected override string Category => "アシスト";
    protected override string StacksColour => "white";

    protected override void OnDispose(ICharacter? announcedTo)
    {
        if (announcedTo != null)
            Raise(new RemovePermanentEvent<Power>(announcedTo, this));
    }
}

/// <summary>A power that a duration ends.</summary>
class TemporaryPower(PowerModel? model, int stacks) : Power(model, stacks), IHasDuration
{
    BaseDuration? duration;
    BaseDurationTimer? timer;

    public virtual void OnDurationEnd()
    {
        // Disposed of first, so listeners to the removal can still read the duration; the timer is
        // already null by then.
        Dispose(true);
        duration = null;
    }

    public virtual void SetDuration(BaseDuration? duration) => this.duration = duration;
    public virtual BaseDuration? GetDuration() => duration;
    public virtual void SetTimer(BaseDurationTimer? timer) => this.timer = timer;
    public virtual BaseDurationTimer? GetTimer() => timer;

    protected override void OnDispose(ICharacter? announcedTo)
    {
        timer = null;
        base.OnDispose(announcedTo);
        // Comes after the Power event that the base raises, so one end is announced twice, once
        // for each class.
        if (announcedTo != null)
            Raise(new RemovePermanentEvent<TemporaryPower>(announcedTo, this));
    }
}
