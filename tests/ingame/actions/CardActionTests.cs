/*
 * Runs card actions, written as text, against the hand, the discard pile and the deck. A test
 * first puts its card models into the table, because the actions find cards there by id or by
 * filter. Use then casts the action as a skill of the hero and waits for the chain, after which
 * the zones are compared with the expected cards.
 */
namespace Tests.Actions;

public class CardActionTests : Cards.CardFixture
{
    static readonly TargetModel wholeHand = new(EZone.Hand, ETargetSelection.All);

    /// <summary>
    /// The level is the number of cards wanted. A filter that matches nothing and an unknown id add
    /// none.
    /// </summary>
    [Theory]
    [InlineData("AddCard【ember】", "3", 2, 0)] // the hand has room for two
    [InlineData("AddMatchingCard【card(id==ember)】", "1", 1, 0)]
    [InlineData("AddMatchingCard【card(id==ember)】", "3", 0, 3)]
    [InlineData("AddMatchingCard【card(category==Nimsa)】", "1", 0, 0)]
    [InlineData("AddCard【nothing】", "1", 0, 0)]
    public void New_cards_go_where_there_is_room(string action, string level, int inHand, int inPile)
    {
        AddToTable(Model("ember"));
        Put(EZone.Hand, 8);
        Use(action, level, new TargetModel(inPile > 0 ? EZone.DiscardPile : EZone.Hand, ETargetSelection.Top));
        Assert.Equal((8 + inHand, inPile), (Hand.GetSize(), DiscardPile.GetSize()));
        // The sizes could be right with the wrong cards, so the embers are counted as well.
        Assert.Equal(inHand + inPile, Hand.GetEntities().Concat(DiscardPile.GetEntities()).Count(card => card.GetID() == "ember"));
    }

    [Fact]
    public void Costs_change_for_a_fight_or_until_they_are_restored()
    {
        AddToTable(Model("ember", "2"));
        Card strike = Put(EZone.Hand, Model("strike", "2"));
        Use("ModifyCard", "-1", wholeHand);
        Assert.Equal(1, strike.Cost!.Value);
        // A lowered cost counts as a buff, so taking buffs away brings the cost from 1 back to 2.
        Use("UnmodifyCard(Buff)", "1", wholeHand);
        Assert.Equal(2, strike.Cost.Value);
        // Sets the cost of the added card alone; the strike in the same hand stays at 2. The end
        // of combat below undoes it.
        Use("AddAndModifyCard【card(id==ember)】『=』", "0", new TargetModel(EZone.Hand, ETargetSelection.Top));
        Card ember = Assert.Single(Hand.GetEntities(), card => card.GetID() == "ember");
        Assert.Equal((0, 2), (ember.Cost!.Value, strike.Cost.Value));
        GameEvents.RaiseEvent(new CombatEndEvent(null));
        Assert.Equal(2, ember.Cost.Value);
    }

    [Theory]
    [InlineData("CopyCard【DiscardPile.Top】", "2", "strike", "strike strike")]
    [InlineData("Replicate", "2", "strike strike strike", "")]
    [InlineData("Replace【ember】", "1", "ember", "")]
    [InlineData("ReplaceCard【card(id==ember)】", "1", "ember", "")]
    [InlineData("UpgradeCard", "1", "ember", "")]
    public void Cards_multiply_and_change(string action, string level, string inHand, string inPile)
    {
        // The UpgradeCard row relies on strike naming ember as its upgrade.
        AddToTable(Model("ember"), Model("strike", upgrade: "ember"));
        Put(EZone.Hand, DatabaseManager.Find<CardModel>("strike"));
        Use(action, level, wholeHand);
        Assert.Equal((inHand, inPile), (string.Join(' ', Hand.GetEntities().Select(card => card.GetID())), string.Join(' ', DiscardPile.GetEntities().Select(card => card.GetID()))));
    }

    /// <summary>
    /// Both MakeDeck actions replace the single shield, ExpandDeck puts its cards behind it and the
    /// Obtain actions put theirs in front. Listed cards end up in reverse order, and the blank
    /// entry between two commas is skipped.
    /// </summary>
    [Theory]
    [InlineData("MakeDeck【ember,,strike】", "1", "strike ember")]
    [InlineData("ExpandDeck【ember,strike】", "1", "shield strike ember")]
    [InlineData("MakeDeckRandom【card(id==ember)】", "2", "ember ember")]
    [InlineData("ObtainCard【ember】", "2", "ember ember shield")]
    [InlineData("ObtainMatchingCard【card(id==ember)】", "1", "ember shield")]
    public void The_deck_changes_for_the_run(string action, string level, string deck)
    {
        AddToTable(Model("ember"), Model("strike"), Model("shield"));
        Player.Deck = new Deck(new DeckModel([DatabaseManager.Find<CardModel>("shield")!]));
        Use(action, level, null);
        Assert.Equal(deck, string.Join(' ', Player.Deck!.GetEntities().Select(card => card.GetID())));
    }

    /// <summary>
    /// Deck actions pass null, since they need no target. The chain has run empty on return, so
    /// callers can assert at once.
    /// </summary>
    void Use(string action, string level, BaseTargetModel? target)
    {
        Abilities.Cast.Skill(Hero, Abilities.Cast.Written(action, level, target: target)).TriggerAbilities(ETriggerCategory.OnPlay);
        Finish();
    }
}
