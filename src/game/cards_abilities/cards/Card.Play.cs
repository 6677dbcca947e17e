/*
 * Covers the playing side of a card: whether it can be played, its preview, the queueing and the
 * play itself, the cleanup, and the gestures that lead there. StartPlay, RaisePlayEvent and
 * EndPlay are protected, so other classes go through AttemptPlay or EnqueuePlay.
 */
namespace Teka.Cards;

partial class Card
{
    public override bool IsPlayable() => false;
    public void Lock(bool isLock) { }
    public void RefreshPlayability() { }
    public void EnablePlayabilityUpdate(bool forceEnable, bool forceDisable) { }
    public void RefreshEnergyUsage() { }

    public override void StartPreview() { }
    public override void CancelPlay() { }
    public override void AttemptPlay() { }
    public override void EnqueuePlay() { }
    /// <summary>
    /// An iterator: calling it only creates the sequence, and the body runs once something steps
    /// through it.
    /// </summary>
    protected override IEnumerator<Wait> StartPlay() { yield break; }
    protected override void RaisePlayEvent() { }
    protected override IEnumerator<Wait> EndPlay() { yield break; }
    public IEnumerator<Wait> AfterPlayCleanup() { yield break; }

    public override void OnTap(TapEvent tap) { }
    public override void OnDoubleTap(DoubleTapEvent doubleTap) { }
    public override void OnPointerEnter(PointerEnterEvent pointerEnter) { }
    public override void OnPointerExit(PointerExitEvent pointerExit) { }
    public override void OnLongPress(PointerDownEvent? press) { }
    /// <summary>
    /// Declared here as virtual, whereas the tap and pointer handlers override inherited ones.
    /// </summary>
    public virtual void OnDragBegin(DragBeginEvent dragBegin) { }
    public virtual void OnDragStay(DragStayEvent dragStay) { }
    public virtual void OnDragEnd(DragEndEvent dragEnd) { }
}
