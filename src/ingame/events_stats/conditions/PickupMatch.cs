/*
 * Adds rarity and price to the tests for things that can be picked up. The text constructor feeds
 * both through TryParse, the rarity constructor sets one directly, and the entity and model
 * overloads then compare the same tests with their own source of values. The concrete classes only
 * fix the types, which also decides which pickup events can pass.
 */
namespace Teka;

/// <summary>A condition on cards, potions or talismans.</summary>
abstract class PickupMatch<T, U> : EntityMatch<T, U> where T : class, IPickable where U : PickupModel
{
    protected PickupMatch() { }

    protected PickupMatch(string data) : base(data) { }

    /// <summary>
    /// ERarity.Any gives a test that passes each rarity, so the property is set but does not
    /// restrict.
    /// </summary>
    protected PickupMatch(ERarity rarity) => RarityMatch = MatchExpression.TestFor(rarity, ERarity.Any);

    public MatchExpression<ERarity>? RarityMatch { get; set; }
    public MatchExpression<int>? PriceMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value)
    {
        switch (property.ToLowerInvariant())
        {
            // The guard reads the value as well: an unknown rarity drops to the default case,
            // where the base refuses the property and the clause is reported.
            case "rarity" when ReadMember<ERarity>(operation, value) is { } rarity:
                RarityMatch = rarity;
                return true;
            case "price" when ReadNumber(operation, value) is { } price:
                PriceMatch = price;
                return true;
            default:
                return base.TryParse(operation, property, value);
        }
    }

    /// <summary>An event about another kind of item fails, one that is about no item passes.</summary>
    public override bool IsMatch(GameplayEvent? gameplayEvent) => gameplayEvent is not BasePickupEvent pickupEvent || IsMatch(pickupEvent.Pickup as T);

    /// <summary>
    /// Null is refused by the base test, so rarity and price are read only from an existing item,
    /// and the price only once the rarity fits.
    /// </summary>
    public override bool IsMatch(T? entity) => base.IsMatch(entity) && RarityMatch.IsMatchOrEmpty(entity!.GetRarity()) && PriceMatch.IsMatchOrEmpty(entity.GetPrice());
    public override bool IsMatch(U? model) => base.IsMatch(model) && RarityMatch.IsMatchOrEmpty(model!.Rarity) && PriceMatch.IsMatchOrEmpty(model.Price);
}

class PotionMatch : PickupMatch<Potion, PotionModel>
{
    public PotionMatch() { }
    public PotionMatch(string data) : base(data) { }
    public PotionMatch(ERarity rarity) : base(rarity) { }
}

class RelicMatch : PickupMatch<Relic, RelicModel>
{
    public RelicMatch() { }
    public RelicMatch(string data) : base(data) { }
    public RelicMatch(ERarity rarity) : base(rarity) { }
}
