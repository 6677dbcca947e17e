/*
 * Plays abilities written in the designers' notation and checks what they do to life, block,
 * statuses and energy. The constructor puts crow and owl into the enemy zone and registers two
 * statuses, poison and calm, which the actions name by id. Use turns a line of action text into an
 * ability, triggers it for the hero and lets time pass, so the tests can look at the result
 * straight away. Front reaches the owl alone, AllEnemies both birds.
 */
using Tests.Abilities;

namespace Tests.Actions;

/// <summary>Abilities as designers write them, in a fight of the heroine against two birds.</summary>
public class FightTests : ActionFixture
{
    static readonly TargetModel Front = new(EZone.EnemyZone, ETargetSelection.Top), AllEnemies = new(EZone.EnemyZone, ETargetSelection.All);

    readonly PlayerCharacter hero;
    /// <summary>
    /// C# runs field initialisers before the base constructor, so these birds are made before
    /// ActionFixture has set anything up.
    /// </summary>
    readonly AiCharacter owl = Cast.Enemy(), crow = Cast.Enemy("crow");

    public FightTests()
    {
        InGame.DebugSetGameModel(new(null));
        hero = Player.Hero!;
        // the last one to join stands in front
        var enemies = new CharacterZone(EZone.EnemyZone, null);
        enemies.SetGroup(new Group<ICharacter>(crow, owl));
        ZoneManager.AddZone(enemies);
        // ClearStatus and BlockStatus tell the two apart by affinity: calm is a buff, while poison
        // keeps the default and counts as a debuff.
        XlsxData.StatusDatabase.Data["poison"] = Cast.Status("poison", intensity: 2);
        XlsxData.StatusDatabase.Data["calm"] = Cast.Status("calm", affinity: EEffectAffinity.Buff);
    }

