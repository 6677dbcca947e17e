/*
 * Checks what can change about a card apart from simply playing it: its cost, its level of
 * training, its model, the bans on it and the abilities that listen for it. Tests build models
 * with Model, lay cards into zones with Put and drive the card's own coroutines to their end with
 * Run. Changes with a time limit are ended by raising a TurnEndEvent or by calling
 * DurationClock.CombatCleanup.
 */
namespace Tests.Cards;

public class CardTests : CardFixture
{
    /// <summary>
    /// InGame is the cost for a user with 3 energy, Read is what the model alone says. "X" is worth
    /// all 3 in the fight but reads as -1; "2X" also costs 3 but reads as 2; "NA" and an empty text
    /// give no cost at all.
    /// </summary>
    static readonly (string Cost, int? InGame, int Read)[] costs = [("2", 2, 2), (" 2 ", 2, 2), ("X", 3, -1), ("2X", 3, 2), ("NA", null, -1), ("", null, -1)];

    [Fact]
    public void Its_cost_is_a_number_or_all_the_energy()
    {
        foreach (var (cost, inGame, read) in costs)
        {
            var card = new Card(Model("card", cost));
            card.SetUser(Hero);
            Assert.Equal((inGame, read), (card.Cost?.Value, card.Model!.CostValue));
        }
    }

    [Fact]
    public void It_learns_and_forgets_step_by_step()
    {
        // Both "b" and "other" lead to "c", which makes the way back from "c" ambiguous. The order
        // of the rows decides it.
        AddToTable(Model("a", upgrade: "b"), Model("b", "0", upgrade: "c"), Model("c"), Model("other", upgrade: "c"));
        Card card = Put(EZone.Hand, DatabaseManager.Find<CardModel>("a"));
        List<UpgradeEvent<Card>> heard = Hear<UpgradeEvent<Card>>();
        Run(card.Upgrade(5));
        // Five steps are asked for, but the chain from "a" ends at "c", so only two happen and two
        // events are heard.
        Assert.Equal(("c", 2, false, true), (card.GetID(), heard.Count, card.IsUpgradable(), card.IsUpgraded()));
        // The first card of the table that leads here counts.
        Run(card.Downgrade(1));
        Assert.Equal(("b", 0), (card.GetID(), card.Cost!.Value));

        Run(card.Upgrade(1, BaseDuration.EndOfCombat));
        Assert.Equal("c", card.GetID());
        // Ends the upgrade that was given for this fight only. The way back takes a moment, so
        // time has to pass before the id is read.
        DurationClock.CombatCleanup();
        Driver.Play(0.2f);
        Assert.Equal("b", card.GetID());
    }

    [Fact]
    public void Changes_of_its_cost_come_and_go()
    {
        Card card = Put(EZone.Hand, Model("strike", "2")), all = Put(EZone.Hand, Model("flood", "X")), stone = Put(EZone.Hand, Model("stone", "NA"));
        foreach (Card each in new[] { card, all, stone })
            Run(each.ModifyCost(new Modifier(EStat.EnergyCost, -3, EModifierType.Addition)));
        // A cost may fall below zero: 2 - 3 gives -1. "X" ignores the addition and stays at 3,
        // while the card without a cost gains one of -3.
        Assert.Equal((-1, 3, -3), (card.Cost!.Value, all.Cost!.Value, stone.Cost!.Value));
        Energy = 0;
        Play(card);
        Assert.Equal([1], Done);
        // Played at a cost of -1 with no energy, it gives none back.
        Assert.Equal(0, Energy);
        Run(card.ClearCost(EEffectAffinity.All));
        Run(stone.ClearCost(EEffectAffinity.All));
        // Clearing returns to what the model says, so the stone has no cost again, not a cost of
        // zero.
        Assert.Equal((2, null), (card.Cost.Value, stone.Cost));
    }

    [Fact]
    public void Bans_overlap_and_end_one_by_one()
    {
        var bans = new CardRestriction();
        var skill = new Card(Model("skill"));
        var strike = new Card(Model("strike", type: ECardType.Attack_Blunt));
        BaseDuration turn = BaseDuration.NewDuration(new DurationModel(EDurationType.TurnEnd, 1, false))!;
        bans.Disable(type: ECardType.Skill, duration: turn);
        bans.Disable(type: ECardType.Skill);
        bans.Disable("strike", category: EHero.Avrel);
        // The strike is banned by its name, although the ban speaks of Avrel and the model is
        // Neutral.
        Assert.True(bans.IsDisabled(skill) && bans.IsDisabled(strike));
        GameEvents.RaiseEvent(new TurnEndEvent(new HeroTurn()));
        // The ban that lasted for the turn is gone, but the second one on the same type still
        // holds. A ban without a duration lasts until the cleanup of the fight.
        Assert.True(bans.IsDisabled(skill));
        DurationClock.CombatCleanup();
        Assert.False(bans.IsDisabled(skill) || bans.IsDisabled(strike));

        bans.Disable(rarity: ERarity.Any);
        Assert.True(bans.IsDisabled(skill));
        bans.Enable(rarity: ERarity.Any);
        // Strikes upgraded cards only, so this one, still as it was made, stays free.
        bans.Disable(upgradeType: EUpgradeType.Upgraded);
        Assert.False(bans.IsDisabled(skill));
    }

