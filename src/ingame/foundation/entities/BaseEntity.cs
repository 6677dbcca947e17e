namespace Teka;

/// <summary>An entity over any model and view; <see cref="Entity{T, U}"/> is the typed base of nearly all of them. This file holds its model and view, the other one what it hears.</summary>
abstract partial class BaseEntity : IEntity, IMatchable
{
    EntityModel? model;
    EntityView? view;

    protected BaseEntity(EntityModel? model = null, EntityView? view = null)
    {
        this.model = model;
        if (!view.Exists())
            return;
        this.view = view;
        if (GetName() is { Length: > 0 } name)
            view.Object.Name = name;
    }

    /// <summary>The attached view or none; never fetches. One that was destroyed counts as none.</summary>
    public EntityView? RawView => view.Exists() ? view : null;

    /// <summary>The run-time class of the attached view.</summary>
    public Type? ViewType => RawView?.GetType();

    /// <summary>A new entity of class T made through its constructor that takes the model.</summary>
    public static T? Instantiate<T>(EntityModel? model) where T : class => model == null ? null : EntityMaker.Make(typeof(T), model) as T;

    public static BaseEntity? Instantiate(Type entityType, EntityModel? model) => model == null ? null : EntityMaker.Make(entityType, model) as BaseEntity;

    /// <summary>An entity of the same class that shares the model.</summary>
    public IEntity? NewCopy() => Instantiate(GetType(), model);

    public string GetID() => model?.ID ?? NameWithoutModel;

    public string GetName() => model?.Name ?? NameWithoutModel;

    public virtual string GetRawDescription() => model?.Description ?? "";

    public virtual string GetDescriptionDisplay() => model?.Description ?? "";

    public EntityModel? GetModel() => model;

    public T? GetModelAs<T>() where T : class => model as T;

    public EntityView? GetView() => view = AssertView(view);

    public EntityView? GetRawView() => RawView;

    /// <param name="autoFetch">Answers a further view of the pools, which nobody attaches, where the entity's own is no T.</param>
    public T? GetViewAs<T>(bool autoFetch = false) where T : EntityView => GetView() as T ?? (autoFetch ? GameView.Fetch<T>() : null);

    public SceneObject? GetTransform() => GetView()?.Object;

    public SceneObject? GetViewRect() => GetView()?.Rect;

    public Canvas? GetViewCanvas() => GetView()?.ViewCanvas;

    public void SetView(EntityView? view) => this.view = view;

    public void SetParent(SceneObject? parent, bool rescale = true, bool recenter = true)
    {
        if (GetView() is not { } moved || !parent.Exists())
            return;
        moved.Object.SetParent(parent);
        if (rescale)
            moved.Object.Scale = Vector2.One;
        if (recenter)
            moved.Object.LocalPosition = default;
    }

    public void SetDimensions(Vector2 size) => GetView()?.SetDimensions(size);

    public virtual void ShowView(SceneObject? parent = null)
    {
        if (GetView() is not { } shown)
            return;
        SetParent(parent);
        RefreshView();
        // An entity that finds that it has nothing to show gives its view away.
        if (RawView != shown)
            return;
        shown.Show();
        RegisterToInput();
    }

    public abstract void RefreshView();

    public abstract void HideView();

    public abstract void TrashView();

    public void EnableSorting(ESortingLayer layer, int order) => GetView()?.EnableSorting(layer, order);

    public void DisableSorting(ESortingLayer layer) => RawView?.DisableSorting(layer, 0);

    public virtual float Animate(string trigger)
    {
        Animator? animator = GetView()?.GetAnimator();
        if (!CanPlay(animator, trigger))
            return 0;
        animator.SetTrigger(trigger);
        return animator.StateLength;
    }

    public IEnumerator<Wait> WaitForAnimation(string trigger, float waitRatio = 1) => WaitForAnimation(RawView?.GetAnimator(), trigger, waitRatio);

    /// <param name="waitRatio">The part of the animation that is waited for.</param>
    public static IEnumerator<Wait> WaitForAnimation(Animator? animator, string trigger, float waitRatio = 1)
    {
        const float Start = 0.15f;
        if (!CanPlay(animator, trigger))
            yield break;
        animator.SetTrigger(trigger);
        // By then the new state plays, and its length can be asked for.
        yield return Start;
        yield return default;
        yield return default;
        if (animator.Exists())
            yield return Math.Max(Start, waitRatio * animator.StateLength - Start);
    }

    /// <summary>Gives a usable view: the given one when it exists, else one from the pools.</summary>
    protected virtual EntityView? AssertView(EntityView? view) => view.Exists() ? view : null;

    protected void SetModel(EntityModel? model)
    {
        this.model = model;
        RefreshView();
    }

    /// <summary>Parks the view in the pool of T; it stays attached.</summary>
    protected virtual void Hide<T>() where T : EntityView
    {
        if (RawView is { } hidden)
        {
            hidden.Hide();
            GameView.SendToStandby<T>(hidden);
        }
        UnRegisterFromInput();
    }

    /// <summary>Gives the view back to the pool of T.</summary>
    protected virtual void Trash<T>() where T : EntityView
    {
        if (view == null)
            return;
        Hide<T>();
        GameView.Return<T>(view);
        view = null;
    }

    string NameWithoutModel => $"{GetType().Name}_WithoutModel";

    static bool CanPlay([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] Animator? animator, string trigger)
        => animator.Exists() && animator.Object.IsActive && animator.HasParameter(trigger);
}
