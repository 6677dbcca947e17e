/*
 * Plays out fight actions between the heroine and two birds and compares life, block, statuses and
 * stats with worked numbers. Use casts a written action as a skill and returns when everything has
 * settled, so calls in a row build on each other's results. Front meets the owl alone, which
 * leaves the crow as a check that nobody else was touched. Both birds start with 20 life.
 */
using Tests.Abilities;

namespace Tests.Actions;

public class FightTests : FightFixture
{
    /// <summary>
    /// With 5 block: 6 + 2 strength = 8 takes 3 life, 4 leaves 1 block, and three times 4 takes 12
    /// - 5 = 7 life. Strength counts only where the level names Atk. Unblockable hits, LoseHP and
    /// Death leave the block alone, and Guard adds 3 twice.
    /// </summary>
    [Theory]
    [InlineData("DealDamage<Attack>", "6+Atk", "1", 17, 0)] // two of strength, five of block
    [InlineData("DealDamage<Attack>", "4", "1", 20, 1)]
    [InlineData("DealDamage<Attack>", "4", "3", 13, 0)]
    [InlineData("DealDamage<Skill>【Unblockable】", "4", "2", 12, 5)]
    [InlineData("LoseHP", "6", "1", 14, 5)]
    [InlineData("BreakGuard", "1", "1", 20, 0)]
    [InlineData("Guard", "3", "2", 20, 11)]
    [InlineData("Death", "1", "1", 0, 5)]
    public void A_blow_meets_block_before_life(string action, string level, string times, int life, int block)
    {
        Owl.GetBlock()!.CurrentValue = 5;
        Hero.GetStat<ModifiableStat>(EStat.Strength)!.AddModifier(new Modifier(EStat.Strength, 2, EModifierType.Addition));
        Use(Hero, action, level, times, Front);
        Assert.Equal((life, block), (Owl.GetHP()!.CurrentValue, Owl.GetBlock()!.CurrentValue));
        Assert.Equal(20, Crow.GetHP()!.CurrentValue);
    }

    [Fact]
    public void However_often_they_are_hit_they_die_once()
    {
        List<DeathEvent> deaths = Hear<DeathEvent>();
        List<AfterAttackEvent> attacks = Hear<AfterAttackEvent>();
        // The second hit already brings 24 damage against 20 life, so the later ones strike birds
        // that are down. They must not raise a second death.
        Use(Hero, "DealDamage<Attack>", "12", "4", AllEnemies);
        Assert.Equal([Owl, Crow], deaths.Select(death => death.Subject));
        // Both birds share one Damage within a repeat, so four repeats make four different ones.
        Assert.Equal(4, attacks.Select(attack => attack.Damage).Distinct().Count());
    }

    /// <summary>
    /// Starting from 2 poison and 1 calm: applying 3 more gives 5 and multiplying by 3 gives 6.
    /// Clearing buffs leaves poison alone because it is a debuff, and ApplyStatus without a name
    /// adds nothing.
    /// </summary>
    [Theory]
    [InlineData("ApplyStatus【poison】", "3", 5)]
    [InlineData("ModifyStatus【poison】『*』", "3", 6)]
    [InlineData("RemoveStatus【】", "1", 0)]
    [InlineData("ClearStatus(Buff)", "1", 2)]
    [InlineData("ClearStatus(Debuff)", "1", 0)]
    [InlineData("ApplyStatus", "3", 2)]
    public void Statuses_come_go_and_grow(string action, string level, int poison)
    {
        Use(Hero, "ApplyStatus【poison】", "2", target: AllEnemies);
        Use(Hero, "ApplyStatus【calm】", "1", target: AllEnemies);
        Use(Hero, action, level, target: AllEnemies);
        Assert.Equal((poison, poison), (Stacks(Owl, "poison"), Stacks(Crow, "poison")));
    }

    /// <summary>
    /// The last row keeps both away: poison for its affinity, calm for its id.
    /// </summary>
    [Theory]
    [InlineData("PreventStatus【status(id==poison)】", 0, 1)]
    [InlineData("BlockAllStatus", 0, 0)]
    [InlineData("BlockStatus(Debuff)【status(id==calm)】", 0, 0)]
    public void Some_statuses_are_kept_away(string action, int poison, int calm)
    {
        List<PreventPermanentEvent<Status>> prevented = Hear<PreventPermanentEvent<Status>>();
        Use(Hero, action, "1", target: Front);
        Use(Hero, "ApplyStatus【poison】", "1", target: AllEnemies);
        Use(Hero, "ApplyStatus【calm】", "1", target: AllEnemies);
        Assert.Equal((poison, calm), (Stacks(Owl, "poison"), Stacks(Owl, "calm")));
        Assert.Equal((1, 1), (Stacks(Crow, "poison"), Stacks(Crow, "calm")));
        // One event for each status the owl was spared: in the first row 2 - 0 - 1 = 1. The crow
        // is not protected and adds none.
        Assert.Equal(2 - poison - calm, prevented.Count);
    }

