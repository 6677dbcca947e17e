/*
 * Checks when a duration ends, and that it ends just once: by counted events, by the cleanup after
 * combat, by its ticks being set to zero or by the stacks of a status. A duration is made from a
 * model or from saved data and then started on an effect or on a plain action. The tests drive it
 * by raising game events and look at the effect, at the DurationEndEvent heard or at the counter
 * that the actions raise.
 */
namespace Tests.Stats;

public class DurationTests : Fixture
{
    /// <summary>
    /// Raised by the actions given to Start. The test framework makes a new instance for each case,
    /// so it begins at 0.
    /// </summary>
    int ends;

    /// <summary>
    /// Zero ticks still wait for one event, and a lengthening given after the start counts: 2 ticks
    /// and 1 more end at the third event.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(1, 0, 1)]
    [InlineData(2, 0, 2)]
    [InlineData(2, 1, 3)]
    public void A_duration_ends_once_after_its_events(int ticks, int lengthening, int events)
    {
        BaseDuration duration = Make(EDurationType.RoundEnd, ticks);
        List<DurationEndEvent> heard = Hear<DurationEndEvent>();
        var effect = new Modifier(EStat.Strength, 1, EModifierType.Addition);
        duration.Start(effect);
        effect.GetTimer()!.RemainingTicks.AddModifier(new Modifier(EStat.AbilityDuration, lengthening, EModifierType.Addition));
        // Goes two rounds past the end to show that nothing ends twice. Only one of the two events
        // counts in a round, or 2 ticks would be gone after the first.
        for (int i = 1; i <= events + 2; i++)
        {
            GameEvents.RaiseEvent(new EndEvent<EnemyRound>(null));
            GameEvents.RaiseEvent(new EndEvent<PlayerRound>(null));
            Assert.Equal((i >= events, i >= events ? 1 : 0), (effect.IsEnded, heard.Count));
        }
    }

    /// <summary>
    /// Null means that no duration is made for the type, as with the undefined value 99. RestEnter
    /// outlives combat without the flag, ComboEnd does not even with it, and TurnEnd follows it.
    /// </summary>
    [Theory]
    [InlineData("None", false, null)]
    [InlineData("StatusEnd", false, null)]
    [InlineData("AfterAttack", false, null)]
    [InlineData("PreventPermanent", false, null)]
    [InlineData("99", false, null)]
    [InlineData("RestEnter", false, true)]
    [InlineData("ComboEnd", true, false)]
    [InlineData("TurnEnd", true, true)]
    [InlineData("TurnEnd", false, false)]
    public void The_kind_decides_what_outlives_a_battle(string type, bool isPersistent, bool? outlives)
    {
        BaseDuration? duration = BaseDuration.NewDuration(new DurationModel(Enum.Parse<EDurationType>(type), 1, isPersistent));
        Assert.Equal(outlives, duration?.RemainAfterCombat);
        duration?.Start(() => ends++);
        DurationClock.CombatCleanup();
        DurationClock.CombatCleanup();
        Assert.Equal(outlives == false ? 1 : 0, ends);
    }

    [Fact]
    public void A_saved_duration_goes_on_with_what_was_left()
    {
        var effect = new Modifier(EStat.Strength, 1, EModifierType.Addition);
        Make(EDurationType.TurnEnd, 3).Start(effect);
        GameEvents.RaiseEvent(new TurnEndEvent(null));
        Assert.Equal(2, new ModifierSave(effect).GetSaveData()!.Duration!.RemainingTicks);

        // The trigger type is read without regard to case. This duration counts an event that
        // names nobody, whereas the one below, saved without a cull, does not.
        BaseDuration restored = BaseDuration.NewDuration(new DurationSaveData { DurationTrigger = new() { TriggerType = "turnend", TriggerCull = " other " }, RemainingTicks = 2 })!;
        restored.Start(() => ends++);
        GameEvents.RaiseEvent(new TurnEndEvent(null));
        Assert.Equal(0, ends);
        GameEvents.RaiseEvent(new TurnEndEvent(null));
        Assert.Equal(1, ends);

        BaseDuration.NewDuration(new DurationSaveData { DurationTrigger = new() { TriggerType = "TurnEnd" }, RemainingTicks = 1 })!.Start(() => ends++);
        GameEvents.RaiseEvent(new TurnEndEvent(null));
        Assert.Equal(1, ends);
        Assert.Null(BaseDuration.NewDuration(new DurationSaveData { DurationTrigger = new() { TriggerType = "Never" } }));
    }

    [Fact]
    public void An_effect_that_ends_may_raise_the_event_again()
    {
        // The duration must stop listening before its action runs, or the event raised inside
        // would end it again and again.
        Make(EDurationType.Draw, 1).Start(() =>
        {
            ends++;
            GameEvents.RaiseEvent(new DrawEvent());
        });
        GameEvents.RaiseEvent(new DrawEvent());
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Without_length_a_duration_ends_at_once_and_a_new_run_forgets_them_all()
    {
        var effect = new Modifier(EStat.Strength, 1, EModifierType.Addition);
        Make(EDurationType.DungeonEnd, 4).Start(effect);
        // Setting the ticks to 0 ends the effect on the spot, with no event and although 4 were
        // left.
        effect.GetTimer()!.RemainingTicks.CurrentValue = 0;
        Assert.True(effect.IsEnded);

        Make(EDurationType.CombatEnd, 1).Start(() => ends++);
        // After the reset the cleanup finds nothing to end: the duration is dropped without its
        // action being run.
        RunScope.Reset();
        DurationClock.CombatCleanup();
        Assert.Equal(0, ends);
    }

    [Fact]
    public void What_a_status_holds_ends_with_its_stacks()
    {
        var status = new Status(null, 2);
        var output = new DamageOutput();
        output.AddAModifier(new DamageModifier(EDamageSource.Attack, 3, EDamageModifierType.Addition), new StatusDuration(status));
        status.Stacks.ReduceBy(1);
        Assert.True(output.IsAffecting(EDamageSource.Attack));
        status.Stacks.ReduceBy(1);
        Assert.True(output.IsEmpty());
        // The status has no stacks left, so a modifier tied to it now is gone at once.
        output.AddAModifier(new DamageModifier(EDamageSource.Attack, 3, EDamageModifierType.Addition), new StatusDuration(status));
        Assert.True(output.IsEmpty());
    }

    static BaseDuration Make(EDurationType type, int ticks) => BaseDuration.NewDuration(new DurationModel(type, ticks))!;
}
