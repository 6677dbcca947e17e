/*
 * Turns taps, hovering, long presses and drags on a card into whatever the current game state
 * calls for. OnTap goes through the states in a fixed order and acts on the first that fits: loot,
 * upgrade, removal, target choice, and last the hand. Hovering moves the focus that Hand keeps,
 * and drags are passed on to the selection window that holds the card.
 */
namespace Teka.Cards;

// What a pointer on a card does depends on what the game is about at the moment.
partial class Card
{
    public override void OnTap(TapEvent tap)
    {
        // Shown keywords swallow the tap by themselves; a scrolling grid does so only while this
        // very card is being inspected.
        if (IsShowingKeywords() || EntityGrid<Card>.IsScrolling && EntityInspector.IsInspecting(this))
            return;
        if (GameState.IsOngoing(EGameState.Looting))
        {
            Raise(new AcceptItemEvent(this));
            SFX.Play(ESFX.TapAccept);
        }
        else if (IsOffered(EGameState.UpgradeSelection, EGameState.UpgradeWindow))
        {
            SFX.Play(ESFX.TapAccept);
            Upgrader.Preview(this);
        }
        else if (IsOffered(EGameState.RemoveSelection, EGameState.RemoveWindow))
        {
            SFX.Play(ESFX.TapAccept);
            CardRemove.Preview(this);
        }
        else if (GameState.IsOngoing(EGameState.SelectTargetPickup))
        {
            SFX.Play(ESFX.TapMisc);
            Raise(new TargetSelectEvent(this));
        }
        else if (Hand.Has(this) && IsPlayable())
        {
            base.OnTap(tap);
        }
        else if (Hand.Has(this) && GameState.GetFirst() == EGameState.Battling && Turn.IsPlayAllowed())
        {
            // Reached only when IsPlayable has said no although cards may be played now, so a tap
            // outside her turn passes without an answer.
            Refuse();
        }
    }

    /// <summary>It cannot be played: it shakes its head, and where mana is what it lacks, the medal answers.</summary>
    void Refuse()
    {
        SFX.Play(ESFX.TapCancel);
        AttachedView?.Paper?.Shake();
        // A card without a cost compares as false here and only shakes; a cost of 3 against 2
        // energy points at the medal.
        if (Cost?.Value > HeroEnergy)
            (Battle.GetCurrent()?.GetRawView() as BattleView)?.PointAtEnergy();
    }

    public override void OnPointerEnter(PointerEnterEvent pointerEnter)
    {
        if (CanFocus())
            Hand.FocusOn(this);
    }

    public override void OnPointerExit(PointerExitEvent pointerExit)
    {
        // The pointer may already have given the focus to another card, which must not lose it
        // when this one is left.
        if (Hand.IsInFocus(this) && CanFocus())
            Hand.FocusOff(this);
    }

    public override void OnLongPress(PointerDownEvent? press)
    {
        if (!EntityGrid<Card>.IsScrolling && SelectionWindow?.IsScrolling() != true)
            base.OnLongPress(press);
    }

    public virtual void OnDragBegin(DragBeginEvent dragBegin) => Scroll(dragBegin);
    public virtual void OnDragStay(DragStayEvent dragStay) => Scroll(dragStay);
    public virtual void OnDragEnd(DragEndEvent dragEnd) => Scroll(dragEnd);

    /// <summary>One of the deck's cards is to be chosen, and none has been yet.</summary>
    bool IsOffered(EGameState selection, EGameState window) => GameState.IsOngoing(selection) && !GameState.IsOngoing(window) && Player.Deck?.Contains(this) == true;

    /// <summary>
    /// The "or" belongs to the pattern, so every condition after it applies to both states.
    /// </summary>
    bool CanFocus() => GameState.GetFirst() is EGameState.Battling or EGameState.Target && Hand.Has(this) && !Battle.IsEmpty() && !Hand.IsOrWasInPreview(this)
        && !GameState.IsOngoing(EGameState.Tutorial);

    void Scroll(BaseInputEvent drag)
    {
        if (SelectionWindow is IBaseWindow window && window.IsOpen() && SelectionWindow.Contains(this))
            SelectionWindow.Scroll(drag);
    }
}
