namespace Teka.Abilities;

/// <summary>When an ability fires by hand; event triggers are <see cref="AutoTrigger"/>.</summary>
enum ETriggerCategory
{
    None = 0,
    AutoTrigger = 1,
    OnPlay = 2,
    OnAfterPlay = 3,
    OnConsume = 4,
    OnObtain = 5,
    OnDispose = 6,
    OnTransform = 7,
    OnUpgrade = 8,
    OnDraw = 9,
    OnDiscard = 10,
    OnExile = 11,
    OnLeftover = 12,
    OnBuy = 13,
    OnPickup = 14,
    OnEnterPlay = 15,
    OnEnterHand = 16,

    OnUse = OnPlay,
}

/// <summary>Whose events a trigger or a timer hears.</summary>
enum ETriggerDispatcher
{
    None = 0,
    Any = 1,
    Owner = 2,
    Other = 3,
    Hero = 4,
}

static class TriggerDispatchers
{
    /// <summary>Whether an event that was raised on somebody's behalf, or on nobody's, is to be heard.</summary>
    /// <param name="owner">Who the trigger or the timer belongs to.</param>
    public static bool Hears(this ETriggerDispatcher cull, IEventMessenger? dispatcher, IEventMessenger? owner) => cull switch
    {
        ETriggerDispatcher.Any => true,
        ETriggerDispatcher.Owner => dispatcher != null && dispatcher == owner,
        ETriggerDispatcher.Other => dispatcher == null || dispatcher != owner,
        ETriggerDispatcher.Hero => dispatcher != null && dispatcher == Player.Hero,
        _ => false,
    };
}

/// <summary>What an enemy's skill is about.</summary>
enum ESkillType
{
    Any = 0,
    None = 1,
    Attack = 2,
    Defend = 3,
    Buff = 4,
    Debuff = 5,
    Misc = 6,
}
