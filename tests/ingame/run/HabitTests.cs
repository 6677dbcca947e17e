/*
 * Plays real fights until an enemy's habit shows: an intent he has only by it, or getting up after
 * a fall. PlayUntil lets a StandIn play her cards until a condition holds; tests that need an
 * exact moment wait with Driver.Until and deal the loss themselves. Getting up is heard as a
 * ReviveEvent, so the listener must be added before the fall.
 */
using Teka.TestDebug;

namespace Tests.Run;

/// <summary>The habits of the game's own enemies show in a real fight.</summary>
public class HabitTests : Fixture
{
    /// <param name="skill">What somebody comes to use only by his habit.</param>
    [Theory]
    [InlineData("古いレコード", "オフェンスの再演")]
    [InlineData("大そうじ", "ちぎれる")]
    [InlineData("開けてはいけない箱", "飛び出す")]
    [InlineData("編みかけ", "糸を引く")]
    [InlineData("大立ち回り", "もう一度")]
    [InlineData("悲喜こもごも", "すすり泣き")]
    [InlineData("大千秋楽", "終幕")]
    public void A_habit_changes_what_an_enemy_intends(string group, string skill)
    {
        Rehearsal.Open();
        BattleTrial.Begin(group, EHero.Avrel);
        Assert.True(PlayUntil(() => Enemies.Exists(enemy => enemy.Intent?.GetID() == skill)), $"nobody came to intend {skill}");
    }

    [Theory]
    [InlineData("名場面", "大根役者")]
    [InlineData("討ち入り", "がらんどう武者")]
    public void Who_has_fallen_gets_up_again(string group, string who)
    {
        Rehearsal.Open();
        BattleTrial.Begin(group, EHero.Avrel);
        Assert.True(Driver.Until(() => Hand.CardCount == 5 && Battle.IsEndTurnEnabled() && !ActionChain.IsBusy()));
        List<ReviveEvent> revivals = Hear<ReviveEvent>();
        AiCharacter first = Enemies.Single(enemy => enemy.GetID() == who);
        // With one life left, the next hit that costs him life fells him, so the fall comes out of
        // ordinary play.
        first.GetHP()!.CurrentValue = 1;
        Assert.True(PlayUntil(() => revivals.Count > 0), "nobody got up");
        Assert.False(first.IsDead());
        Driver.Play(2);
        // Being alive is not enough: after two seconds his figure must have left the lying pose as
        // well.
        Assert.True(first.GetRawView()!.Object.GetBelow<Puppet>()!.Pose != "down", $"he lies flat with {first.GetHP()}, in {first.GetRawView()!.GetAnimator()?.State}");
        Assert.True(PlayUntil(() => Battle.IsAllowLeave || Player.Hero!.IsDead()), "the fight has no end");
        // An elite may get up only once in the whole fight; for the others the count is left open.
        if (first.Category == ECharacterCategory.Elite)
            Assert.Single(revivals);
    }

    [Theory]
    [InlineData("燃焼")]
    [InlineData("毒")]
    public void The_fight_goes_on_when_the_last_enemy_falls_in_his_own_turn_and_gets_up(string status)
    {
        Rehearsal.Open();
        BattleTrial.Begin("名場面", EHero.Avrel);
        Assert.True(Driver.Until(() => Hand.CardCount == 5 && Battle.IsEndTurnEnabled() && !ActionChain.IsBusy()));
        List<ReviveEvent> revivals = Hear<ReviveEvent>();
        // Laid on him in her turn, in an amount meant to fell him when it takes effect in his own.
        BaseAction.Post(new ApplyStatus(Player.Hero, new Target(Enemies.Single()), status, 99, -1));
        Driver.Play(2);
        Battle.EndTurn();
        // Either outcome will do, her next turn or a fight that is over; what fails is a fight
        // that hangs between them.
        Assert.True(Driver.Until(() => revivals.Count > 0 && (Turn.IsPlayAllowed() || Battle.IsAllowLeave)));
    }

    [Fact]
    public void The_last_enemy_falls_as_his_turn_ends_and_gets_up_and_the_fight_goes_on()
    {
        BattleTrial.Begin("名場面", EHero.Avrel);
        Assert.True(Driver.Until(() => Hand.CardCount == 5 && Battle.IsEndTurnEnabled() && !ActionChain.IsBusy()));
        List<ReviveEvent> revivals = Hear<ReviveEvent>();
        GameEvents.AddEventListener<TurnEndEvent>(end =>
        {
            // Her own turn ends through the same event, hence the check of the type. The count
            // keeps him from being felled again after he got up.
            if (end.Dispatcher is AiCharacter actor && revivals.Count == 0)
                GameTick.RunCoroutine(actor.LoseHP(999, Player.Hero, false));
        });
        Battle.EndTurn();
        Assert.True(Driver.Until(() => revivals.Count > 0));
        Assert.True(Driver.Until(Turn.IsPlayAllowed), "her turn never comes");
    }

    [Fact]
    public void A_card_that_is_lifted_while_the_last_enemy_plays_dead_goes_back_into_the_hand()
    {
        BattleTrial.Begin("名場面", EHero.Avrel);
        Assert.True(Driver.Until(() => Hand.CardCount == 5 && Battle.IsEndTurnEnabled() && !ActionChain.IsBusy()));
        List<ReviveEvent> revivals = Hear<ReviveEvent>();
        // An attack has to be aimed, so the tap leaves it raised with a target pending while the
        // enemy falls.
        Hand.Instance!.GetEntities().First(card => card.ContainsAttack()).OnTap(new TapEvent(null, null));
        Assert.True(Driver.Until(SelectTarget.IsAnyPending));
        BaseAction.Post(new LoseHP(Player.Hero, new Target(Enemies[0]), 999));
        Assert.True(Driver.Until(() => revivals.Count > 0));
        Driver.Play(2);
        // The card is back, or it is still being aimed. Raised with nothing pending, it would be
        // stuck.
        Assert.True(Hand.InPreview == null || SelectTarget.IsAnyPending());
    }

    [Fact]
    public void The_bell_rings_at_thirteen_and_not_before()
    {
        Rehearsal.Open();
        BattleTrial.Begin("十三時", EHero.Avrel);
        Assert.True(Driver.Until(() => Hand.CardCount == 5 && Battle.IsEndTurnEnabled() && !ActionChain.IsBusy()));
        // Heard from the first card on, so the count is exact: 8 + 5 is 13, while a bell at twelve
        // would leave only four.
        List<PlayEvent<Card>> played = Hear<PlayEvent<Card>>();
        Assert.True(PlayUntil(() => Enemies[0].Intent?.GetID() == "十三時の鐘"));
        // its hand begins at eight
        Assert.Equal(5, played.Count);
    }

    /// <summary>
    /// Empty when there is no battle, so a condition that is asked again and again does not fail on
    /// null.
    /// </summary>
    static List<AiCharacter> Enemies => Battle.GetCurrent()?.EnemyGroup.GetEnemies() ?? [];

    bool PlayUntil(Func<bool> holds)
    {
        var player = new StandIn();
        bool held = Driver.Until(() =>
        {
            if (GameState.IsOngoing(EGameState.Battling))
                player.Act();
            return holds();
        }, 400);
        player.LetGo();
        return held;
    }
}
