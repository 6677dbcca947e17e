/*
 * Decides whether an event passes three tests: the side of its dispatcher, the base condition and
 * an outside predicate. They are joined with &&, so the first failure ends the check and the
 * predicate runs only for events that passed the other two.
 */
namespace Teka.EventSystem;

/// <summary>A filter over events: a condition, whose events pass, and a test from outside.</summary>
class EventCondition(BaseMatch? baseCondition = null, ETriggerDispatcher dispatcherCull = ETriggerDispatcher.Any, Func<GameplayEvent, bool>? externalCondition = null)
{
    /// <summary>
    /// Without a predicate the conditional call gives null, and null != false is true, so a missing
    /// predicate lets the event pass.
    /// </summary>
    public bool IsMet(GameplayEvent gameEvent)
        => IsFromRightSide(gameEvent) && baseCondition.IsMatchOrEmpty(gameEvent) && externalCondition?.Invoke(gameEvent) != false;

    bool IsFromRightSide(GameplayEvent gameEvent)
    {
        // The null test keeps an event without a dispatcher from counting as the hero's while
        // Player.Hero is null too. Such an event passes under Other and fails under Owner and
        // Hero.
        bool isHero = gameEvent.Dispatcher != null && gameEvent.Dispatcher == Player.Hero;
        return dispatcherCull switch
        {
            ETriggerDispatcher.Any => true,
            ETriggerDispatcher.Owner or ETriggerDispatcher.Hero => isHero,
            ETriggerDispatcher.Other => !isHero,
            _ => false,
        };
    }
}
