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

    protected static ActionChain ActionChain => ActionChain.Instance;

    public static void Post(BaseAction? action) { }
    public static void PostImmediate(BaseAction? action) { }
    public static T? Clone<T>(BaseAction? action) where T : BaseAction => action?.Clone() as T;

    public virtual object Clone() => MemberwiseClone();
    public virtual int GetRessolveCount() => RessolveCount;
    /// <summary>Takes user, strength and target from the ability and posts the action.</summary>
    public virtual void PostFor(BaseAbility ability) { }
    protected virtual void SetSourceAbility(BaseAbility ability) { }
    /// <summary>Waits until the game's state lets the action resolve, then resolves it.</summary>
    protected abstract IEnumerator<Wait> TryResolve();
    protected virtual IEnumerator<Wait> EndResolve() { yield break; }
    /// <summary>The effect itself.</summary>
    protected abstract IEnumerator<Wait> DoResolve();
    /// <summary>Lets the player see, and choose, what the ability will hit.</summary>
    public virtual IEnumerator<Wait> Preview(BaseAbility ability) { yield break; }
    /// <summary>Called before the card that carries the ability is played.</summary>
    public virtual void PrepareFor(BaseAbility ability) { }

    /// <summary>Immediate actions resolve at once, beside the chain.</summary>
    public void SetImmediate(bool isImmediate) { }
    public bool IsDisabled() => false;
    public void Perform() { }
    public IEnumerator<Wait> RessolveImmediate() { yield break; }
}

/// <summary>The base of all actions that resolve: the state of the game decides when.</summary>
abstract class GameAction(IActionUser? actionUser, int intensity, int repeats) : BaseAction(actionUser, intensity, repeats)
{
    protected override IEnumerator<Wait> TryResolve() { yield break; }
}
