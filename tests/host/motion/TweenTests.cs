/*
 * Checks tweens, which lead a value to its goal over time, alone, in sequences, under routines and
 * with the clock of the headless driver. The constructor resets the shared frame state and makes a
 * new object, because running tweens live outside the test object and would otherwise reach into
 * the next test. Play then advances time in fixed steps of a sixtieth of a second, so values can
 * be worked out beforehand. Most tests choose linear easing for the same reason.
 */
using System.Numerics;

namespace Host.Tests.Motion;

public sealed class TweenTests
{
    const double Step = 1 / 60.0;

    readonly SceneObject thing;

    public TweenTests()
    {
        Frame.Reset();
        thing = new("thing");
    }

    static void Play(double seconds)
    {
        // Rounding gives a whole number of steps even where the division falls just short: 0.7
        // seconds are 42 steps.
        for (int left = (int)Math.Round(seconds / Step); left > 0; left--)
            Frame.Step(Step);
    }

    [Fact]
    public void Leads_a_value_to_its_end_and_tells_once()
    {
        int ended = 0;
        Tween tween = Tweens.Move(thing, new(60, 0), 1).Eased(Ease.Linear).Then(() => ended++);
        Play(0.5);
        Assert.Equal(30, thing.AnchoredPosition.X, 0.01);
        Assert.True(tween.IsPlaying);
        // This plays half a second past the end, so a callback that came again in later frames
        // would be counted.
        Play(1);
        Assert.Equal(60, thing.AnchoredPosition.X);
        Assert.False(tween.IsPlaying);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void Reads_its_start_only_when_the_delay_is_over()
    {
        Tweens.Move(thing, new(100, 0), 0.5f).After(0.5f).Eased(Ease.Linear);
        Play(0.25);
        // The object is moved while the delay still runs. The tween then starts from 50, and 0.25
        // of its 0.5 seconds later it is halfway to 100, at 75.
        thing.AnchoredPosition = new(50, 0);
        Play(0.5);
        Assert.Equal(75, thing.AnchoredPosition.X, 0.01);
    }

    /// <summary>
    /// The numbers are the turn at once, after 0.5 and after 1.2 seconds, for an object that starts
    /// at 4. "By" ends at 4 + 10 = 14. "Again" is 5/6 through its first round at 0.5 seconds, so 4
    /// + 6 * 5/6 = 9. The shorter way to 350 leads down to -10, with -3 in the middle. The curve
    /// gives 2 at its middle, so 4 + 6 * 2 = 16, and 0 at its end, which is the start value again.
    /// </summary>
    public static TheoryData<string, Func<SceneObject, Tween>, float, float, float> Ways => new()
    {
        { "to", thing => Tweens.Turn(thing, 10, 1), 4, 7, 10 },
        { "from a value", thing => Tweens.Turn(thing, 10, 1).From(20), 20, 15, 10 },
        { "to where it is", thing => Tweens.Turn(thing, 10, 1).Reversed(), 10, 7, 4 },
        { "by", thing => Tweens.Turn(thing, 10, 1).Relative(), 4, 9, 14 },
        { "whole numbers", thing => Tweens.Turn(thing, 9, 1).Snapped(), 4, 6, 9 },
        { "to and fro", thing => Tweens.Turn(thing, 10, 0.5f).Repeat(2, toAndFro: true), 4, 10, 4 },
        { "again", thing => Tweens.Turn(thing, 10, 0.6f).Repeat(2), 4, 9, 10 },
        { "the shorter way", thing => Tweens.TurnShortest(thing, 350, 1), 4, -3, -10 },
        { "along a curve", thing => Tweens.Turn(thing, 10, 1).Eased(new Curve((0, 0), (0.5f, 2), (1, 0))), 4, 16, 4 },
    };

    [Theory]
    [MemberData(nameof(Ways))]
    public void Takes_many_ways(string way, Func<SceneObject, Tween> start, float first, float middle, float last)
    {
        thing.Turn = 4;
        Tween tween = start(thing);
        // The curve is itself an easing, and a second call of Eased would replace it.
        if (way != "along a curve")
            tween.Eased(Ease.Linear);
        // No frame has run yet, so a start value such as the 20 of "from a value" has to be set on
        // creation.
        Assert.Equal(first, thing.Turn);
        Play(0.5);
        Assert.Equal(middle, thing.Turn, 0.01);
        Play(0.7);
        Assert.Equal(last, thing.Turn, 0.001);
    }

    [Fact]
    public void Can_be_stopped_completed_and_played_again()
    {
        int ended = 0;
        Tween tween = Tweens.Turn(thing, 10, 1).Eased(Ease.Linear).Then(() => ended++);
        Play(0.5);
        tween.Pause();
        // Time spent in a pause does not count: the turn stays at 5, and 0.25 seconds after Resume
        // it is 7.5.
        Play(0.5);
        Assert.Equal(5, thing.Turn, 0.01);
        tween.Resume();
        Play(0.25);
        Assert.Equal(7.5f, thing.Turn, 0.01);
        // Complete jumps to the end value and calls the callback at once, without a frame.
        tween.Complete();
        Assert.Equal((10, 1), (thing.Turn, ended));
        // Restart sets the start value back immediately, also for a tween that has ended.
        tween.Restart();
        Assert.Equal(0, thing.Turn);
        Play(0.5);
        // Kill leaves the value where it is, at 5, and does not call the callback, so ended stays
        // 1. The tween can still be restarted afterwards.
        tween.Kill();
        Play(1);
        Assert.Equal(5, thing.Turn, 0.01);
        Assert.Equal(1, ended);
        tween.Restart();
        Play(1);
        Assert.Equal((10, 2), (thing.Turn, ended));
    }

    [Fact]
    public void Ends_with_its_object_and_frees_who_waits()
    {
        int steps = 0;
        IEnumerator<Wait> Watch(Tween tween)
        {
            yield return tween;
            steps++;
        }
        Tween gone = Tweens.Turn(thing, 10, 1), played = Tweens.Value(0, 1, 0.5f, _ => { });
        Routines.Start(Watch(gone));
        Routines.Start(Watch(played));
        // Destroying the target ends its tween early. The routine waiting for it must go on, or it
        // would hang for good.
        thing.Destroy();
        Play(0.1);
        Assert.False(gone.IsPlaying);
        Assert.Equal(1, steps);
        Play(0.5);
        Assert.Equal(2, steps);
        // Waiting for a tween that is already over does not cost a frame: the routine runs on
        // inside Start.
        Routines.Start(Watch(played));
        Assert.Equal(3, steps);
    }

    [Fact]
    public void Sequences_keep_time_order_and_repeat()
    {
        var heard = new List<string>();
        // One round turns from 0 to 10 in half a second, then from 10 to 30 while the scale grows
        // in the first quarter second of that half.
        Tween tween = Tweens.InTurn(
            Tweens.Turn(thing, 10, 0.5f).Eased(Ease.Linear).Then(() => heard.Add("turned")),
            Tweens.Together(
                Tweens.Turn(thing, 30, 0.5f).Eased(Ease.Linear),
                Tweens.Scale(thing, 2, 0.25f).Then(() => heard.Add("grown")))).Repeat(2).Then(() => heard.Add("over"));
        // Duration is that of one round, although the sequence repeats twice.
        Assert.Equal(1, tween.Duration, 0.001);
        Play(0.75);
        Assert.Equal(20, thing.Turn, 0.01);
        Assert.Equal(new Vector2(2), thing.Scale);
        // At 1.25 seconds the second round is 0.25 old: the turn is back at half of 10, and the
        // scale, whose part has not begun again, is back at 1.
        Play(0.5);
        Assert.Equal(5, thing.Turn, 0.01);
        Assert.Equal(Vector2.One, thing.Scale);
        Play(0.75);
        Assert.Equal(30, thing.Turn);
        Assert.Equal(["turned", "grown", "turned", "grown", "over"], heard);
    }

    [Fact]
    public void Completes_all_but_those_without_end()
    {
        Tween endless = Tweens.Turn(thing, 10, 1).Endless(toAndFro: true);
        bool isOver = false;
        Tweens.Scale(thing, 3, 1).Then(() => isOver = true);
        // An endless tween has no end to jump to, so it is passed over and plays on.
        Tweens.CompleteAll();
        Assert.True(isOver && endless.IsPlaying);
        Assert.Equal(new Vector2(3), thing.Scale);
    }

    [Fact]
    public void Runs_in_order_of_creation_and_survives_mistakes()
    {
        var order = new List<int>();
        Tweens.Value(0, 1, 1, _ => order.Add(1));
        Tweens.Value(0, 1, 1, _ => throw new InvalidOperationException("on purpose"));
        Tweens.Value(0, 1, 1, _ => order.Add(2));
        // Creation calls none of the setters, but each frame calls all three. The exception of the
        // second must neither keep the third from running nor stop the next frame.
        Frame.Step(Step);
        Frame.Step(Step);
        Assert.Equal([1, 2, 1, 2], order);
    }

    [Fact]
    public void Fades_pictures_by_tint_and_branches_by_group()
    {
        var picture = new SceneObject("picture", thing);
        Image image = picture.Add<Image>();
        // An object with an image fades by the alpha of its tint. One without gets a CanvasGroup,
        // whose alpha covers the whole branch.
        Tweens.Fade(picture, 0.5f, 0.1f);
        Tweens.Fade(thing, 0.25f, 0.1f);
        Play(0.2);
        Assert.Equal((0.5f, 0.25f), (image.Tint.A, thing.Get<CanvasGroup>()!.Alpha));
    }

    [Fact]
    public void Running_costs_no_memory()
    {
        for (int i = 0; i < 50; i++)
            Tweens.Move(thing, new(100, i), 10).Eased(Ease.OutBack);
        // Starting may allocate, so these frames run before the count begins. With 10 seconds
        // each, no tween ends while it is measured.
        Play(0.2);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play(0.5);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Headless_runs_leap_to_its_end()
    {
        HeadlessDriver driver = HeadlessDriver.Start();
        thing.Destroy();
        double endedAt = 0, heardAt = 0;
        // A tween without end must not hold the clock to single frames, or 22 seconds would take
        // far more than ten.
        Tweens.Value(0, 1, 1, _ => { }).Endless();
        // The callback writes 20 first. The tween begun in Listen overwrites it with 21, one
        // second after the leap.
        Tween tween = Tweens.Value(0, 1, 20, _ => { }).Then(() => endedAt = Clock.Now);
        IEnumerator<Wait> Listen()
        {
            yield return tween;
            heardAt = Clock.Now;
            // What begins in the frame of a leap must not leap with it.
            Tweens.Value(0, 1, 1, _ => { }).Then(() => endedAt = Clock.Now);
        }
        Routines.Start(Listen());
        int frames = 0;
        for (; Clock.Now < 22; frames++)
            driver.Next();
        Assert.InRange(frames, 2, 10);
        Assert.Equal(20, heardAt, 0.05);
        Assert.Equal(21, endedAt, 0.05);
    }

    /// <summary>
    /// An ease can be written as a name, also in small letters, as pairs of points or as bare
    /// values.
    /// </summary>
    [Theory]
    [InlineData("OutBack")]
    [InlineData("inoutelastic")]
    [InlineData("OutBounce")]
    [InlineData("0 0, 0.4 1.2, 1 1")]
    [InlineData("0 0.2 1")]
    public void Eases_begin_and_end_where_they_should(string written)
    {
        Ease ease = Ease.Parse(written);
        Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
        Assert.NotEqual(0.5f, ease.At(0.4f));
    }

    /// <summary>
    /// The message has to hold the right spelling, so that whoever mistyped it can find the name.
    /// </summary>
    [Fact]
    public void A_wrong_ease_is_named() => Assert.Contains("OutBack", Assert.Throws<FormatException>(() => Ease.Parse("OutBcak")).Message);
}
