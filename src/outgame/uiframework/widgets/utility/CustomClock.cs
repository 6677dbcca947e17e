namespace Outgame.UI.Utility;

/// <summary>
/// A timer that counts real time in whole steps, whatever the frame rate, and is stopped through its token. It notices a limit or a cancellation
/// only at the end of a step, and never completes in the frame in which it was started.
/// </summary>
static class CustomClock
{
    public static readonly TimeSpan DefaultTimeSpan = TimeSpan.FromMilliseconds(100);

    /// <summary>Runs until it is cancelled.</summary>
    public static void Clock(TimeSpan interval, Action? update, CancellationToken token, Action? completion) =>
        Start(interval, update, token, null, (_, _) => completion?.Invoke());

    /// <summary>Runs until it is cancelled, and tells the milliseconds that it has counted.</summary>
    public static void Clock(TimeSpan interval, Action? update, CancellationToken token, Action<int> completion) =>
        Start(interval, update, token, null, (elapsed, _) => completion(elapsed));

    /// <summary>Runs until one step after it has counted <paramref name="limit"/> milliseconds, or until it is cancelled.</summary>
    /// <param name="needReachLimit">A clock that is cancelled before its limit does not complete.</param>
    public static void Clock(TimeSpan interval, Action? update, CancellationToken token, Action? completion, int limit, bool needReachLimit) =>
        Start(interval, update, token, limit, (_, reached) =>
        {
            if (reached || !needReachLimit)
                completion?.Invoke();
        });

    static void Start(TimeSpan interval, Action? update, CancellationToken token, int? limit, Action<int, bool> ended) =>
        CoroutineHandler.StartStaticCoroutine(Tick(Math.Max(1, (int)interval.TotalMilliseconds), update, token, limit, ended));

    static IEnumerator<Wait> Tick(int step, Action? update, CancellationToken token, int? limit, Action<int, bool> ended)
    {
        if (token.IsCancellationRequested)
        {
            Log.Warning("Thread was killed before started");
            yield return default;
            ended(0, true);
            yield break;
        }
        double begun = Host.Clock.RealNow;
        for (int elapsed = 0; ; elapsed += step)
        {
            // A slow frame holds several steps.
            double left = begun + (elapsed + step) / 1000.0 - Host.Clock.RealNow;
            if (left > 1e-4)
                yield return Wait.Real((float)left);
            bool reached = elapsed >= limit;
            if (reached || token.IsCancellationRequested)
            {
                ended(elapsed, reached);
                yield break;
            }
            update?.Invoke();
        }
    }
}
