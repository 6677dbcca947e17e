/*
 * Wraps the card to be removed in an entity with its own view; Preview and PlayRemove are static
 * entries, while StartRemove runs on an instance.
 */
namespace Teka.Cards;

class CardRemoveModel(string name) : EntityModel(name, name);

/// <summary>Lets the player confirm the removal of a card, and carries it out.</summary>
class CardRemove(Card? card) : Entity<CardRemoveModel, CardRemoveView>(new CardRemoveModel(card == null ? "CardRemove" : $"{card.GetName()}_Remove"))
{
    public static bool IsOngoing => false;
    /// <summary>
    /// May be null, in which case id and name are plain "CardRemove"; a card named Slash gives
    /// "Slash_Remove".
    /// </summary>
    public Card? Card { get; } = card;

    public static void Preview(Card card) { }
    public static IEnumerator<Wait> PlayRemove(Card card) { yield break; }
    public IEnumerator<Wait> StartRemove(Card card) { yield break; }
    public override void RefreshView() { }
}

class CardRemoveView : EntityView
{
    public void SetCard(Card card) { }
    public void ShowCard() { }
    public void GrayoutScreen() { }
    public override SceneObject? GetVFXTransform() => null;
}
