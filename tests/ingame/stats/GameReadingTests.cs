/*
 * Checks the values that are read out of a running game: stacks on the hero, events counted in a
 * section, gold, and durations bound to certain characters. The constructor sets a blank game
 * model first, as the hero is taken from it. The stats are then read directly or watched through
 * the RefreshStatEvent they raise.
 */
namespace Tests.Stats;

public class GameReadingTests : Fixture
{
    readonly PlayerCharacter hero;

    public GameReadingTests()
    {
        InGame.DebugSetGameModel(new(null));
        hero = Player.Hero!;
    }

    /// <summary>
    /// The plain form reads one status by id, cut to maxEach: poison 5 with 3 gives 3. The generic
    /// form adds up statuses, filtered only if the text is an affinity, so "luck" still gives 5 + 2
    /// + 1 = 8 without a limit. With a limit each status counts as that number, even chill with its
    /// 1 stack: 3 times 3 is 9.
    /// </summary>
    [Theory]
    [InlineData("poison", -1, 5, 8)]
    [InlineData("poison", 3, 3, 9)]
    [InlineData("rage", 3, 2, 9)]
    [InlineData("luck", 3, 0, 9)]
    [InlineData("Debuff", -1, 0, 6)]
    [InlineData("Debuff", 1, 0, 2)]
    [InlineData("buff", 1, 0, 1)]
    public void Stacks_are_read_one_by_one_or_together(string text, int maxEach, int ofOne, int together)
    {
        foreach (var (id, affinity, stacks) in new[] { ("poison", EEffectAffinity.Debuff, 5), ("rage", EEffectAffinity.Buff, 2), ("chill", EEffectAffinity.Debuff, 1) })
            Routines.Start(hero.GetPermanentCollection().AddPermanent(null, new Status(new(id, id, "", EStatusType.None, affinity, 0, null, null, null), stacks), silent: true));
        // Adding a status is a routine, so time must pass before the stacks can be read.
        Driver.Play(1);
        Assert.Equal((ofOne, together), (new OwnerStacks(hero, null, text, maxEach).Value, new OwnerStacks<Status>(hero, null, text, maxEach).Value));
        Assert.Equal(0, new OwnerStacks<Power>(hero, null, text, maxEach).Value);
    }

    [Fact]
    public void Events_are_counted_in_the_section_that_is_on()
    {
        var count = new EventCountStat(typeof(CampHealEvent), EArchiveTarget.Turn, null);
        count.BoradcastLinkChanges();
        new HeroTurn().SetAsCurrent();
        List<RefreshStatEvent> heard = Hear<RefreshStatEvent>();
        GameEvents.RaiseEvent(new CampHealEvent(null));
        Assert.Equal(0, count.Value);
        Assert.DoesNotContain(heard, refresh => refresh.Stat == count);

        // The first event was kept by the turn though the count read 0 outside battle, hence 2
        // after the second.
        GameState.Start(EGameState.Battling);
        GameEvents.RaiseEvent(new CampHealEvent(null));
        Assert.Equal(2, count.Value);
        Assert.Single(heard, refresh => refresh.Stat == count);
    }

    [Fact]
    public void Gold_is_one_stat_until_the_purse_is_cleared()
    {
        PlayerGold gold = PlayerGold.Current;
        List<RefreshStatEvent> heard = Hear<RefreshStatEvent>();
        GameEvents.RaiseEvent(new RefreshGoldEvent());
        PlayerGold.Clear();
        // No new purse has been asked for since the clearing, so this event refreshes nothing and
        // the old stat stays silent.
        GameEvents.RaiseEvent(new RefreshGoldEvent());
        Assert.Equal([gold], heard.Select(refresh => refresh.Stat));
        Assert.NotSame(gold, PlayerGold.Current);
    }

    [Fact]
    public void Durations_count_the_events_of_whom_they_name()
    {
        var ended = new List<ETriggerDispatcher>();
        foreach (ETriggerDispatcher cull in Enum.GetValues<ETriggerDispatcher>())
            BaseDuration.NewDuration(new DurationModel(EDurationType.Death, 1, false, cull))!.Start(() => ended.Add(cull));
        // The death of an enemy counts for Any and Other, and that of the hero for Owner and Hero,
        // as no other owner was given. Durations that have ended are not added again.
        GameEvents.RaiseEvent(new DeathEvent(new AiCharacter(null, ECharacterAlliance.Enemy), hero));
        Assert.Equal([ETriggerDispatcher.Any, ETriggerDispatcher.Other], ended);
        GameEvents.RaiseEvent(new DeathEvent(hero, null));
        Assert.Equal([ETriggerDispatcher.Any, ETriggerDispatcher.Other, ETriggerDispatcher.Owner, ETriggerDispatcher.Hero], ended);
    }
}
