/*
 * Describes the steps of an attack, from the attempt through blocking to the damage taken, each
 * with the Damage it is about. Events told from the attacker's side, such as AttackEvent and
 * DealDamageEvent, are dispatched by the causer; those told from the defender's side, such as
 * BlockEvent and TakeDamageEvent, by the subject. Only AttackEvent.Raise fixes an order between
 * events here; otherwise the order is up to whoever raises them. Inheritance shares data and
 * constructors but not listeners, because the bus goes by the exact class.
 */
namespace Teka.EventSystem;

abstract class BaseDamageEvent : BaseCharacterEvent
{
    protected BaseDamageEvent(ICharacter? subject, Damage damage) : base(subject) => Damage = damage;

    protected BaseDamageEvent(ICharacter? subject, ITargetable? causer, Damage damage, bool causerDispatches) : base(subject, causer, causerDispatches) => Damage = damage;

    public Damage Damage { get; }
    public int DamageAmount => Damage.Amount;
    public EDamageType DamageType => Damage.DamageType;
}

/// <summary>Somebody attacks. Listeners hear every attack once; those of a kind below hear only that kind.</summary>
class AttackEvent : BaseDamageEvent
{
    /// <summary>
    /// A null subject becomes an empty list, so Subjects can be looped over without a null check
    /// while Subject stays null.
    /// </summary>
    public AttackEvent(ICharacter? subject, ITargetable? causer, Damage damage) : this(subject == null ? [] : [subject], causer, damage) { }

    /// <summary>
    /// Subject is only the first of the targets, or null for an empty list; a listener that must
    /// reach all of them has to read Subjects. The list is kept as it was passed, not copied, so a
    /// later change to it shows in the event.
    /// </summary>
    public AttackEvent(List<ICharacter> subjects, ITargetable? causer, Damage damage) : base(subjects.FirstOrDefault(), causer, damage, true) => Subjects = subjects;

    public List<ICharacter> Subjects { get; }

    public static void Raise(ICharacter subject, ITargetable? causer, Damage damage) => Raise([subject], causer, damage);

    /// <summary>
    /// A Slash attack on three enemies raises two events: first AttackEvent, then
    /// AttackEvent_Slash. Both share the list of three, and Subject is the first enemy in each. A
    /// damage type outside the four raises the general event alone. An AttackEvent put on the bus
    /// without this method does not reach the listeners of a kind.
    /// </summary>
    public static void Raise(List<ICharacter> subjects, ITargetable? causer, Damage damage)
    {
        GameEvents.RaiseEvent(new AttackEvent(subjects, causer, damage));
        AttackEvent? ofKind = damage.DamageType switch
        {
            EDamageType.Blunt => new AttackEvent_Blunt(subjects, causer, damage),
            EDamageType.Slash => new AttackEvent_Slash(subjects, causer, damage),
            EDamageType.Pierce => new AttackEvent_Pierce(subjects, causer, damage),
            EDamageType.Magic => new AttackEvent_Magic(subjects, causer, damage),
            _ => null,
        };
        if (ofKind != null)
            GameEvents.RaiseEvent(ofKind);
    }
}

class AttackEvent_Blunt(List<ICharacter> subjects, ITargetable? causer, Damage damage) : AttackEvent(subjects, causer, damage);

class AttackEvent_Slash(List<ICharacter> subjects, ITargetable? causer, Damage damage) : AttackEvent(subjects, causer, damage);

class AttackEvent_Pierce(List<ICharacter> subjects, ITargetable? causer, Damage damage) : AttackEvent(subjects, causer, damage);

class AttackEvent_Magic(List<ICharacter> subjects, ITargetable? causer, Damage damage) : AttackEvent(subjects, causer, damage);

/// <summary>A character is about to be damaged, even if block will take all of it.</summary>
class TryDamageEvent(ICharacter? subject, ITargetable? causer, Damage damage) : AttackEvent(subject, causer, damage);

class AfterAttackEvent : AttackEvent
{
    public AfterAttackEvent(ICharacter? subject, ITargetable? causer, Damage damage) : base(subject, causer, damage) { }
    public AfterAttackEvent(List<ICharacter> subjects, ITargetable? causer, Damage damage) : base(subjects, causer, damage) { }
}

class BreakBlockEvent(ICharacter? subject, ITargetable? causer, Damage damage) : AttackEvent(subject, causer, damage);

class WillSufferAttack(ICharacter? subject, ITargetable? causer, Damage damage) : BaseDamageEvent(subject, causer, damage, false);

class SufferAttack(ICharacter? subject, ITargetable? causer, Damage damage) : BaseDamageEvent(subject, causer, damage, false);

class DealDamageEvent(ICharacter? subject, ITargetable? causer, Damage damage) : BaseDamageEvent(subject, causer, damage, true);

class TakeDamageEvent : BaseDamageEvent
{
    public TakeDamageEvent(ICharacter? defender, Damage damage) : base(defender, damage) { }
    public TakeDamageEvent(ICharacter? defender, ITargetable? dealer, Damage damage) : base(defender, dealer, damage, false) { }
}

/// <summary>
/// A type test for TakeDamageEvent also matches this class but not TookDamageEvent, which extends
/// BaseDamageEvent directly. On the bus the three are separate.
/// </summary>
class WillTakeDamage : TakeDamageEvent
{
    public WillTakeDamage(ICharacter? defender, Damage damage) : base(defender, damage) { }
    public WillTakeDamage(ICharacter? defender, ITargetable? dealer, Damage damage) : base(defender, dealer, damage) { }
}

class TookDamageEvent : BaseDamageEvent
{
    public TookDamageEvent(ICharacter? defender, Damage damage) : base(defender, damage) { }
    public TookDamageEvent(ICharacter? defender, ITargetable? dealer, Damage damage) : base(defender, dealer, damage, false) { }
}

class BlockEvent(ICharacter? blocker, ITargetable? attacker, Damage blockedDamage) : BaseDamageEvent(blocker, attacker, blockedDamage, false);

class WillBlock(ICharacter? blocker, ITargetable? attacker, Damage blockedDamage) : BlockEvent(blocker, attacker, blockedDamage);

/// <summary>
/// Listeners for BlockEvent do not hear this one. LogBook registers for both, taking the blocked
/// amount from BlockEvent and only a count from here.
/// </summary>
class FullBlockEvent(ICharacter? blocker, ITargetable? attacker, Damage blockedDamage) : BlockEvent(blocker, attacker, blockedDamage);
