namespace Teka;

/// <summary>A place for one entity's view in another view's template.</summary>
class EntitySlot : Component
{
    public BaseEntity? Entity => null;
    public EntityView? View => null;
    protected Image? SlotBackground => null;
    protected Vector2 IdlePosition => default;
    protected Vector2 IdleScale => Vector2.One;

    protected virtual void OnAwake() { }

    public virtual void Set(IEntity? entity, bool adjustDimensions = false) { }

    public void ForceSet(IEntity entity, bool adjustDimensions = false) { }

    public virtual void Clear() { }

    public bool IsEmpty() => true;
}