    [Fact]
    public void A_theft_takes_statuses_and_strength_over()
    {
        Use(Hero, "ApplyStatus【poison】", "3", target: Front);
        Use(Hero, "ApplyStatus【calm】", "1", target: Front);
        Owl.GetStat<ModifiableStat>(EStat.Strength)!.AddModifier(new Modifier(EStat.Strength, 2, EModifierType.Addition));
        // Takes debuffs and buffs alike, and the strength modifier with them, so the owl is left
        // with nothing and the heroine has exactly what it had.
        Use(Hero, "TransferAll(All)", "1", target: Front);
        Assert.Equal((0, 0, 0), (Stacks(Owl, "poison"), Stacks(Owl, "calm"), Owl.GetStat(EStat.Strength)!.Value));
        Assert.Equal((3, 1, 2), (Stacks(Hero, "poison"), Stacks(Hero, "calm"), Hero.GetStat(EStat.Strength)!.Value));
    }

    /// <summary>
    /// From a blow of 10 against 20 life: 3 less takes 7, half as much again takes 15, a fixed 1
    /// takes 1. Resistance to skills does nothing against an attack.
    /// </summary>
    [Theory]
    [InlineData("AddDamageResistance<Attack>", "3", 13)]
    [InlineData("AddDamageWeakness<Any>『%』", "50", 5)]
    [InlineData("SetIncomingDamage<Any>", "1", 19)]
    [InlineData("AddDamageResistance<Skill>", "3", 10)]
    public void Hits_are_softened_or_sharpened(string action, string level, int life)
    {
        Use(Hero, action, level, target: Front);
        Use(Hero, "DealDamage<Attack>", "10", target: Front);
        Assert.Equal(life, Owl.GetHP()!.CurrentValue);
    }

    [Theory]
    [InlineData("DrainLife<Attack>『0.5』", 53)] // half of 7, then half of 1, each rounded down
    [InlineData("HarvestMana<Attack>『2』", 50)]
    public void Some_attacks_pay(string action, int life)
    {
        // Of 7 damage the crow's block takes 6, so it loses 1 life while the owl loses 7.
        Crow.GetBlock()!.CurrentValue = 6;
        Hero.GetHP()!.CurrentValue = 50;
        Use(Hero, action, "7", target: AllEnemies);
        Assert.Equal(life, Hero.GetHP()!.CurrentValue);
        Assert.Equal((13, 19), (Owl.GetHP()!.CurrentValue, Crow.GetHP()!.CurrentValue));
        Assert.Equal(0, Hero.Energy!.CurrentValue);
        if (action.StartsWith("Harvest", StringComparison.Ordinal))
        {
            // The first blow killed nobody and paid no energy. Now 13 and 19 life are left and the
            // crow's block is gone, so 19 fells both; the energy still comes to 2 altogether, not
            // 2 for each.
            Use(Hero, action, "19", target: AllEnemies);
            Assert.Equal(2, Hero.Energy.CurrentValue);
        }
    }

    [Fact]
    public void A_harvest_that_meets_a_full_block_first_brings_nothing()
    {
        Owl.GetBlock()!.CurrentValue = 30;
        // The owl's 30 block swallows all 25. The crow behind it dies, yet that kill does not pay.
        Use(Hero, "HarvestMana<Attack>『2』", "25", target: AllEnemies);
        Assert.True(Crow.IsDead());
        Assert.Equal(0, Hero.Energy!.CurrentValue);
    }

    [Fact]
    public void A_power_that_comes_again_only_adds_its_stacks()
    {
        // Gives its carrier agility equal to the stacks at the moment of entering play. The second
        // shell raises the stacks to 3 without entering again, so agility stays at 2.
        AbilityModel hardens = Cast.Written("ChangeParameter【Agility】", "Stacks", target: new TargetModel(EZone.UserZone, ETargetSelection.User), trigger: new ManualTrigger(ETriggerCategory.OnEnterPlay));
        XlsxData.PowerDatabase.Data["shell"] = new("shell", "shell", "", null, [hardens]);
        Use(Hero, "AddPower【shell】", "2", target: Front);
        Use(Hero, "AddPower【shell】", "1", target: Front);
        Assert.Equal((3, 2), (Stacks(Owl, "shell"), Owl.GetStat(EStat.Agility)!.Value));
    }

    /// <summary>
    /// Gives 0 for a missing permanent as well as for one without stacks.
    /// </summary>
    static int Stacks(IHasPermanents carrier, string id) => carrier.GetPermanentCollection().GetPermanent(id)?.GetStacks()?.CurrentValue ?? 0;
}
