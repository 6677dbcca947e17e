namespace Teka.ActionSystem;

/// <summary>Kills, surely or by a chance in percent.</summary>
class StartDying(IActionUser? killer, BaseTarget? target, int chance) : BaseCharacterAction(killer, target, chance, 1), ICrossCombatAction
{
    public StartDying() : this(Player.Hero, BaseTarget.RandomEnemy, 0) => SureDeath = true;
    public StartDying(IActionUser? killer, ITargetable target, int chance) : this(killer, new Target(target), chance) { }
    public StartDying(IActionUser? killer, List<ITargetable> targets, int chance) : this(killer, new Target(targets), chance) { }

    protected bool SureDeath { get; } = chance > 99;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Takes whom has died off the field, or finishes a revival that came in between.</summary>
class DeathCleanup(IActionUser? actionUser, BaseTarget? target) : BaseCharacterAction(actionUser, target, 0, 1), ICrossCombatAction
{
    public DeathCleanup() : this(Player.Hero, BaseTarget.Hero) { }
    public DeathCleanup(ITargetable target) : this(target as IActionUser, new Target(target)) { }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Brings the dead back. It is the one action on characters that can be posted while the heroine is dead.</summary>
class Revive(IActionUser? actionUser, BaseTarget? target, int heal, bool healPercent, EZone returnZone)
    : BaseCharacterAction(actionUser, target, heal, 1), ICrossCombatAction
{
    public Revive(EZone returnZone, int heal, bool healPercent) : this(ETargetSelection.Random, heal, returnZone, healPercent) { }
    public Revive(ETargetSelection selection, int heal, EZone returnZone, bool healPercent) : this(Player.Hero, selection, heal, healPercent, returnZone) { }
    public Revive(IActionUser? actionUser, ETargetSelection selection, int heal, bool healPercent, EZone returnZone)
        : this(actionUser, new Target(EZone.Graveyard, selection), heal, healPercent, returnZone) { }

    protected bool HealPercent { get; } = healPercent;
    protected EZone ReturnZone { get; } = returnZone;

    protected override IEnumerator<Wait> EndResolve() { yield break; }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
