/*
 * Adds to a pickup the steps of being played: preview, confirm, enqueue, start and end of play,
 * with the current step kept in State. The virtual steps are empty here, so each subclass supplies
 * those it needs, and it must define IsPlayable and RaisePlayEvent.
 */
namespace Teka.Pickups;

static class Playable
{
    /// <summary>A card or a potion is shown and waits for the player's word.</summary>
    public static bool IsPendingConfirm() => false;
}

/// <summary>A card or a potion: shown first, with its targets chosen, then played.</summary>
abstract class Playable<TModel, TView> : Pickup<TModel, TView>, IPlayable where TModel : PickupModel where TView : AbilityContainerView
{
    protected Playable(TModel? model) : base(model) { }
    protected Playable(TModel? model, TView? view) : base(model, view) { }

    /// <summary>
    /// Starts as Idle and takes any value from outside without checking the step before it, so the
    /// code that sets it is responsible for the order.
    /// </summary>
    public EPlayableState State { get; set; } = EPlayableState.Idle;

    public EPlayableState GetState() => State;
    public abstract bool IsPlayable();
    public bool HasLegalTargets() => false;
    public IEnumerator<Wait> ResolvePlay() { yield break; }

    public virtual void StartPreview() { }
    public void RefreshPreview() { }
    public virtual void EndPreview() { }
    public void ForceEndPreview() { }
    protected abstract void RaisePlayEvent();
    public virtual void ConfirmPlay() { }
    public virtual void AttemptPlay() { }
    public virtual void EnqueuePlay() { }
    public virtual void CancelPlay() { }
    protected virtual IEnumerator<Wait> StartPlay() { yield break; }
    protected virtual IEnumerator<Wait> EndPlay() { yield break; }
    protected virtual void OnConfirmPlay(ConfirmPlayEvent confirm) { }
    public override void OnTap(TapEvent tap) { }
}

class PlayableView : PickupView;
