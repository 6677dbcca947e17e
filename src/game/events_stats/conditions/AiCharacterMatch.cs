/*
 * Extends the character condition with tests for race, category, intention and skill history of
 * computer-controlled characters. The constructors set at most the category directly; the other
 * tests are null until a caller sets them.
 */
namespace Teka;

class AiCharacterMatch : CharacterMatch<AiCharacter, AiCharacterModel>
{
    public AiCharacterMatch() { }
    public AiCharacterMatch(string data) : base(data) { }
    /// <summary>
    /// Any is passed with the Any operation, and every other category goes in alone as the value to
    /// test for.
    /// </summary>
    public AiCharacterMatch(ECharacterCategory category) => CategoryMatch = category == ECharacterCategory.Any ? new(EMatchOperation.Any, category) : new(category);

    public MatchExpression<ECharacterRace>? RaceMatch { get; set; }
    public MatchExpression<ECharacterCategory>? CategoryMatch { get; set; }
    public MatchExpression<ESkillType>? IntentionMatch { get; set; }
    public SkillHistoryMatch? SkillHistoryMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value) => false;
    public override bool IsMatch(AiCharacter? entity) => false;
    public override bool IsMatch(AiCharacterModel? model) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
}
