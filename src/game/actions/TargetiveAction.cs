namespace Teka.ActionSystem;

/// <summary>An action on what its target selects. Each posting selects with a target of its own.</summary>
abstract class TargetiveAction<T>(IActionUser? actionUser, BaseTarget? target, int intensity, int repeats) : GameAction(actionUser, intensity, repeats), ITargetiveAction
    where T : class
{
    public BaseTarget? Target { get; set; } = target;
    public List<T> Targets => [];

    public override void PostFor(BaseAbility ability) { }
    protected override void SetSourceAbility(BaseAbility ability) { }
    protected override IEnumerator<Wait> EndResolve() { yield break; }
    public override IEnumerator<Wait> Preview(BaseAbility ability) { yield break; }
    /// <summary>Starts the effect on all targets in the same frame and waits for all.</summary>
    protected IEnumerator<Wait> RessolveSynchronously(Func<T, IEnumerator<Wait>> action) { yield break; }
    /// <summary>One target after the other.</summary>
    protected IEnumerator<Wait> RessolveAsynchronously(Func<T, IEnumerator<Wait>> action) { yield break; }
}

/// <summary>An action on cards; by itself on the top card of the draw pile.</summary>
abstract class BaseCardAction(IActionUser? actionUser, BaseTarget? target, int intensity, int repeats) : TargetiveAction<Card>(actionUser, target, intensity, repeats)
{
    protected BaseCardAction(int intensity, int repeats) : this(Player.Hero, new Target(EZone.CombatDeck, ETargetSelection.Top), intensity, repeats) { }
}

/// <summary>An action on characters. While the heroine is dead, abilities can post none but her revival.</summary>
abstract class BaseCharacterAction(IActionUser? actionUser, BaseTarget? target, int intensity, int repeats) : TargetiveAction<ICharacter>(actionUser, target, intensity, repeats)
{
    public override void PostFor(BaseAbility ability) { }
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
    public StatusModel? Status => null;
    public List<StatusModel> Statuses => [];
    protected string StatusID { get; } = statusID;
    protected BaseMatch? StatusMatching { get; } = statusMatching;
}

/// <summary>An action on one power by id, or on all that match a condition.</summary>
abstract class BasePowerAction(IActionUser? actionUser, BaseTarget? target, string powerID, BaseMatch? powerMatching, int stacks, int repeats)
    : TargetiveAction<IHasPermanents>(actionUser, target, stacks, repeats), ICombatAction
{
    public string PowerID { get; } = powerID;
    public BaseMatch? PowerMatching { get; } = powerMatching;
    public PowerModel? PowerModel => null;
    public List<PowerModel> Powers => [];
}

abstract class BasePickupAction<T>(IActionUser? actionUser, BaseTarget? target) : TargetiveAction<T>(actionUser, target, 0, 1), ICrossCombatAction where T : class;
