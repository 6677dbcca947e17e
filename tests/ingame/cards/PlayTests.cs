/*
 * Follows a card from the tap that shows it, through the confirmation, to the pile where it ends.
 * Play does all of this and waits; tests that need to step in between call Show, raise
 * ConfirmPlayEvent themselves and then call Finish. The abilities write into Done, and energy
 * starts at 3, so both tell whether a card acted and what was paid. The last tests replay a card
 * through an action instead of the player's taps.
 */
namespace Tests.Cards;

public class PlayTests : CardFixture
{
    [Theory]
    [InlineData("2", 1, EZone.DiscardPile)]
    [InlineData("X", 0, EZone.DiscardPile)]
    [InlineData("0", 3, EZone.DiscardPile)]
    public void Its_abilities_act_and_it_is_put_away(string cost, int left, object pile)
    {
        Card card = Put(EZone.Hand, Model("strike", cost, level: "7"));
        List<PlayEvent<Card>> heard = Hear<PlayEvent<Card>>();
        Play(card);
        Assert.Equal([7], Done);
        Assert.Equal(left, Energy);
        Assert.Equal((EZone)pile, card.CurrentZone);
        // Checked from the pile's side too: the card lies there once and has left both the hand
        // and the play stack.
        Assert.Equal([card], DiscardPile.GetEntities());
        Assert.Empty(Hand.GetEntities());
        Assert.Empty(PlayStack.GetEntities());
        Assert.Single(heard);
        Assert.Equal(EPlayableState.Idle, card.State);
    }

    [Fact]
    public void All_the_energy_there_was_counts_for_its_strength()
    {
        Card card = Put(EZone.Hand, Model("flood", "X", level: "EnergyUsage*2"));
        Play(card);
        // All 3 energy are spent, and the level is worked out from the amount paid: 3 * 2 = 6. The
        // second card finds 0 energy, can still be played and notes 0.
        Assert.Equal([6], Done);
        Card again = Put(EZone.Hand, Model("flood", "X", level: "EnergyUsage*2"));
        Play(again);
        Assert.Equal([6, 0], Done);
    }

    [Fact]
    public void An_assist_goes_to_no_pile()
    {
        Card card = Put(EZone.Hand, Model("song", type: ECardType.Power));
        Play(card);
        Assert.Equal([1], Done);
        Assert.Equal(EZone.None, card.CurrentZone);
        Assert.Empty(DiscardPile.GetEntities());
    }

    [Fact]
    public void What_it_does_comes_before_it_is_put_away()
    {
        Card card = Put(EZone.Hand, Model("trick", abilities: [Draws("2"), Does(new Abilities.Note(Done), on: ETriggerCategory.OnAfterPlay)]));
        Put(EZone.CombatDeck, 3);
        int inHand = -1;
        // Looks at the hand at the moment of the cleanup. The played card has left it and two have
        // been drawn, so 2 is right; -1 would mean that the event was not raised.
        GameEvents.AddEventListener<CleanupEvent>(_ => inHand = Hand.GetSize());
        Play(card);
        Assert.Equal(2, inHand);
        Assert.Equal([1], Done);
    }

    [Fact]
    public void Two_cards_are_played_one_after_the_other()
    {
        var order = new List<string>();
        GameEvents.AddEventListener<DrawEvent>(_ => order.Add("draw"));
        GameEvents.AddEventListener<PlayEvent<Card>>(play => order.Add(play.Playable.GetName()));
        Card first = Put(EZone.Hand, Model("first", abilities: [Draws("2")])), second = Put(EZone.Hand, Model("second"));
        Put(EZone.CombatDeck, 4);
        Show(first);
        GameEvents.RaiseEvent(new ConfirmPlayEvent());
        // The second card is shown and confirmed without waiting for the first. Its PlayEvent must
        // still come after both draws of the first.
        Show(second);
        GameEvents.RaiseEvent(new ConfirmPlayEvent());
        Finish();
        Assert.Equal(["first", "draw", "draw", "second"], order);
        Assert.Equal(2, DiscardPile.GetSize());
    }

