/*
 * Binds the entity condition to happening options and their models and adds a category test, which
 * is null until it is set; a text is handed to the base constructor.
 */
namespace Teka;

class HappeningOptionMatch : EntityMatch<HappeningOption, HappeningOptionModel>
{
    public HappeningOptionMatch() { }
    public HappeningOptionMatch(string data) : base(data) { }

    public MatchExpression<EHappeningCategory>? CategoryMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value) => false;
    public override bool IsMatch(HappeningOption? entity) => false;
    public override bool IsMatch(HappeningOptionModel? model) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
}
