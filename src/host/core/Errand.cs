namespace Host;

/// <summary>
/// Work on another thread that a routine waits for. It never ends in the frame in which it began.
/// A game without a window waits for all errands before each frame, so there each takes exactly one.
/// </summary>
public sealed class Errand<T>
{
    readonly Task<T> task;
    readonly long began = Clock.FrameCount;
    readonly double notBefore;

    internal Errand(Task<T> task, float atLeast) => (this.task, notBefore) = (task, Clock.RealNow + atLeast);

    public bool IsDone => task.IsCompleted && Clock.FrameCount > began && Clock.RealNow >= notBefore;

    /// <summary><c>yield return errand.Done</c></summary>
    public Wait Done => Wait.For(Wait.Until(() => IsDone));

    /// <summary>What the work threw, once it is done.</summary>
    public Exception? Error => task.Exception?.InnerException;

    /// <summary>What the work answered, once it is done. Throws what it threw.</summary>
    public T Result => task.GetAwaiter().GetResult();
}

public static class Errand
{
    static readonly List<Task> running = [];

    /// <param name="work">Touches no scene.</param>
    public static Errand<T> Start<T>(Func<T> work) => Of(Task.Run(work));

    internal static Errand<T> Of<T>(Task<T> task, float atLeast = 0)
    {
        running.RemoveAll(static other => other.IsCompleted);
        running.Add(task);
        return new(task, atLeast);
    }

    internal static void FinishAll()
    {
        foreach (Task task in running)
            task.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
        running.Clear();
    }
}
