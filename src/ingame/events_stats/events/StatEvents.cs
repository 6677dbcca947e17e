/*
 * Reports that a stat of a character went up or down, with the stat and the modifier concerned,
 * either of which can be null. Register for StatUpEvent or StatDownEvent, because a listener for
 * the base hears neither.
 */
namespace Teka.EventSystem;

class BaseStatEvent(ICharacter? subject, ITargetable? causer, bool causerDispatches, BaseStat? stat, BaseModifier? modifier)
    : BaseCharacterEvent(subject, causer, causerDispatches)
{
    public BaseStat? Stat { get; } = stat;
    public BaseModifier? Modifier { get; } = modifier;
}

class StatUpEvent(ICharacter? subject, ITargetable? causer, bool causerDispatches, BaseStat? stat, BaseModifier? modifier)
    : BaseStatEvent(subject, causer, causerDispatches, stat, modifier);

class StatDownEvent(ICharacter? subject, ITargetable? causer, bool causerDispatches, BaseStat? stat, BaseModifier? modifier)
    : BaseStatEvent(subject, causer, causerDispatches, stat, modifier);
