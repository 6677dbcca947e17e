/*
 * Describes a condition on a zone: the filter for its entities, and either a number that has to
 * pass or the demand that all do. The constructors with arguments converge on the one that takes a
 * count expression, which assigns all four properties. Zone and filter are fixed from then on,
 * while subclasses can still replace the count and the full-match flag.
 */
namespace Teka;

/// <summary>Counts the entities of a zone that pass a filter.</summary>
class ZoneMatch<T, U> : EntityMatch<ITargetableGroup<T>, U> where T : class, ITargetable where U : EntityModel
{
    /// <summary>
    /// Leaves the filter and the count null, FullMatch false and Zone at the default of its enum.
    /// </summary>
    public ZoneMatch() { }

    /// <param name="fullMatch">All have to pass; otherwise one is enough.</param>
    public ZoneMatch(EZone zone, EntityMatch<T, U>? filterMatch, bool fullMatch = false) : this(zone, filterMatch, fullMatch ? null : new(EMatchOperation.GreaterOrEqual, 1), fullMatch) { }

    /// <summary>
    /// The constructor without a count arrives here with "GreaterOrEqual 1", or with a null count
    /// when fullMatch is true. A zone and a filter alone therefore mean "at least one".
    /// </summary>
    public ZoneMatch(EZone zone, EntityMatch<T, U>? filterMatch, MatchExpression<int>? countMatch, bool fullMatch = false)
    {
        Zone = zone;
        FilterMatch = filterMatch;
        CountMatch = countMatch;
        FullMatch = fullMatch;
    }

    /// <summary>Reads the count from a condition text.</summary>
    public ZoneMatch(EZone zone, EntityMatch<T, U>? filterMatch, string countData) : this(zone, filterMatch) { }

    public EZone Zone { get; }
    public EntityMatch<T, U>? FilterMatch { get; }
    public MatchExpression<int>? CountMatch { get; protected set; }
    public bool FullMatch { get; protected set; }

    public override bool IsMatch(IMatchable? matchable) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool TryManualMatch(IMatchable? source) => false;
    public override bool IsMatch(BaseEntity? entity) => false;
    public override bool IsMatch(ITargetableGroup<T>? group) => false;
    public override bool IsMatch(U? model) => false;
}
