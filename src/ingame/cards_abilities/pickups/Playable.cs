/*
 * Takes a card or potion from being shown to being played. A tap leads to PreviewTargets, which
 * sets the state to Preview, gathers the targets the player must choose and starts the abilities'
 * previews in turn. Each TargetReadyEvent strikes one target off, and with none left ConfirmPlay
 * goes on through AttemptPlay and EnqueuePlay to a posted PlayAction. ResolvePlay runs StartPlay
 * and then EndPlay, which returns the state to Idle.
 */
namespace Teka.Pickups;

static class Playable
{
    /// <summary>A card or a potion is shown and waits for the player's word.</summary>
    public static bool IsPendingConfirm() => Playable<CardModel, CardView>.IsPending || Playable<PotionModel, PotionView>.IsPending;
}

/// <summary>A card or a potion: shown first, with its targets chosen, then played.</summary>
abstract class Playable<TModel, TView> : Pickup<TModel, TView>, IPlayable where TModel : PickupModel where TView : AbilityContainerView
{
    /// <summary>Targets that the player still has to choose, the most important first.</summary>
    readonly List<BaseTarget> awaitingTargets = [];

    /// <summary>Grows with each preview and with its end, so that a sequence knows when its time has passed.</summary>
    int previews;

    /// <summary>
    /// Static members exist once per closed generic type, so cards and potions each reset a flag of
    /// their own.
    /// </summary>
    static Playable() => RunScope.OnReset(() => IsPending = false);

    protected Playable(TModel? model) : base(model) { }
    protected Playable(TModel? model, TView? view) : base(model, view) { }

    /// <summary>One of this kind is shown, neither confirmed nor taken back.</summary>
    internal static bool IsPending { get; private set; }

    public EPlayableState State { get; set; } = EPlayableState.Idle;

    public EPlayableState GetState() => State;
    public abstract bool IsPlayable();
    /// <summary>
    /// One ability with an available target is enough. Abilities without a target count for
    /// nothing, so an item that has only those answers false.
    /// </summary>
    public bool HasLegalTargets() => GetAbilities().Exists(ability => ability.Target?.IsAnyAvailable() == true);

    public IEnumerator<Wait> ResolvePlay()
    {
        yield return Wait.For(StartPlay());
        yield return Wait.For(EndPlay());
    }

    public virtual void StartPreview() => RefreshPreview();

    public void RefreshPreview()
    {
        if (Turn.IsPreviewAllowed())
            GameTick.RunCoroutine(PreviewTargets());
    }

    /// <summary>What is being played cannot be taken back any more.</summary>
    public virtual void EndPreview()
    {
        if (!Hand.LockPreview && State != EPlayableState.Playing)
            ForceEndPreview();
    }

    public void ForceEndPreview()
    {
        // Outdates the number that a running PreviewTargets holds, so that sequence stops at its
        // next check.
        previews++;
        Battle.HideConfirmPlay();
        State = EPlayableState.Idle;
        DisableSorting(ESortingLayer.Default);
        UnregisterFromPreview();
        foreach (BaseAbility ability in GetAbilities())
            ability.EndPreview();
        DamagePreview.EndPlayablePreview();
    }

    protected abstract void RaisePlayEvent();

    public virtual void ConfirmPlay()
    {
        // A confirmation that comes while targets are still open is ignored, and so is one for an
        // item that is not shown.
        if (State != EPlayableState.Preview || awaitingTargets.Count > 0)
            return;
        IsPending = false;
        AttemptPlay();
    }

    public virtual void AttemptPlay()
    {
        if (!IsPlayable())
        {
            CancelPlay();
            return;
        }
        PrepareActions();
        EnqueuePlay();
    }

    public virtual void EnqueuePlay()
    {
        // Must come before the next line, because it sets the state to Idle. Playing then keeps
        // taps and EndPreview off the item until EndPlay.
        ForceEndPreview();
        State = EPlayableState.Playing;
        BaseAction.Post(new PlayAction(this));
    }

    public virtual void CancelPlay()
    {
        EndPreview();
        // Falls even where EndPreview held back because of LockPreview or a play under way.
        IsPending = false;
    }

    protected virtual IEnumerator<Wait> StartPlay()
    {
        TriggerAbilities(ETriggerCategory.OnPlay);
        RaisePlayEvent();
        yield break;
    }

