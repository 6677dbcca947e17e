namespace Teka;

/// <summary>A place for one entity's view in another view's template.</summary>
class EntitySlot : Component
{
    [Authored] Image? slotBackground;
    /// <summary>Shows the place while the template is drawn, and never in play.</summary>
    [Authored] Image? slotGizmo;
    [Authored] SceneObject? sampleView;

    public BaseEntity? Entity { get; private set; }
    public EntityView? View { get; private set; }
    protected Image? SlotBackground => slotBackground;
    /// <summary>Where the place lay when it was made.</summary>
    protected Vector2 IdlePosition { get; private set; }
    protected Vector2 IdleScale { get; private set; } = Vector2.One;

    protected sealed override void OnCreate()
    {
        sampleView.Turn(false);
        slotGizmo.Turn(false);
        IdlePosition = Object.LocalPosition;
        IdleScale = Object.Scale;
        OnAwake();
    }

    protected virtual void OnAwake() { }

    /// <summary>Seats the entity unless the place is taken.</summary>
    public virtual void Set(IEntity? entity, bool adjustDimensions = false)
    {
        if (entity != null && IsEmpty())
            ForceSet(entity, adjustDimensions);
    }

    public void ForceSet(IEntity entity, bool adjustDimensions = false)
    {
        entity.ShowView(Object);
        Entity = entity as BaseEntity;
        View = entity.GetRawView();
        if (!View.Exists())
            return;
        if (adjustDimensions)
            View.SetDimensions(Object.Size);
        View.Object.Turn = 0;
    }

    /// <summary>Forgets who was here. The view stays where it is.</summary>
    public virtual void Clear()
    {
        Entity = null;
        View = null;
    }

    public bool IsEmpty() => !View.Exists();
}
