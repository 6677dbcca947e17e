namespace Teka.ActionSystem;

/// <summary>Gives the run another deck, or more cards.</summary>
class MakeDeck : BasePlayerAction, ICrossCombatAction
{
    /// <param name="idData">Card ids with commas between them.</param>
    public MakeDeck(string idData, bool isExpand) : this([.. idData.Split(',', StringSplitOptions.RemoveEmptyEntries)], isExpand) { }

    public MakeDeck(List<string> idList, bool isExpand)
    {
        IDList = idList;
        IsExpand = isExpand;
    }

    public MakeDeck(BaseMatch? cardMatch, int deckSize, bool isExpand) : base(deckSize)
    {
        CardMatch = Teka.CardMatch.ApplyCategoryRestriction(cardMatch);
        IsExpand = isExpand;
    }

    protected List<string> IDList { get; } = [];
    protected BaseMatch? CardMatch { get; }
    /// <summary>The new cards join the deck instead of taking its place.</summary>
    protected bool IsExpand { get; }

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Shows the draw pile in its true order.</summary>
class RevealDeck(BaseDuration? duration = null) : BasePlayerAction, ICrossCombatAction, IOngoingAction, ILoadableAction
{
    public BaseDuration? Duration { get; set; } = duration;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class ConcealDeck : BasePlayerAction, ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
