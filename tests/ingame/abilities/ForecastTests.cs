/*
 * Checks that the damage shown in advance matches what then happens, for the hero's attacks and
 * for the enemies' intents. The constructor sets up a game model, a hero and two Witness enemies
 * in the enemy zone. A preview hands its damage to the enemies through StartDamagePreview, and a
 * Witness keeps the lists and counts the calls. Hits the target is sure to take are kept apart
 * from those it may take.
 */
namespace Tests.Abilities;

public class ForecastTests : Fixture
{
    readonly PlayerCharacter hero;
    readonly Witness near = new(), far = new();

    public ForecastTests()
    {
        // The base constructor has set the game model to null, so a new one is needed before
        // Player.Hero is read.
        InGame.DebugSetGameModel(new(null));
        hero = Player.Hero!;
        var enemies = new EnemyGroup(new EnemyGroupModel("pair", "Pair", default, null, ECharacterCategory.Normal, null, null, null));
        ZoneManager.AddZone(new CharacterZone(EZone.EnemyZone, enemies));
        enemies.Add(near);
        enemies.Add(far);
    }

    [Theory]
    [InlineData("6", "1", 0, 0)]
    [InlineData("6", "3", 0, 7)]
    [InlineData("6+Strength", "2", 50, 5)]
    [InlineData("4~9", "1", 0, 2)]
    public void What_is_forecast_is_what_happens(string level, string times, int stronger, int block)
    {
        if (stronger > 0)
            hero.GetDamageOutput().AddAModifier(new DamageModifier(EDamageSource.Attack, stronger, EDamageModifierType.Percent), null);
        near.GetBlock()!.CurrentValue = block;
        CharacterSkill attack = Attack(level, times, ETargetSelection.All);
        new PlayableDamagePreview(attack).Start();
        // Life is noted before the first hit, and the forecast is taken while the block is still
        // whole.
        int forecast = Damage.Forecast(near, near.Certain), before = near.GetHP()!.CurrentValue;
        Assert.Empty(near.Uncertain);

        BaseAbility ability = attack.GetAbilities()[0];
        for (int i = 0; i < ability.AbilityRepetition; i++)
        {
            // The hit uses ShownLevel, the number on display, so a range such as 4~9 is not rolled
            // anew between forecast and blow.
            Routine hit = GameTick.RunCoroutine(near.Block(hero, new Damage(EDamageSource.Attack, ability.ShownLevel, EDamagePattern.Normal), null))!;
            // Hits go one after another: the next waits until the routine has ended and the life
            // has stopped falling, so block is used up in order.
            Assert.True(Driver.Until(() => hit.HasEnded && !near.IsLosingHp()));
        }
        // Without this, a forecast of 0 and no damage at all would pass as equal.
        Assert.NotEqual(0, forecast);
        Assert.Equal(forecast, before - near.GetHP()!.CurrentValue);
    }

    [Fact]
    public void Whoever_may_be_hit_is_told_so_and_changes_are_followed()
    {
        var preview = new PlayableDamagePreview(Attack("5", "3", ETargetSelection.Random));
        preview.Start();
        // With a random target either enemy might take all three hits, so both are shown three
        // times 5 as uncertain and nothing as certain.
        Assert.All([near, far], enemy => Assert.Equal((0, "5 5 5"), (enemy.Certain.Count, string.Join(' ', enemy.Uncertain.Select(damage => damage.Amount)))));

        near.Shown = 0;
        hero.GetDamageOutput().AddAModifier(new DamageModifier(EDamageSource.Attack, 2, EDamageModifierType.Addition), null);
        // One change of the hero's damage leads to one new showing, with 5 + 2 = 7.
        Assert.Equal((1, 7), (near.Shown, near.Uncertain[0].Amount));
        preview.End();
        Assert.Empty(far.Uncertain);
        // After End the preview must no longer follow the hero: this change leaves Shown at 1.
        hero.GetDamageOutput().ClearAll();
        Assert.Equal(1, near.Shown);
    }