    [Fact]
    public void Taken_back_it_costs_nothing_and_lies_in_the_hand()
    {
        Card card = Put(EZone.Hand), other = Put(EZone.Hand);
        Show(card);
        Assert.True(Playable.IsPendingConfirm());
        Assert.True(Hand.IsInPreview(card));
        card.OnTap(new TapEvent(null, null));
        Assert.True(Driver.Until(() => Hand.ReturningFromPreview == null));
        Assert.False(Playable.IsPendingConfirm());
        // Nothing is paid while a card is only shown, so all 3 energy are still there.
        Assert.Equal((EPlayableState.Idle, 3), (card.State, Energy));

        // Another card takes the place of the one that is shown.
        Show(card);
        Show(other);
        Assert.Equal((EPlayableState.Idle, other), (card.State, Hand.InPreview));
        // The card that was pushed aside returns to its old place and does not move to the end.
        Assert.Equal([card, other], Hand.GetEntities());
        GameEvents.RaiseEvent(new ConfirmPlayEvent());
        Finish();
        Assert.Equal([card], Hand.GetEntities());
    }

    [Fact]
    public void Energy_that_is_gone_when_the_player_confirms_takes_it_back()
    {
        Card card = Put(EZone.Hand, Model("strike", "2"));
        Show(card);
        // The cost was covered when the card was shown, so it must be checked again on confirming.
        // With 1 energy for a cost of 2 the card goes back and the 1 is not touched.
        Energy = 1;
        GameEvents.RaiseEvent(new ConfirmPlayEvent());
        Finish();
        Assert.Equal((EPlayableState.Idle, EZone.Hand, 1), (card.State, card.CurrentZone, Energy));
        Assert.Empty(Done);
    }

    [Fact]
    public void The_last_target_that_is_chosen_plays_it()
    {
        var hit = new List<string>();
        Card card = Put(EZone.Hand, Model("aim", abilities: [Does(new Hit(hit), target: new TargetModel(EZone.EnemyZone, ETargetSelection.Target))]));
        Show(card);
        GameEvents.RaiseEvent(new ConfirmPlayEvent());
        Driver.Play(0.5f);
        // Confirming is not enough for a card that needs a target: after half a second it is still
        // waiting to be aimed.
        Assert.Equal(EPlayableState.Preview, card.State);
        GameEvents.RaiseEvent(new TargetSelectEvent(Enemy));
        Assert.True(Driver.Until(() => card.CurrentZone == EZone.DiscardPile));
        Assert.Equal([Enemy.GetName()], hit);
    }

    /// <summary>
    /// Measured against 3 energy. A cost equal to it can be paid, "X" takes whatever is there, and
    /// "NA" cannot be played at all. A lock forbids even those that could be paid.
    /// </summary>
    [Theory]
    [InlineData("3", true)]
    [InlineData("4", false)]
    [InlineData("NA", false)]
    [InlineData("X", true)]
    public void It_can_be_played_for_the_energy_that_is_there(string cost, bool isPlayable)
    {
        Card card = Put(EZone.Hand, Model("strike", cost));
        Assert.Equal(isPlayable, card.IsPlayable());
        card.Lock(true);
        Assert.False(card.IsPlayable());
    }

    [Fact]
    public void Played_once_more_it_is_a_copy_that_costs_nothing()
    {
        // Model uses its level only when no abilities are given, so the 4 that is noted comes from
        // the ability.
        Card card = Put(EZone.Hand, Model("echo", level: "4", abilities: [Does(new Abilities.Note(Done), "4", target: new TargetModel(EZone.EnemyZone, ETargetSelection.All))]));
        Post(new PlayCard(new Target(card)));
        Assert.Equal([4], Done);
        // The original stays in the hand and no energy is spent. The copy does not reach the
        // discard pile either, and the preview must be unlocked afterwards.
        Assert.Equal((3, EZone.Hand), (Energy, card.CurrentZone));
        Assert.Empty(DiscardPile.GetEntities());
        Assert.False(Hand.LockPreview);
    }

    [Fact]
    public void A_replay_that_never_comes_leaves_the_hand_free()
    {
        // Carries a PlayCard ability that waits for OnDiscard. An ordinary play must not leave the
        // preview locked on its account, or no further card could be shown.
        Card card = Put(EZone.Hand, Model("hope", abilities: [Does(new Abilities.Note(Done)), Does(new PlayCard(), on: ETriggerCategory.OnDiscard)]));
        Play(card);
        Assert.False(Hand.LockPreview);
    }

    /// <summary>Notes whom it hits.</summary>
    class Hit(List<string> hit) : BaseCharacterAction(null, null, 1, 1), ICombatAction
    {
        /// <summary>
        /// Writes into the list that the test passed in, so the test can read the names after the
        /// card has been played. The one yield makes the method an iterator, as the base class
        /// demands.
        /// </summary>
        protected override IEnumerator<Wait> DoResolve()
        {
            hit.AddRange(Targets.Select(target => target.GetName()));
            yield return default;
        }
    }
}
