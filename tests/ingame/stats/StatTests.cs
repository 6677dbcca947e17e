/*
 * Checks the kinds of stat and how modifiers, links and limits shape their values. A plain stat
 * applies its modifiers in a fixed order, a linkable one takes in other stats first, and vital and
 * variable ones also hold a current value. The tests build stats on their own, without a
 * character, and end modifiers by raising events. Changes that travel along links are followed
 * through RefreshStatEvent.
 */
namespace Tests.Stats;

public class StatTests : Fixture
{
    /// <summary>
    /// Halves are rounded to the even number: 3 at 50 percent is 4.5 and gives 4, while 7.5 gives
    /// 8. Additions come before percentages whatever the order of adding, so (10 + 3) * 1.5 = 19.5
    /// gives 20. The last row counts Substruction -1 as a buff: 6 + 1 + 4 = 11 buffed, 6 - 2 = 4
    /// debuffed and 9 in all.
    /// </summary>
    [Theory]
    [InlineData(3, "Percentage 50", 4, 4, 3)]
    [InlineData(5, "Percentage 50", 8, 8, 5)]
    [InlineData(10, "Percentage 50, Addition 3", 20, 20, 10)]
    [InlineData(5, "Multiplication 0.5", 2, 5, 5)]
    [InlineData(5, "Substitution 7, Addition 2", 7, 7, 5)]
    [InlineData(6, "Addition 0, Substruction 2, Substruction -1, Addition 4", 9, 11, 4)]
    public void Modifiers_apply_in_their_order_and_each_result_is_rounded(int raw, string modifiers, int value, int buffed, int debuffed)
    {
        var stat = new ModifiableStat("", EStat.Strength, raw);
        foreach (string modifier in modifiers.Split(", "))
            stat.AddModifier(Read(modifier));
        Assert.Equal((value, buffed, debuffed), (stat.Value, stat.GetBuffValue(), stat.GetDebuffValue()));
    }

    [Fact]
    public void An_ended_modifier_leaves_its_stat_and_takes_its_copies_along()
    {
        ModifiableStat stat = new CharacterStat(5), other = new CharacterStat(1);
        var modifier = new Modifier(EStat.Strength, 2, EModifierType.Addition);
        stat.AddModifier(modifier);
        // The copy is tied to the original, so ending the one takes the other out of its own stat,
        // though only the original is given a duration.
        other.AddModifier(new Modifier(modifier, synchronizeDuration: true));
        BaseDuration.EndOfCombat.Start(modifier);
        Assert.Equal((7, 3, "Strength+2"), (stat.Value, other.Value, modifier.ToString()));

        GameEvents.RaiseEvent(new CombatEndEvent(null));
        Assert.Equal((5, 1, false, true), (stat.Value, other.Value, stat.IsModified, modifier.IsEnded));
    }

    /// <summary>
    /// The numbers are the value of the source and its factor. Percentage 9 50 adds half of 9, and
    /// 14.5 rounds to 14. A modulus keeps the sign of the raw value, and one of 0 changes nothing.
    /// </summary>
    [Theory]
    [InlineData("Substitution 7 1, Addition 4 0.5", 0, 7)]
    [InlineData("Percentage 9 50", 10, 14)]
    [InlineData("Modulus 3 1", -7, -1)]
    [InlineData("Modulus 0 1", 5, 5)]
    [InlineData("Multiplication 3 0.5, Addition 1 1", 2, 4)]
    [InlineData("SharedSubstitution 9 1", 2, 2)]
    public void Links_feed_a_stat_before_its_modifiers(string links, int raw, int value)
    {
        var stat = new LinkableStat("", EStat.AbilityLevel, raw);
        foreach (string[] link in links.Split(", ").Select(link => link.Split(' ')))
            stat.AddLinker(new(new CharacterStat(int.Parse(link[1])), Enum.Parse<ELinkType>(link[0]), float.Parse(link[2])));
        Assert.Equal(value, stat.Value);
        // The modifier lands on top of the linked result, even where a link substitutes: 7 becomes
        // 17. It is made for Strength, yet adding it straight to a stat does not look at that.
        stat.AddModifier(Read("Addition 10"));
        Assert.Equal(value + 10, stat.Value);
    }

