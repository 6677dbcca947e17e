/*
 * Checks how a character's collection of permanents adds, merges, modifies, blocks, shows and ends
 * statuses and powers. A test puts a permanent in with Add, whose coroutine Run drives to its end,
 * so the asserts see a settled collection. Turns and the end of combat are imitated by raising
 * events by hand, and removals are read from the lists that Hear returned. The test framework
 * builds a new instance for each test, so the characters and the ended list start fresh.
 */
namespace Tests.Abilities;

public class PermanentTests : Fixture
{
    readonly AiCharacter owner = Cast.Enemy(), other = Cast.Enemy();
    readonly List<RemovePermanentEvent<Status>> ended;

    public PermanentTests()
    {
        ended = Hear<RemovePermanentEvent<Status>>();
        Held.ShowView();
    }

    PermanentCollection Held => owner.GetPermanentCollection();

    [Fact]
    public void It_fades_stack_by_stack_with_its_carriers_turns()
    {
        Status burn = Add(new Status(Cast.Status(), 2));
        // Holds off the first loss: the owner's first turn leaves 2 stacks, the second takes them
        // to 1. The other character's turn changes nothing.
        burn.Retain(1);
        GameEvents.RaiseEvent(new EarlyTurnStartEvent(new AiTurn(other)));
        Assert.Equal(2, burn.Stacks.CurrentValue);
        GameEvents.RaiseEvent(new EarlyTurnStartEvent(new AiTurn(owner)));
        Assert.Equal(2, burn.Stacks.CurrentValue);
        GameEvents.RaiseEvent(new EarlyTurnStartEvent(new AiTurn(owner)));
        Assert.Equal(1, burn.Stacks.CurrentValue);
        Assert.Empty(ended);
        // One stack is left and two turns follow, so Single also shows that the removal is not
        // announced again.
        GameEvents.RaiseEvent(new EarlyTurnStartEvent(new AiTurn(owner)));
        GameEvents.RaiseEvent(new EarlyTurnStartEvent(new AiTurn(owner)));
        Assert.Same(burn, Assert.Single(ended).Permanent);
        Assert.Null(Held.GetPermanent("burn"));
    }

    [Fact]
    public void The_same_once_more_adds_its_stacks()
    {
        List<AddPermanentEvent<Status>> added = Hear<AddPermanentEvent<Status>>();
        // The newcomer merges into the status with the same id: 3 + 2 = 5 on first, a single add
        // event, and 0 stacks left on second, which is not in the collection.
        Status first = Add(new Status(Cast.Status(), 3)), second = Add(new Status(Cast.Status(), 2));
        Assert.Equal(5, first.Stacks.CurrentValue);
        Assert.Same(first, Assert.Single(Held.GetAll<Status>(EEffectAffinity.All)));
        Assert.Single(added);
        // Statuses end on this event; the merged newcomer must not announce a removal of its own.
        GameEvents.RaiseEvent(new CombatResultsEvent(null));
        Assert.Same(first, Assert.Single(ended).Permanent);
        Assert.Equal(0, second.Stacks.CurrentValue);
    }

    [Fact]
    public void A_newcomer_can_strengthen_it()
    {
        var fired = new List<int>();
        // Both models share the id burn, so the second status merges: intensity 2 + 3 = 5, stacks
        // 1 + 1 = 2. The enter-play ability writes to fired for both arrivals, although one status
        // remains.
        StatusModel Burn(float intensity) => Cast.Status("burn", "<imerge>", intensity: intensity, abilities: Cast.Ability(new ManualTrigger(ETriggerCategory.OnEnterPlay), new Note(fired)));
        Status burn = Add(new Status(Burn(2), 1));
        Add(new Status(Burn(3), 1));
        Assert.Equal((5, 2, 2), (burn.Intensity.Value, burn.Stacks.CurrentValue, fired.Count));
        Assert.Empty(ended);
        Run(Held.ModifyPermanent<Status>("burn", EModifierType.Addition, 3));
        Run(burn.Intensify(new Modifier(EStat.Intensity, 4, EModifierType.Addition), null));
        // Looked up again because the collection now holds another object than burn. It has
        // intensity 6 and 1 stack, so the merged intensity of 5 and the added stacks are not
        // carried over.
        Status stronger = Held.GetPermanent<Status>("burn")!;
        Assert.NotSame(burn, stronger);
        Assert.Equal((6, 1), (stronger.Intensity.Value, stronger.Stacks.CurrentValue));
    }

