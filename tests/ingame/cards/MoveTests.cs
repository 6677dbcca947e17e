/*
 * Checks how cards wander between draw pile, hand, discard pile and exile. Put lays cards out
 * without drawing them, Post runs one action until the chain is idle, and the sizes, zones and
 * events are then compared. Three rules run through the tests: a hand holds at most ten cards, an
 * empty draw pile is refilled from the discard pile, and what cannot be moved is left where it is.
 */
namespace Tests.Cards;

public class MoveTests : CardFixture
{
    /// <summary>
    /// With 2 to draw, 5 discarded and 3 in hand, drawing 4 takes the 2, shuffles the 5 back and
    /// takes 2 more, which leaves 7 in hand and 3 in the pile. In the third row the pile is
    /// refilled as soon as it is empty, though nothing more is to be drawn. In the last row the
    /// hand is full, so nothing moves.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 0, 3, 3, 2, 0)]
    [InlineData(2, 5, 3, 4, 7, 3, 0)]
    [InlineData(3, 4, 0, 3, 3, 4, 0)]
    [InlineData(0, 0, 1, 2, 1, 0, 0)]
    [InlineData(6, 2, 8, 5, 10, 4, 2)]
    [InlineData(3, 2, 10, 5, 10, 3, 2)]
    public void Draws_as_many_as_there_are_and_as_fit(int drawPile, int discarded, int hand, int count, int handAfter, int drawPileAfter, int discardedAfter)
    {
        Put(EZone.CombatDeck, drawPile);
        Put(EZone.DiscardPile, discarded);
        Put(EZone.Hand, hand);
        List<DrawEvent> heard = Hear<DrawEvent>();
        Post(new Draw(count));
        Assert.Equal((handAfter, drawPileAfter, discardedAfter), (Hand.GetSize(), DrawPile.GetSize(), DiscardPile.GetSize()));
        Assert.Equal(handAfter - hand, heard.Count);
        // A card keeps its own record of its zone, which has to agree with the group that holds
        // it.
        Assert.All(Hand.GetEntities(), card => Assert.Equal(EZone.Hand, card.CurrentZone));
        Assert.All(DrawPile.GetEntities(), card => Assert.Equal(EZone.CombatDeck, card.CurrentZone));
    }

    [Fact]
    public void What_was_learnt_about_drawing_counts_once()
    {
        Hero.GetStat<ModifiableStat>(EStat.Draw)!.AddModifier(new Modifier(EStat.Draw, 1, EModifierType.Addition));
        // Only two cards lie ready, so the draw is interrupted by a shuffle. If the bonus were
        // added again there, she would hold more than 3 + 1 cards.
        Put(EZone.CombatDeck, 2);
        Put(EZone.DiscardPile, 6);
        Post(new Draw(3));
        Assert.Equal(4, Hand.GetSize());
    }

    [Fact]
    public void Shuffled_back_the_cards_lie_in_another_order()
    {
        Card[] cards = Put(EZone.DiscardPile, 12);
        Post(new RecycleCards());
        Assert.Equal(12, DrawPile.GetSize());
        // Twelve cards have 479001600 orders, so a shuffle hardly gives back the old one by
        // chance. The sets are compared next to show that no card was lost or doubled.
        Assert.NotEqual(cards, DrawPile.GetEntities());
        Assert.Equal(cards.ToHashSet(), DrawPile.ToHashSet());
    }

    [Fact]
    public void Discarded_and_exiled_cards_say_so()
    {
        Card discarded = Put(EZone.Hand, Model("sorry", abilities: [Does(new Abilities.Note(Done), "1", ETriggerCategory.OnDiscard)]));
        Card exiled = Put(EZone.Hand, Model("bye", abilities: [Does(new Abilities.Note(Done), "2", ETriggerCategory.OnExile)]));
        Post(new Discard(Hero, new Target(discarded), 1));
        Post(new Exile(Hero, new Target(exiled), 1));
        // Discarding sets off only the ability for OnDiscard, and exiling only the one for
        // OnExile.
        Assert.Equal([1, 2], Done);
        Assert.Equal([discarded], DiscardPile.GetEntities());
        Assert.Equal([exiled], ExilePile.GetEntities());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void At_the_end_of_a_turn_the_newest_cards_may_stay(int retained)
    {
        if (retained > 0)
            Hero.GetStat<ModifiableStat>(EStat.HandRetain)!.AddModifier(new Modifier(EStat.HandRetain, retained, EModifierType.Addition));
        Card[] cards = Put(EZone.Hand, 5);
        List<DiscardEvent> heard = Hear<DiscardEvent>();
        Post(new EmptyHand());
        // Put adds at the bottom, so the newest cards are the last in the array. With 0 retained
        // the range is empty.
        Assert.Equal(cards[^retained..], Hand.GetEntities());
        Assert.Equal(5 - retained, DiscardPile.GetSize());
        // Emptying the hand lays cards on the discard pile without a DiscardEvent, unlike an
        // effect that discards.
        Assert.Empty(heard);
    }

    [Fact]
    public void A_turn_begins_with_a_hand_beside_what_was_kept()
    {
        Put(EZone.CombatDeck, 12);
        Put(EZone.Hand, 7);
        Post(new LoadHand());
        Assert.Equal(Math.Min(10, 7 + Hero.HandOpeningSize), Hand.GetSize());
        Assert.Equal(0, LoadHand.Leftovers);
    }

    /// <summary>The battle counts such cards, but only an ability of their own brings them there.</summary>
    [Fact]
    public void An_innate_card_is_in_the_hand_when_the_fight_begins()
    {
        var trigger = new AutoAbilityTrigger<CombatStartEvent>(1);
        var early = new CardModel("early", "early", null, "", 1, ERarity.Common, ECardType.Skill, EHero.Neutral, "1",
            [Abilities.Cast.Ability(trigger, new MoveCardAction(new Target(EZone.Hand, ETargetSelection.Bottom), 1, false, true), "先制", target: new TargetModel(EZone.MyZone, ETargetSelection.This))], "", null, null, 0);
        Put(EZone.CombatDeck, 3);
        // Put in last, it lies at the bottom under three others, so a draw from the top would not
        // bring it first.
        Card card = Put(EZone.CombatDeck, early);
        Assert.True(card.IsInnate());
        GameEvents.RaiseEvent(new CombatStartEvent(null));
        Finish();
        Assert.Equal([card], Hand.GetEntities());
        Assert.Equal(3, DrawPile.GetSize());
    }

    [Theory]
    [InlineData(8, 3)]
    [InlineData(2, 5)]
    public void Loops_end_when_nothing_moves_any_more(int upTo, int cards)
    {
        Put(EZone.CombatDeck, cards);
        Post(new DrawUpTo(upTo));
        // With 3 cards and a goal of 8 the goal is out of reach, and the loop has to stop once
        // both piles are empty.
        Assert.Equal(Math.Min(upTo, cards), Hand.GetSize());
        Post(new DiscardDownTo(1));
        Assert.Equal(1, Hand.GetSize());
    }

    [Fact]
    public void Copies_come_into_the_same_zone_while_there_is_room()
    {
        Card card = Put(EZone.Hand);
        Put(EZone.Hand, 7);
        GameTick.RunCoroutine(card.Replicate(3));
        // The copying runs outside the action chain. Without this moment Finish could find the
        // chain idle and return before anything has begun.
        Driver.Play(0.1f);
        Finish();
        Assert.Equal(10, Hand.GetSize());
        // Eight cards leave room for two of the three copies, so the original and two copies share
        // the model.
        Assert.Equal(3, Hand.Count(other => other.Model == card.Model));
    }
}
