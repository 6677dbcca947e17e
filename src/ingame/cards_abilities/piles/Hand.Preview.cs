namespace Teka.Cards;

// One card at a time leaves the fan and is shown in front, until it is played or taken back.
partial class Hand
{
    /// <summary>Without a view to say otherwise.</summary>
    const float FlightSpeed = 20;

    public static Card? InPreview { get; private set; }
    public static Card? ReturningFromPreview { get; private set; }
    /// <summary>The card that asked last to be shown.</summary>
    public static Card? AwaitingPreview { get; set; }
    /// <summary>No card can be shown while this is set.</summary>
    public static bool LockPreview { get; set; }

    public static bool IsInPreview(Card? card) => card != null && card == InPreview;
    public static bool IsReturningFromPreview(Card? card) => card != null && card == ReturningFromPreview;
    public static bool IsOrWasInPreview(Card? card) => IsInPreview(card) || IsReturningFromPreview(card);
    public static bool IsAdjacentToPreview(Card? card) => InPreview != null && Math.Abs(GetIndexOf(InPreview) - GetIndexOf(card)) < 2;
    public static bool IsBeforePreview(Card? card) => InPreview != null && GetIndexOf(InPreview) < GetIndexOf(card);
    public static bool IsAfterPreview(Card? card) => InPreview != null && GetIndexOf(card) < GetIndexOf(InPreview);

    public static void ClearPreview() => InPreview = null;

    /// <summary>The card has got its turn to be shown, or has lost it.</summary>
    public static void StopAwaiting(Card card)
    {
        if (AwaitingPreview == card)
            AwaitingPreview = null;
    }

    public static IEnumerator<Wait> SendToPreview(Card? card)
    {
        if (card == null || IsInPreview(card))
            yield break;
        InPreview = card;
        StopAwaiting(card);
        card.RefreshPlayability();
        Battle.PreviewCardCost(card);
        FocusOff(card);
        Relayout();
        yield return Wait.For(CardVFX.SendToPreview(card, InstanceView?.PreviewSpeed ?? FlightSpeed));
        // It may have been taken back or played on the way.
        if (IsInPreview(card))
            card.EnableSorting(ESortingLayer.CardPreview, 0);
    }

    /// <summary>The card has arrived in front.</summary>
    public static void ReachPreview(Card card)
    {
        // One that was taken back on its way is in its slot still.
        if (IsInPreview(card))
            InstanceView?.SendToPreview(card);
    }

    /// <summary>The card is taken back.</summary>
    public static void ReturnFromPreview(Card card)
    {
        if (!Has(card))
        {
            Battle.RefreshEnergyOrbs();
            card.TrashView();
            if (IsInPreview(card))
                InPreview = null;
            return;
        }
        if (IsInPreview(card))
        {
            ReturningFromPreview = card;
            InPreview = null;
            Battle.RefreshEnergyOrbs();
        }
        Relayout();
        GameTick.RunCoroutine(CardVFX.ReturnFromPreview(card, InstanceView?.UnPreviewSpeed ?? FlightSpeed));
    }

    /// <summary>The card is back over the fan.</summary>
    public static void ReachHandFromPreview(Card card)
    {
        if (IsReturningFromPreview(card))
            ReturningFromPreview = null;
        if (Has(card) && !IsInPreview(card) && GameState.IsOngoing(EGameState.Battling) && !Battle.IsCleanup)
            InstanceView?.ReturnFromPreview(card);
    }
}