    /// <summary>
    /// From 3 stacks: minus 5 stops at 0, plus 50 percent is 4.5 and counts as 4, times 2 is 6, and
    /// a substitution puts 8 in place.
    /// </summary>
    [Theory]
    [InlineData(EModifierType.Substruction, 5f, 0)]
    [InlineData(EModifierType.Percentage, 50f, 4)]
    [InlineData(EModifierType.Multiplication, 2f, 6)]
    [InlineData(EModifierType.Substitution, 8f, 8)]
    public void Stacks_can_be_reckoned_with(object type, float value, int expected)
    {
        Power power = Add(new Power(new("song", "Song", "", null, null), 3));
        // The id matches but the kind does not: a power is not found as a status, so its stacks
        // stay at 3.
        Run(Held.ModifyPermanent<Status>("song", (EModifierType)type, value));
        Assert.Equal(3, power.Stacks.CurrentValue);
        Run(Held.ModifyPermanent<Power>("song", (EModifierType)type, value));
        Assert.Equal(expected, power.Stacks.CurrentValue);
        // A power stays, even without stacks.
        Assert.Same(power, Held.GetPermanent("song"));
    }

    [Fact]
    public void A_temporary_power_ends_with_its_time_for_all_who_count_powers()
    {
        List<RemovePermanentEvent<Power>> powers = Hear<RemovePermanentEvent<Power>>();
        List<RemovePermanentEvent<TemporaryPower>> temporary = Hear<RemovePermanentEvent<TemporaryPower>>();
        TemporaryPower song = new(new("song", "Song", "", null, null), 1);
        // Started on the song itself; one turn end uses it up and takes the song out. The removal
        // then reaches listeners for Power as well as those for TemporaryPower.
        new ActionDuration<TurnEndEvent>(EDurationType.TurnEnd, 1, false, ETriggerDispatcher.Any).Start(song);
        Add(song);
        GameEvents.RaiseEvent(new TurnEndEvent(new AiTurn(owner)));
        Assert.Equal((1, 1), (powers.Count, temporary.Count));
        Assert.Null(Held.GetPermanent("song"));
    }

    [Theory]
    [InlineData("id")]
    [InlineData("type")]
    [InlineData("affinity")]
    public void What_is_blocked_stays_away_and_leaves_no_trace(string kind)
    {
        List<PreventPermanentEvent<Status>> prevented = Hear<PreventPermanentEvent<Status>>();
        // Blocks twice, while a single unblock below must be enough to let the status in again.
        for (int i = 0; i < 2; i++)
        {
            Run(kind switch
            {
                "id" => Held.BlockPermanent("burn", null),
                "type" => Held.Block<Status>(null),
                _ => Held.Block(EEffectAffinity.Debuff, null),
            });
        }
        Add(new Status(Cast.Status(), 1));
        Assert.Single(prevented);
        // A status that had got in would end on this event and be heard in ended.
        GameEvents.RaiseEvent(new CombatResultsEvent(null));
        Assert.Empty(ended);

        Run(kind switch
        {
            "id" => Held.UnblockPermament("burn"),
            "type" => Held.Unblock<Status>(),
            _ => Held.Unblock(EEffectAffinity.Debuff),
        });
        Status burn = Add(new Status(Cast.Status(), 1));
        Assert.Same(burn, Held.GetPermanent("burn"));
    }

    [Fact]
    public void A_long_press_tells_what_it_does_until_the_next_press()
    {
        // Otherwise they would lie where the collection shows them.
        Held.HideView();
        // The views lie 600 apart so that a press meets just one of them.
        Status burn = Seen("burn", "Hot", 300), chill = Seen("chill", "Cold", -300);
        Assert.True(Driver.Reads("<color=#00FFFF>2</color>"));
        Driver.Hold(burn.RawView!.Object);
        Assert.True(burn.IsDetailedView() && Driver.Reads("Hot"));
        Driver.Hold(chill.RawView!.Object);
        Assert.True(chill.IsDetailedView() && !burn.IsDetailedView());
        // A short press closes the open details without opening those of the status it lands on.
        Driver.Press(burn.RawView!.Object);
        Assert.False(chill.IsDetailedView() || burn.IsDetailedView());

        // Without stacks the status loses its view, and its text goes with it.
        burn.SetStacks(0);
        Assert.Null(burn.RawView);
        Assert.False(Driver.Reads("Hot"));
    }

    Status Seen(string id, string text, float x)
    {
        Status status = Add(new Status(Cast.Status(id, text), 2));
        status.ShowView(GameView.CanvasTransform);
        status.RawView!.Object.LocalPosition = new(x, 0);
        Driver.Next();
        return status;
    }

    /// <summary>
    /// Starts the coroutine on the game's tick and lets frames pass until it has ended; a routine
    /// that does not end fails the test here.
    /// </summary>
    void Run(IEnumerator<Wait> steps)
    {
        Routine running = GameTick.RunCoroutine(steps)!;
        Assert.True(Driver.Until(() => running.HasEnded));
    }

    /// <summary>
    /// Returns the object passed in, which after a merge is not the one the collection holds.
    /// </summary>
    T Add<T>(T permanent) where T : class, IPermanent
    {
        Run(Held.AddPermanent(other, permanent, silent: false));
        return permanent;
    }
}
