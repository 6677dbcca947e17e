namespace Teka.Cards;

/// <summary>Lets the player confirm the improvement of a card, and carries it out.</summary>
static class Upgrader
{
    static IBaseWindow? upgradeWindow;

    static Upgrader() => RunScope.OnReset(() => (upgradeWindow, IsUpgrading) = (null, false));

    /// <summary>From the player's word until the last message is closed.</summary>
    public static bool IsUpgrading { get; private set; }

    public static void Preview(Card? card)
    {
        if (card?.Model == null || !card.IsUpgradable())
            return;
        GameState.Start(EGameState.UpgradeWindow);
        upgradeWindow = Window.Show(new ItemCompareWindow<Card>(CardUpgrade.MakePreview(card.Model), CardUpgrade.MakePreview(card.GetUpgrade()), new ItemCompareWindowModel("カード学習",
            WindowButton.CancelButton(() => GameState.End(EGameState.UpgradeWindow)),
            WindowButton.AcceptButton(() => GameTick.RunCoroutine(Upgrade(card))))));
    }

    public static IEnumerator<Wait> Upgrade(Card? card)
    {
        if (card == null || !card.IsUpgradable())
            yield break;
        IsUpgrading = true;
        string name = card.GetName();
        Card copy = CardUpgrade.MakePreview(card.Model);
        // Only what the camp itself has offered uses up its offer.
        bool isOffer = Deck.IsEditing;
        GameTick.RunCoroutine(card.Upgrade(1));
        if (isOffer && GameState.IsOngoing(EGameState.Camping))
            Camp.SpendCurrent();
        EntityInspector.EnableReturn(false);
        yield return Wait.For(CardUpgrade.Show(copy, name, upgradeWindow));
        card.HideView();
        EntityInspector.EnableReturn(true);
        IsUpgrading = false;
        GameState.End(EGameState.UpgradeWindow);
    }
}
