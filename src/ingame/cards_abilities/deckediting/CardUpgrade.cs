/*
 * Plays the scene in which a copy of a card turns into its upgraded form, then names what was
 * learned in a message window. Show drives it: it waits for the previous window, opens a
 * CardUpgrade and plays the animation. During this, ApplyUpgrade on the view swaps the card and
 * keeps the result as UpgradedCard, which Show displays and trashes at the end together with the
 * copy.
 */
namespace Teka.Cards;

class CardUpgradeModel(string name) : EntityModel(name, name);

/// <summary>What is seen when a card learns something.</summary>
class CardUpgrade(Card? card) : CardEdit<CardUpgradeModel, CardUpgradeView>(new CardUpgradeModel(card == null ? "CardUpgrade" : $"{card.GetName()}_Upgrade"), card)
{
    public Card? UpgradedCard => AttachedView?.UpgradedCard;

    /// <param name="previousWindow">The window that has to close before.</param>
    public static IEnumerator<Wait> Show(Card copy, string name, IBaseWindow? previousWindow)
    {
        yield return Wait.For(Window.UntilClosed(previousWindow));
        var upgrade = new CardUpgrade(copy);
        upgrade.Open();
        yield return Wait.For(upgrade.StartUpgrade(copy));
        // Kept in a local because UpgradedCard goes through AttachedView and would read null once
        // no view is attached.
        Card? upgraded = upgrade.UpgradedCard;
        IBaseWindow? result = Window.Show(new ItemWindow<Card>(upgraded, new ItemWindowModel("ラーニング完了", $"<color={NameColour}>{name}</color>をラーニングしました。")));
        GameTick.RunCoroutine(upgrade.MakeWay());
        yield return Wait.For(Window.UntilClosed(result));
        upgraded?.TrashView();
        copy.TrashView();
    }

    public IEnumerator<Wait> StartUpgrade(Card? card)
    {
        if (card?.IsUpgradable() == true)
            yield return Wait.For(Play(card, "In", "Play", "Out"));
    }

    protected override bool CanShow(Card card) => card.IsUpgradable();
}

class CardUpgradeView : CardEditView
{
    public Card? UpgradedCard { get; private set; }

    /// <summary>Called by the animation: the new card takes the old one's place.</summary>
    public void ApplyUpgrade()
    {
        if (ShownCard?.IsUpgradable() != true)
            return;
        UpgradedCard = CardUpgrade.MakePreview(ShownCard.GetUpgrade());
        SetCard(UpgradedCard);
        SFX.Enqueue("card-upgrade", SFX.SFXSheetVolume);
    }
}
