/*
 * Checks how GameTick runs coroutines, how it tells of quitting, and how GameState stacks and ends
 * its states. Routines are started through RunCoroutine, Driver moves the frames and the clock,
 * and HasEnded shows whether a routine is over. The state test compares whole stacks, written from
 * bottom to top.
 */
namespace Tests.Foundation;

public class GameTickTests : Fixture
{
    [Fact]
    public void A_host_ends_with_its_scene()
    {
        Routine? routine = GameTick.RunCoroutine(Forever());
        GameTick? before = GameTick.Instance;
        GameTick.Clear();
        Assert.NotSame(before, GameTick.Instance);
        // Clear gives up the current instance but leaves its routine running; only the change of
        // scene, a frame after Load, ends it.
        Assert.False(routine!.HasEnded);

        Scenes.Define("next", () => { });
        Scenes.Load("next");
        Driver.Next();
        Assert.True(routine.HasEnded);
        Assert.Equal("[Game Tick]", GameTick.Instance!.Object.Name);
    }

    [Fact]
    public void Waiting_takes_a_frame_and_ends_in_time()
    {
        // A condition that already holds still costs one frame, while a null condition ends within
        // RunCoroutine itself.
        Routine met = GameTick.RunCoroutine(GameTick.WaitUntil(() => true))!;
        Routine late = GameTick.RunCoroutine(GameTick.WaitUntil(() => false, 20))!;
        Assert.True(GameTick.RunCoroutine(GameTick.WaitUntil(null))!.HasEnded);
        Assert.False(met.HasEnded);
        Driver.Next();
        Assert.True(met.HasEnded);
        // 19.9 seconds stay just below the limit of 20, and the next 0.2 cross it.
        Driver.Play(19.9);
        Assert.False(late.HasEnded);
        Driver.Play(0.2);
        Assert.True(late.HasEnded);
    }

    [Fact]
    public void Quitting_is_told_once_and_nothing_starts_after_it()
    {
        List<ApplicationQuitEvent> told = Hear<ApplicationQuitEvent>();
        Assert.NotNull(GameTick.Instance);
        Frame.Quit();
        Frame.Quit();
        Assert.Single(told);
        Assert.Null(GameTick.RunCoroutine(Forever()));
    }

    [Theory]
    [InlineData("End", "Idle Target Battling Target", "Idle Target Battling")]
    [InlineData("EndOnlyTop", "Idle Target Battling Target", "Idle Battling Target")]
    [InlineData("EndAllOf", "Idle Target Battling Target", "Idle Battling")]
    [InlineData("End", "Idle Battling Target CutIn", "Idle Battling")]
    [InlineData("EndOnlyTop", "Idle Battling Target CutIn", "Idle Battling CutIn")]
    [InlineData("End", "Idle Battling", "Idle Battling")]
    public void States_end_in_three_ways(string way, string before, string after)
    {
        // Idle is skipped because it already lies at the bottom of the stack.
        foreach (string state in before.Split(' ').Skip(1))
            GameState.Start(Enum.Parse<EGameState>(state));
        // End removes the topmost Target and all above it, so CutIn goes too. EndOnlyTop takes out
        // a single Target and keeps what lies above; with two of them, the lower one goes.
        // EndAllOf removes both.
        Action<EGameState> end = way switch { "End" => GameState.End, "EndOnlyTop" => GameState.EndOnlyTop, _ => GameState.EndAllOf };
        end(EGameState.Target);
        var left = new List<EGameState>();
        do
            left.Insert(0, GameState.Pop());
        while (left[0] != EGameState.Idle);
        Assert.Equal(after, string.Join(' ', left));
        // Idle was popped by the loop and is still there: the stack never runs empty.
        Assert.Equal(EGameState.Idle, GameState.GetFirst());
    }

    static IEnumerator<Wait> Forever()
    {
        while (true)
            yield return default;
    }
}
