/*
 * Conditions on single permanents, that is statuses and powers, and on a collection of them.
 * PermanentsMatch adds a stack expression to the entity condition; StatusMatch adds an affinity to
 * that, while PowerMatch only fixes the types and overrides the event test.
 * PermanentCollectionMatch stands outside this hierarchy and holds a sum and a count, each beside
 * a condition of its own.
 */
namespace Teka;

abstract class PermanentsMatch<T, U> : EntityMatch<T, U> where T : class, IPermanent where U : PermanentModel
{
    protected PermanentsMatch() { }

    protected PermanentsMatch(string data) : base(data) { }

    public MatchExpression<int>? StacksMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value) => false;
}

class StatusMatch : PermanentsMatch<Status, StatusModel>
{
    public StatusMatch() { }
    public StatusMatch(string data) : base(data) { }
    /// <summary>
    /// All becomes the operation Any, because equality would compare with the member All itself.
    /// Other affinities take the one-argument constructor, which means Equals: Buff gives "Equals
    /// Buff", All gives "Any All".
    /// </summary>
    public StatusMatch(EEffectAffinity affinity) => AffinityMatch = affinity == EEffectAffinity.All ? new(EMatchOperation.Any, affinity) : new(affinity);

    public MatchExpression<EEffectAffinity>? AffinityMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool IsMatch(Status? entity) => false;
    public override bool IsMatch(StatusModel? model) => false;
}

class PowerMatch : PermanentsMatch<Power, PowerModel>
{
    public PowerMatch() { }
    public PowerMatch(string data) : base(data) { }

    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
}

/// <summary>Tests the summed stacks or the number of a character's statuses or powers.</summary>
class PermanentCollectionMatch<T> : BaseMatch where T : class, IPermanent
{
    public MatchExpression<int>? SumMatch { get; init; }
    public BaseMatch? SumCondition { get; init; }
    public MatchExpression<int>? CountMatch { get; init; }
    public BaseMatch? CountCondition { get; init; }

    public override bool IsMatch(IMatchable? matchable) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    /// <summary>
    /// Passes the source to the IMatchable overload, so a manual test and a normal one give the
    /// same answer.
    /// </summary>
    public override bool TryManualMatch(IMatchable? source) => IsMatch(source);
}
