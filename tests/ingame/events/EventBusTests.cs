/*
 * Checks the rules of the static GameEvents bus and of the conditions that filter its events.
 * Listeners are registered by event class, through Hear, which collects the events in a list, or
 * directly with methods that write to heard. The tests then raise events and compare who was told
 * and in what order. The listeners First, Second and Added change the registrations while a raise
 * is running.
 */
namespace Tests.Events;

public class EventBusTests : Fixture
{
    readonly List<string> heard = [];

    [Fact]
    public void Only_the_exact_class_is_heard()
    {
        List<AttackEvent> attacks = Hear<AttackEvent>();
        List<AttackEvent_Slash> slashes = Hear<AttackEvent_Slash>();
        List<AttackEvent_Blunt> blunts = Hear<AttackEvent_Blunt>();
        var slash = new Damage(EDamageSource.Attack, 5, EDamagePattern.Normal) { DamageType = EDamageType.Slash };
        // One raise with slash damage sends two events, the general one and the slash one; the
        // blunt listener hears nothing.
        AttackEvent.Raise([], null, slash);
        Assert.Equal((1, 1, 0), (attacks.Count, slashes.Count, blunts.Count));
        Assert.Empty(attacks[0].Subjects);
        Assert.Null(attacks[0].Subject);

        List<StartEvent<PlayerRound>> rounds = Hear<StartEvent<PlayerRound>>();
        // StartEvent of another round is a different closed type, so listeners for the player's
        // round are not told.
        GameEvents.RaiseEvent(new StartEvent<EnemyRound>(null));
        Assert.Empty(rounds);
    }

    [Fact]
    public void Changing_the_listeners_does_not_disturb_a_raise()
    {
        GameEvents.AddEventListener<ShowLootEvent>(First);
        GameEvents.AddEventListener<ShowLootEvent>(Second);
        // Registering the same method again has no effect: it is heard once for each raise.
        GameEvents.AddEventListener<ShowLootEvent>(First);
        GameEvents.RaiseEvent(new ShowLootEvent());
        // First removes Second and adds Added during the raise, yet this raise still goes to the
        // listeners it began with. The change shows in the next one, where Added is also heard
        // once although First registers it again.
        Assert.Equal(["first", "second"], heard);
        heard.Clear();
        GameEvents.RaiseEvent(new ShowLootEvent());
        Assert.Equal(["first", "added"], heard);

        GameEvents.Trash();
        heard.Clear();
        GameEvents.RaiseEvent(new ShowLootEvent());
        Assert.Empty(heard);
    }

    [Fact]
    public void Raising_allocates_nothing()
    {
        // A new Ear each time gives a hundred different delegates, which the bus cannot merge as
        // repeats of one listener.
        for (int i = 0; i < 100; i++)
            GameEvents.AddEventListener<ShowLootEvent>(new Ear().Hear);
        var told = new ShowLootEvent();
        // A first raise outside the measurement lets one-time allocations happen before the
        // counter is read.
        GameEvents.RaiseEvent(told);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            GameEvents.RaiseEvent(told);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// The event has no subject. It passes for Any and for Other, since nobody counts as somebody
    /// else, but not where the owner or the heroine is asked for.
    /// </summary>
    [Theory]
    [InlineData(ETriggerDispatcher.None, false)]
    [InlineData(ETriggerDispatcher.Any, true)]
    [InlineData(ETriggerDispatcher.Owner, false)]
    [InlineData(ETriggerDispatcher.Other, true)]
    [InlineData(ETriggerDispatcher.Hero, false)]
    public void An_event_from_nobody_is_not_the_heroines(object dispatcher, bool passes)
    {
        var cull = (ETriggerDispatcher)dispatcher;
        Assert.Equal(passes, new EventCondition(dispatcherCull: cull).IsMet(new ShowLootEvent()));
        // The extra predicate must agree as well, so one that returns false blocks the event
        // whatever the dispatcher.
        Assert.False(new EventCondition(new AND(), cull, _ => false).IsMet(new ShowLootEvent()));
    }

    void First(ShowLootEvent loot)
    {
        heard.Add("first");
        GameEvents.RemoveEventListener<ShowLootEvent>(Second);
        GameEvents.AddEventListener<ShowLootEvent>(Added);
    }

    void Second(ShowLootEvent loot) => heard.Add("second");

    void Added(ShowLootEvent loot) => heard.Add("added");

    sealed class Ear
    {
        int count;

        public void Hear(ShowLootEvent loot) => count++;
    }
}
