/*
 * Announces the start of a battle through events that carry no data and name no dispatcher. A
 * listener can register for every battle or for one category, as RaiseStart raises the general
 * event before the specific one.
 */
namespace Teka.EventSystem;

abstract class BattleEvent : GameplayEvent;

class StartBattleEvent : BattleEvent;

class StartNormalBattleEvent : BattleEvent;

class StartEliteBattleEvent : BattleEvent;

class StartBossBattleEvent : BattleEvent;

static class BattleEvents
{
    /// <summary>Tells that a battle starts, then which kind it is.</summary>
    public static void RaiseStart(Battle? battle)
    {
        GameEvents.RaiseEvent(new StartBattleEvent());
        if (GetSecondaryEvent(battle) is { } ofKind)
            GameEvents.RaiseEvent(ofKind);
    }

    /// <summary>
    /// Gives null without a battle or for a category not listed, and then RaiseStart raises only
    /// the general event.
    /// </summary>
    public static BattleEvent? GetSecondaryEvent(Battle? battle) => battle?.BattleType switch
    {
        ECharacterCategory.Normal => new StartNormalBattleEvent(),
        ECharacterCategory.Elite => new StartEliteBattleEvent(),
        ECharacterCategory.Boss => new StartBossBattleEvent(),
        _ => null,
    };
}
