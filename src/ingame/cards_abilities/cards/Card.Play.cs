/*
 * Leads a card from the hand through preview, payment and play until it is put away, and keeps its
 * glow in step with whether it can be played. StartPreview runs GoIntoPreview; AttemptPlay checks
 * the card once more, pays and queues it; StartPlay and EndPlay wrap the play of the base class,
 * and AfterPlayCleanup clears the play stack. Hand keeps the preview state that all cards share,
 * so the coroutines read it again after each wait, when another card may have changed it.
 */
namespace Teka.Cards;

partial class Card
{
    /// <summary>
    /// wasUsable is the result of the last refresh, against which the next one is compared. isLock
    /// holds the card back until Lock(false) or until a MoveTo has brought it to its goal.
    /// </summary>
    bool wasUsable, isLock;
    /// <summary>
    /// The move that EnqueuePlay starts and StartPlay waits for.
    /// </summary>
    Routine? wayToPlayStack;

    static int HeroEnergy => Player.Hero?.Energy?.CurrentValue ?? 0;

    /// <summary>
    /// Each condition can forbid the play alone. A missing cost means unplayable, whereas a cost of
    /// 0 passes even with 0 energy, and a card without abilities is refused because playing it
    /// would do nothing.
    /// </summary>
    public override bool IsPlayable()
        => !isLock
        && Player.Hero is { } hero && !hero.IsDead()
        && Battle.GetCurrent() != null && GameState.IsOngoing(EGameState.Battling) && !GameState.IsOngoing(EGameState.MapPreview)
        && Turn.IsPlayAllowed()
        && Cost != null && Cost.Value <= HeroEnergy
        && !PlayerRestrictions.IsCardDisabled(this)
        && GetPlayRequirements().IsMatchOrEmpty(this)
        && GetAbilities().Count > 0;

    public void Lock(bool isLock)
    {
        this.isLock = isLock;
        RefreshPlayability();
    }

    public void RefreshPlayability()
    {
        bool isUsable = CurrentZone == EZone.Hand && IsPlayable();
        // The last argument is true only when usability has changed since the last refresh. A
        // previewed card does not glow, yet wasUsable still records that it could be played, so
        // leaving the preview does not count as a change.
        AttachedView?.SetPlayablity(isUsable && State != EPlayableState.Preview && !Hand.IsOrWasInPreview(this), GetUsabilityFrame(), isUsable != wasUsable);
        wasUsable = isUsable;
        Battle.TrySuggestEndTurn();
    }

    /// <summary>While it is in the hand, it shows at every moment whether it can be played.</summary>
    public void EnablePlayabilityUpdate(bool forceEnable, bool forceDisable)
    {
        // forceDisable wins when both flags are set; without either, the zone decides.
        if (!forceDisable && (forceEnable || CurrentZone == EZone.Hand))
        {
            Listen<ActionDequeue>(OnPlayabilityUpdate);
            Listen<DisposeEvent<Potion>>(OnPlayabilityUpdate);
            RefreshPlayability();
            return;
        }
        StopListening<ActionDequeue>(OnPlayabilityUpdate);
        StopListening<DisposeEvent<Potion>>(OnPlayabilityUpdate);
        AttachedView?.SetPlayablity(false, null, false);
    }

    public void RefreshEnergyUsage()
    {
        // Fills in only an empty value, so an amount that a preview or a play has recorded stays.
        if (EnergyUsage.CurrentValue <= 0)
            EnergyUsage.CurrentValue = HeroEnergy;
    }

    // Playing

    public override void StartPreview()
    {
        EnergyUsage.CurrentValue = HeroEnergy;
        if (Turn.IsPreviewAllowed())
            GameTick.RunCoroutine(GoIntoPreview());
    }

    public override void CancelPlay()
    {
        base.CancelPlay();
        Hand.ReturnFromPreview(this);
        if (AttachedView != null)
            Animate("Cancel");
    }

    /// <summary>It has been taken out of the hand while it was shown: it is asked about no longer, and does not fly back.</summary>
    public void DropPreview()
    {
        if (State != EPlayableState.Preview)
            return;
        // Hand.ReturnFromPreview is left out here, unlike in CancelPlay, since the card no longer
        // belongs to the hand it would return to.
        ForceEndPreview();
        base.CancelPlay();
        Battle.RefreshEnergyOrbs();
    }

    public override void AttemptPlay()
    {
        // an effect is taking it away
        if (movingTo != null)
        {
            DropPreview();
            return;
        }
        // Energy, restrictions or the turn may have changed since the preview began.
        if (!IsPlayable())
        {
            CancelPlay();
            return;
        }
        // This comes before the payment, because OnEnergyChanged overwrites EnergyUsage for as
        // long as the card is in preview.
        if (Hand.IsInPreview(this))
            Hand.ClearPreview();
        // With 3 energy and a cost of 3, HeroEnergy is 0 after the payment while EnergyUsage has
        // to say 3, so the amount is read first. A cost pushed down to -1 spends 0.
        int before = HeroEnergy;
        Player.Hero?.SpendEnergy(Math.Max(0, Cost?.Value ?? 0));
        EnergyUsage.CurrentValue = before;
        PrepareActions();
        EnqueuePlay();
    }

