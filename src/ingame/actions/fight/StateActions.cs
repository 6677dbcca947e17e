/*
 * Changes what characters plan, own or can spend, apart from their life and block. Most of these
 * hand a small step to the base class, which runs it for the targets. Ambush has no target and
 * works on the count of ambush rounds that Round holds. Steal needs a second step after its
 * targets are done, to pay the thief.
 */
namespace Teka.ActionSystem;

/// <summary>Makes an enemy plan another of his skills.</summary>
class ChangeIntention(string intentionID) : TargetiveAction<AiCharacter>(Player.Hero, BaseTarget.RandomEnemy, 0, 1), ICombatAction
{
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(Change);

    IEnumerator<Wait> Change(AiCharacter ai)
    {
        yield return default;
        // If several options give a skill with this ID, the last one is taken. If none does, the
        // enemy keeps his plan.
        if (ai.SkillOptions.Select(option => option.GetSkill(ai)).LastOrDefault(skill => skill?.GetID() == intentionID) is { } skill)
            ai.SetIntent(skill);
    }
}

/// <summary>The enemies begin the next battles.</summary>
class Ambush(IActionUser? actionUser, int intensity, int repeats) : GameAction(actionUser, intensity, repeats), ICrossCombatAction, IOngoingAction
{
    public BaseDuration? Duration { get; set; }

    protected override IEnumerator<Wait> DoResolve()
    {
        // Goes on as a modifier that carries Duration, so the base number itself is not written
        // to.
        Round.AmbushRounds.AddModifier(Modifier.PlusOne(Duration, Round.AmbushRounds));
        yield return default;
    }
}

/// <summary>Takes gold from the heroine, or makes some at the enemies' cost.</summary>
class Steal(IActionUser? actionUser, BaseTarget? target, int amount) : BaseCharacterAction(actionUser, target, amount, 1), ICrossCombatAction
{
    public Steal(int amount) : this(Player.Hero, BaseTarget.RandomEnemy, amount) { }

    protected override IEnumerator<Wait> DoResolve()
    {
        // Held in a list, so that those who are robbed and those who are counted below are the
        // same.
        List<ICharacter> victims = Targets;
        yield return Wait.For(RessolveSynchronously(victims, Mug));
        // Counted by victims and not by what they had: an intensity of 5 and 2 victims make 10.
        // With no victim it is 0.
        int total = Intensity * victims.Count;
        if (ActionUser is PlayerCharacter)
            PlayerInventory.AddGold(total);
        else if (ActionUser is AiCharacter thief)
            thief.Steal(total);
    }

    IEnumerator<Wait> Mug(ICharacter victim)
    {
        // Only the heroine pays here. Other victims lose nothing and just raise the total.
        if (victim is PlayerCharacter)
            yield return Wait.For(LoseGold.Take(Intensity));
    }
}

/// <summary>
/// HarvestMana posts this one for its kill.
/// </summary>
class Energize(IActionUser? actionUser, int amount, int repeats) : BaseHeroAction(actionUser, BaseTarget.Hero, amount, repeats), ICombatAction
{
    public Energize(int amount, int repeats) : this(Player.Hero, amount, repeats) { }

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(hero => hero.GainEnergy(Intensity, ActionUser));
}

class ResetEnergy() : BaseHeroAction(Player.Hero, BaseTarget.Hero, 0, 1), ICombatAction
{
    /// <summary>An ability without a target means the heroine.</summary>
    protected override IEnumerator<Wait> DoResolve()
        => Target == null && Player.Hero is { } hero ? hero.ResetEnergy() : RessolveSynchronously(each => each.ResetEnergy());
}

/// <summary>Changes a stat itself, for good.</summary>
class LevelUp(EStat stat, EModifierType changeType, float amount, int repeats) : BaseStatAction(Player.Hero, BaseTarget.Hero, stat, amount, repeats), ICrossCombatAction, ILoadableAction
{
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(DoLevelUp);

    IEnumerator<Wait> DoLevelUp(IHasStatCollection target)
    {
        // Only Substruction turns the sign; any other type adds. An amount of 2 takes a raw value
        // of 10 to 8 or to 12. A target without the stat is passed over.
        if (target.GetStat(Stat) is { } grown)
            grown.RawValue += changeType == EModifierType.Substruction ? -Intensity : Intensity;
        yield return default;
    }
}
