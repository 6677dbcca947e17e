namespace Teka.ActionSystem;

/// <summary>Gives the run another deck, or more cards.</summary>
class MakeDeck : BasePlayerAction, ICrossCombatAction
{
    readonly List<string> ids = [];
    readonly BaseMatch? cardMatch;
    /// <summary>The new cards join the deck instead of taking its place.</summary>
    readonly bool isExpand;

    /// <param name="idData">Card ids with commas between them.</param>
    public MakeDeck(string idData, bool isExpand)
    {
        ids.AddRange(idData.Split(',', StringSplitOptions.RemoveEmptyEntries));
        this.isExpand = isExpand;
    }

    /// <summary>As many random cards as the action is strong.</summary>
    public MakeDeck(BaseMatch? cardMatch, int deckSize, bool isExpand) : base(deckSize) => (this.cardMatch, this.isExpand) = (cardMatch, isExpand);

    protected override IEnumerator<Wait> DoResolve()
    {
        List<CardModel> cards = FindCards();
        Deck? old = Player.Deck;
        if (isExpand)
            cards.AddRange((old?.GetEntities() ?? []).Select(card => card.Model).OfType<CardModel>());
        old?.Clear();
        if (cards.Count > 0)
            Renew(new Deck(new DeckModel(cards), old?.GetRawView() as CardPileView));
        yield return default;
    }

    static void Renew(Deck deck)
    {
        Player.Deck = deck;
        deck.ShowView();
        if (ZoneManager.GetZone<CardZone>(EZone.DungeonDeck) is { } zone)
            zone.SetGroup(deck);
        else
            ZoneManager.AddZone(new CardZone(EZone.DungeonDeck, deck));
        // While a battle plays with copies, the deck itself keeps still.
        if (GameState.IsOngoing(EGameState.Battling))
            foreach (Card card in deck.GetEntities())
                card.DisableAbilities();
    }

    List<CardModel> FindCards()
    {
        IEnumerable<CardModel?> found = ids.Count > 0 || cardMatch == null
            ? ids.Select(DatabaseManager.Find<CardModel>) : DatabaseManager.FindRandomList<CardModel>(CardMatch.ApplyCategoryRestriction(cardMatch), Intensity);
        return [.. found.OfType<CardModel>()];
    }
}

/// <summary>Shows the draw pile in its true order.</summary>
class RevealDeck : BasePlayerAction, ICrossCombatAction, IOngoingAction, ILoadableAction
{
    public BaseDuration? Duration { get; set; }

    protected override IEnumerator<Wait> DoResolve() => Deck.Reveal(this.GetDuration());
}

class ConcealDeck : BasePlayerAction, ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() => Deck.Conceal();
}
