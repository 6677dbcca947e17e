namespace Teka.Abilities;

/// <summary>What fires an ability: a moment in the life of its carrier, or an event.</summary>
abstract class BaseTrigger(ETriggerDispatcher dispatcherCull = ETriggerDispatcher.Any, ETriggerCategory triggerCategory = ETriggerCategory.AutoTrigger, BaseMatch? triggerCondition = null)
{
    public BaseMatch? TriggerCondition { get; set; } = triggerCondition;
    public ETriggerCategory TriggerCategory { get; } = triggerCategory;
    public ETriggerDispatcher DispatcherCull { get; } = dispatcherCull;
    public virtual Type EventType => GetType();

    /// <summary>Hears the same events of the same people.</summary>
    public bool IsSimilar(BaseTrigger? other) => other != null && EventType == other.EventType && DispatcherCull == other.DispatcherCull;

    public abstract int GetCountdown();
    public abstract void SetCountdown(int countdown);
    public virtual int GetCountup() => -1;
    public abstract void EnableVoiceTrigger(VoiceSelection voices);
    public abstract void EnableAbilityTrigger(BaseAbility ability);
    public abstract void ResetCoundown();
    public abstract void DisableTrigger();
    /// <summary>A copy that is bound to nothing yet and has its whole countdown before it.</summary>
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
    public override BaseTrigger Duplicate() => new ManualTrigger(TriggerCategory, TriggerCondition);
}

/// <summary>Fires its ability at every so many events of one class, or speaks at each of them.</summary>
class AutoAbilityTrigger<T>(ETriggerDispatcher dispatcherCull, BaseMatch? condition, int frequency) : BaseTrigger(dispatcherCull, ETriggerCategory.AutoTrigger, condition)
    where T : GameplayEvent
{
    int countdown = frequency;
    BaseAbility? ability;
    VoiceSelection? voiceSelection;

    public AutoAbilityTrigger(int frequency) : this(ETriggerDispatcher.Any, null, frequency) { }

    public override Type EventType => typeof(T);
    /// <summary>It fires its ability at the next event that meets its condition.</summary>
    public bool IsDue => ability != null && countdown <= 1;
    protected int Frequency { get; } = frequency;

    public override int GetCountdown() => countdown;

    public override void SetCountdown(int countdown)
    {
        this.countdown = Math.Max(0, countdown);
        RefreshSource();
    }

    public override int GetCountup() => Math.Max(0, Frequency - countdown);

    public override void EnableVoiceTrigger(VoiceSelection voices)
    {
        voiceSelection = voices;
        GameEvents.AddEventListener<T>(OnEvent);
    }

    public override void EnableAbilityTrigger(BaseAbility ability)
    {
        this.ability = ability;
        GameEvents.AddEventListener<T>(OnEvent);
    }

    public override void ResetCoundown() => SetCountdown(Frequency);

    public override void DisableTrigger()
    {
        GameEvents.RemoveEventListener<T>(OnEvent);
        RefreshSource();
        (ability, voiceSelection) = (null, null);
    }

    public override BaseTrigger Duplicate() => new AutoAbilityTrigger<T>(DispatcherCull, TriggerCondition, Frequency);

    void OnEvent(T gameEvent)
    {
        if (!IsDispatcherPass(gameEvent))
            return;
        voiceSelection?.Play(gameEvent);
        if (ability == null || !TriggerCondition.IsMatchOrEmpty(gameEvent))
            return;
        SetCountdown(countdown - 1);
        if (countdown > 0)
            return;
        SetCountdown(Frequency);
        ability.PostAbility(gameEvent);
    }

    bool IsDispatcherPass(T gameEvent)
    {
        if (voiceSelection != null && DispatcherCull.Hears(gameEvent.Dispatcher, Player.Hero))
            return true;
        return ability?.Source is { } source && DispatcherCull.Hears(gameEvent.Dispatcher, source.GetUser());
    }

    /// <summary>The carrier shows how many events are still to come.</summary>
    void RefreshSource()
    {
        if (ability?.Source is { } source && ability.IsShowCountdown())
            source.RefreshView();
    }
}
