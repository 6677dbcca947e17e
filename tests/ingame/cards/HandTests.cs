/*
 * Checks how the hand looks and behaves on screen: where its cards lie, which one stands out and
 * what it costs at rest. The constructor shows the view on the canvas before any card is put in,
 * and turns Driver.Leaps off. Cards move over time, so tests let some pass with Driver.Play before
 * they read positions.
 */
namespace Tests.Cards;

public class HandTests : CardFixture
{
    readonly HandView view;

    public HandTests()
    {
        view = (HandView)Hand.GetView()!;
        view.Show(GameView.CanvasTransform, default);
        Driver.Leaps = false;
    }

    [Fact]
    public void Cards_close_up_round_the_shown_one()
    {
        Card[] cards = Put(EZone.Hand, 5);
        Show(cards[2]);
        HandSlot slot = view.GetSlotFor(cards[0])!;
        // The shown card holds 15.5. Its neighbours lie 4.375 away on either side and the outer
        // cards 5 further, so the row stays symmetrical.
        Assert.Equal([24.875f, 19.875f, 15.5f, 11.125f, 6.125f], cards.Select(slot.GetFrame));
    }

    [Fact]
    public void Every_card_lies_in_a_slot_of_its_own_whatever_the_player_taps()
    {
        Card[] cards = Put(EZone.Hand, 6);
        for (int i = 0; i < 60; i++)
        {
            // Random cards and pauses of under 0.3 seconds let taps fall into movements that are
            // still under way. In every third round the pointer enters the card first.
            Card tapped = cards[Chance.Rules.Range(0, cards.Length)];
            if (i % 3 == 0)
                tapped.OnPointerEnter(new PointerEnterEvent(null, null));
            tapped.OnTap(new TapEvent(null, null));
            Driver.Play(Chance.Rules.Range(0f, 0.3f));
        }
        GameEvents.RaiseEvent(new CancelPlayEvent());
        Driver.Play(1.5);
        // A card that is still shown after the event is taken back directly. The waits let the
        // movements end before anything is compared.
        Hand.InPreview?.CancelPlay();
        Driver.Play(1.5);
        Assert.Equal(cards, Hand.GetEntities());
        Assert.Null(Hand.InPreview);
        Assert.Null(Hand.ReturningFromPreview);
        Assert.All(cards, card => Assert.Equal(EPlayableState.Idle, card.State));
        SceneObject?[] slots = [.. cards.Select(view.GetSlotTransform)];
        Assert.DoesNotContain(null, slots);
        // Together with the checks around it this shows a one-to-one match: no slot is missing,
        // none is shared, and each card hangs in the slot that the view names for it.
        Assert.Equal(6, slots.Distinct().Count());
        Assert.Equal(slots, cards.Select(card => card.GetTransform()!.Parent));
        // From left to right in the order in which they came.
        Assert.Equal(cards, cards.OrderBy(card => card.GetTransform()!.Position.X));
    }

    [Fact]
    public void The_card_under_the_pointer_stands_out()
    {
        Card[] cards = Put(EZone.Hand, 3);
        cards[1].OnPointerEnter(new PointerEnterEvent(null, null));
        Assert.Equal((cards[1], ESortingLayer.CardFocus), (Hand.InFocus, cards[1].GetView()!.GetSortingLayer()));
        cards[2].OnPointerEnter(new PointerEnterEvent(null, null));
        // The pointer never left the first card, yet it drops back to the layer of the hand,
        // because only one card can have the focus.
        Assert.Equal((cards[2], ESortingLayer.Hand), (Hand.InFocus, cards[1].GetView()!.GetSortingLayer()));
        cards[2].OnPointerExit(new PointerExitEvent(null, null));
        Assert.Null(Hand.InFocus);

        // one that was taken back as well
        Show(cards[2]);
        // A second tap on a shown card takes it back.
        cards[2].OnTap(new TapEvent(null, null));
        Driver.Play(1);
        cards[2].OnPointerEnter(new PointerEnterEvent(null, null));
        Assert.Equal(cards[2], Hand.InFocus);
    }

    [Fact]
    public void Played_cards_lie_behind_each_other()
    {
        PlayStack.ShowView(GameView.CanvasTransform);
        Card[] cards = Put(EZone.PlayStack, 2);
        // The later card gets the lower order and so lies behind the earlier one.
        Assert.Equal([-1, -2], cards.Select(card => card.GetView()!.GetSortingOrder()));
    }

    [Fact]
    public void A_hand_at_rest_costs_no_memory()
    {
        long empty = Measure();
        Put(EZone.Hand, 10);
        // Compares 60 frames with ten cards against 60 with none, so what the rest of the game
        // allocates cancels out. At most 500 bytes more are allowed; the wide lower bound accepts
        // a run that needs less than the empty hand did.
        Assert.InRange(Measure() - empty, -100000, 500);

        // the quietest of three seconds: what another thread hands over on a busy machine is not the hand's
        long Measure()
        {
            // Lets the cards come to rest first, since their movements would be counted too.
            Driver.Play(2);
            return Enumerable.Range(0, 3).Min(_ =>
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                Driver.Frames(60);
                return GC.GetAllocatedBytesForCurrentThread() - before;
            });
        }
    }
}
