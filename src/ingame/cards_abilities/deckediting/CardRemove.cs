/*
 * Takes a card out of the deck once the player has agreed. Preview opens the window that asks, and
 * its accept button starts PlayRemove, which plays the animation, reports the result and only then
 * posts the Dispose action. The window and IsOngoing are static, shared by all removals and
 * cleared when the run is reset.
 */
namespace Teka.Cards;

class CardRemoveModel(string name) : EntityModel(name, name);

/// <summary>Lets the player confirm the removal of a card, and carries it out.</summary>
class CardRemove(Card? card) : CardEdit<CardRemoveModel, CardRemoveView>(new CardRemoveModel(card == null ? "CardRemove" : $"{card.GetName()}_Remove"), card)
{
    /// <summary>
    /// Set by Preview, so that PlayRemove can wait until this window has closed.
    /// </summary>
    static IBaseWindow? removeWindow;

    static CardRemove() => RunScope.OnReset(() => (removeWindow, IsOngoing) = (null, false));

    /// <summary>From the player's word until the card has left the deck.</summary>
    public static bool IsOngoing { get; private set; }

    public static void Preview(Card? card)
    {
        if (card?.Model == null)
            return;
        GameState.Start(EGameState.RemoveWindow);
        // The window shows a copy built from the model, while the accept button acts on the card
        // itself.
        removeWindow = Window.Show(new ItemWindow<Card>(MakePreview(card.Model), new ItemWindowModel("カードを消す",
            WindowButton.CancelButton(() => GameState.End(EGameState.RemoveWindow)),
            WindowButton.AcceptButton(() => GameTick.RunCoroutine(PlayRemove(card))))));
    }

    public static IEnumerator<Wait> PlayRemove(Card card)
    {
        IsOngoing = true;
        yield return Wait.For(Window.UntilClosed(removeWindow));
        var removal = new CardRemove(card);
        removal.Open();
        yield return Wait.For(removal.StartRemove(card));
        IBaseWindow? result = Window.Show(new MessageWindow(new MessageWindowModel("完了", $"<color={NameColour}>{card.GetName()}</color>を消しました。")));
        // Runs beside the result window, so that the removal's view goes while the message is
        // still being read.
        GameTick.RunCoroutine(removal.MakeWay());
        yield return Wait.For(Window.UntilClosed(result));
        card.HideView();
        BaseAction.Post(new Dispose<Card>(Player.Hero, new Target(card), false));
        yield return GameTick.wait150ms;
        // IsOngoing stays true until the action chain is idle, so whoever waits for it also waits
        // for the posted Dispose.
        while (ActionChain.IsBusy())
            yield return default;
        IsOngoing = false;
    }

    public IEnumerator<Wait> StartRemove(Card? card)
    {
        if (card == null)
            yield break;
        // The camp or the shop is charged before the animation starts. Elsewhere the removal uses
        // up neither.
        if (GameState.IsOngoing(EGameState.Camping))
            Camp.SpendCurrent();
        else if (GameState.IsOngoing(EGameState.Shopping))
            Shop.TryDisableCardRemove();
        yield return Wait.For(Play(card, "In", "Delete"));
    }
}

class CardRemoveView : CardEditView;
