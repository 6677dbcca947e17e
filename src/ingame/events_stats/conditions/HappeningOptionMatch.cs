/*
 * Adds a category test to the id, name and description tests of a happening option, and fails for
 * game events.
 */
namespace Teka;

class HappeningOptionMatch : EntityMatch<HappeningOption, HappeningOptionModel>
{
    public HappeningOptionMatch() { }
    public HappeningOptionMatch(string data) : base(data) { }

    public MatchExpression<EHappeningCategory>? CategoryMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value)
    {
        // A category that cannot be read goes on to the base, which knows no such property and
        // answers false, so the clause is reported instead of silently dropped.
        if (!property.Equals("category", StringComparison.OrdinalIgnoreCase) || ReadMember<EHappeningCategory>(operation, value) is not { } category)
            return base.TryParse(operation, property, value);
        CategoryMatch = category;
        return true;
    }

    public override bool IsMatch(HappeningOption? entity) => base.IsMatch(entity) && CategoryMatch.IsMatchOrEmpty(entity!.Category);
    public override bool IsMatch(HappeningOptionModel? model) => base.IsMatch(model) && CategoryMatch.IsMatchOrEmpty(model!.Category);
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
}
