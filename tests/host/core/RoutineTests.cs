/*
 * Checks when routines begin, resume, end and stop, counted in single frames. Most tests start
 * `Tell` with a list of waits, step the driver and compare `told`, the shared list in which
 * beginnings and endings appear in the order they happened. Leaping over idle time is off unless a
 * test turns it on, so a frame lasts 1/60 second.
 */
namespace Host.Tests.Core;

public class RoutineTests
{
    readonly HeadlessDriver driver = HeadlessDriver.Start();
    readonly List<string> told = [];

    public RoutineTests() => driver.Leaps = false;

    /// <summary>
    /// Being an iterator, it runs nothing when called: "begins" is written at the first step, and
    /// "ends" only after the last wait is over.
    /// </summary>
    IEnumerator<Wait> Tell(string name, params Wait[] waits)
    {
        told.Add(name + " begins");
        foreach (Wait wait in waits)
            yield return wait;
        told.Add(name + " ends");
    }

    [Fact]
    public void The_first_step_runs_before_the_start_returns()
    {
        // The typed `default(Wait)` makes one wait. A bare `default` as the sole argument would be
        // taken for the whole array, which is then null.
        Routines.Start(Tell("a", default(Wait)));
        Assert.Equal(["a begins"], told);
        driver.Next();
        Assert.Equal(["a begins", "a ends"], told);
    }

    [Fact]
    public void Routines_resume_in_the_order_in_which_they_went_to_wait()
    {
        // Started with the longest first, so that the order of starting cannot pass for the right
        // answer: they end in frames 1, 2 and 3, the last one started first.
        Routines.Start(Tell("long", 3 / 60f));
        Routines.Start(Tell("two frames", default, default));
        Routines.Start(Tell("one frame of time", 1 / 60f));
        told.Clear();
        driver.Frames(3);
        Assert.Equal(["one frame of time ends", "two frames ends", "long ends"], told);
    }

    [Fact]
    public void Who_waits_goes_on_in_the_frame_in_which_the_other_ends_and_an_ended_one_costs_none()
    {
        Routine inner = Routines.Start(Tell("inner", default(Wait)));
        Routines.Start(Tell("outer", Wait.For(inner)));
        driver.Next();
        Assert.Equal(["inner begins", "outer begins", "inner ends", "outer ends"], told);
        // Waiting for a routine that has already ended takes no frame, so "late" runs to its end
        // inside `Start`.
        Assert.True(Routines.Start(Tell("late", Wait.For(inner))).HasEnded);
    }

    [Fact]
    public void Nested_steps_run_at_once_and_share_the_frame_in_which_they_end()
    {
        // "quick" has no waits. It begins and ends in the frame in which "inner" ends, and "outer"
        // ends in that frame too.
        Routines.Start(Tell("outer", Wait.For(Tell("inner", default(Wait))), Wait.For(Tell("quick"))));
        Assert.Equal(["outer begins", "inner begins"], told);
        driver.Next();
        Assert.Equal(["outer begins", "inner begins", "inner ends", "quick begins", "quick ends", "outer ends"], told);
    }

    [Fact]
    public void A_stopped_routine_ends_its_nested_steps_and_lets_those_go_on_that_wait_for_it()
    {
        bool isReleased = false;
        IEnumerator<Wait> Locked()
        {
            try
            {
                yield return 10f;
            }
            finally
            {
                // Ten seconds do not pass in this test, so this line is reached only if stopping
                // the outer routine also disposes of the nested iterator.
                isReleased = true;
            }
        }
        Routine stopped = Routines.Start(Tell("stopped", Wait.For(Locked())));
        Routine free = Routines.Start(Tell("free", 0.1f));
        Routines.Start(Tell("waiting", Wait.For(stopped)));
        Routines.Start(Tell("awaiting free", Wait.For(free)));
        stopped.Stop();
        Assert.True(isReleased);
        driver.Next();
        Assert.Equal("waiting ends", told[^1]);
        // 0.1 seconds are six frames, and only one has passed, so "free" and whoever waits for it
        // are untouched by the stop.
        Assert.False(free.HasEnded);
    }

