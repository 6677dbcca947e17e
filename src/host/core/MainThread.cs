using System.Collections.Concurrent;

namespace Host;

/// <summary>Work that other threads hand back. It runs on the game's thread, before the components' updates.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> waiting = new();

    internal static bool HoldsClock => !waiting.IsEmpty;

    public static void Post(Action action) => waiting.Enqueue(action);

    internal static void Run()
    {
        // What is posted meanwhile waits for the next frame.
        for (int left = waiting.Count; left > 0 && waiting.TryDequeue(out Action? action); left--)
            Guard.Run(action, "handed back from another thread");
    }

    internal static void Clear() => waiting.Clear();
}