    [Fact]
    public void A_linked_stat_follows_its_sources_and_tells_it_once()
    {
        var energy = new VitalStat("", EStat.Energy, 3, startRatio: 0, overflow: true);
        var middle = new LinkableStat("", EStat.None, 0, new StatLinker(energy, ELinkType.Addition, 1));
        // Linked to the middle stat twice, so energy 2 gives 1 + 2 + 4 = 7, but still only one
        // refresh may be heard from it.
        var level = new LinkableStat("", EStat.AbilityLevel, 1, [new(middle, ELinkType.Addition, 1), new(middle, ELinkType.Addition, 2)], broadcast: true);
        List<RefreshStatEvent> heard = Hear<RefreshStatEvent>();

        energy.CurrentValue = 2;
        Assert.Equal(7, level.Value);
        Assert.Equal([energy, middle, level], heard.Select(refresh => refresh.Stat).OrderBy(stat => stat == energy ? 0 : stat == middle ? 1 : 2));

        level.IgnoreStatChanges();
        heard.Clear();
        energy.CurrentValue = 5;
        // The middle stat has fallen silent too, now that the last one no longer listens to it.
        Assert.Equal([energy], heard.Select(refresh => refresh.Stat));
    }

    [Fact]
    public void A_range_rolls_between_its_ends_or_shows_one()
    {
        var range = new RandomizableStat("", EStat.None, 0.5f, 2.5f);
        // Rolls between 0.5 and 2.5 round to 1 or 2, and 200 of them make it all but certain that
        // both turn up. GetMin rounds the end itself, and 0.5 goes to 0.
        Assert.Equal([1, 2], Enumerable.Range(0, 200).Select(_ => range.Value).Distinct().Order());
        range.SetRangeType(ERangeStatType.Max);
        Assert.Equal((2, 2, 0), (range.Value, range.GetMax(), range.GetMin()));
        range.LinkMinToStat(new CharacterStat(6));
        // The linked lower end now lies above the upper one, so the two change places: the largest
        // is 6 and the smallest 2.
        Assert.Equal((6, 2), (range.Value, range.GetMin()));
    }

    [Fact]
    public void Life_stays_between_nothing_and_its_maximum()
    {
        var life = new VitalStat("HP", EStat.Hp, 50);
        life.ReduceBy(13);
        Assert.Equal((EVitalState.Okay, "37/50", "<color=#82FAFF>47</color>/50"), (life.VitalState, life.ToString(), life.HealForecastToString(10)));
        life.IncreaseBy(99);
        life.MaxValue = 40;
        // Lowering the maximum cut the life to 40, and raising it again does not give the life
        // back.
        life.MaxValue = 50;
        Assert.Equal("40/50", life.ToString());
        life.AddModifier(new Modifier(EStat.Hp, 60, EModifierType.Substruction));
        Assert.Equal((0, EVitalState.Critical), (life.CurrentValue, life.VitalState));
    }

    [Fact]
    public void Block_piles_up_and_falls_back_to_its_base()
    {
        var block = new VariableStat("Block", EStat.Block);
        block.IncreaseBy(12);
        Assert.Equal(12, block.CurrentValue);
        block.AddModifier(Read("Addition 3"));
        block.Reset();
        Assert.Equal(3, block.CurrentValue);
        block.CurrentValue = 2;
        // Reset only brings the value down to its base: 15 would fall to 3, but 2 stays 2.
        block.Reset();
        Assert.Equal(2, block.CurrentValue);
    }

    [Fact]
    public void A_collection_finds_the_stat_of_a_modifier_and_clears_by_side()
    {
        var stats = new CharacterStatCollection(null);
        stats.AddModifier(new Modifier(EStat.Strength, 3, EModifierType.Addition), null);
        stats.AddModifier(new Modifier(EStat.Agility, -2, EModifierType.Addition), null);
        stats.AddModifier(new Modifier(EStat.Energy, 1, EModifierType.Addition), null);
        Assert.Equal((3, -2), (stats.GetStat(EStat.Strength)!.Value, stats.GetStat(EStat.Agility)!.Value));

        // Modifiers added with a null duration outlast the cleanup after combat and end with the
        // dungeon.
        DurationClock.CombatCleanup();
        stats.ClearModifiers(EStat.All, EEffectAffinity.Debuff);
        Assert.Equal((3, 0), (stats.GetStat(EStat.Strength)!.Value, stats.GetStat(EStat.Agility)!.Value));
        GameEvents.RaiseEvent(new DungeonEndEvent(null));
        Assert.Equal(0, stats.GetStat(EStat.Strength)!.Value);
    }

    /// <summary>
    /// Reads a kind and a number, such as "Addition 4", into a modifier that is made for Strength
    /// in each case.
    /// </summary>
    static Modifier Read(string text) => new(EStat.Strength, float.Parse(text.Split(' ')[1]), Enum.Parse<EModifierType>(text.Split(' ')[0]));
}
