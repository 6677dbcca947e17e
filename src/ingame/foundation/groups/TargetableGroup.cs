namespace Teka;

/// <summary>A group that can be the contents of a zone.</summary>
interface ITargetableGroup<T> : IEntityGroup<T> where T : ITargetable
{
    /// <summary>Tells every member that it is in this zone now.</summary>
    void EnterZone(Zone<T> zone);
}

abstract class TargetableGroup<T, M, U> : EntityGroup<T, M, U>, ITargetableGroup<T>
    where T : ITargetable where M : EntityGroupModel where U : EntityGroupView
{
    protected TargetableGroup(M? model, IEnumerable<T>? entities) : base(model, entities) { }

    protected TargetableGroup(M? model, U? view, IEnumerable<T>? entities) : base(model, view, entities) { }

    public virtual void EnterZone(Zone<T> zone)
    {
        foreach (T member in GetEntities())
            member?.SetCurrentZone(zone.ZoneType);
    }
}
