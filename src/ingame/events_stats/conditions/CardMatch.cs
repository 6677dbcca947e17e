/*
 * Tests cards and card models by cost, category, type and upgrade, after refusing null and
 * whatever InGame.IsLegalCard turns down. TryParse fills one expression for each property, and an
 * expression that is not set passes. The entity test asks the card for its present values, while
 * the model test reads those of the model. Beside this, the class keeps one shared condition, the
 * hero's category or neutral, which is built on first demand and held until it is cleared.
 */
namespace Teka;

/// <summary>A condition on cards. Cards that are locked in this run never pass.</summary>
class CardMatch : PickupMatch<Card, CardModel>
{
    /// <summary>
    /// Null means not built yet. It is filled once Player.Hero exists; the condition that allows
    /// all before then is not stored, so the real limit can still take its place.
    /// </summary>
    static BaseMatch? categoryRestriction;

    /// <summary>
    /// The stored condition holds the hero type of the run it was built in. Without this hook, a
    /// run with another hero would go on limiting cards to the former one's category.
    /// </summary>
    static CardMatch() => RunScope.OnReset(ClearCategoryResitriction);

    public CardMatch() { }
    public CardMatch(string data) : base(data) { }
    public CardMatch(ERarity rarity) : base(rarity) { }
    public CardMatch(ECardType type) => TypeMatch = MatchExpression.TestFor(type, ECardType.Any);
    public CardMatch(EHero category) => CategoryMatch = MatchExpression.TestFor(category, EHero.Any);
    public CardMatch(EUpgradeType upgradeType) => UpgradeMatch = MatchExpression.TestFor(upgradeType, EUpgradeType.Any);

    public CardMatch(ERarity rarity, EHero category, ECardType type, EUpgradeType upgradeType) : base(rarity)
    {
        CategoryMatch = MatchExpression.TestFor(category, EHero.Any);
        TypeMatch = MatchExpression.TestFor(type, ECardType.Any);
        UpgradeMatch = MatchExpression.TestFor(upgradeType, EUpgradeType.Any);
    }

    /// <summary>Limits cards that come out of nowhere to the heroine's own and to neutral ones. Before there is a heroine it allows all.</summary>
    public static BaseMatch CategoryResitriction
        => categoryRestriction ?? (Player.Hero is { } hero ? categoryRestriction = new OR(new CardMatch(hero.HeroType), new CardMatch(EHero.Neutral)) : new AND());

    public MatchExpression<int>? CostMatch { get; set; }
    public MatchExpression<EHero>? CategoryMatch { get; set; }
    public MatchExpression<ECardType>? TypeMatch { get; set; }
    public MatchExpression<EUpgradeType>? UpgradeMatch { get; set; }

    /// <summary>
    /// The limit is fetched at the moment of this call. A condition put together before there is a
    /// hero keeps the one that allows all, even after a hero has been chosen.
    /// </summary>
    public static BaseMatch ApplyCategoryRestriction(BaseMatch? baseMatch) => new AND(CategoryResitriction, baseMatch);

    public static void ClearCategoryResitriction() => categoryRestriction = null;

    /// <summary>
    /// Property names are compared in lower case. A second test of the same property in one
    /// condition replaces the first.
    /// </summary>
    protected override bool TryParse(EMatchOperation operation, string property, string value)
    {
        switch (property.ToLowerInvariant())
        {
            case "cost" when ReadNumber(operation, value) is { } cost:
                CostMatch = cost;
                return true;
            case "category" when ReadMember<EHero>(operation, value) is { } category:
                CategoryMatch = category;
                return true;
            case "type" when ReadMember<ECardType>(operation, value) is { } type:
                TypeMatch = type;
                return true;
            case "upgrade" when ReadMember<EUpgradeType>(operation, value) is { } upgrade:
                UpgradeMatch = upgrade;
                return true;
            default:
                return base.TryParse(operation, property, value);
        }
    }

    /// <summary>
    /// A card event is judged by its card; other events get the answer of the base class.
    /// </summary>
    public override bool IsMatch(GameplayEvent? gameplayEvent) => gameplayEvent is BaseCardEvent cardEvent ? IsMatch(cardEvent.Card) : base.IsMatch(gameplayEvent);

    /// <summary>
    /// Type, category and cost come from the card itself, so a card that differs from its model is
    /// judged as it is now. Legality and upgrade come from the model.
    /// </summary>
    public override bool IsMatch(Card? entity)
        => entity != null && InGame.IsLegalCard(entity.Model) && base.IsMatch(entity) && IsTypeMatch(entity.GetCardType())
        && (CostMatch == null || CostMatch.IsMatch(GetCurrentCost(entity))) && CategoryMatch.IsMatchOrEmpty(entity.GetCategory()) && IsUpgradeMatch(entity.Model!);

    /// <summary>
    /// Cost is the plain CostValue here, without the special cases of GetCurrentCost, so a card and
    /// its model can answer the same cost test differently.
    /// </summary>
    public override bool IsMatch(CardModel? model)
        => model != null && InGame.IsLegalCard(model) && base.IsMatch(model) && IsTypeMatch(model.Type)
        && (CostMatch == null || CostMatch.IsMatch(model.CostValue)) && CategoryMatch.IsMatchOrEmpty(model.Category) && IsUpgradeMatch(model);

    /// <summary>
    /// The order decides: a card that costs all energy is measured by its energy usage even if it
    /// is also marked as having no cost. A card without a cost counts as -1, so it fails "cost==0"
    /// and "cost&gt;=0" but passes "cost&lt;=2".
    /// </summary>
    static int GetCurrentCost(Card card) => card.Model switch
    {
        { CostsAllEnergy: true } => card.EnergyUsage.CurrentValue,
        { IsNoCost: true } => -1,
        _ => card.Cost?.Value ?? -1,
    };

    /// <summary>A test for attacks means all kinds of them.</summary>
    bool IsTypeMatch(ECardType type) => TypeMatch.IsMatchOrEmpty(TypeMatch?.Value == ECardType.Attack && CardUtils.IsAttackCard(type) ? ECardType.Attack : type);

    /// <summary>What a card has become and what it can become are two questions.</summary>
    bool IsUpgradeMatch(CardModel model) => UpgradeMatch.IsMatchOrEmpty(UpgradeMatch?.Value is EUpgradeType.Upgradable or EUpgradeType.NotUpgradable
        ? model.IsUpgradable ? EUpgradeType.Upgradable : EUpgradeType.NotUpgradable
        : model.UpgradeType);
}
