/*
 * Checks what the player handles and what the rules do inside a run, which the constructor begins
 * for each test. Most tests enter a battle with Fight, act by press, drag or posted action, and
 * let frames pass before they look, because actions and coroutines go on over time. Until only
 * waits, while PlayUntil plays on. Listeners are added ahead of the step they are to record.
 */
using System.Numerics;
using Teka.ScoreSystem;

namespace Tests.Run;

/// <summary>Rules that only show in a real fight, on the shipped templates.</summary>
public class HandlingTests : RunFixture
{
    const string Enemy = "こぼれたインク";

    public HandlingTests() => Begin();

    /// <summary>
    /// The hand exists only in a fight, so this is for use after Fight.
    /// </summary>
    static List<Card> Cards => Hand.Instance!.GetEntities();

    [Fact]
    public void A_drag_on_any_card_scrolls_the_deck()
    {
        // Thirty more cards make the list longer than its window, so that there is something to
        // scroll.
        for (int i = 0; i < 30; i++)
            new Card(DatabaseManager.GetLegalCards()[i]).ObtainImmediate();
        Player.Deck!.TryInspect();
        Driver.Play(1);
        ScrollView list = HeadlessDriver.Active().Select(thing => thing.Get<EntityGridView>()).First(grid => grid != null)!.ScrollRect!;
        // Passes over the first eight and takes the next card that can be reached, so the drag
        // starts on a card and not on bare ground.
        SceneObject last = list.Object.GetAll<CardView>().Select(card => card.Object).Skip(8).First(StandIn.IsWithinReach);
        Driver.Drag(last, HeadlessDriver.Middle(last) + new Vector2(0, 300));
        Assert.True(list.NormalizedPosition.Y < 0.99f);
    }

    [Fact]
    public void A_drag_turns_a_disc_whose_first_talisman_is_out_of_sight()
    {
        List<Relic> relics = [.. DatabaseManager.GetAll<RelicModel>().Select(model => new Relic(model)).Where(relic => !relic.IsHiddenView()).Take(8)];
        relics.ForEach(PlayerInventory.AddRelic);
        Driver.Play(1);
        // A relic out of sight has no view. Without this check the last line would also pass on a
        // disc that never turned.
        Assert.Null(relics[0].GetRawView());
        SceneObject held = relics[3].GetTransform()!;
        Driver.Drag(held, HeadlessDriver.Middle(held) + new Vector2(120, 16));
        Assert.NotNull(relics[0].GetRawView());
    }

    [Fact]
    public void A_card_that_finds_the_hand_full_stays_in_its_pile()
    {
        Fight(Enemy);
        Battle battle = Battle.GetCurrent()!;
        // Leaves exactly one place free, so that the draw can start.
        while (Hand.CardCount < Hand.MaxSize - 1)
            new Card(Cards[0].Model).EnterZone(EZone.Hand, ETargetSelection.Bottom);
        Card drawn = battle.DrawPile.Peek()!;
        List<DrawEvent> draws = Hear<DrawEvent>();
        BaseAction.Post(new Draw(1));
        // One frame lets the draw begin while there is still room; the next line then takes the
        // last place before the card arrives. It must stay on top of its pile, and no draw may be
        // announced.
        Driver.Next();
        new Card(Cards[0].Model).EnterZone(EZone.Hand, ETargetSelection.Bottom);
        Driver.Play(2);
        Assert.Same(drawn, battle.DrawPile.Peek());
        Assert.Empty(draws);
    }

    [Theory]
    [InlineData("DiscardPile", 2)]
    [InlineData("ExilePile", 2)]
    [InlineData("ExilePile", 0.1)]
    public void A_raised_card_that_is_taken_away_cannot_be_played(string zone, double after)
    {
        var to = Enum.Parse<EZone>(zone);
        Fight(Enemy);
        // A card without an attack needs no aiming: once raised it waits for the confirmation
        // alone.
        Card card = Cards.First(card => !card.ContainsAttack() && card.IsPlayable());
        Press(card.GetTransform);
        Until(() => card.State == EPlayableState.Preview);
        int energy = Player.Hero!.Energy!.CurrentValue;
        BaseAction.Post(new MoveCardAction(Player.Hero, new Target(card), new Target(to, ETargetSelection.Top), 1, false, true));
        // Sets how far the move has come when the confirmation arrives: 0.1 hits it early, 2
        // leaves it time to finish.
        Driver.Play(after);
        GameEvents.RaiseEvent(new ConfirmPlayEvent());
        Driver.Play(3);
        // Energy unspent and no block gained show that the card had no effect, wherever it was
        // taken.
        Assert.Equal((to, energy, 0), (card.CurrentZone, Player.Hero.Energy.CurrentValue, Player.Hero.GetBlock()!.CurrentValue));
        Assert.False(Playable.IsPendingConfirm());
        // The fight must still be playable to its end, which it would not be if the raised card
        // had left something waiting.
        PlayUntil(() => Battle.IsAllowLeave);
    }

