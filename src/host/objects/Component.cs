using System.Diagnostics.CodeAnalysis;

namespace Host;

/// <summary>
/// A piece of behaviour on a <see cref="SceneObject"/>. Its life: injected, <see cref="OnCreate"/> when its object is first active,
/// <see cref="OnEnable"/>, <see cref="OnStart"/> before its first update, <see cref="OnDisable"/>, <see cref="OnDestroy"/>.
/// Who implements <see cref="IUpdate"/>, <see cref="IMove"/>, <see cref="ILateUpdate"/> or <see cref="ILayout"/> is called once a frame while active.
/// </summary>
public abstract class Component
{
    internal const byte ListedForUpdate = 1, ListedForMove = 2, ListedForLateUpdate = 4, ListedForLayout = 8;

    static readonly SceneObject Nowhere = SceneObject.Detached("nowhere");

    SceneObject? owner;
    bool isCreated, isStarted;

    /// <summary>Fills services into every new component before anything else happens to it.</summary>
    public static Action<Component>? Injector { get; set; }

    /// <summary>The object it sits on. Of a component that was never added to one, an empty object that is nowhere.</summary>
    public SceneObject Object => owner ?? Nowhere;

    public bool IsDestroyed { get; private set; }

    /// <summary>Its own switch; see <see cref="IsActive"/> for whether it counts.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>Whether it is enabled on an active object.</summary>
    public bool IsActive { get; private set; }

    /// <summary>In which of the frame's lists it stands.</summary>
    internal byte Listed { get; set; }

    protected virtual void OnCreate() { }
    protected virtual void OnEnable() { }
    protected virtual void OnStart() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Starts a routine that ends with this component's object. Its first step has run when this returns.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Object.StartRoutine(steps);

    public void Destroy()
    {
        if (IsDestroyed)
            return;
        Retire();
        owner?.Forget(this);
    }

    internal void Join(SceneObject to)
    {
        owner = to;
        Injector?.Invoke(this);
    }

    /// <summary>Brings the component in line with its switch and its object's.</summary>
    internal void Refresh()
    {
        bool active = Enabled && !IsDestroyed && owner is { IsActive: true };
        if (owner is { IsActive: true } && !isCreated && !IsDestroyed)
        {
            isCreated = true;
            Call(OnCreate);
            active &= Enabled && owner.IsActive;
        }
        if (active == IsActive)
            return;
        IsActive = active;
        if (active)
        {
            Frame.List(this);
            Call(OnEnable);
        }
        else
        {
            Call(OnDisable);
        }
    }

    internal void BeforeFirstUpdate()
    {
        if (isStarted)
            return;
        isStarted = true;
        Call(OnStart);
    }

    internal bool NeedsStart => !isStarted;

    internal void Retire()
    {
        if (IsDestroyed)
            return;
        if (IsActive)
        {
            IsActive = false;
            Call(OnDisable);
        }
        IsDestroyed = true;
        if (isCreated)
            Call(OnDestroy);
    }

    void Call(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Log.Error(error, $"{GetType().Name}.{step.Method.Name} on {Object.Name}");
        }
    }
}

/// <summary>Called once a frame, before the routines.</summary>
public interface IUpdate { void Update(); }

/// <summary>Called once a frame after the routines: for what moves by itself, such as animators and particles.</summary>
public interface IMove
{
    /// <param name="seconds">Game time to go on by.</param>
    void Move(float seconds);
}

/// <summary>Called once a frame when everything has moved.</summary>
public interface ILateUpdate { void LateUpdate(); }

/// <summary>Places its object's children. Called last before drawing, parents before children, and only when something below has changed.</summary>
public interface ILayout { void Arrange(); }

public static class Existence
{
    /// <summary>Whether an object is there and not destroyed. Routines outlive what they touch, so ask this where it matters; <c>?.</c> does not.</summary>
    public static bool Exists([NotNullWhen(true)] this SceneObject? thing) => thing is { IsDestroyed: false };

    /// <inheritdoc cref="Exists(SceneObject?)"/>
    public static bool Exists([NotNullWhen(true)] this Component? thing) => thing is { IsDestroyed: false };
}
