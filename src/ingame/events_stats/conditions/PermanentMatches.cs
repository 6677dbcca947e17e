/*
 * Tests statuses and powers, either one at a time or as everything a character carries.
 * PermanentsMatch reads the stacks test and splits the question in two: IsAbout covers what the
 * permanent is, IsMatch can add how many stacks it has. StatusMatch uses both and adds affinity.
 * PermanentCollectionMatch goes through a character's permanents of kind T, uses other conditions
 * as filters, and compares totals.
 */
namespace Teka;

/// <summary>A condition on statuses or powers.</summary>
abstract class PermanentsMatch<T, U> : EntityMatch<T, U> where T : class, IPermanent where U : PermanentModel
{
    protected PermanentsMatch() { }

    protected PermanentsMatch(string data) : base(data) { }

    /// <summary>
    /// Only StatusMatch compares it, and only for a status in play, since a model has no current
    /// stacks.
    /// </summary>
    public MatchExpression<int>? StacksMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value)
    {
        // An unreadable number falls through to the base, which does not know "stacks" and so has
        // the clause reported.
        if (!property.Equals("stacks", StringComparison.OrdinalIgnoreCase) || ReadNumber(operation, value) is not { } stacks)
            return base.TryParse(operation, property, value);
        StacksMatch = stacks;
        return true;
    }

    /// <summary>Everything but the stacks.</summary>
    public virtual bool IsAbout(T? permanent) => base.IsMatch(permanent);

    /// <summary>Events that are not about such a permanent pass.</summary>
    public override bool IsMatch(GameplayEvent? gameplayEvent) => gameplayEvent is not BasePermanentEvent<T> permanentEvent || IsMatch(permanentEvent.Permanent);
}

class StatusMatch : PermanentsMatch<Status, StatusModel>
{
    public StatusMatch() { }
    public StatusMatch(string data) : base(data) { }
    /// <summary>
    /// EEffectAffinity.All gives a test that each affinity passes.
    /// </summary>
    public StatusMatch(EEffectAffinity affinity) => AffinityMatch = MatchExpression.TestFor(affinity, EEffectAffinity.All);

    public MatchExpression<EEffectAffinity>? AffinityMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value)
    {
        if (!property.Equals("affinity", StringComparison.OrdinalIgnoreCase) || ReadMember<EEffectAffinity>(operation, value) is not { } affinity)
            return base.TryParse(operation, property, value);
        AffinityMatch = affinity;
        return true;
    }

    /// <summary>
    /// Leaves the stacks out, so a caller can ask which status it is without regard to its amount.
    /// </summary>
    public override bool IsAbout(Status? permanent) => base.IsAbout(permanent) && AffinityMatch.IsMatchOrEmpty(permanent!.GetAffinity());
    /// <summary>
    /// IsAbout has refused null by the time the stacks are read.
    /// </summary>
    public override bool IsMatch(Status? entity) => IsAbout(entity) && StacksMatch.IsMatchOrEmpty(entity!.Stacks.CurrentValue);
    public override bool IsMatch(StatusModel? model) => base.IsMatch(model) && AffinityMatch.IsMatchOrEmpty(model!.Affinity);
}

/// <summary>A condition on powers. How many stacks there are only counts where a character is asked for the power.</summary>
class PowerMatch : PermanentsMatch<Power, PowerModel>
{
    public PowerMatch() { }
    public PowerMatch(string data) : base(data)
    {
        // The base constructor has parsed the text by now, so a stacks test in it is already
        // visible.
        if (StacksMatch != null)
            ConditionFaults.Report("the stacks of a single power are not tested; ask its character with power.NAME>=2");
    }
}

/// <summary>Tests the summed stacks or the number of a character's statuses or powers. A character without any never passes.</summary>
class PermanentCollectionMatch<T> : BaseMatch where T : class, IPermanent
{
    /// <summary>
    /// Sum and count have filters of their own. With statuses of 3 and 2 stacks, a SumCondition
    /// that only the first passes and no CountCondition, the sum is 3 and the count 2.
    /// </summary>
    public MatchExpression<int>? SumMatch { get; init; }
    public BaseMatch? SumCondition { get; init; }
    public MatchExpression<int>? CountMatch { get; init; }
    public BaseMatch? CountCondition { get; init; }

    public override bool IsMatch(IMatchable? matchable)
    {
        if (matchable is not IHasPermanents owner)
            return false;
        int sum = 0, count = 0;
        bool isAny = false;
        foreach (IPermanent permanent in owner.GetPermanentCollection().GetEntities())
        {
            if (permanent is not T)
                continue;
            // Set before the filters are asked: a count of 0 can pass for a character whose
            // statuses all miss the filter, but not for one without statuses.
            isAny = true;
            if (CountCondition.IsMatchOrEmpty(permanent))
                count++;
            // A permanent without a stacks value adds 0 to the sum, yet it still counts.
            if (SumCondition.IsMatchOrEmpty(permanent))
                sum += permanent.GetStacks()?.CurrentValue ?? 0;
        }
        return isAny && SumMatch.IsMatchOrEmpty(sum) && CountMatch.IsMatchOrEmpty(count);
    }

    /// <summary>
    /// The character asked is the event's dispatcher; if that has no permanents, the cast gives
    /// null and the test fails.
    /// </summary>
    public override bool IsMatch(GameplayEvent? gameplayEvent) => IsMatch(gameplayEvent?.Dispatcher as IHasPermanents);
    public override bool TryManualMatch(IMatchable? source) => IsMatch(source);
}
