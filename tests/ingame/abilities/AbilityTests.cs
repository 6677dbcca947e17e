/*
 * Checks when abilities fire, and the text and duration they give themselves. Skill wraps models
 * from Cast into a CharacterSkill owned by the enemy named owner. The action Note writes the
 * ability's level into the shared list fired as soon as it is posted, so tests read the list right
 * after raising an event or calling a trigger, without playing a frame.
 */
namespace Tests.Abilities;

public class AbilityTests : Fixture
{
    readonly List<int> fired = [];
    readonly AiCharacter owner = Cast.Enemy(), other = Cast.Enemy();

    [Theory]
    [InlineData(ETriggerDispatcher.Owner, 2)]
    [InlineData(ETriggerDispatcher.Other, 1)]
    [InlineData(ETriggerDispatcher.Any, 3)]
    [InlineData(ETriggerDispatcher.None, 0)]
    public void Every_third_event_of_the_right_people_fires(object dispatcher, int times)
    {
        var trigger = new AutoAbilityTrigger<DyingEvent>((ETriggerDispatcher)dispatcher, null, 3);
        CharacterSkill skill = Skill(Cast.Ability(trigger, new Note(fired), level: "4"));
        // Once more changes nothing.
        skill.GetAbilities()[0].Trigger!.EnableAbilityTrigger(skill.GetAbilities()[0]);
        // Of eleven events, i = 0, 3, 6 and 9 belong to other and seven to owner. Counted in
        // threes that gives 1 and 2 firings, and 3 for both together.
        for (int i = 0; i < 11; i++)
            GameEvents.RaiseEvent(new DyingEvent(i % 3 == 0 ? other : owner, null, false));
        Assert.Equal(Enumerable.Repeat(4, times), fired);
        // GetCountdown gives the number that was set, not what is left of it.
        Assert.Equal(3, trigger.GetCountdown());

        skill.Delete();
        // Three more events for each of the two would complete another three in the first three
        // cases, so an unchanged count shows that Delete has stopped the listening.
        for (int i = 0; i < 6; i++)
            GameEvents.RaiseEvent(new DyingEvent(i % 2 == 0 ? other : owner, null, false));
        Assert.Equal(times, fired.Count);
    }

    [Fact]
    public void Switched_off_by_itself_it_can_still_switch_itself_on()
    {
        CharacterSkill skill = Skill(
            Cast.Ability(new AutoAbilityTrigger<DyingEvent>(1), new Note(fired)),
            Cast.Ability(new AutoAbilityTrigger<DeathEvent>(1), new EnableSelf()));
        // The ability with EnableSelf is the one left on. No DeathEvent is raised here, so the
        // Note ability stays off until EnableAbilities is called.
        skill.DisableAllExceptEnable();
        GameEvents.RaiseEvent(new DyingEvent(owner, null, false));
        Assert.Empty(fired);
        skill.EnableAbilities();
        GameEvents.RaiseEvent(new DyingEvent(owner, null, false));
        Assert.Single(fired);
    }

    [Fact]
    public void The_moments_of_its_carrier_fire_it_by_hand()
    {
        CharacterSkill skill = Skill(
            Cast.Ability(new ManualTrigger(ETriggerCategory.OnPlay), new Note(fired), level: "1"),
            Cast.Ability(new ManualTrigger(ETriggerCategory.OnDraw), new Note(fired), level: "2"),
            Cast.Ability(new ManualTrigger(ETriggerCategory.OnPlay), new Note(fired), level: "3"));
        skill.TriggerAbilities(ETriggerCategory.OnPlay);
        // Abilities of the same moment fire in the order they were given, and the one for OnDraw
        // stays out.
        Assert.Equal([1, 3], fired);
        skill.TriggerLoadableAbilities(ETriggerCategory.OnPlay);
        Assert.Equal([1, 3], fired);
    }

    /// <summary>
    /// Empty brackets take the level, and x## the times, which vanish at 1. The timer tag and the
    /// part between question marks are left out, Strength adds nothing for this owner, and without
    /// a status the intensity stays empty.
    /// </summary>
    [Theory]
    [InlineData("Deals ()x##.", "6", "1", "Deals 6.")]
    [InlineData("Deals ()x##.", "6", "3", "Deals 6x3.")]
    [InlineData("Deals (EffectLevel) damage (EffectTimes) times.", "6", "2", "Deals 6 damage 2 times.")]
    [InlineData("Deals () <energy> times.", "6", "1", "Deals 6 【X】 times.")]
    [InlineData("<timer>Deals ()<?>Choose!</?>.", "6+Strength", "1", "Deals 6.")]
    [InlineData("Adds <intensity>.", "6", "1", "Adds <color=blue></color>.")]
    public void Its_text_carries_its_numbers(string text, string level, string times, string expected)
        => Assert.Equal(expected, Skill(Cast.Ability(new ManualTrigger(ETriggerCategory.OnPlay), new Note(fired), text, level, times)).Description);

    /// <summary>
    /// The base is 6. The colour depends on the target zone as well as the direction: 8 is red
    /// against the enemy zone but cyan against the hero zone, and an unchanged number has no
    /// colour.
    /// </summary>
    [Theory]
    [InlineData(EZone.EnemyZone, 2, "<color=red>8</color>")]
    [InlineData(EZone.EnemyZone, -2, "<color=#00ffff>4</color>")]
    [InlineData(EZone.HeroZone, 2, "<color=#00ffff>8</color>")]
    [InlineData(EZone.HeroZone, 0, "6")]
    public void Numbers_that_have_changed_are_coloured(object zone, int change, string expected)
    {
        BaseAbility ability = Skill(Cast.Ability(new ManualTrigger(ETriggerCategory.OnPlay), text: "()", level: "6", target: new TargetModel((EZone)zone, ETargetSelection.All))).GetAbilities()[0];
        if (change != 0)
            ability.GetStat<AbilityStat>(EStat.AbilityLevel)!.AddModifier(new Modifier(EStat.AbilityLevel, change, EModifierType.Addition));
        Assert.Equal(expected, ability.GetDescription());
    }

    /// <summary>
    /// Without a duration model the effect lasts until the combat ends. Instantaneous and StatusEnd
    /// give no duration object at all.
    /// </summary>
    [Theory]
    [InlineData(null, typeof(ActionDuration<CombatEndEvent>))]
    [InlineData(EDurationType.Instantaneous, null)]
    [InlineData(EDurationType.StatusEnd, null)]
    [InlineData(EDurationType.TurnEnd, typeof(ActionDuration<TurnEndEvent>))]
    public void What_it_leaves_behind_has_a_duration(object? type, Type? expected)
    {
        var duration = type == null ? null : new DurationModel((EDurationType)type, 1);
        Assert.Equal(expected, Skill(Cast.Ability(new ManualTrigger(ETriggerCategory.OnPlay), duration: duration)).GetAbilities()[0].GetDuration()?.GetType());
    }

    CharacterSkill Skill(params AbilityModel[] abilities) => Cast.Skill(owner, abilities);
}
