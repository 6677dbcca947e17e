/*
 * Holds the cards of a battle's hand and offers much of its behaviour through static members, so
 * callers need no reference to the instance. Adding, removing and inspecting belong to the
 * instance, while preview and focus are reached through the class. AwaitingPreview and LockPreview
 * belong to no single hand, so they outlast it until the run scope resets them.
 */
namespace Teka.Cards;

/// <summary>
/// Takes its capacity of 10 from the constant in Hand, so the limit is stated once. Reading a
/// constant does not trigger the static constructor of Hand.
/// </summary>
class HandModel() : CardCollectionModel(Hand.MaxSize);

/// <summary>The hand of a battle. The class speaks for the one that was made last.</summary>
class Hand(HandView? view = null, IEnumerable<Card>? cards = null) : CardCollection<HandModel, HandView>(new HandModel(), view, cards), IInspectableGroup
{
    public const int MaxSize = 10;

    /// <summary>
    /// Runs once, before the first hand is made or the first static member is used, and registers
    /// the reset. Without it a card from an earlier run would stay in AwaitingPreview, and a lock
    /// left set would carry over into the next run.
    /// </summary>
    static Hand() => RunScope.OnReset(() =>
    {
        AwaitingPreview = null;
        LockPreview = false;
    });

    public static Hand? Instance => null;
    public static HandView? InstanceView => null;
    public static int CardCount => 0;
    public static List<Card> CardsInView => [];
    public static Card? InPreview => null;
    public static Card? ReturningFromPreview => null;
    /// <summary>The card that asked last to be shown.</summary>
    public static Card? AwaitingPreview { get; set; }
    public static Card? InFocus => null;
    public static EntityGrid<Card>? Inspecting => null;
    /// <summary>No card can be shown while this is set.</summary>
    public static bool LockPreview { get; set; }

    public static int CountCardsInView() => CardsInView.Count;
    public static bool Has(Card? card) => false;
    /// <summary>
    /// The answer -1 means no index, so test for it before using the result to reach into a list.
    /// </summary>
    public static int GetIndexOf(Card? card) => -1;
    public static int GetIndexOf(CardView? cardView) => -1;
    public static bool IsInPreview(Card? card) => false;
    public static bool IsReturningFromPreview(Card? card) => false;
    public static bool IsOrWasInPreview(Card? card) => false;
    public static bool IsInFocus(Card? card) => false;
    public static bool IsAdjacentToPreview(Card? card) => false;
    public static bool IsBeforePreview(Card? card) => false;
    public static bool IsAfterPreview(Card? card) => false;
    public static SceneObject? GetFreeSlot(Card? card) => null;

    public static void ClearPreview() { }
    public static void RefreshPlayability() { }
    public static void Dematerialize() { }
    public static void ReturnFromInspector() { }
    public static void FocusOn(Card card) { }
    public static void FocusOff(Card card) { }
    public static void ClearFocus() { }
    /// <summary>
    /// Being an iterator, it does nothing until its result is stepped, so a bare call has no
    /// effect. ReachPreview and ReturnFromPreview are plain methods and run at the call.
    /// </summary>
    public static IEnumerator<Wait> SendToPreview(Card card) { yield break; }
    public static void ReachPreview(Card card) { }
    public static void ReturnFromPreview(Card card) { }
    public static void ReachHandFromPreview(Card card) { }
    public static void RaiseLeftovers() { }

    protected override void OnAdd(Card entity) { }
    public override void Remove(Card entity) { }
    public virtual bool TryInspect() => false;
    public virtual bool ToggleInspection() => false;
    public virtual void Close() { }
}
