/*
 * Plays out turn endings, skipped rounds, drains, revivals, deaths and splits in a fight, and
 * checks the events and life totals that come of them. A test starts listening with Hear or gives
 * abilities with Cast.Skill before it acts, because events raised earlier would be missed. Begin
 * puts an enemy's turn in charge. Where a test posts an action or triggers abilities itself it
 * calls Settle before it reads the outcome, while after Use it reads at once.
 */
using Tests.Abilities;

namespace Tests.Actions;

public class TurnAndDeathTests : FightFixture
{
    [Fact]
    public void A_turn_ends_once()
    {
        List<TurnEndEvent> ends = Hear<TurnEndEvent>();
        Turn turn = Begin(Owl);
        Use(Owl, "SkipEnemyTurn");
        // The skill should already have ended this turn, so this asks the same turn object to end
        // a second time. Assert.Single fails if both requests raise an event.
        BaseAction.Post(new EndTurn(turn));
        Settle();
        Assert.Same(turn, Assert.Single(ends).Turn);
    }

    [Fact]
    public void A_skipped_round_ends_all_turns_and_starts_none()
    {
        List<TurnEndEvent> ends = Hear<TurnEndEvent>();
        List<EarlyTurnStartEvent> starts = Hear<EarlyTurnStartEvent>();
        Begin(Owl);
        Turn.Enqueue(new AiTurn(Crow));
        Turn.Enqueue(new AiTurn(Owl));
        Use(Hero, "SkipRound");
        // One turn is current and two wait behind it, so three endings are due in queue order. The
        // list of starts has been listening since before Begin, so making the first turn current
        // may not raise an EarlyTurnStartEvent either.
        Assert.Equal([Owl, Crow, Owl], ends.Select(end => end.Turn!.Actor));
        Assert.Empty(starts);
    }

    [Fact]
    public void In_a_repeated_round_the_enemies_plan_anew()
    {
        new EnemyRound().SetAsCurrent();
        Owl.RefreshIntent();
        CharacterSkill? plan = Owl.Intent;
        BaseAction.Post(new RepeatRound());
        Settle();
        // Compared by reference: a newly built plan passes even if it holds the same skill as the
        // old one.
        Assert.NotSame(plan, Owl.Intent);
    }

    [Fact]
    public void Who_may_not_skip_a_turn_goes_on_with_it()
    {
        // The ban lies on the one who uses the skill, not on the enemy whose turn would be
        // skipped.
        Hero.GetRestrictions().Disable<SkipTurn>(null);
        Use(Hero, "SkipEnemyTurn");
        Assert.False(Turn.IsSwitching);
    }

    /// <summary>What he does next waits for his life, and his turn for what he does next.</summary>
    [Fact]
    public void An_enemy_drains_in_the_middle_of_his_turn()
    {
        new EnemyRound(new RoundSaveData { IsReady = true }).SetAsCurrent();
        Begin(Owl);
        Owl.GetHP()!.CurrentValue = 10;
        int lifeBefore = 0;
        // Reads the life at the moment the guard is about to act. A value of 10 here would mean
        // that the guard had overtaken the healing.
        GameEvents.AddEventListener<WillGuard>(_ => lifeBefore = Owl.GetHP()!.CurrentValue);
        Cast.Skill(Owl, Cast.Written("DrainLife<Skill>", "6", target: new TargetModel(EZone.HeroZone, ETargetSelection.Hero)),
            Cast.Written("Guard", "5", target: new TargetModel(EZone.UserZone, ETargetSelection.User))).TriggerAbilities(ETriggerCategory.OnPlay);
        Settle();
        // The drain of 6 leaves her 94 and lifts him from 10 to 16. He already has those 16 when
        // the guard begins, which then gives him 5 block.
        Assert.Equal((94, 16, 16, 5), (Hero.GetHP()!.CurrentValue, Owl.GetHP()!.CurrentValue, lifeBefore, Owl.GetBlock()!.CurrentValue));
        Assert.False(ActionChain.Instance.IsLock);
    }

    [Fact]
    public void Between_death_and_defeat_there_is_time_for_a_revival()
    {
        List<LoseCombatEvent> defeats = Hear<LoseCombatEvent>();
        Cast.Skill(Hero, Cast.Written("Revive", "30", target: new TargetModel(EZone.HeroZone, ETargetSelection.Hero), trigger: new AutoAbilityTrigger<DeathEvent>(1)));
        Use(Owl, "DealDamage<Attack>", "200", target: new TargetModel(EZone.HeroZone, ETargetSelection.Hero));
        Assert.Equal(30, Hero.GetHP()!.CurrentValue);
        Assert.Empty(defeats);
        // The first blow of 10 takes nothing from her 30. The event raised at the end of that pass
        // lifts the protection, even with a null turn, so the second blow leaves 20.
        foreach (int life in (int[])[30, 20])
        {
            Use(Owl, "DealDamage<Attack>", "10", target: new TargetModel(EZone.HeroZone, ETargetSelection.Hero));
            Assert.Equal(life, Hero.GetHP()!.CurrentValue);
            // until somebody's turn ends, nothing hurts her
            GameEvents.RaiseEvent(new TurnEndEvent(null));
        }
    }

    [Fact]
    public void Killed_while_life_still_falls_they_die_once()
    {
        List<DeathEvent> deaths = Hear<DeathEvent>();
        // Death reaches the front enemy right behind the loss of 15 in the same skill, with no
        // settling between. He must still appear once in the list, ahead of the other.
        Cast.Skill(Hero, Cast.Written("LoseHP", "15", target: Front), Cast.Written("Death", target: AllEnemies)).TriggerAbilities(ETriggerCategory.OnPlay);
        Settle();
        Assert.Equal([Owl, Crow], deaths.Select(death => death.Subject));
    }

    [Theory]
    [InlineData("12", "8 8")]
    [InlineData("20", "")]
    public void Who_splits_at_a_blow_shares_what_the_blow_leaves(string blow, string lives)
    {
        XlsxData.EnemyDatabase.Data["chick"] = Cast.Enemy("chick").Model!;
        Cast.Skill(Owl, Cast.Written("Split【chick】", "2", target: new TargetModel(EZone.UserZone, ETargetSelection.User), trigger: new AutoAbilityTrigger<TakeDamageEvent>(1)));
        Use(Hero, "DealDamage<Attack>", blow, target: Front);
        // Joins the life of the chicks still standing, so an empty string means that there are
        // none. After a blow of 12 both hold 8; a blow of 20 leaves nothing to split.
        Assert.Equal(lives, string.Join(' ', ZoneManager.GetZone<CharacterZone>(EZone.EnemyZone)!.Group!.PeekAll().Where(each => each.GetName() == "chick").Select(each => each.GetHP()!.CurrentValue)));
    }

    /// <summary>
    /// Hands back the new turn so that a test can check by identity which turn an event speaks of.
    /// </summary>
    static Turn Begin(AiCharacter actor)
    {
        var turn = new AiTurn(actor);
        Turn.Enqueue(turn);
        turn.SetAsCurrent();
        return turn;
    }
}
