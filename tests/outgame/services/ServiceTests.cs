/*
 * Checks services that work without a particular screen: the game clock, opening times, the
 * analytics file, the choice of tips and the restart of the headless program. The time tests put a
 * fake provider into WallClock before they ask GameTime, so the results hang on a fixed instant.
 * The others plant a state first, such as a file, a list of tips or a static flag, and then look
 * at what the service makes of it.
 */
using System.Text;
using Microsoft.Extensions.Time.Testing;

namespace Tests.Services;

public sealed class ServiceTests : StageTest
{
    [Theory]
    [InlineData("2027-02-28T17:59:59Z", 28, DayOfWeek.Sunday, 28, 999)]
    [InlineData("2027-02-28T18:00:00Z", 1, DayOfWeek.Monday, 31, 86_399_999)]
    public void The_game_day_turns_at_three_in_the_morning(string now, int day, DayOfWeek weekday, int days, long untilEnd)
    {
        WallClock.Provider = new FakeTimeProvider(DateTimeOffset.Parse(now));
        // The day starts at 18:00 UTC, which is 03:00 at UTC+9, and ends one millisecond before
        // the next. At 17:59:59 that leaves 999 ms; a second later a full day less one,
        // 86,399,999, and the date has moved to 1 March.
        Assert.Equal((day, weekday, days, untilEnd), (GameTime.DayOfMonth(), GameTime.DayOfWeek, GameTime.DaysInMonth, (long)GameTime.SpanUntilDayEnd.TotalMilliseconds));
        Assert.Equal(18, GameTime.DayStart.ToUniversalTime().Hour);
        Assert.Equal(day == 28, GameTime.IsDateToday(new DateTime(2027, 2, 28, 3, 0, 0)));
    }

    [Theory]
    [InlineData(null, null, 0, true)]
    [InlineData(2000L, null, 0, true)]
    [InlineData(null, 999L, 0, false)]
    [InlineData(null, 999L, 1, true)]
    [InlineData(1000L, 2000L, 0, false)]
    [InlineData(999L, 1000L, 0, true)]
    public void What_is_open_at_the_thousandth_millisecond(long? open, long? close, int extra, bool isOpen)
    {
        WallClock.Provider = new FakeTimeProvider(DateTimeOffset.FromUnixTimeMilliseconds(1000));
        // Now is 1000. An opening at 1000 is not yet open, a closing at 1000 still is, and the
        // extra time moves the closing: 999 + 1 reaches 1000. Without a closing time the opening
        // is not looked at, so 2000 with null is open.
        Assert.Equal(isOpen, GameTime.IsValidTime(open, close, TimeSpan.FromMilliseconds(extra)));
    }

    [Theory]
    [InlineData("""{"analytics":{"bp_0":{"bp":2}}}""", 3)]
    [InlineData("""{"analytics":{"bp_0":7}}""", 1)]
    [InlineData("""{"analytics":{"bp_0":{"bp":"many"}}}""", 1)]
    [InlineData("[1]", 1)]
    [InlineData("{cut", 1)]
    public void Counts_go_on_from_any_file_and_new_names_stand_first(string file, int count)
    {
        // Must be written before the first tracking call. A stored 2 goes on to 3; a wrong type, a
        // wrong root or broken JSON starts again at 1.
        PlayerFolder.Write("analytics.json", Encoding.UTF8.GetBytes(file));
        AnalyticsManager.TrackEvent("bp", "bp_0");
        AnalyticsManager.TrackSpend("giff", "giff_login", 5);
        // A second spend under the same name replaces the amount: 9 is saved, not 14.
        AnalyticsManager.TrackSpend("giff", "giff_login", 9);
        AnalyticsManager.SaveAnalytics();
        string saved = string.Concat(Encoding.UTF8.GetString(PlayerFolder.Read("analytics.json")!).Where(sign => !char.IsWhiteSpace(sign)));
        // giff_login was tracked after bp_0 but stands before it, so the order of the keys matters
        // here.
        Assert.Equal("""{"analytics":{"giff_login":{"giff":9},"bp_0":{"bp":N}}}""".Replace("N", $"{count}"), saved);
    }

    [Fact]
    public void Tips_are_picked_by_place_and_weight()
    {
        var tips = new TipsManager();
        tips.Fill([]);
        Assert.Equal("ロード中", tips.GetTip(Tips.ShowPlace.Battle).Header);
        Tips heavy = new() { DisplayPlace = Tips.ShowPlace.Battle, DisplayRatio = 300 }, light = new() { DisplayPlace = Tips.ShowPlace.Battle | Tips.ShowPlace.MainMenu };
        tips.Fill([heavy, light]);
        // The band lies around 750, a weight of 300 against 100. The standard deviation is about
        // 14, so chance has more than three of them on either side.
        Assert.InRange(Enumerable.Range(0, 1000).Count(_ => tips.GetTip(Tips.ShowPlace.Battle) == heavy), 700, 800);
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Same(light, tips.GetTip(Tips.ShowPlace.MainMenu)));
        // Neither tip belongs to Floor, so the choice falls back on the whole list.
        Assert.Contains(tips.GetTip(Tips.ShowPlace.Floor), (Tips[])[heavy, light]);
    }

    [Fact]
    public void A_headless_start_is_a_new_program()
    {
        // Leaves traces in a record and in a static flag; both must be gone after the start, along
        // with the old UIManager.
        UI.Record<PScreenCommonPopupOK>().BodyText = "昨日の知らせ";
        InputManager.IsDisable = true;
        UIManager before = UI;
        HeadlessDriver.Start();
        Assert.NotSame(before, UI);
        Assert.Null(UI.Record<PScreenCommonPopupOK>().BodyText);
        Assert.False(Pointer.IsBlocked || InputManager.IsDisable);
    }
}