    [Fact]
    public void Her_plate_stays_behind_while_she_strikes_again()
    {
        Fight(Enemy);
        var card = new Card(DatabaseManager.Find<CardModel>("ダブルスラッシュ+"));
        card.SetUser(Player.Hero);
        card.EnterZone(EZone.Hand, ETargetSelection.Bottom);
        Driver.Play(1);
        SceneObject plate = ((PlayerCharacterView)Player.Hero!.RawView!).HudTransform!;
        Vector2 place = plate.Position;
        List<TakeDamageEvent> hits = Hear<TakeDamageEvent>();
        Press(card.GetTransform);
        Until(() => card.State == EPlayableState.Preview);
        Battle.FindEnemy(0)!.OnTap(new(null, null));
        // Looks in every frame for three seconds, since a plate that ran along and came back would
        // seem right at the end. Up to 100 of movement is let pass.
        for (double start = Clock.Now; Clock.Now - start < 3; Driver.Next())
            Assert.InRange(Vector2.Distance(place, plate.Position), 0, 100);
        // Without a second hit the plate would not have been put to the test.
        Assert.Equal(2, hits.Count);
    }

    [Fact]
    public void A_card_of_the_deck_that_changes_in_a_fight_keeps_still()
    {
        Fight(Enemy);
        List<int> done = [];
        AbilityModel listens = Abilities.Cast.Ability(XlsxTriggerReader.ReadTriggerData("OnEnemyRoundStart")!, new Abilities.Note(done));
        // Changes the card in the deck itself, not one in the piles of the fight.
        Player.Deck!.Peek()!.Replace(new CardModel("耳", "耳", null, "", 10, ERarity.Common, ECardType.Skill, EHero.Neutral, "1", [listens], "", null, null, 0));
        Press("endTurn");
        // Round 2 means that an enemy round has started, so an ability that listened would have
        // left its note by now.
        Until(() => PlayerRound.CurrentCount == 2);
        Assert.Empty(done);
    }

    [Theory]
    [InlineData(false, 50)]
    [InlineData(true, 0)]
    public void A_phantom_pays_only_if_it_was_not_exiled(bool isExiled, int points)
    {
        // Must come before Fight, so that the battle is set up with the card in the deck.
        new Card(DatabaseManager.Find<CardModel>("破れた頁")!).ObtainImmediate();
        Fight(Enemy);
        Battle battle = Battle.GetCurrent()!;
        // The phantom may have been dealt already. Only if it is still in the draw pile is it
        // moved, so in both cases it lies in the hand when the turn ends.
        if (isExiled)
        {
            // a phantom that is left in the hand fades
            if (battle.DrawPile.GetEntities().Find(card => card.HasKey("ファントム")) is { } phantom)
                GameTick.RunCoroutine(phantom.MoveTo(EZone.Hand, ETargetSelection.Bottom));
            Driver.Play(2);
            Press("endTurn");
            Until(() => battle.ExilePile.GetSize() == 1 && Turn.IsPlayAllowed());
        }
        Win();
        Assert.Equal(points, ScoreRules.Database["ファントムマスター"].TotalPoints);
    }

    [Fact]
    public void Turns_and_rounds_take_their_breath()
    {
        Fight(Enemy);
        double pressed = Clock.Now, ended = 0, acted = 0, rested = 0, over = 0;
        GameEvents.AddEventListener<WillTakeTurnEvent>(_ => acted = Clock.Now);
        // The end of her turn is written to one variable and that of any other turn to the other.
        // With several enemies the last would win.
        GameEvents.AddEventListener<TurnEndEvent>(end => (end.Turn is HeroTurn ? ref ended : ref rested) = Clock.Now);
        GameEvents.AddEventListener<EndEvent<EnemyRound>>(_ => over = Clock.Now);
        Battle.EndTurn();
        // Stays 0 until the enemy round has ended, so it serves as the signal too.
        Until(() => over > 0);
        Assert.True(ended - pressed > 0.29 && rested - acted > 0.29 && over - rested > 0.49, $"{ended - pressed} {rested - acted} {over - rested}");
    }

    [Fact]
    public void Powers_count_by_all_their_stacks()
    {
        Fight(Enemy);
        AiCharacter enemy = Battle.GetCurrent()!.EnemyGroup.GetEnemies()[0];
        int energy = Player.Hero!.Energy!.CurrentValue;
        // Two passes bring the first two powers to 2 stacks each and がらんどう to 4, added in portions
        // so that a power which counts only one portion is found out.
        for (int i = 0; i < 2; i++)
        {
            BaseAction.Post(new AddPower("灯りの列", 1, 1));
            BaseAction.Post(new AddPower("鎖の本", 1, 1));
            GameTick.RunCoroutine(enemy.GetPermanentCollection().AddPermanent(null, new Power(DatabaseManager.Find<PowerModel>("がらんどう"), 2), false));
            Driver.Play(2);
        }
        // Two rounds in a row show that the effects come back each time and do not pile up.
        for (int round = 2; round <= 3; round++)
        {
            Battle.EndTurn();
            PlayUntil(() => Round.GetCurrent() is EnemyRound);
            // Looked at in the enemy round, before new cards are drawn: what is left are the two
            // cards that were kept.
            Assert.Equal(2, Hand.CardCount);
            Until(() => PlayerRound.CurrentCount == round && Turn.IsPlayAllowed());
            Driver.Play(5);
            // Two stacks give 2 energy above the start, and four stacks take 4 off a blow of 10,
            // which leaves 6.
            Assert.Equal((energy + 2, 6), (Player.Hero.Energy.CurrentValue, enemy.GetResistances().ApplyModifiers(new Damage(EDamageSource.Attack, 10, EDamagePattern.Normal))));
        }
    }
}
