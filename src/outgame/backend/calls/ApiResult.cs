namespace TekaFirebaseApi;

/// <summary>The outcome of something that takes frames and may fail. <c>yield return result.Done</c>, then look.</summary>
class ApiResult
{
    Routine? routine;

    /// <summary>Waits for the end. The work goes on even if whoever waits is stopped.</summary>
    public Wait Done => Wait.For(routine);

    public bool IsDone => routine?.HasEnded ?? false;

    public bool Successful { get; private protected set; }

    public Exception? Failure { get; private set; }

    public void Fail(Exception failure) => (Successful, Failure) = (false, failure);

    private protected void Begin(IEnumerator<Wait> steps) => routine = Routines.Start(steps);
}

/// <inheritdoc/>
sealed class ApiResult<T> : ApiResult where T : class
{
    ApiResult()
    {
    }

    /// <summary>Null unless it was successful.</summary>
    public T? Response { get; private set; }

    /// <summary>Starts steps that say how they ended, by <see cref="Succeed"/> or <see cref="ApiResult.Fail"/>. What they throw is their failure.</summary>
    public static ApiResult<T> Start(Func<ApiResult<T>, IEnumerator<Wait>> steps, Action<Exception>? onFailure = null)
    {
        var result = new ApiResult<T>();
        result.Begin(result.Guarded(steps(result), onFailure));
        return result;
    }

    public void Succeed(T? response) => (Successful, Response) = (true, response);

    /// <summary>The response, for steps that fail if this has failed.</summary>
    public T OrThrow() => Response ?? throw Failure ?? new InvalidOperationException("it has not ended");

    IEnumerator<Wait> Guarded(IEnumerator<Wait> steps, Action<Exception>? onFailure)
    {
        while (Step(steps))
            yield return steps.Current;
        if (Failure != null)
            onFailure?.Invoke(Failure);
    }

    bool Step(IEnumerator<Wait> steps)
    {
        try
        {
            return steps.MoveNext();
        }
        catch (Exception failure)
        {
            Fail(failure);
            return false;
        }
    }
}
