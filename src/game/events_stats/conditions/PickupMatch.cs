/*
 * Adds expressions for rarity and price to the entity condition, for things that can be picked up.
 * PotionMatch and RelicMatch fix the entity and model types, hand their constructor arguments to
 * the base and override the event test.
 */
namespace Teka;

/// <summary>A condition on cards, potions or talismans.</summary>
abstract class PickupMatch<T, U> : EntityMatch<T, U> where T : class, IPickable where U : PickupModel
{
    protected PickupMatch() { }

    protected PickupMatch(string data) : base(data) { }

    /// <summary>
    /// ERarity.Any becomes the operation Any, because equality would look for the rarity Any
    /// itself. Other rarities get Equals through the one-argument constructor. PriceMatch stays
    /// null here, so the price has to be set separately.
    /// </summary>
    protected PickupMatch(ERarity rarity) => RarityMatch = rarity == ERarity.Any ? new(EMatchOperation.Any, rarity) : new(rarity);

    public MatchExpression<ERarity>? RarityMatch { get; set; }
    public MatchExpression<int>? PriceMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value) => false;
    public override bool IsMatch(T? entity) => false;
    public override bool IsMatch(U? model) => false;
}

class PotionMatch : PickupMatch<Potion, PotionModel>
{
    public PotionMatch() { }
    public PotionMatch(string data) : base(data) { }
    public PotionMatch(ERarity rarity) : base(rarity) { }

    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
}

class RelicMatch : PickupMatch<Relic, RelicModel>
{
    public RelicMatch() { }
    public RelicMatch(string data) : base(data) { }
    public RelicMatch(ERarity rarity) : base(rarity) { }

    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
}
