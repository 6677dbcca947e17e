using TekaFirebaseWrapper;

namespace TekaFirebaseApi;

/// <param name="error">A <see cref="TekaFirebaseException"/>, unless the call was made without a session.</param>
delegate void OnErrorEvent(Exception error);

/// <summary>
/// The one entry to the server. Handlers run on the game's thread, in a later frame; only a call that could not be sent fails at once.
/// A failure goes to the call's own handler, then to <see cref="OnError"/>.
/// </summary>
static class Api
{
    static Api() => ProgramScope.OnReset(static () => OnError = null);

    public static event OnErrorEvent? OnError;

    public static DateTime UtcServerTime => TekaFirebase.Instance.Ntp?.UtcTime ?? WallClock.UtcNow;

    public static DateTime ServerTime => UtcServerTime.ToLocalTime();

    public static void Call(ApiName name, Action? onCompleted = null, OnErrorEvent? onError = null) => Call(name, null, onCompleted, onError);

    /// <summary>For a call whose answer is not read.</summary>
    public static void Call(ApiName name, object? request, Action? onCompleted, OnErrorEvent? onError) =>
        Call<Unread>(name, request, _ => onCompleted?.Invoke(), onError);

    public static void Call<T>(ApiName name, Action<T>? onCompleted, OnErrorEvent? onError = null) where T : class => Call(name, null, onCompleted, onError);

    public static void Call<T>(ApiName name, object? request, Action<T>? onCompleted, OnErrorEvent? onError = null) where T : class
    {
        Routines.Start(Complete(CallAsync<T>(name, request, onError)));

        IEnumerator<Wait> Complete(ApiResult<T> call)
        {
            yield return call.Done;
            if (call.Response is { } response)
                onCompleted?.Invoke(response);
        }
    }

    public static ApiResult CallAsync(ApiName name, object? request = null) => CallAsync<Unread>(name, request);

    /// <summary>For routines: <c>yield return call.Done</c>. By then a failure has been to its handlers.</summary>
    public static ApiResult<T> CallAsync<T>(ApiName name, object? request = null, OnErrorEvent? onError = null) where T : class =>
        ApiResult<T>.Start(result => CallInternal(() => name.ToApiDefine(), request, result), failure => CallTaskException(failure, onError));

    /// <summary>For development tools, whose functions the game has no name for.</summary>
    public static ApiResult<T> CallAsync<T>(ApiDefine function, object? request) where T : class =>
        ApiResult<T>.Start(result => CallInternal(() => function, request, result), static failure => CallTaskException(failure, null));

    public static IEnumerator<Wait> SyncDateTimeAsync()
    {
        if (TekaFirebase.Instance.Ntp is { } ntp)
            yield return Wait.For(ntp.SyncDateTimeAsync());
    }

    public static void SyncDateTime(Action? onCompleted)
    {
        Routines.Start(Sync());

        IEnumerator<Wait> Sync()
        {
            yield return Wait.For(SyncDateTimeAsync());
            onCompleted?.Invoke();
        }
    }

    /// <summary>Takes a failure to its handlers. One that nobody listens for is thrown again, so that it shows in the log.</summary>
    internal static void CallTaskException(Exception failure, OnErrorEvent? onError)
    {
        if (failure is TekaFirebaseException { ErrorSeverityLevel: ApiErrorSeverityLevel.Reconnection })
            TekaFirebase.Instance.Dispose();
        ((onError + OnError) ?? throw failure)(failure);
    }

    static IEnumerator<Wait> CallInternal<T>(Func<ApiDefine> define, object? request, ApiResult<T> result) where T : class
    {
        string function = define().name;
        FirebaseFunctionsTeka functions = TekaFirebase.Instance.Functions ?? throw new InvalidOperationException($"{function} was called without a session");
        ApiResult<T> call = functions.CallAsync<T>(function, request);
        yield return call.Done;
        result.Succeed(call.OrThrow());
    }
}
