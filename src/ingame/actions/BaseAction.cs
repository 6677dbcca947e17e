namespace Teka.ActionSystem;

/// <summary>
/// One effect. An ability holds it as a prototype and posts a clone of it at each firing; the clone shares what the prototype refers to.
/// </summary>
abstract class BaseAction(IActionUser? actionUser, int intensity, int repeats) : ICloneable
{
    public delegate IEnumerator<Wait> ActionNotify();

    /// <summary>Runs with the first resolution; relics show their popup so.</summary>
    public ActionNotify? OnRessolve { get; set; }
    public string? VisualEffect { get; set; }
    public string? SoundEffect { get; set; }
    public IActionUser? ActionUser { get; protected set; } = actionUser;
    public int RessolveCount { get; protected set; }
    public BaseAbility? SourceAbility { get; set; }
    /// <summary>The strength of the effect: an amount, stacks, a level. An ability sets it to its own level.</summary>
    public int Intensity { get; protected set; } = intensity;
    public int Repeats { get; protected set; } = repeats;
    /// <summary>Higher ones resolve first.</summary>
    public int Priority { get; protected set; }

    /// <summary>Immediate actions resolve at once, beside the chain.</summary>
    protected bool IsImmediate { get; private set; }

    protected static ActionChain ActionChain => ActionChain.Instance;

    /// <summary>Puts the action on the chain, once for each repeat. One that its user may not use is refused.</summary>
    public static void Post(BaseAction? action)
    {
        if (action is null or INonRessolveableAction)
            return;
        if (action.IsDisabled())
        {
            SFX.Play("se_102_b_push_n");
            return;
        }
        action.RessolveCount = 0;
        for (int i = 0; i < action.Repeats; i++)
        {
            if (action.IsImmediate)
                GameTick.RunCoroutine(action.RessolveImmediate());
            else if (action is IInteruption)
                ActionChain.EnqueueInteruption(action);
            else if (action is ILateAction)
                ActionChain.EnqueueLateAction(action);
            else
                ActionChain.Enqueue(action);
        }
    }

    /// <summary>Resolves the action at once and once, whatever its user may do.</summary>
    public static Routine? PostImmediate(BaseAction? action)
    {
        if (action is null or INonRessolveableAction)
            return null;
        action.SetImmediate(true);
        return GameTick.RunCoroutine(action.RessolveImmediate());
    }

    public static T? Clone<T>(BaseAction? action) where T : BaseAction => action?.Clone() as T;

    public virtual object Clone() => MemberwiseClone();
    public virtual int GetRessolveCount() => RessolveCount;

    /// <summary>Takes user, strength and target from the ability and posts the action.</summary>
    public virtual void PostFor(BaseAbility ability)
    {
        SetSourceAbility(ability);
        if (IsImmediate)
            GameTick.RunCoroutine(RessolveImmediate());
        else
            Post(this);
    }

    protected virtual void SetSourceAbility(BaseAbility ability)
    {
        SourceAbility = ability;
        ActionUser = ability.Source?.GetUser();
        Intensity = ability.AbilityLevel;
        Repeats = ability.AbilityRepetition;
        VisualEffect = ability.VfxName;
        SoundEffect = ability.SfxName;
        OnRessolve = ability.Source is IPassiveAbilityContainer passive ? passive.TriggerPopup : null;
        (this as IOngoingAction)?.SetDuration(ability.GetDuration());
    }

    /// <summary>Waits until the game's state lets the action resolve, then resolves it.</summary>
    protected abstract IEnumerator<Wait> TryResolve();

    protected virtual IEnumerator<Wait> EndResolve()
    {
        yield return Wait.For(DoResolve());
        RessolveCount++;
        GameEvents.RaiseEvent(new ActionRessolvedEvent(this));
    }

    /// <summary>The effect itself.</summary>
    protected abstract IEnumerator<Wait> DoResolve();

    /// <summary>The effect alone, as a step of another action: not on the chain, without a show and without an event.</summary>
    public IEnumerator<Wait> ResolveWithin() => DoResolve();

    /// <summary>The effect alone, with the user, strength and target of an ability.</summary>
    public IEnumerator<Wait> ResolveFor(BaseAbility? ability)
    {
        if (ability != null)
            SetSourceAbility(ability);
        return DoResolve();
    }

    /// <summary>Lets the player see, and choose, what the ability will hit.</summary>
    public virtual IEnumerator<Wait> Preview(BaseAbility ability) { yield return default; }

    /// <summary>Called before the card that carries the ability is played.</summary>
    public virtual void PrepareFor(BaseAbility ability) { }

    public void SetImmediate(bool isImmediate) => IsImmediate = isImmediate;

    public bool IsDisabled() => ActionUser?.IsActionDisabled(this) ?? false;

    /// <summary>The chain has come to this action.</summary>
    public void Perform() => GameTick.RunCoroutine(BeginRessolve(ActionChain));

    /// <summary>Keeps ordinary actions waiting meanwhile.</summary>
    public IEnumerator<Wait> RessolveImmediate()
    {
        ActionChain chain = ActionChain;
        chain.Lock();
        yield return Wait.For(TryResolve());
        chain.Unlock();
    }

    /// <summary>
    /// Whatever comes of it, the action leaves the chain. At least a frame passes before, so that what it has set off
    /// is on the chain by then and comes before the next one.
    /// </summary>
    IEnumerator<Wait> BeginRessolve(ActionChain chain)
    {
        Routine? resolution = GameTick.RunCoroutine(TryResolve());
        yield return resolution is { HasEnded: false } ? Wait.For(resolution) : default;
        chain.DeQueue();
    }
}
