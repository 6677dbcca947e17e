/*
 * Makes new cards and changes the level of existing ones. AddCard and AddCardAndModifyCost build
 * cards with MakeCards and give the list to Deal, where a MoveCardAction carries them to the
 * target zone. A cost change follows as a posted action of its own. UpgradeCard and DowngradeCard
 * create nothing and work on the cards their target picks.
 */
namespace Teka.ActionSystem;

/// <summary>Makes new cards. The target is where they go.</summary>
abstract class NewCardAction(IActionUser? actionUser, BaseTarget? destination, string cardID, BaseMatch? cardMatching, int copies, int repeats)
    : BaseCardAction(actionUser, destination, copies, repeats), ICombatAction
{
    /// <summary>The cards that found a place are in their zone afterwards.</summary>
    protected IEnumerator<Wait> Deal(List<Card> cards)
    {
        BaseTarget destination = Target ?? new Target(EZone.Hand, ETargetSelection.Top);
        // The amount is the length of the list, since MakeCards may return fewer cards than asked.
        // A limited zone with room for two takes two of three; the other is not placed.
        yield return Wait.For(new MoveCardAction(ActionUser, new Target([.. cards]), destination, cards.Count, false, true).ResolveWithin());
        yield return default;
    }

    /// <summary>Of that id, or any that matches and is for the heroine.</summary>
    protected List<Card> MakeCards(int amount)
    {
        var cards = new List<Card>();
        for (int i = 0; i < amount; i++)
        {
            // The id counts only when there is no match. A card that cannot be made is skipped, so
            // three asked for may give two, or an empty list.
            Card? card = cardMatching == null ? DatabaseManager.Instantiate<Card>(cardID) : DatabaseManager.Instantiate<Card>(CardMatch.ApplyCategoryRestriction(cardMatching));
            if (card == null)
                continue;
            card.SetUser(Player.Hero);
            cards.Add(card);
        }
        return cards;
    }
}

class AddCard : NewCardAction
{
    public AddCard(string id, int copies) : this(Player.Hero, new Target(EZone.Hand, ETargetSelection.Top), id, copies, 1) { }
    public AddCard(IActionUser? actionUser, BaseTarget? destination, string id, int copies, int repeats) : base(actionUser, destination, id, null, copies, repeats) { }
    public AddCard(int copies, ERarity rarity, EHero category, ECardType type, EUpgradeType upgrade) : this(new CardMatch(rarity, category, type, upgrade), copies) { }
    public AddCard(BaseMatch? cardMatching, int copies) : base(Player.Hero, new Target(EZone.Hand, ETargetSelection.Top), "", cardMatching, copies, 1) { }

    /// <summary>
    /// Intensity starts as the number of copies but is read only now, so a change made before
    /// resolution changes how many cards appear.
    /// </summary>
    protected override IEnumerator<Wait> DoResolve() => Deal(MakeCards(Intensity));
}

/// <summary>Makes one card whose cost is changed by the action's strength.</summary>
class AddCardAndModifyCost(BaseMatch? cardMatching, EModifierType changeType)
    : NewCardAction(Player.Hero, new Target(EZone.Hand, ETargetSelection.Top), "", cardMatching, 1, 1), IOngoingAction
{
    public BaseDuration? Duration { get; set; }

    protected override IEnumerator<Wait> DoResolve()
    {
        // Intensity is the cost change here, so the count is a fixed 1. The list is kept because
        // ModifyCost needs this same card as its target.
        List<Card> cards = MakeCards(1);
        yield return Wait.For(Deal(cards));
        if (cards.Count > 0)
            Post(new ModifyCost(ActionUser, new Target([.. cards]), changeType, Intensity, Duration));
    }
}

class UpgradeCard(int upgradeLevel = 1) : BaseCardAction(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), upgradeLevel, 1), ICrossCombatAction, IOngoingAction
{
    public BaseDuration? Duration { get; set; }

    BaseDuration IOngoingAction.DefaultDuration => BaseDuration.EndOfDungeon;

    /// <summary>Between battles each card learns one level, in front of the player and for good.</summary>
    protected override IEnumerator<Wait> DoResolve() => GameState.IsOngoing(EGameState.Battling)
        ? RessolveSynchronously(card => Duration == null ? card.Upgrade(Intensity) : card.Upgrade(Intensity, Duration))
        : RessolveAsynchronously(Upgrader.Upgrade);
}

class DowngradeCard(int downgradeLevel = 1) : BaseCardAction(Player.Hero, new Target(EZone.Hand, ETargetSelection.Random), downgradeLevel, 1), ICrossCombatAction, IOngoingAction
{
    public BaseDuration? Duration { get; set; }

    BaseDuration IOngoingAction.DefaultDuration => BaseDuration.EndOfDungeon;

    /// <summary>
    /// In battle or out of it the path is the same: DowngradeCard(2) asks each target for two
    /// levels in one call.
    /// </summary>
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(card => Duration == null ? card.Downgrade(Intensity) : card.Downgrade(Intensity, Duration));
}
