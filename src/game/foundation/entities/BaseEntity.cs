namespace Teka;

/// <summary>An entity over any model and view; <see cref="Entity{T, U}"/> is the typed base of nearly all of them.</summary>
abstract class BaseEntity : IEntity, IMatchable
{
    protected BaseEntity(EntityModel? model = null, EntityView? view = null) { }

    public EntityView? RawView => null;
    /// <summary>The run-time class of the attached view.</summary>
    public Type? ViewType => null;

    /// <summary>A new entity of class T made through its constructor that takes the model.</summary>
    public static T? Instantiate<T>(EntityModel? model) where T : class => null;

    public static BaseEntity? Instantiate(Type entityType, EntityModel? model) => null;

    public IEntity? NewCopy() => null;

    public string GetID() => "";

    public string GetName() => "";

    public virtual string GetRawDescription() => "";

    public virtual string GetDescriptionDisplay() => "";

    public EntityModel? GetModel() => null;

    public T? GetModelAs<T>() where T : class => null;

    public EntityView? GetView() => null;

    public EntityView? GetRawView() => null;

    public T? GetViewAs<T>(bool autoFetch = false) where T : EntityView => null;

    public SceneObject? GetTransform() => null;

    public SceneObject? GetViewRect() => null;

    public Canvas? GetViewCanvas() => null;

    public void SetView(EntityView? view) { }

    public void SetParent(SceneObject? parent, bool rescale = true, bool recenter = true) { }

    public void SetDimensions(Vector2 size) { }

    public virtual void ShowView(SceneObject? parent = null) { }

    public abstract void RefreshView();

    public abstract void HideView();

    public abstract void TrashView();

    public void EnableSorting(ESortingLayer layer, int order) { }

    public void DisableSorting(ESortingLayer layer) { }

    public virtual float Animate(string trigger) => 0;

    public IEnumerator<Wait> WaitForAnimation(string trigger, float waitRatio = 1) { yield break; }

    public static IEnumerator<Wait> WaitForAnimation(Animator? animator, string trigger, float waitRatio = 1) { yield break; }

    /// <summary>Gives a usable view: the given one when it exists, else one from the pools.</summary>
    protected virtual EntityView? AssertView(EntityView? view) => view;

    protected void SetModel(EntityModel? model) { }

    protected void Listen<T>(GameEvents.EventDelegate<T> listener) where T : BaseEvent { }

    protected void StopListening<T>(GameEvents.EventDelegate<T> listener) where T : BaseEvent { }

    protected void Raise<T>(T gameEvent) where T : BaseEvent { }

    /// <summary>Parks the view in the pool of T.</summary>
    protected virtual void Hide<T>() where T : EntityView { }

    /// <summary>Gives the view back to the pool of T.</summary>
    protected virtual void Trash<T>() where T : EntityView { }
}