    [Fact]
    public void A_routine_that_throws_counts_as_ended_and_keeps_its_error()
    {
        int errors = 0;
        Log.Written += (level, _) => errors += level == LogLevel.Error ? 1 : 0;
        IEnumerator<Wait> Broken()
        {
            yield return default;
            throw new InvalidOperationException("broken");
        }
        // `Broken` runs twice, once as a routine and once nested in "outer", so two errors are
        // logged. Whoever waits for a failed routine is released as if it had ended normally.
        Routine broken = Routines.Start(Broken());
        Routine waiting = Routines.Start(Tell("waiting", Wait.For(broken)));
        Routine outer = Routines.Start(Tell("outer", Wait.For(Broken())));
        driver.Next();
        Assert.True(waiting.HasEnded && outer.HasEnded);
        Assert.Equal("broken", broken.Error?.Message);
        Assert.Equal(2, errors);
    }

    [Fact]
    public void A_routine_ends_with_its_object_and_may_stop_itself()
    {
        var host = new SceneObject("host");
        Routine hosted = host.StartRoutine(Tell("hosted", 1f));
        Routine own = null!;
        IEnumerator<Wait> StopsItself()
        {
            // `Start` runs up to this first yield before it returns, so `own` is still null until
            // then. Without the yield, `own.Stop()` would fail.
            yield return default;
            own.Stop();
            yield return default;
            told.Add("never");
        }
        own = Routines.Start(StopsItself());
        host.Destroy();
        driver.Frames(3);
        Assert.True(hosted.HasEnded && own.HasEnded);
        // A destroyed object gives back a routine that has already ended, and its first step is
        // not run.
        Assert.True(host.StartRoutine(Tell("too late")).HasEnded);
        Assert.DoesNotContain("never", told);
        Assert.DoesNotContain("too late begins", told);
    }

    [Fact]
    public void Idle_time_is_leapt_over_but_looks_like_one_frame()
    {
        driver.Leaps = true;
        IEnumerator<Wait> Watch()
        {
            // A routine that merely watches each frame must not hold back the leap, though it is
            // never done.
            while (true)
                yield return Wait.Watching;
        }
        Routines.Start(Watch());
        Routine sleeper = Routines.Start(Tell("sleeper", 30f));
        driver.Next();
        Assert.True(sleeper.HasEnded);
        // One `Next` carries the clock across all 30 seconds, yet the frame time stays at 1/60, so
        // whatever moves by it does not jump.
        Assert.Equal(30, Clock.Now, 2);
        Assert.Equal(1 / 60f, Clock.FrameTime, 4);
    }

    /// <summary>
    /// Zero and negative times still take one frame, and 0.25 seconds take 0.25 * 60 = 15.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(-1, 1)]
    [InlineData(1 / 60f, 1)]
    [InlineData(0.25f, 15)]
    public void A_wait_ends_after_so_many_frames(float seconds, int frames)
    {
        Routine routine = Routines.Start(Tell("a", seconds));
        // For the one-frame cases this steps no frame at all and shows that `Start` alone does not
        // end the wait.
        driver.Frames(frames - 1);
        Assert.False(routine.HasEnded);
        driver.Next();
        Assert.True(routine.HasEnded);
    }

    [Fact]
    public void Time_that_stands_still_hangs_nobody()
    {
        // With a scale of 0 a wait in game time cannot end, but `Wait.Real` still does. `Play` and
        // `Until` must come back all the same, even when leaping.
        Clock.Scale = 0;
        Routine routine = Routines.Start(Tell("a", 1f));
        Routine real = Routines.Start(Tell("b", Wait.Real(1)));
        driver.Leaps = true;
        driver.Play(2);
        Assert.False(driver.Until(() => routine.HasEnded, 1));
        Assert.True(real.HasEnded);
        Clock.Scale = 2;
        driver.Play(1);
        Assert.True(routine.HasEnded);
    }
}
