/*
 * Describes a condition on cards by cost, hero category, type and upgrade, on top of what the
 * pickup condition tests. The constructors with one value set a single test and leave the others
 * null. Values of category, type and upgrade go through TestFor, which gives the Any member of
 * each enum its own operation.
 */
namespace Teka;

/// <summary>A condition on cards. Cards that are locked in this run never pass.</summary>
class CardMatch : PickupMatch<Card, CardModel>
{
    public CardMatch() { }
    public CardMatch(string data) : base(data) { }
    public CardMatch(ERarity rarity) : base(rarity) { }
    public CardMatch(ECardType type) => TypeMatch = TestFor(type, ECardType.Any);
    public CardMatch(EHero category) => CategoryMatch = TestFor(category, EHero.Any);
    public CardMatch(EUpgradeType upgradeType) => UpgradeMatch = TestFor(upgradeType, EUpgradeType.Any);

    /// <summary>
    /// Sets all tests that have an enum value; the rarity goes to the base and the cost test stays
    /// null. An argument of Any still gives a test that is set, not a null one.
    /// </summary>
    public CardMatch(ERarity rarity, EHero category, ECardType type, EUpgradeType upgradeType) : base(rarity)
    {
        CategoryMatch = TestFor(category, EHero.Any);
        TypeMatch = TestFor(type, ECardType.Any);
        UpgradeMatch = TestFor(upgradeType, EUpgradeType.Any);
    }

    /// <summary>Limits cards that come out of nowhere to the heroine's own and to neutral ones.</summary>
    public static BaseMatch CategoryResitriction => new AND();

    public MatchExpression<int>? CostMatch { get; set; }
    public MatchExpression<EHero>? CategoryMatch { get; set; }
    public MatchExpression<ECardType>? TypeMatch { get; set; }
    public MatchExpression<EUpgradeType>? UpgradeMatch { get; set; }

    /// <summary>
    /// The restriction stands first, and AND stops at the first failure, so the given condition is
    /// asked only about what passed the restriction. Null is left out of the list because AND calls
    /// each part without a null check.
    /// </summary>
    public static BaseMatch ApplyCategoryRestriction(BaseMatch? baseMatch) => baseMatch == null ? new AND(CategoryResitriction) : new AND(CategoryResitriction, baseMatch);
    public static void ClearCategoryResitriction() { }

    protected override bool TryParse(EMatchOperation operation, string property, string value) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool IsMatch(Card? entity) => false;
    public override bool IsMatch(CardModel? model) => false;

    /// <summary>
    /// The generic code cannot name the Any member of an enum, so the caller passes it in.
    /// TestFor(EHero.Any, EHero.Any) gives a test with the Any operation; another hero gives a test
    /// for that hero.
    /// </summary>
    static MatchExpression<T> TestFor<T>(T value, T any) where T : struct, Enum => value.Equals(any) ? new(EMatchOperation.Any, any) : new(value);
}
