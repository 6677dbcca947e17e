/*
 * Bars kinds of actions, lifts such bars, and keeps matching statuses or powers away. Each action
 * starts its step on all selected targets in one frame and waits for all. The static factories
 * close the generic class over a type known only at run time and use its constructor without
 * arguments. An ability that posts an action replaces the target and duration set there.
 */
namespace Teka.ActionSystem;

static class Disable
{
    /// <inheritdoc cref="ModifyAction.Create"/>
    public static BaseAction? Create(Type? actionType) => ActionModels.Make(typeof(Disable<>), actionType);
}

static class Enable
{
    /// <inheritdoc cref="ModifyAction.Create"/>
    public static BaseAction? Create(Type? actionType) => ActionModels.Make(typeof(Enable<>), actionType);
}

class Disable<T>(IActionUser? actionUser, BaseTarget? target, BaseDuration? duration)
    : TargetiveAction<IActionUser>(actionUser, target, 0, 1), ICrossCombatAction, IOngoingAction, ILoadableAction where T : BaseAction
{
    public Disable() : this(Player.Hero, BaseTarget.Hero, null) { }
    /// <summary>
    /// Passing a duration, even null, moves the target from the heroine to a random enemy.
    /// </summary>
    public Disable(BaseDuration? duration) : this(Player.Hero, BaseTarget.RandomEnemy, duration) { }

    public BaseDuration? Duration { get; set; } = duration;

    /// <summary>
    /// GetDuration stores the default when Duration is null, so all targets get the same duration
    /// object.
    /// </summary>
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(user => user.Disable<T>(this.GetDuration()));
}

class Enable<T>(IActionUser? actionUser, BaseTarget? target) : TargetiveAction<IActionUser>(actionUser, target, 0, 1), ICrossCombatAction where T : BaseAction
{
    public Enable() : this(Player.Hero, BaseTarget.Hero) { }

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(user => user.Enable<T>());
}

/// <summary>Keeps statuses or powers that match away from a character. T is <see cref="Status"/> or <see cref="Power"/>.</summary>
class Prevent<T>(IActionUser? actionUser, BaseTarget? target, BaseMatch? condition, int intensity, int repeats)
    : BaseCharacterAction(actionUser, target, intensity, repeats), ICrossCombatAction, IOngoingAction, ILoadableAction where T : class, IPermanent
{
    public Prevent(BaseMatch? condition, int intensity, int repeats) : this(null, null, condition, intensity, repeats) { }

    public BaseDuration? Duration { get; set; }
    protected BaseMatch? Condition { get; } = condition;

    /// <summary>
    /// Takes the place of the interface's EndOfCombat when no duration is given.
    /// </summary>
    BaseDuration IOngoingAction.DefaultDuration => new ActionDuration<PreventPermanentEvent<T>>(EDurationType.PreventPermanent, 1, false, ETriggerDispatcher.Any);

    protected override IEnumerator<Wait> DoResolve()
    {
        // An empty AND stands in for a missing condition, so AddPrevention is not handed null.
        BaseMatch matching = Condition ?? new AND();
        return RessolveSynchronously(character => character.AddPrevention<T>(matching, this.GetDuration(), Intensity));
    }
}
