/*
 * Lays out the cards of the hand in slots and moves a card to the preview and back. Add, AddRange
 * and Remove run at the call, while the slot and preview moves are iterators that a caller must
 * step through.
 */
namespace Teka.Cards;

/// <summary>The fan of the hand.</summary>
class HandView : CardCollectionView, ISingletonView
{
    public SceneObject? CardPreview => null;
    public float TotalFrames => 33;
    public float PreviewGap => 0.75f;
    public float MaxSlotDistance => 5;
    /// <summary>
    /// Equal to UnPreviewSpeed, so changing one without the other makes the way out and the way
    /// back differ in speed.
    /// </summary>
    public float PreviewSpeed => 20;
    public float UnPreviewSpeed => 20;

    public void Add(Card card, bool immediate) { }
    public void AddRange(IEnumerable<Card> cards, bool immediate) { }
    public void Remove(Card card) { }
    public IEnumerator<Wait> AddToSlot(Card newCard, bool immediate) { yield break; }
    public IEnumerator<Wait> RemoveFromSlot(Card targetCard) { yield break; }
    public IEnumerator<Wait> RefreshSlots(bool immediate) { yield break; }
    public HandSlot? GetFreeSlot() => null;
    public SceneObject? GetFreeSlotTransform() => null;
    public SceneObject? GetSlotTransform(Card card) => null;
    public IEnumerator<Wait> SendToPreview(Card card) { yield break; }
    public IEnumerator<Wait> ReturnFromPreview(Card card) { yield break; }
}
