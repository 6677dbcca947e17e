/*
 * Drives the choosing of cards in the hand. Choose starts a target's Select coroutine and plays on
 * until a window can have opened, Tap stands in for the player's click, and the tests then look at
 * the window, the target and the game state. The constructor hooks the listener before a test body
 * runs, so the list of ready events misses none.
 */
namespace Tests.Run;

/// <summary>The player picks cards in a window.</summary>
public class ChoiceTests : Cards.CardFixture
{
    readonly List<TargetReadyEvent> ready;

    public ChoiceTests() => ready = Hear<TargetReadyEvent>();

    /// <summary>
    /// Looked up afresh at each use, so it turns null once the window has closed. It does not tell
    /// whose window it is.
    /// </summary>
    static PickupSelectWindow<Card>? Open => Window.OpenWindows.OfType<PickupSelectWindow<Card>>().FirstOrDefault();

    CardSelectTarget Choose(int amount, bool isMust)
    {
        var target = new CardSelectTarget(new TargetModel(EZone.Hand, ETargetSelection.Target, null, 0, amount, isMust));
        // Only started here, not awaited: the target comes back while its selection may still be
        // running.
        GameTick.RunCoroutine(target.Select());
        Driver.Play(1);
        return target;
    }

    static void Tap(Card card) => GameEvents.RaiseEvent(new TargetSelectEvent(card));

    [Fact]
    public void Two_of_three()
    {
        Card[] cards = Put(EZone.Hand, 3);
        CardSelectTarget target = Choose(2, isMust: true);
        Assert.NotNull(Open);
        Tap(cards[0]);
        Assert.False(target.IsReady());
        Tap(cards[1]);
        Assert.True(target.IsReady());
        // Two are wanted and two are chosen, so this third tap changes nothing.
        Tap(cards[2]);
        Assert.Equal([cards[0], cards[1]], target.GetSelected());
        // Tapping a chosen card drops it. With one of two left, accepting a choice that is a must
        // raises no ready event.
        Tap(cards[1]);
        Assert.False(target.IsReady());
        target.TryAcceptSelection();
        Assert.Empty(ready);

        Tap(cards[2]);
        target.TryAcceptSelection();
        Assert.True(Driver.Until(() => Open == null && !GameState.IsOngoing(EGameState.SelectTargetPickup)));
        Assert.Single(ready);
        Assert.Equal([cards[0], cards[2]], target.GetSelected());
    }

    [Fact]
    public void Clearing_leaves_the_window_open()
    {
        Card card = Put(EZone.Hand);
        CardSelectTarget target = Choose(1, isMust: false);
        Tap(card);
        target.CancelSelection();
        Assert.NotNull(Open);
        Assert.False(target.IsReady());
    }

    [Fact]
    public void Where_there_is_nothing_to_choose_no_window_opens()
    {
        CardSelectTarget target = Choose(1, isMust: false);
        Assert.Null(Open);
        Assert.Same(target, Assert.Single(ready).Target);
        Assert.False(GameState.IsOngoing(EGameState.SelectTargetPickup));
    }

    [Fact]
    public void A_second_choice_waits_for_the_first()
    {
        Put(EZone.Hand, 2);
        CardSelectTarget first = Choose(1, isMust: true), second = Choose(1, isMust: true);
        Assert.Single(Window.OpenWindows);
        first.EndSelection();
        // The one window passes from the first target to the second, so both are asked.
        Assert.True(Driver.Until(() => Open != null && second.IsReadyOrSelecting() && !first.IsReadyOrSelecting()));
    }

    [Fact]
    public void A_card_that_is_raised_again_at_once_can_still_be_aimed()
    {
        Card card = Put(EZone.Hand);
        var target = new SelectTarget(new TargetModel(EZone.Hand, ETargetSelection.Target, null, 0, 1, true));
        // Raised and cleared twice within a frame, nothing may stay pending. In the second round
        // the last raise is not cleared, so exactly that one must take the tap.
        Raise();
        target.ClearPreview();
        Raise();
        target.ClearPreview();
        Driver.Play(0.2);
        Assert.False(SelectTarget.IsAnyPending());
        Raise();
        target.ClearPreview();
        Raise();
        Driver.Play(0.2);
        Tap(card);
        Driver.Play(0.2);
        Assert.Equal([card], target.SelectedTargets!);
        Assert.False(SelectTarget.IsAnyPending());

        void Raise()
        {
            target.StartPreview();
            GameTick.RunCoroutine(target.Select());
        }
    }
}
