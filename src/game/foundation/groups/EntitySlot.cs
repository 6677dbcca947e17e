namespace Teka;

/// <summary>A place for one entity's view in another view's template.</summary>
class EntitySlot : Component
{
    /// <summary>Show where the place is while a template is written.</summary>
    [Authored] Graphic? slotGizmo;
    [Authored] SceneObject? sampleView;

    public BaseEntity? Entity { get; private set; }
    public EntityView? View { get; private set; }
    [Authored] protected Image? SlotBackground { get; set; }
    /// <summary>Where it lay at first.</summary>
    protected Vector2 IdlePosition { get; private set; }
    protected Vector2 IdleScale { get; private set; } = Vector2.One;

    protected sealed override void OnCreate() => OnAwake();

    protected virtual void OnAwake()
    {
        sampleView.Turn(false);
        slotGizmo.Turn(false);
        (IdlePosition, IdleScale) = (Object.LocalPosition, Object.Scale);
    }

    /// <summary>Does nothing where somebody sits already.</summary>
    public virtual void Set(IEntity? entity, bool adjustDimensions = false)
    {
        if (entity != null && IsEmpty())
            ForceSet(entity, adjustDimensions);
    }

    public void ForceSet(IEntity entity, bool adjustDimensions = false)
    {
        entity.ShowView(Object);
        Entity = entity as BaseEntity;
        View = entity.GetView();
        if (View is not { } view)
            return;
        if (adjustDimensions)
            view.SetDimensions(Object.Size);
        view.Object.Turn = 0;
    }

    /// <summary>Forgets who sits here; the view stays as it is.</summary>
    public virtual void Clear() => (Entity, View) = (null, null);

    public bool IsEmpty() => !View.Exists();
}
