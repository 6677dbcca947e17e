/*
 * Describes what happened to a character's block, energy, gold or health, with one class for each
 * happening so that listeners and durations can register for just that one. Most classes hand
 * subject, amount and, where one is given, a causer to a shared base. They only carry data:
 * creating one changes no stat.
 */
namespace Teka.EventSystem;

/// <summary>A character gained or lost an amount of something. The character dispatches, whoever caused it.</summary>
abstract class BaseAmountEvent : BaseCharacterEvent
{
    /// <summary>
    /// For changes without a named causer; the subject alone goes to the base class.
    /// </summary>
    protected BaseAmountEvent(ICharacter? subject, int amount) : base(subject) => Amount = amount;

    protected BaseAmountEvent(ICharacter? subject, ITargetable? causer, int amount) : base(subject, causer, false) => Amount = amount;

    /// <summary>
    /// Stored as given, without a check of sign or range.
    /// </summary>
    public int Amount { get; }
}

/// <summary>
/// Separate from GainBlockEvent because durations tell them apart: kind WillGuard counts this
/// class, kind Guard the other.
/// </summary>
class WillGuard(ICharacter? subject, ITargetable? giver, int amount) : BaseAmountEvent(subject, giver, amount);

class GainBlockEvent(ICharacter? subject, ITargetable? giver, int amount) : BaseAmountEvent(subject, giver, amount);

class GainEnergyEvent : BaseAmountEvent
{
    public GainEnergyEvent(PlayerCharacter subject, int amount) : base(subject, amount) { }
    public GainEnergyEvent(PlayerCharacter subject, ITargetable? giver, int amount) : base(subject, giver, amount) { }
}

class SpendEnergyEvent(PlayerCharacter subject, int amount) : BaseAmountEvent(subject, amount);

/// <summary>The gold has changed by the signed amount, perhaps by 0.</summary>
class GainGoldEvent : BaseAmountEvent
{
    public GainGoldEvent(ICharacter? subject, int amount) : base(subject, amount) { }
    public GainGoldEvent(ICharacter? subject, ITargetable? giver, int amount) : base(subject, giver, amount) { }
}

class LoseGoldEvent(ICharacter? subject, int amount) : BaseAmountEvent(subject, amount);

/// <summary>
/// Not a BaseAmountEvent, since that base passes false as the last argument and a theft passes
/// true. Code that handles BaseAmountEvent therefore does not see it, and the sum is in Gold.
/// </summary>
class StealEvent(ICharacter? subject, ITargetable? thief, int gold) : BaseCharacterEvent(subject, thief, true)
{
    public int Gold { get; } = gold;
}

class LoseHpEvent : BaseAmountEvent
{
    public LoseHpEvent(ICharacter? subject, int amount) : base(subject, amount) { }
    public LoseHpEvent(ICharacter? subject, ITargetable? cause, int amount) : base(subject, cause, amount) { }
}

class RecoverHpEvent : BaseAmountEvent
{
    public RecoverHpEvent(ICharacter? subject, int amount) : base(subject, amount) { }
    public RecoverHpEvent(ICharacter? subject, ITargetable? healer, int amount) : base(subject, healer, amount) { }
}

class ReviveEvent : BaseAmountEvent
{
    public ReviveEvent(ICharacter? subject, int amount) : base(subject, amount) { }
    /// <summary>
    /// Only this constructor sets Source. After the other one it stays null, so readers must allow
    /// for that.
    /// </summary>
    public ReviveEvent(ICharacter? subject, ITargetable? healer, IAbilityContainer? source, int amount) : base(subject, healer, amount) => Source = source;

    /// <summary>What revived.</summary>
    public IAbilityContainer? Source { get; }
}
