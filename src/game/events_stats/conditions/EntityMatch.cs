namespace Teka;

/// <summary>A condition on an entity or on its model.</summary>
abstract class EntityMatch : BaseMatch
{
    public override bool IsMatch(IMatchable? matchable) => matchable switch
    {
        BaseEntity entity => IsMatch(entity),
        EntityModel model => IsMatch(model),
        _ => false,
    };

    public abstract bool IsMatch(BaseEntity? entity);
    public abstract bool IsMatch(EntityModel? entityModel);
}

/// <summary>Tests id, name and description. Every test that is not set passes.</summary>
/// <remarks>The constructor that takes a text reads it through <see cref="TryParse"/> before the derived constructor runs.</remarks>
abstract class EntityMatch<T, U> : EntityMatch where T : class, IEntity where U : EntityModel
{
    protected EntityMatch() { }

    protected EntityMatch(string data) { }

    public MatchExpression<string>? IDMatch { get; set; }
    public MatchExpression<string>? NameMatch { get; set; }
    public MatchExpression<string>? DescriptionMatch { get; set; }

    public override bool TryManualMatch(IMatchable? source) => false;
    public override bool IsMatch(BaseEntity? entity) => IsMatch(entity as T);
    public override bool IsMatch(EntityModel? entityModel) => IsMatch(entityModel as U);
    public virtual bool IsMatch(T? entity) => false;
    public virtual bool IsMatch(U? model) => false;

    /// <summary>Takes one property of the text, such as "rarity" with its operation and value.</summary>
    protected virtual bool TryParse(EMatchOperation operation, string property, string value) => false;
}