    /// <summary>
    /// The owl has 20 life and 5 block. Three blows of 4 make 12, of which block takes 5 and life
    /// 7, leaving 13. The unblockable 2 times 4 go straight to life and leave block at 5. Guard
    /// adds 2 times 3 to reach 11. Strength counts only where the level says Atk.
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
        owl.GetBlock()!.CurrentValue = 5;
        hero.GetStat<ModifiableStat>(EStat.Strength)!.AddModifier(new Modifier(EStat.Strength, 2, EModifierType.Addition));
        Use(hero, action, level, times, Front);
        Assert.Equal((life, block), (owl.GetHP()!.CurrentValue, owl.GetBlock()!.CurrentValue));
        Assert.Equal(20, crow.GetHP()!.CurrentValue);
    }

    /// <summary>
    /// Four blows of 12 are 48 against 20 life, so the second one kills and two more follow. Each
    /// bird must still report one death, and the attack events carry four different Damage values,
    /// one for each repeat and not for each target.
    /// </summary>
    [Fact]
    public void However_often_they_are_hit_they_die_once()
    {
        List<DeathEvent> deaths = Hear<DeathEvent>();
        List<AfterAttackEvent> attacks = Hear<AfterAttackEvent>();
        Use(hero, "DealDamage<Attack>", "12", "4", AllEnemies);
        Assert.Equal([owl, crow], deaths.Select(death => death.Subject));
        Assert.Equal(4, attacks.Select(attack => attack.Damage).Distinct().Count());
    }

    /// <summary>
    /// Both birds start with 2 poison and 1 calm. Applying 3 gives 5, multiplying by 3 gives 6.
    /// Clearing buffs takes calm and leaves the 2 poison. ApplyStatus without a name changes
    /// nothing.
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
        Use(hero, "ApplyStatus【poison】", "2", target: AllEnemies);
        Use(hero, "ApplyStatus【calm】", "1", target: AllEnemies);
        Use(hero, action, level, target: AllEnemies);
        Assert.Equal((poison, poison), (Stacks(owl, "poison"), Stacks(crow, "poison")));
    }

    /// <summary>
    /// The third action stops both: poison as a debuff, calm through the filter.
    /// </summary>
    [Theory]
    [InlineData("PreventStatus【status(id==poison)】", 0, 1)]
    [InlineData("BlockAllStatus", 0, 0)]
    [InlineData("BlockStatus(Debuff)【status(id==calm)】", 0, 0)]
    public void Some_statuses_are_kept_away(string action, int poison, int calm)
    {
        List<PreventPermanentEvent<Status>> prevented = Hear<PreventPermanentEvent<Status>>();
        Use(hero, action, "1", target: Front);
        Use(hero, "ApplyStatus【poison】", "1", target: AllEnemies);
        Use(hero, "ApplyStatus【calm】", "1", target: AllEnemies);
        Assert.Equal((poison, calm), (Stacks(owl, "poison"), Stacks(owl, "calm")));
        Assert.Equal((1, 1), (Stacks(crow, "poison"), Stacks(crow, "calm")));
        // Each status kept from the owl raises one event. The crow is unprotected and adds none.
        Assert.Equal(2 - poison - calm, prevented.Count);
    }

    [Fact]
    public void A_theft_takes_statuses_and_strength_over()
    {
        Use(hero, "ApplyStatus【poison】", "3", target: Front);
        owl.GetStat<ModifiableStat>(EStat.Strength)!.AddModifier(new Modifier(EStat.Strength, 2, EModifierType.Addition));
        // Level 1 doesn't limit the amount: 3 poison and 2 strength leave the owl and arrive at
        // the hero in full.
        Use(hero, "TransferAll(All)", "1", target: Front);
        Assert.Equal((0, 0), (Stacks(owl, "poison"), owl.GetStat(EStat.Strength)!.Value));
        Assert.Equal((3, 2), (Stacks(hero, "poison"), hero.GetStat(EStat.Strength)!.Value));
    }

    /// <summary>
    /// A blow of 10 meets 20 life. Resistance 3 lets 7 through, weakness of 50 percent makes it 15,
    /// and a set damage of 1 replaces it. Resistance to skills leaves an attack at 10.
    /// </summary>
    [Theory]
    [InlineData("AddDamageResistance<Attack>", "3", 13)]
    [InlineData("AddDamageWeakness<Any>『%』", "50", 5)]
    [InlineData("SetIncomingDamage<Any>", "1", 19)]
    [InlineData("AddDamageResistance<Skill>", "3", 10)]
    public void Hits_are_softened_or_sharpened(string action, string level, int life)
    {
        Use(hero, action, level, target: Front);
        Use(hero, "DealDamage<Attack>", "10", target: Front);
        Assert.Equal(life, owl.GetHP()!.CurrentValue);
    }

    [Theory]
    [InlineData("DrainLife<Attack>『0.5』", 53)] // half of 7, then half of 1, each rounded down
    [InlineData("HarvestMana<Attack>『2』", 50)]
    public void Some_attacks_pay(string action, int life)
    {
        // Six block lets 1 of the 7 through, so the birds pay different amounts: the owl falls to
        // 13, the crow to 19.
        crow.GetBlock()!.CurrentValue = 6;
        hero.GetHP()!.CurrentValue = 50;
        Use(hero, action, "7", target: AllEnemies);
        Assert.Equal(life, hero.GetHP()!.CurrentValue);
        Assert.Equal((13, 19), (owl.GetHP()!.CurrentValue, crow.GetHP()!.CurrentValue));
        Assert.Equal(0, hero.Energy!.CurrentValue);
        if (action.StartsWith("Harvest", StringComparison.Ordinal))
        {
            // The blow of 7 killed nobody and paid no energy. Now 19 is enough for the owl's 13
            // and the crow's 19, whose block is gone.
            Use(hero, action, "19", target: AllEnemies);
            Assert.Equal(2, hero.Energy.CurrentValue);
        }
    }

    void Use(PlayerCharacter user, string action, string level, string times = "1", BaseTargetModel? target = null)
    {
        // The trigger is manual, so nothing happens until TriggerAbilities is called with the same
        // category, OnPlay.
        var ability = Cast.Ability(new ManualTrigger(ETriggerCategory.OnPlay), XlsxActionReader.ReadAction(action), "", level, times, target);
        var skill = new CharacterSkill(null, new("skill", "Skill", "", null, [ability], ESkillType.Misc, ""));
        skill.SetUser(user);
        skill.TriggerAbilities(ETriggerCategory.OnPlay);
        Finish();
        Driver.Play(3);
        Finish();
    }

    /// <summary>
    /// A status that is missing and one without stacks both count as 0.
    /// </summary>
    static int Stacks(IHasPermanents carrier, string id) => carrier.GetPermanentCollection().GetPermanent(id)?.GetStacks()?.CurrentValue ?? 0;
}
