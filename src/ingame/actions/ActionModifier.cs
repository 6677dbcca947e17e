namespace Teka.ActionSystem;

/// <summary>A change of all actions of one kind that a character uses. It works through the level of the abilities that post them.</summary>
class ActionModifier : Modifier
{
    public ActionModifier(EStat targetStat, float value, EModifierType modifierType) : base(targetStat, value, modifierType) { }
    public ActionModifier(EStat targetStat, float value, EModifierType modifierType, EEffectAffinity affinity) : base(targetStat, value, modifierType, affinity) { }
    public ActionModifier(EStat targetStat, EModifierType modifierType, EEffectAffinity affinity, float value, int order) : base(targetStat, modifierType, affinity, value, order) { }
}

static class ModifyAction
{
    /// <summary>The action for a kind of actions known by its class only; none where it is no action.</summary>
    public static BaseAction? Create(Type? actionType, ActionModifier actionModifier) => ActionModels.Make(typeof(ModifyAction<>), actionType, actionModifier);
}

class ModifyAction<T>(IActionUser? actionUser, BaseTarget? target, ActionModifier actionModifier, BaseDuration? duration)
    : TargetiveAction<ICharacter>(actionUser, target, 0, 1), ICrossCombatAction, IOngoingAction where T : BaseAction
{
    public ModifyAction(ActionModifier actionModifier) : this(null, null, actionModifier, null) { }

    protected ActionModifier ActionModifier { get; } = actionModifier;

    public BaseDuration? Duration { get; set; } = duration;

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(Modify);

    IEnumerator<Wait> Modify(ICharacter character)
    {
        var modifier = new ActionModifier(ActionModifier.TargetStat, Intensity, ActionModifier.ModifierType);
        yield return Wait.For(character.AddActionModifier<T>(modifier, this.GetDuration()));
        yield return default;
    }
}
