namespace Teka.Cards;

/// <summary>Lets the player confirm the improvement of a card, and carries it out.</summary>
static class Upgrader
{
    public static bool IsUpgrading => false;

    public static void Preview(Card card) { }
    public static IEnumerator<Wait> Upgrade(Card card) { yield break; }
}

class CardUpgradeModel(string name) : EntityModel(name, name);

class CardUpgrade(Card? card) : Entity<CardUpgradeModel, CardUpgradeView>(new CardUpgradeModel(card == null ? "CardUpgrade" : $"{card.GetName()}_Upgrade"))
{
    public Card? Card { get; } = card;
    public Card? UpgradedCard => null;

    public IEnumerator<Wait> StartUpgrade(Card card) { yield break; }
    public override void RefreshView() { }
}

class CardUpgradeView : EntityView
{
    public void SetCard(Card card) { }
    public void ShowCard() { }
    public void GrayoutScreen() { }
    /// <summary>Called by the animation: the new card takes the old one's place.</summary>
    public void ApplyUpgrade() { }
    public override SceneObject? GetVFXTransform() => null;
}
