namespace Teka.ActionSystem;

/// <summary>Turns something into another of the same kind, by id or into one of a rarity.</summary>
class Replace : TargetiveAction<IReplaceable>, ICrossCombatAction
{
    readonly string id = "";
    readonly int minLevel;
    readonly bool relativeLevel;

    public Replace(string replacementID) : base(Player.Hero, new Target(EZone.Hand, ETargetSelection.Top), 0, 1) => id = replacementID;

    /// <param name="maxLevel">Itself not included.</param>
    /// <param name="relativeLevel">As rare as it was.</param>
    public Replace(IActionUser? actionUser, BaseTarget? target, int minLevel, int maxLevel, bool relativeLevel) : base(actionUser, target, maxLevel, 1)
        => (this.minLevel, this.relativeLevel) = (minLevel, relativeLevel);

    protected override IEnumerator<Wait> DoResolve() => RessolveAsynchronously(DoReplace);

    IEnumerator<Wait> DoReplace(IReplaceable target)
    {
        if (id != "")
        {
            target.Replace(id);
            yield break;
        }
        target.Replace(Chance.Rules.Range(minLevel, Math.Max(minLevel, Intensity)), relativeLevel);
        (target as IAbilityContainer)?.TriggerAbilities(ETriggerCategory.OnTransform);
        yield return default;
    }
}

/// <summary>Makes copies of something where it is.</summary>
class Replicate() : TargetiveAction<IReplicable>(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), 1, 1), ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(target => target.Replicate(Intensity));
}