    protected virtual IEnumerator<Wait> EndPlay()
    {
        State = EPlayableState.Idle;
        yield break;
    }

    protected virtual void OnConfirmPlay(ConfirmPlayEvent confirm) => ConfirmPlay();

    public override void OnTap(TapEvent tap)
    {
        if (!GameState.IsOngoing(EGameState.Battling) || GameState.GetFirst() == EGameState.Inspector || Hand.LockPreview)
            return;
        SFX.Play(ESFX.TapMisc);
        // A second tap takes the shown item back; one that is being played ignores taps.
        if (State == EPlayableState.Preview)
            CancelPlay();
        else if (State != EPlayableState.Playing && SelectTarget.IsPreviewable(this))
            StartPreview();
    }

    /// <summary>Shows what each ability will hit, and waits with the next one until the player has chosen.</summary>
    IEnumerator<Wait> PreviewTargets()
    {
        // A card has to be the hand's shown card by now; potions pass.
        if (this is Card card && !Hand.IsInPreview(card))
            yield break;
        int preview = ++previews;
        State = EPlayableState.Preview;
        IsPending = true;
        // Others that are listening take themselves back in OnPreviewPlayable, which spares the
        // item named in the event.
        Raise(new PreviewPlayableEvent(this));
        Listen<PreviewPlayableEvent>(OnPreviewPlayable);
        Listen<ConfirmPlayEvent>(OnConfirmPlay);
        Listen<CancelPlayEvent>(OnCancelPlay);

        // Only abilities triggered by playing are previewed. One without a target comes last,
        // since null ranks lowest, and equal priorities keep their order.
        BaseAbility[] played = [.. GetAbilities().Where(ability => ability.Trigger?.TriggerCategory == ETriggerCategory.OnPlay).OrderByDescending(ability => ability.Target?.Priority)];
        awaitingTargets.Clear();
        awaitingTargets.AddRange(played.Select(ability => ability.Target).OfType<BaseTarget>().Where(IsChosenByPlayer));
        DamagePreview.StartPlayablePreview(this);
        if (awaitingTargets.Count == 0)
            Battle.ShowConfirmPlay();
        else
            Listen<TargetReadyEvent>(OnTargetReady);
        foreach (BaseAbility ability in played)
        {
            GameTick.RunCoroutine(ability.StartPreview());
            // OnTargetReady ends this wait by removing the target; a newer or ended preview ends
            // it by changing the count.
            while (preview == previews && ability.Target != null && awaitingTargets.Contains(ability.Target))
                yield return default;
            if (preview != previews)
                yield break;
        }
    }

    /// <summary>
    /// An optional pickup target with nothing to select is not waited for, as it would hold up the
    /// play for good.
    /// </summary>
    static bool IsChosenByPlayer(BaseTarget target) => target is SelectTarget || target is IPickupSelectTarget && (target.IsMust || target.IsAnySelectable());

    void UnregisterFromPreview()
    {
        StopListening<PreviewPlayableEvent>(OnPreviewPlayable);
        StopListening<ConfirmPlayEvent>(OnConfirmPlay);
        StopListening<CancelPlayEvent>(OnCancelPlay);
        StopListening<TargetReadyEvent>(OnTargetReady);
    }

    void OnPreviewPlayable(PreviewPlayableEvent preview)
    {
        // A card that has left the front only stops listening; any other item is cancelled when
        // something else is shown.
        if (this is Card card && !Hand.IsInPreview(card))
            UnregisterFromPreview();
        else if (preview.Playable != this)
            CancelPlay();
    }

    void OnTargetReady(TargetReadyEvent ready)
    {
        // Once the battle is over, the open choices are dropped and nothing is played.
        if (!GameState.IsOngoing(EGameState.Battling))
        {
            awaitingTargets.Clear();
            StopListening<TargetReadyEvent>(OnTargetReady);
            return;
        }
        awaitingTargets.Remove(ready.Target);
        // With two targets open, the first event leaves one and starts its preview; the second
        // leaves none and plays the item without a further confirmation.
        if (awaitingTargets.Count == 0)
            ConfirmPlay();
        else
            awaitingTargets[0].StartPreview();
    }

    void OnCancelPlay(CancelPlayEvent cancel) => CancelPlay();
}

class PlayableView : PickupView;
