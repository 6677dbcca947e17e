namespace Teka.ActionSystem;

abstract class BasePlayerAction(int intensity = 0) : GameAction(null, intensity, 1);

abstract class CombatCycleAction() : GameAction(null, 0, 1);

abstract class BaseRoundAction(Round? round) : CombatCycleAction, ICombatAction
{
    public Round? Round { get; } = round;
}

abstract class BaseTurnAction(Turn? turn) : GameAction(null, 0, 1), ICombatAction
{
    public Turn? Turn { get; } = turn;

    /// <summary>Ends it once: it may have been skipped already.</summary>
    protected static IEnumerator<Wait> End(Turn? turn)
    {
        if (turn != null && !Turn.Concluded.Contains(turn))
            yield return Wait.For(GameTick.RunCoroutine(turn.ResolveEnd()));
    }
}

abstract class BaseEncounterAction() : GameAction(null, 0, 1), ICrossCombatAction;

/// <summary>Changes the shops, camps or treasures of the run, to its end unless an ability says otherwise. No save keeps it: what the heroine owns sets it off again.</summary>
abstract class LastingEncounterAction : BaseEncounterAction, IOngoingAction, ILoadableAction
{
    protected LastingEncounterAction(int intensity = 0) => Intensity = intensity;

    public BaseDuration? Duration { get; set; }

    BaseDuration IOngoingAction.DefaultDuration => BaseDuration.EndOfDungeon;

    protected abstract void Change(BaseDuration duration);

    protected override IEnumerator<Wait> DoResolve()
    {
        yield return default;
        Change(this.GetDuration());
    }
}

/// <summary>An action on cards; by itself on the top card of the draw pile.</summary>
abstract class BaseCardAction(IActionUser? actionUser, BaseTarget? target, int intensity, int repeats) : TargetiveAction<Card>(actionUser, target, intensity, repeats)
{
    protected BaseCardAction(int intensity, int repeats) : this(Player.Hero, new Target(EZone.CombatDeck, ETargetSelection.Top), intensity, repeats) { }
}

/// <summary>An action on characters. While the heroine is dead, abilities can post none but a revival.</summary>
abstract class BaseCharacterAction(IActionUser? actionUser, BaseTarget? target, int intensity, int repeats) : TargetiveAction<ICharacter>(actionUser, target, intensity, repeats)
{
    public override void PostFor(BaseAbility ability)
    {
        if (this is Revive || Player.Hero?.IsDead() != true)
            base.PostFor(ability);
    }
}

abstract class BaseHeroAction(IActionUser? actionUser, BaseTarget? target, int intensity, int repeats) : TargetiveAction<PlayerCharacter>(actionUser, target, intensity, repeats)
{
    protected BaseHeroAction(int intensity, int repeats) : this(Player.Hero, BaseTarget.Hero, intensity, repeats) { }
}

abstract class BaseStatAction(IActionUser? actionUser, BaseTarget? target, EStat stat, float intensity, int repeats)
    : TargetiveAction<IHasStatCollection>(actionUser, target, (int)MathF.Floor(intensity), repeats)
{
    public EStat Stat { get; } = stat;
}

/// <summary>An action on one status by id, or on all that match a condition.</summary>
abstract class BaseStatusAction(IActionUser? actionUser, BaseTarget? target, string statusID, BaseMatch? statusMatching, int stacks, int repeats)
    : TargetiveAction<IHasPermanents>(actionUser, target, stacks, repeats), ICombatAction
{
    public List<StatusModel> Statuses => field ??= ActionModels.Find<StatusModel>(statusID, statusMatching);

    /// <summary>One status after the other, each on all targets together.</summary>
    protected IEnumerator<Wait> ForEachStatus(Func<StatusModel, PermanentCollection, IEnumerator<Wait>> step)
    {
        foreach (StatusModel status in Statuses)
            yield return Wait.For(RessolveSynchronously(target => step(status, target.GetPermanentCollection())));
    }
}

/// <summary>An action on one power by id, or on all that match a condition.</summary>
abstract class BasePowerAction(IActionUser? actionUser, BaseTarget? target, string powerID, BaseMatch? powerMatching, int stacks, int repeats)
    : TargetiveAction<IHasPermanents>(actionUser, target, stacks, repeats), ICombatAction
{
    public string PowerID { get; } = powerID;
    public List<PowerModel> Powers => field ??= ActionModels.Find<PowerModel>(PowerID, powerMatching);

    /// <summary>One power after the other, each on all targets together.</summary>
    protected IEnumerator<Wait> ForEachPower(Func<PowerModel, PermanentCollection, IEnumerator<Wait>> step)
    {
        foreach (PowerModel power in Powers)
            yield return Wait.For(RessolveSynchronously(target => step(power, target.GetPermanentCollection())));
    }

    /// <summary>The powers of a character that are meant.</summary>
    protected List<Power> FindOn(IHasPermanents source)
        => source.GetPermanentCollection().GetAll<Power>(EEffectAffinity.All).FindAll(power => powerMatching?.IsMatch(power) ?? power.GetID() == PowerID);
}

abstract class BasePickupAction<T>(IActionUser? actionUser, BaseTarget? target) : TargetiveAction<T>(actionUser, target, 0, 1), ICrossCombatAction where T : class;
