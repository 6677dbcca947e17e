namespace Teka;

/// <summary>Counts the entities of a zone that pass a filter. Whoever is asked about, unless it is such a group itself, the zone answers.</summary>
class ZoneMatch<T, U> : EntityMatch<ITargetableGroup<T>, U> where T : class, ITargetable where U : EntityModel
{
    /// <param name="fullMatch">All have to pass; otherwise one is enough.</param>
    public ZoneMatch(EZone zone, EntityMatch<T, U>? filterMatch, bool fullMatch = false) : this(zone, filterMatch, fullMatch ? null : new(EMatchOperation.GreaterOrEqual, 1), fullMatch) { }

    public ZoneMatch(EZone zone, EntityMatch<T, U>? filterMatch, MatchExpression<int>? countMatch, bool fullMatch = false)
    {
        Zone = zone;
        FilterMatch = filterMatch;
        CountMatch = countMatch;
        FullMatch = fullMatch;
    }

    /// <param name="countData">The whole condition text: "hand(card(type==Skill))>=2", or with "only" at its end.</param>
    public ZoneMatch(EZone zone, EntityMatch<T, U>? filterMatch, string countData) : this(zone, filterMatch, countMatch: null)
    {
        string count = countData.Replace($"({RegexUtils.ExtractBetweenInnermost(countData, '(', ')')})", "");
        FullMatch = count.Contains("only", StringComparison.OrdinalIgnoreCase);
        if (!FullMatch)
            CountMatch = MatchExpression.CountExpression(count);
        if (!FullMatch && CountMatch is null or { Operation: EMatchOperation.Any })
            ConditionFaults.Report($"'{countData}' always holds; end it with a count such as '>=1' or with 'only'");
    }

    public EZone Zone { get; }
    public EntityMatch<T, U>? FilterMatch { get; }
    public MatchExpression<int>? CountMatch { get; }
    public bool FullMatch { get; }

    public override bool IsMatch(IMatchable? matchable) => matchable is BaseEntity or EntityModel ? base.IsMatch(matchable) : IsMatchInZone();
    public override bool IsMatch(GameplayEvent? gameplayEvent) => IsMatchInZone();
    public override bool TryManualMatch(IMatchable? source) => IsMatchInZone();

    public override bool IsMatch(ITargetableGroup<T>? group) => (group ?? ZoneManager.GetZoneOf<T>(Zone)?.Group) is { } tested && IsCountMatch(tested.GetEntities());

    /// <summary>Counts the entities that were made of this very model.</summary>
    public override bool IsMatch(U? model)
    {
        if (ZoneManager.GetZoneOf<T>(Zone)?.Group is not { } group)
            return false;
        int count = 0;
        foreach (T entity in group.GetEntities())
            if (ReferenceEquals(entity.GetModel(), model))
                count++;
        return CountMatch.IsMatchOrEmpty(count);
    }

    public override string ToString() => $" in {UtilEnum.NameOf(Zone)} [{FilterMatch}]  [{CountMatch}]";

    /// <summary>Only entities of the zone's own kind count: the heroine is none of the allies.</summary>
    protected bool IsCountMatch<E>(List<E> entities) where E : class, ITargetable
    {
        int all = 0, passing = 0;
        foreach (E entity in entities)
        {
            if (entity is not T)
                continue;
            all++;
            if (FilterMatch.IsMatchOrEmpty(entity))
                passing++;
        }
        return FullMatch ? all > 0 && passing == all : CountMatch.IsMatchOrEmpty(passing);
    }

    bool IsMatchInZone() => IsMatch((ITargetableGroup<T>?)null);
}