    public override void EnqueuePlay()
    {
        SFX.Play(ESFX.CardPlay);
        Raise(new EnqueueCardPlayEvent(this));
        wayToPlayStack = BaseAction.PostImmediate(new MoveCardAction(Player.Hero, new Target(this), new Target(EZone.PlayStack, ETargetSelection.Bottom), 1, false, true));
        base.EnqueuePlay();
    }

    protected override IEnumerator<Wait> StartPlay()
    {
        // The chain may get here while the card still flies; who plays it then would never put it away.
        yield return Wait.For(wayToPlayStack);
        Animate("Play");
        // Attacks have moves of their own.
        if (!CardUtils.IsAttackCard(GetCardType()) && Player.Hero is { } hero)
            GameTick.RunCoroutine(hero.Animate(GetCardType() == ECardType.Power ? ECharacterPose.Power : ECharacterPose.Skill));
        yield return Wait.For(base.StartPlay());
    }

    protected override void RaisePlayEvent() => Raise(new PlayEvent<Card>(this));

    protected override IEnumerator<Wait> EndPlay()
    {
        yield return Wait.For(base.EndPlay());
        // An effect of the play may have sent the card elsewhere already; then there is nothing to
        // put away.
        if (CurrentZone != EZone.PlayStack)
            yield break;
        Battle.CardCleanup.Add(this);
        GameTick.RunCoroutine(AfterPlayCleanup());
    }

    /// <summary>Puts the card away when everything that it has brought about is done.</summary>
    public IEnumerator<Wait> AfterPlayCleanup()
    {
        // Effects that the card has set off may still be queued, and they should find it on the
        // play stack.
        while (ActionChain.IsBusy())
            yield return default;
        // Checked again because those effects may have moved it during the wait. The triggers and
        // events below follow in either case.
        if (CurrentZone == EZone.PlayStack)
        {
            // Powers and temporary copies leave play for good and enter no pile.
            if (isTemporaryCopy || GetCardType() == ECardType.Power)
            {
                LeaveZone();
                TrashView();
            }
            else
            {
                yield return Wait.For(MoveTo(EZone.DiscardPile, ETargetSelection.Top));
            }
            yield return default;
        }
        TriggerAbilities(ETriggerCategory.OnAfterPlay);
        Raise(new CleanupEvent(this));
        Battle.CardCleanup.Remove(this);
    }

    /// <summary>Takes the place of the card that is shown now, unless another one is tapped meanwhile.</summary>
    IEnumerator<Wait> GoIntoPreview()
    {
        if (Hand.IsInPreview(this))
            yield break;
        Animate("Preview");
        EnableSorting(ESortingLayer.CardPreview, 0);
        // The card tapped last overwrites this, so of several cards waiting for the same place
        // only the newest passes the check further down.
        Hand.AwaitingPreview = this;
        if (Hand.InPreview is { } other)
        {
            other.CancelPlay();
            // The other card clears InPreview only once its way back allows it; going on earlier
            // would put two cards in the same place.
            while (Hand.InPreview != null)
                yield return default;
            yield return GameTick.wait100ms;
        }
        // A second tap may have waited as well.
        if (Hand.IsInPreview(this))
            yield break;
        // During the wait another card may have been tapped, previews locked, or this card taken
        // from the hand.
        if (Hand.AwaitingPreview != this || Hand.LockPreview || !Hand.Has(this))
        {
            Hand.StopAwaiting(this);
            Animate("Cancel");
            yield break;
        }
        yield return Wait.For(Hand.SendToPreview(this));
        while (Hand.ReturningFromPreview != null)
            yield return default;
        if (Hand.IsInPreview(this) && !Turn.IsPreviewAllowed())
        {
            // The turn has ended while the card was on its way.
            CancelPlay();
            yield break;
        }
        // The base method is called, since the override in this class would start this coroutine
        // again.
        base.StartPreview();
        if (AttachedView is { } view)
            view.Object.LocalPosition = default;
    }

    void OnPlayabilityUpdate<T>(T updateEvent) where T : BaseEvent
    {
        // A card that left the hand without being told drops its listener at the first event it
        // hears. The refresh below still runs and puts out the glow.
        if (CurrentZone != EZone.Hand)
            StopListening<T>(OnPlayabilityUpdate);
        RefreshPlayability();
    }

    void OnEnergyChanged(RefreshStatEvent change)
    {
        // Stats change all the time in a battle; only this card's cost and the heroine's energy
        // alter what its face says.
        if (change.Stat != Cost && change.Stat != Player.Hero?.Energy)
            return;
        RefreshCost();
        if (Hand.IsInPreview(this))
            EnergyUsage.CurrentValue = HeroEnergy;
        AttachedView?.SetDescription(GetDescriptionDisplay());
    }
}
