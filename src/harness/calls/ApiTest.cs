namespace TekaFirebaseTest;

/// <summary>A test for every call, and sequences of them. Each starts at once and runs beside all others, on whichever account is signed in.</summary>
static partial class ApiTest
{
    /// <summary>For a test that nobody waits for: if it fails, the log says so.</summary>
    public static void Work(ApiResult test)
    {
        Routines.Start(Watch());

        IEnumerator<Wait> Watch()
        {
            yield return test.Done;
            if (test.Failure != null)
                Log.Error(test.Failure, "a test of the server");
        }
    }

    /// <summary>One step after the other; one that fails ends them with its failure.</summary>
    static ApiResult InTurn(params Func<ApiResult>[] steps) => InTurn(steps.Select(step => step()));

    /// <inheritdoc cref="InTurn(Func{ApiResult}[])"/>
    static ApiResult InTurn(IEnumerable<ApiResult> steps) => ApiResult<Unread>.Start(result => Follow(steps, result));

    static IEnumerator<Wait> Follow(IEnumerable<ApiResult> steps, ApiResult<Unread> result)
    {
        foreach (ApiResult step in steps)
        {
            yield return step.Done;
            if (step.Failure != null)
                throw step.Failure;
        }
        result.Succeed(null);
    }

    /// <summary>Ends with the step, and well whatever became of that.</summary>
    static ApiResult Tolerated(ApiResult step) => Tolerated<Unread>(step, static () => null);

    /// <summary>Has no response where the call has failed.</summary>
    static ApiResult<T> Tolerated<T>(ApiResult<T> call) where T : class => Tolerated(call, () => call.Response);

    static ApiResult<T> Tolerated<T>(ApiResult step, Func<T?> response) where T : class
    {
        return ApiResult<T>.Start(Await);

        IEnumerator<Wait> Await(ApiResult<T> result)
        {
            yield return step.Done;
            result.Succeed(response());
        }
    }
}
