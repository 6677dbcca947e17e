/*
 * Runs one change of the deck on behalf of an IDeckEditor. StartEdit stores the editor, starts the
 * game state of the selection, subscribes to the events and opens the deck for inspection. An
 * UpgradeEvent or PreDisposeEvent for a card of the deck then leads through Edited to EndEdit,
 * while a refusal or a closed inspector leads to CancelEdit. Both ways end the state, drop the
 * listeners and clear the editor, on which IsEditing rests.
 */
namespace Teka.Cards;

// The player picks one card of the deck, to be improved or removed.
partial class Deck
{
    static IDeckEditor? editor;

    /// <summary>Whether the camp or the shop at hand has asked for a change of the deck.</summary>
    public static bool IsEditing => editor != null;

    protected override string Heading => GameState.IsOngoing(EGameState.UpgradeSelection) ? "学習するカードを選ぶ"
        : GameState.IsOngoing(EGameState.RemoveSelection) ? "削除するカードを選ぶ" : "デッキ";

    public static IEnumerator<Wait> UpgradeCards(IDeckEditor upgrader) => StartEdit<UpgradeEvent<Card>>(upgrader, EGameState.UpgradeSelection, OnUpgrade);
    public static IEnumerator<Wait> RemoveCards(IDeckEditor remover) => StartEdit<PreDisposeEvent<Card>>(remover, EGameState.RemoveSelection, OnRemove);

    static IEnumerator<Wait> StartEdit<T>(IDeckEditor editor, EGameState type, GameEvents.EventDelegate<T> onEdit) where T : BaseEvent
    {
        // A removal needs only a deck; an upgrade also needs the deck to be upgradable, or no
        // state is started.
        if (Player.Deck is not { } deck || type == EGameState.UpgradeSelection && !deck.IsUpgradable())
            yield break;
        Deck.editor = editor;
        GameState.Start(type);
        yield return default;
        GameEvents.AddEventListener(onEdit);
        GameEvents.AddEventListener<RefuseItemEvent>(CancelEdit);
        GameEvents.AddEventListener<CloseInspectorEvent>(CancelEdit);
        if (!deck.TryInspect(type == EGameState.UpgradeSelection))
            CancelEdit(new RefuseItemEvent());
    }

    static void OnUpgrade(UpgradeEvent<Card> upgrade) => Edited(upgrade.Upgradeable, EGameState.UpgradeSelection);

    static void OnRemove(PreDisposeEvent<Card> removal) => Edited(removal.GetPickable(), EGameState.RemoveSelection);

    static void Edited(Card? card, EGameState type)
    {
        // An event about a card that is not in the deck must not use up the edit.
        if (card == null || Player.Deck?.Contains(card) != true)
            return;
        editor?.OnEdit();
        GameState.End(type);
        StopListeningForEdits();
        GameTick.RunCoroutine(EndEdit());
    }

    static IEnumerator<Wait> EndEdit()
    {
        while (IsChanging())
            yield return default;
        yield return GameTick.wait500ms;
        IDeckEditor? ended = editor;
        if (ended != null)
            yield return Wait.For(ended.CleanupEdit());
        // Cleared only after the cleanup, so IsEditing stays true while the change and the
        // editor's cleanup run.
        editor = null;
        Player.Deck?.Close();
    }

    static void CancelEdit<T>(T cancel) where T : BaseEvent
    {
        // A closed inspector must not clear the editor while a card is being changed, as EndEdit
        // still needs it for CleanupEdit.
        if (IsChanging() || editor?.IsBusy() == true)
            return;
        editor = null;
        GameState.End(EGameState.RemoveSelection);
        GameState.End(EGameState.UpgradeSelection);
        StopListeningForEdits();
    }

    static bool IsChanging() => Upgrader.IsUpgrading || CardRemove.IsOngoing;

    /// <summary>However an edit ends, nothing of it may answer to what happens later.</summary>
    static void StopListeningForEdits()
    {
        GameEvents.RemoveEventListener<UpgradeEvent<Card>>(OnUpgrade);
        GameEvents.RemoveEventListener<PreDisposeEvent<Card>>(OnRemove);
        GameEvents.RemoveEventListener<RefuseItemEvent>(CancelEdit);
        GameEvents.RemoveEventListener<CloseInspectorEvent>(CancelEdit);
    }
}
