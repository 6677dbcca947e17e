/*
 * Carries news about a character over GameEvents: whom it happened to, who caused it and what else
 * a listener needs. Subject, Causer and the dispatcher are all given when the event is built, and
 * the dispatcher is the side that EventCondition puts to its dispatcher filter. The short
 * constructor makes the subject dispatch, the long one lets the subclass or the raiser choose.
 * GameEvents looks listeners up by the exact class of an event, so registering for a base class
 * brings none of its subclasses.
 */
namespace Teka.EventSystem;

/// <summary>Something happened to a character, perhaps through somebody.</summary>
abstract class BaseCharacterEvent : GameplayEvent, IBilateralEvent
{
    protected BaseCharacterEvent(ICharacter? subject) : base(subject) => Subject = subject;

    /// <summary>
    /// When causerDispatches is true and the causer is null, the dispatcher is null too; it does
    /// not fall back to the subject.
    /// </summary>
    protected BaseCharacterEvent(ICharacter? subject, ITargetable? causer, bool causerDispatches) : base(causerDispatches ? causer : subject)
    {
        Subject = subject;
        Causer = causer;
    }

    public ICharacter? Subject { get; }
    public ITargetable? Causer { get; }

    public ITargetable? GetSubject() => Subject;
    public ITargetable? GetCauser() => Causer;
}

class EnterBattleEvent(ICharacter? subject) : BaseCharacterEvent(subject);

class EnterCombatEvent(ICharacter? subject) : BaseCharacterEvent(subject);

class FleeCombatEvent(ICharacter? subject) : BaseCharacterEvent(subject);

class LoseCombatEvent(ICharacter? subject) : BaseCharacterEvent(subject);

class WinCombatEvent(ICharacter? subject, Battle? battle) : BaseCharacterEvent(subject)
{
    public Battle? GetBattle { get; } = battle;
}

class AiSelectAbilityEvent(ICharacter? subject) : BaseCharacterEvent(subject);

class IntentChangeEvent(AiCharacter character, CharacterSkill? intent) : BaseCharacterEvent(character)
{
    public CharacterSkill? Intent { get; } = intent;
    public AiCharacter Character { get; } = character;
}

class ApplyDebuffEvent(ICharacter? subject, ITargetable? causer, bool causerDispatches) : BaseCharacterEvent(subject, causer, causerDispatches);

class GainBuffEvent(ICharacter? subject, ITargetable? causer, bool causerDispatches) : BaseCharacterEvent(subject, causer, causerDispatches);

class InflictStatusEvent(ICharacter? subject, ITargetable? causer, Status status) : BaseCharacterEvent(subject, causer, true)
{
    public Status Status { get; } = status;
}

class BlockBrokenEvent(ICharacter? subject, ITargetable? causer, bool causerDispatches) : BaseCharacterEvent(subject, causer, causerDispatches);

class CutInEvent(ICharacter? subject, ITargetable? causer, bool causerDispatches) : BaseCharacterEvent(subject, causer, causerDispatches);

class DyingEvent(ICharacter? subject, ITargetable? causer, bool causerDispatches) : BaseCharacterEvent(subject, causer, causerDispatches);

class LateDyingEvent(ICharacter? subject, ITargetable? causer, bool causerDispatches) : BaseCharacterEvent(subject, causer, causerDispatches);

class DeathEvent(ICharacter? subject, ITargetable? killer) : BaseCharacterEvent(subject, killer, false);

/// <summary>
/// The killer dispatches this event and the victim dispatches DeathEvent, so a filter on the
/// dispatcher can tell a kill by the heroine from her own death. Subject is the victim in both.
/// </summary>
class KillEvent(ICharacter? subject, ITargetable? killer, int overkillDamage) : BaseCharacterEvent(subject, killer, true)
{
    public int OverkillDamage { get; } = overkillDamage;
}