    [Fact]
    public void Effects_of_other_moments_do_not_count()
    {
        new PlayableDamagePreview(Attack("5", "1", ETargetSelection.All, ETriggerCategory.OnDiscard)).Start();
        Assert.Empty(near.Certain);
    }

    [Fact]
    public void The_heroine_sees_what_the_enemies_are_up_to()
    {
        ZoneManager.AddZone(new CharacterZone(EZone.HeroZone, new HeroGroup(null)));
        Intend(near, "6", "1", EZone.HeroZone);
        Intend(far, "4", "2", EZone.HeroZone);
        var preview = new DamageHeroPreview();
        preview.Start();
        Assert.Equal("6 4 4", Read());
        near.GetDamageOutput().AddAModifier(new DamageModifier(EDamageSource.Attack, 50, EDamageModifierType.Percent), null);
        // Half as much again turns 6 into 9 for near; the two hits of far keep their 4.
        Assert.Equal("9 4 4", Read());
        GameEvents.RaiseEvent(new DeathEvent(far, hero));
        Assert.Equal("9", Read());
        // It strikes its own kind instead.
        Intend(near, "6", "1", EZone.EnemyZone);
        preview.End();
        preview.Start();
        // The new start counts far again, because the event announced its death without taking it
        // out of the group. The 6 is missing since near now aims at the enemy zone.
        Assert.Equal("4 4", Read());

        // Sorted from the largest down, so the order in which enemies are counted does not matter.
        string Read() => string.Join(' ', preview.CertainDamage.Select(damage => damage.Amount).OrderDescending());
    }

    /// <summary>
    /// Gives the enemy an attack as its intent and marks it ready, so that the preview has
    /// something to count without a turn being played.
    /// </summary>
    static void Intend(AiCharacter enemy, string level, string times, EZone zone)
    {
        CharacterSkill skill = Attack(enemy, level, times, new TargetModel(zone, ETargetSelection.Random));
        enemy.SetIntent(skill);
        skill.Ready = true;
    }

    CharacterSkill Attack(string level, string times, ETargetSelection selection, ETriggerCategory moment = ETriggerCategory.OnPlay)
        => Attack(hero, level, times, new TargetModel(EZone.EnemyZone, selection), moment);

    static CharacterSkill Attack(IAbilityUser user, string level, string times, TargetModel target, ETriggerCategory moment = ETriggerCategory.OnPlay)
    {
        var action = new DealDamage(EDamageSource.Attack, EDamagePattern.Normal, 0);
        AbilityModel ability = Cast.Ability(new ManualTrigger(moment), action, level: level, times: times, target: target);
        // The cast gives null for a user that is no AiCharacter; SetUser then names the user in
        // either case.
        var skill = new CharacterSkill(user as AiCharacter, new CharacterSkillModel("attack", "Attack", "", null, [ability], ESkillType.Attack, ""));
        skill.SetUser(user);
        return skill;
    }

    /// <summary>Keeps what its life bar was told.</summary>
    sealed class Witness : AiCharacter
    {
        public Witness() : base(Cast.Enemy().Model, ECharacterAlliance.Enemy)
        {
            // Own stats give each Witness 60 life and a block that a test can set.
            StatCollection = new CharacterStatCollection(this);
            StatCollection.Stats[EStat.Hp] = new VitalStat("Hp", EStat.Hp, 60);
            StatCollection.Stats[EStat.Block] = new VariableStat("Block", EStat.Block);
        }

        public List<Damage> Certain { get; private set; } = [];
        public List<Damage> Uncertain { get; private set; } = [];
        /// <summary>
        /// Counts the showings. Ending a preview does not set it back, so a test that wants to
        /// count from a certain point sets it to 0 itself.
        /// </summary>
        public int Shown { get; set; }

        /// <summary>
        /// Copies both lists, so what was shown stays as it was even if the caller goes on changing
        /// its own.
        /// </summary>
        public override void StartDamagePreview(List<Damage> certainDamage, List<Damage> uncertainDamage)
        {
            (Certain, Uncertain) = ([.. certainDamage], [.. uncertainDamage]);
            Shown++;
        }

        public override void EndDamagePreview() => (Certain, Uncertain) = ([], []);
    }
}
