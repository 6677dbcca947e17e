/*
 * Filters enemy groups by category on top of the id, name and description tests, for entities and
 * models alike, while game events fail.
 */
namespace Teka;

class EnemyGroupMatch : EntityMatch<EnemyGroup, EnemyGroupModel>
{
    public EnemyGroupMatch() { }
    public EnemyGroupMatch(ECharacterCategory category) => CategoryMatch = MatchExpression.TestFor(category, ECharacterCategory.Any);

    /// <summary>The groups that are met in such a cell of the map.</summary>
    public EnemyGroupMatch(EDungeonEncounter encounter) => CategoryMatch = encounter switch
    {
        EDungeonEncounter.Battle => new(ECharacterCategory.Normal),
        EDungeonEncounter.Elite => new(ECharacterCategory.Elite),
        EDungeonEncounter.Boss => new(ECharacterCategory.Boss),
        _ => null,
    };

    /// <summary>
    /// Null leaves the category untested, which is what an encounter other than Battle, Elite or
    /// Boss yields.
    /// </summary>
    public MatchExpression<ECharacterCategory>? CategoryMatch { get; set; }

    /// <summary>
    /// The base test comes first because it refuses null, so Category is read only from a group
    /// that exists.
    /// </summary>
    public override bool IsMatch(EnemyGroup? entity) => base.IsMatch(entity) && CategoryMatch.IsMatchOrEmpty(entity!.Category);
    public override bool IsMatch(EnemyGroupModel? model) => base.IsMatch(model) && CategoryMatch.IsMatchOrEmpty(model!.Category);
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
}