    [Fact]
    public void Replaced_while_it_is_shown_it_is_shown_anew()
    {
        Card card = Put(EZone.Hand);
        Show(card);
        card.Replace(Model("other", "2", level: "9"));
        Assert.Equal((EPlayableState.Preview, 2), (card.State, card.Cost!.Value));
        GameEvents.RaiseEvent(new ConfirmPlayEvent());
        Finish();
        // The card object is the same but plays its new model: level 9 is noted, and 3 - 2 leaves
        // 1 energy.
        Assert.Equal([9], Done);
        Assert.Equal(1, Energy);
    }

    [Fact]
    public void What_it_has_become_is_explained()
    {
        var card = new Card(Model("a", abilities: Does(new Abilities.Note(Done), text: "<k>毒</k>")));
        card.Replace(Model("b", abilities: Does(new Abilities.Note(Done), text: "<k>燃焼</k>")));
        Assert.Equal("燃焼", Assert.Single(card.GetKeywords()).GetID());
    }

    [Fact]
    public void Its_text_follows_the_heroine_after_it_has_learnt_something()
    {
        AddToTable(Model("a", upgrade: "b"), Model("b", abilities: Does(new Abilities.Note(Done), "6+Strength", text: "()")));
        Card card = Put(EZone.Hand, DatabaseManager.Find<CardModel>("a"));
        card.ShowView();
        // Taken after the view is shown, so that showing it does not count as a change. A listener
        // left behind by the replaced ability would make the second count higher.
        int listeners = Count();
        Run(card.Upgrade(1));
        Assert.Equal(listeners, Count());
        List<RefreshAbilityEvent> heard = Hear<RefreshAbilityEvent>();
        Hero.GetStat<ModifiableStat>(EStat.Strength)!.AddModifier(new Modifier(EStat.Strength, 2, EModifierType.Addition));
        // The level "6+Strength" depends on her strength, so the ability that came with the
        // upgrade has to report the change.
        Assert.Contains(heard, change => change.Ability == card.GetAbilities()[0]);

        static int Count() => GameEvents.Instance.AllListeners.Count(listener => listener.Target is BaseAbility);
    }

    [Fact]
    public void Its_abilities_stay_awake_when_the_player_has_looked_at_it()
    {
        CardModel watchful = Model("watchful", abilities: Abilities.Cast.Ability(new AutoAbilityTrigger<DeathEvent>(1), new Abilities.Note(Done)));
        Put(EZone.CombatDeck, watchful);
        Put(EZone.Hand, watchful);
        foreach (IInspectableGroup group in new IInspectableGroup[] { DrawPile, Hand })
        {
            group.TryInspect();
            Driver.Play(1);
            group.Close();
            Driver.Play(1);
        }
        GameEvents.RaiseEvent(new DeathEvent(Enemy, null));
        // One model serves two cards in different piles, and the note from both must arrive. A
        // single 1 would mean that closing one of the views had put its card's abilities to sleep.
        Assert.Equal([1, 1], Done);
    }

    [Fact]
    public void A_card_found_in_a_fight_waits_for_its_end()
    {
        var found = new Card(Model("found", abilities: [Abilities.Cast.Ability(new AutoAbilityTrigger<DeathEvent>(1), new Abilities.Note(Done)), Does(new Abilities.Note(Done), "5", ETriggerCategory.OnObtain)]));
        found.ObtainImmediate();
        GameEvents.RaiseEvent(new DeathEvent(Enemy, null));
        // Only the ability for obtaining has acted. The one that listens for deaths stays silent
        // until EnableAbilities is called, and then adds the 1.
        Assert.Equal([5], Done);
        Assert.Equal((true, EZone.DungeonDeck), (Player.Deck!.Contains(found), found.CurrentZone));
        found.EnableAbilities();
        GameEvents.RaiseEvent(new DeathEvent(Enemy, null));
        Assert.Equal([5, 1], Done);
    }

    [Fact]
    public void A_deck_lists_its_last_card_first()
    {
        AddToTable(Model("a"), Model("b"), Model("c"));
        var deck = new Deck(new DeckModel(["a", "", "nobody", "b", "c"]));
        // The empty id and the one without a row are left out without an error, and the rest come
        // in reverse.
        Assert.Equal(["c", "b", "a"], deck.GetCardIDList());
        deck.Clear();
        Assert.Empty(deck.GetEntities());
    }

    /// <summary>
    /// For coroutines that are started directly and not posted as actions. Time is played until the
    /// routine has ended, so the caller can read the result at once; the assertion fails if Until
    /// gives up.
    /// </summary>
    void Run(IEnumerator<Wait> routine)
    {
        Routine? running = GameTick.RunCoroutine(routine);
        Assert.True(Driver.Until(() => running!.HasEnded));
    }
}
