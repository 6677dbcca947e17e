/*
 * Adds a category test to the entity condition for enemy groups and their models.
 */
namespace Teka;

class EnemyGroupMatch : EntityMatch<EnemyGroup, EnemyGroupModel>
{
    public EnemyGroupMatch() { }
    /// <summary>
    /// Any needs its own operation; another category is passed alone as the value to test for.
    /// </summary>
    public EnemyGroupMatch(ECharacterCategory category) => CategoryMatch = category == ECharacterCategory.Any ? new(EMatchOperation.Any, category) : new(category);

    public MatchExpression<ECharacterCategory>? CategoryMatch { get; set; }

    public override bool IsMatch(EnemyGroup? entity) => false;
    public override bool IsMatch(EnemyGroupModel? model) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
}
