/*
 * Checks IntRange, which is read from cell text, rolled, and changed at its ends, and FloatRatio,
 * which picks options by weight. The rolling tests set the seed of Chance.Rules first so that
 * their results repeat.
 */
namespace Tests.Foundation;

public class RangeTests
{
    /// <summary>
    /// Ends in the wrong order are swapped, and a lone number serves as both. Empty cells take the
    /// defaults 1 and 9. An unreadable end becomes 0: "3~x" gives 0 to 3, while "x~3" loses its 3
    /// and gives 0 to 9.
    /// </summary>
    [Theory]
    [InlineData("5~2", 2, 5)]
    [InlineData("7", 7, 7)]
    [InlineData(" 2～6 ", 2, 6)]
    [InlineData("3 ~ 8", 3, 8)]
    [InlineData("3~x", 0, 3)]
    [InlineData("x~3", 0, 9)]
    [InlineData("", 1, 9)]
    [InlineData("~", 1, 9)]
    [InlineData(null, 1, 9)]
    public void A_cell_holds_a_range(string? cell, int min, int max)
    {
        var range = IntRange.FromString(cell, 1, 9);
        Assert.Equal((min, max), (range.Min, range.Max));
    }

    [Fact]
    public void Rolls_reach_both_ends_or_spare_the_upper_one()
    {
        Chance.Rules.Seed = 1;
        var range = new IntRange(3, 1);
        Assert.Equal([1, 2, 3], Rolls(() => range.RandInclusive));
        Assert.Equal([1, 2], Rolls(() => range.RandExclusive));
        Assert.Equal([4], Rolls(() => new IntRange(4, 4).RandInclusive));
        // With equal ends there is nothing to spare, so the exclusive roll still gives 4.
        Assert.Equal([4], Rolls(() => new IntRange(4, 4).RandExclusive));

        static IEnumerable<int> Rolls(Func<int> roll) => Enumerable.Range(0, 100).Select(_ => roll()).Distinct().Order();
    }

    [Fact]
    public void The_ends_stop_before_each_other()
    {
        var range = new IntRange(2, 5);
        // Setting an end stops one short of the other: 9 becomes 4 below 5, and then 0 becomes 5
        // above 4. Stepping is looser, since IncMin may reach 5 and make both ends equal, but not
        // pass.
        range.SetMin(9);
        Assert.Equal(4, range.Min);
        range.SetMax(0);
        Assert.Equal(5, range.Max);
        range.IncMin();
        range.IncMin();
        Assert.Equal(5, range.Min);
        range.DecMax();
        Assert.Equal(5, range.Max);
        range.DecMin();
        range.IncMax();
        Assert.Equal((4, 6), (range.Min, range.Max));
        Assert.Equal([4, 5, 6], new[] { -1, 5, 99 }.Select(range.ClampToRange));
    }

    [Fact]
    public void Weights_decide_how_often_an_option_comes()
    {
        Chance.Rules.Seed = 1;
        // The unreadable weight "x" counts as zero, so the other two must share all 4000 picks,
        // about 3000 of them going to "often".
        var options = new Dictionary<string, FloatRatio> { ["never"] = new("x"), ["often"] = new("0.75"), ["seldom"] = new(0.25f) };
        var counts = Enumerable.Range(0, 4000).CountBy(_ => FloatRatio.RandomSelect(options)!).ToDictionary();
        Assert.InRange(counts["often"], 2850, 3150);
        Assert.Equal(4000, counts["often"] + counts["seldom"]);
        Assert.Null(FloatRatio.RandomSelect(new Dictionary<string, FloatRatio>()));
    }
}
