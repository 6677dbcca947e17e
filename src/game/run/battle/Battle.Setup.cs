/*
 * Offers a battle's groups, zones and piles as nullable properties that all answer null, so
 * callers have to allow for null; InitCardPile alone builds something, a new pile on each call
 * from a model and a view.
 */
namespace Teka.Encounters;

partial class Battle
{
    public EnemyGroup? EnemyGroup => null;
    public HeroGroup? HeroGroup => null;
    public Battlefield? Battlefield => null;
    public Graveyard? Graveyard => null;
    public Hand? Hand => null;
    public CardPile? DrawPile => null;
    public CardPile? DiscardPile => null;
    public CardPile? ExilePile => null;
    public PlayStack? PlayStack => null;

    public static EnemyGroupModel? SelectEnemyGroup(ECharacterCategory battleType) => null;

    /// <summary>A pile of copies of the cards.</summary>
    public static CardPile InitCardPile(CardPileModel model, CardPileView? pileView, List<Card>? cards) => new(model, pileView, null);
}
