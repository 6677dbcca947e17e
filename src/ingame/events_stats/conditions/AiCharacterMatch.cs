/*
 * Tests an AI character by category, race, intention and skill history, on top of the tests it
 * inherits for life, stats, statuses and powers. TryParse stores one expression for each property
 * of a condition text and hands what it does not take to the base class. An event is first reduced
 * to a character, which then goes through the entity test. Skill history has no property name
 * here; ConditionCompiler sets it directly for "streak" and "skill".
 */
namespace Teka;

class AiCharacterMatch : CharacterMatch<AiCharacter, AiCharacterModel>
{
    public AiCharacterMatch() { }
    public AiCharacterMatch(string data) : base(data) { }
    public AiCharacterMatch(ECharacterCategory category) => CategoryMatch = MatchExpression.TestFor(category, ECharacterCategory.Any);

    public MatchExpression<ECharacterRace>? RaceMatch { get; set; }
    public MatchExpression<ECharacterCategory>? CategoryMatch { get; set; }
    public MatchExpression<ESkillType>? IntentionMatch { get; set; }
    public SkillHistoryMatch? SkillHistoryMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value)
    {
        switch (property.ToLowerInvariant())
        {
            // The reading is part of the case: if the value names no member, the case does not
            // apply, the test set so far stays, and the base class gets the property.
            case "category" when ReadMember<ECharacterCategory>(operation, value) is { } category:
                CategoryMatch = category;
                return true;
            case "intention" when ReadMember<ESkillType>(operation, value) is { } intention:
                IntentionMatch = intention;
                return true;
            case "race" when ReadMember<ECharacterRace>(operation, value) is { } race:
                RaceMatch = race;
                return true;
            default:
                return base.TryParse(operation, property, value);
        }
    }

    /// <summary>
    /// Null is refused first because the inherited test lets it pass; an event about somebody who
    /// is no AiCharacter fails through this check. A character without an intent has no skill type
    /// to compare, so it passes when no intention is asked for or the operation is Any.
    /// </summary>
    public override bool IsMatch(AiCharacter? entity)
        => entity != null && base.IsMatch(entity)
        && (SkillHistoryMatch == null || SkillHistoryMatch.IsMatch(entity.SkillHistory))
        && CategoryMatch.IsMatchOrEmpty(entity.Category)
        && (entity.Intent is { } intent ? IntentionMatch.IsMatchOrEmpty(intent.SkillType) : IntentionMatch is null or { Operation: EMatchOperation.Any })
        && RaceMatch.IsMatchOrEmpty(entity.Race);

    /// <summary>
    /// Intention and skill history are not asked of a model, so they cannot turn one away.
    /// </summary>
    public override bool IsMatch(AiCharacterModel? model) => base.IsMatch(model) && CategoryMatch.IsMatchOrEmpty(model!.Category) && RaceMatch.IsMatchOrEmpty(model.Race);

    /// <summary>Asks whom the event is about, or whose turn it is; any other event fails.</summary>
    public override bool IsMatch(GameplayEvent? gameplayEvent) => gameplayEvent switch
    {
        BaseCharacterEvent characterEvent => IsMatch(characterEvent.Subject as AiCharacter),
        BaseTurnEvent turnEvent => IsMatch(turnEvent.Turn?.Actor as AiCharacter),
        _ => false,
    };

    public override string ToString()
        => $"{base.ToString()}[Category => {Print(CategoryMatch)}][Skill History => {Print(SkillHistoryMatch)}][Intention => {Print(IntentionMatch)}]";
}
