/*
 * Pins the arithmetic of shared game rules at their edges: packed ids, material prices, levels,
 * time windows, league moves, exam weekdays and run missions. Each rule is called directly with
 * plain values, so the tests share no state and need no order.
 */
using Protocol.Rules;

namespace Protocol.Tests.Rules;

public class SharedRuleTests
{
    [Fact]
    public void An_id_is_taken_apart_as_it_was_packed()
    {
        int id = PackedId.Compose(DataClass.Card, 3, DataRarity.SR, 5);
        Assert.Equal((5, 3, 3, 13, 1), (PackedId.FetchNumber(id), PackedId.FetchRarity(id), PackedId.FetchType(id), PackedId.FetchCategory(id), PackedId.FetchClassification(id)));
        Assert.Equal(PackedId.Giff, PackedId.Compose(DataClass.Currency, 3, DataRarity.None, 0));
        Assert.Throws<ArgumentOutOfRangeException>(() => PackedId.Compose(DataClass.Card, 0, DataRarity.C, 1024));
    }

    /// <summary>
    /// The rows fit a tenth of a stone for sub-rarity 1: 51 pieces make 5.1, rounded up to 6, while
    /// 0 and 50 meet the minimum of 5. Three pieces of sub-rarity 6 make 9, and 999 of sub-rarity 7
    /// add nothing to the minimum.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 5)]
    [InlineData(1, 50, 5)]
    [InlineData(1, 51, 6)]
    [InlineData(6, 3, 9)]
    [InlineData(7, 999, 5)]
    public void Materials_cost_whole_stones_and_five_at_least(int subRarity, int amount, int stones) => Assert.Equal(stones, MaterialPrice.InStones([(subRarity, amount)]));

    /// <summary>
    /// Level 1 asks for 100 points, level 2 for 200 and level 3 for 300; null marks level 4 as the
    /// last. So 350 pays 100 and 200 and leaves 50 at level 3, and at the last level the surplus is
    /// dropped to 0.
    /// </summary>
    [Theory]
    [InlineData(99, 1, 99)]
    [InlineData(100, 2, 0)]
    [InlineData(350, 3, 50)]
    [InlineData(int.MaxValue, 4, 0)]
    public void Points_carry_over_up_to_the_highest_level(int gained, int level, int points)
        => Assert.Equal((level, points), Levels.Gain(1, 0, gained, at => at < 4 ? at * 100 : null));

    /// <summary>
    /// The opening bound is exclusive and the closing one inclusive. Null means no bound on that
    /// side, but zero is a real time: a window from 0 to 0 is over at 5.
    /// </summary>
    [Theory]
    [InlineData(10L, 20L, 10, false)]
    [InlineData(10L, 20L, 20, true)]
    [InlineData(10L, 20L, 21, false)]
    [InlineData(10L, null, 5, true)]
    [InlineData(null, 20L, 5, true)]
    [InlineData(0L, 0L, 5, false)]
    public void A_window_opens_after_its_first_millisecond_and_closes_after_its_last(long? open, long? close, long now, bool isValid)
        => Assert.Equal(isValid, new TimeWindow(open, close).IsValid(now));

    /// <summary>
    /// The fraction is cut off before comparing: 10.9 counts as 10 and is still within the upper
    /// tenth, and 79.9 counts as 79 and stays clear of the lower fifth, which begins at 80.
    /// </summary>
    [Theory]
    [InlineData(10.9f, Scores.LeagueMove.Up)]
    [InlineData(11f, Scores.LeagueMove.Stay)]
    [InlineData(79.9f, Scores.LeagueMove.Stay)]
    [InlineData(80f, Scores.LeagueMove.Down)]
    public void A_league_is_left_by_whole_percents(float fromTop, Scores.LeagueMove move) => Assert.Equal(move, Scores.MoveInLeague(fromTop, 0.1f, 0.2f));

    /// <summary>
    /// Monday is 1 and Sunday 7. An offset may cross the week's edge backwards: Monday less two
    /// days is Saturday, 6.
    /// </summary>
    [Theory]
    [InlineData(DayOfWeek.Sunday, 0, 7)]
    [InlineData(DayOfWeek.Sunday, 1, 1)]
    [InlineData(DayOfWeek.Saturday, -6, 7)]
    [InlineData(DayOfWeek.Monday, -2, 6)]
    public void The_exams_week_ends_on_sunday(DayOfWeek today, int offset, int number) => Assert.Equal(number, ExamSchedule.WeekdayNumber(today, offset));

    /// <summary>
    /// Claims are a bit mask, one bit for each list entry. Of 255 only bits 1 and 2 survive, since
    /// null books nothing and there is no fourth entry. A lost run drops the entry marked true,
    /// which leaves 2, and a bit already held before is not earned again, which leaves 1.
    /// </summary>
    [Theory]
    [InlineData(255, 0, true, 3)]
    [InlineData(7, 0, false, 2)]
    [InlineData(7, 2, true, 1)]
    public void Only_missions_that_a_run_could_complete_are_booked(int claimed, int before, bool isWon, int earned)
        => Assert.Equal(earned, RunMissions.Earned(claimed, before, isWon, [true, false, null]));
}
