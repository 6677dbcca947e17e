using TekaFirebaseApi;

namespace TekaFirebaseWrapper;

/// <summary>Stands for the answer of a call whose body is not read.</summary>
sealed class Unread;

/// <summary>The transport: makes a request's bytes, signs and sends them, and turns the answer into a record or a <see cref="TekaFirebaseException"/>.</summary>
sealed class FirebaseFunctionsTeka(TekaFirebase session)
{
    const int maxRetry = 3;

    static readonly string functionsLocation = Environment.GetEnvironmentVariable("TEKA_REGION") is { Length: > 0 } given ? given : Routes.Region;

    /// <summary>Calls a function as the session's user, or with an empty token while there is none.</summary>
    public ApiResult<T> CallAsync<T>(string name, object? request) where T : class => Call<T>(name, request, session.CurrentUser);

    public static ApiResult<T> Call<T>(string name, object? request, CloudUser? user) where T : class =>
        Post<T>($"{Routes.Functions}{functionsLocation}/{name}", request, user);

    public static ApiResult<T> Post<T>(string path, object? request, CloudUser? user = null) where T : class =>
        ApiResult<T>.Start(result => Post(path, request, user, result));

    /// <summary>Sends a request, and again after 1, 2 and 3 seconds, but only as long as none of it went out: a purchase must never be booked twice.</summary>
    public static ApiResult<WebAnswer> SendWebRequest(WebRequest request) => ApiResult<WebAnswer>.Start(result => Attempts(request, result));

    static IEnumerator<Wait> Post<T>(string path, object? request, CloudUser? user, ApiResult<T> result) where T : class
    {
        byte[] body = Converted(() => WireJson.WriteRequest(request));
        ApiResult<string>? token = user?.GetToken();
        if (token != null)
            yield return token.Done;
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase)
        {
            ["Content-Type"] = Routes.ContentType,
            [Routes.AuthorizationHeader] = Routes.Bearer + token?.OrThrow(),
            [Routes.SignatureHeader] = Converted(() => Signature.Instance.SignAsBase64(body)),
        };
        ApiResult<WebAnswer> sent = SendWebRequest(new WebRequest("POST", path, headers, body));
        yield return sent.Done;
        WebAnswer answer = sent.OrThrow();
        Errand<T> reading = Errand.Start(() => Converted(() => ConvertResponse<T>(answer)));
        yield return reading.Done;
        result.Succeed(reading.Result);
    }

    static IEnumerator<Wait> Attempts(WebRequest request, ApiResult<WebAnswer> result)
    {
        for (int retryCount = 1; ; retryCount++)
        {
            Errand<WebAnswer> attempt = Web.Send(request);
            yield return attempt.Done;
            if (attempt.Result.Failure is not { } failure)
            {
                result.Succeed(attempt.Result);
                yield break;
            }
            if (attempt.Result.WasSent || retryCount > maxRetry)
                throw new TekaFirebaseException(ApiErrorCode.NetworkError, failure);
            yield return Wait.Real(retryCount);
        }
    }

    static T ConvertResponse<T>(WebAnswer answer) where T : class =>
        answer.Status != 200 ? throw WireJson.ReadError(answer.Body) : new Unread() as T ?? WireJson.ReadResult<T>(answer.Body);

    static T Converted<T>(Func<T> convert)
    {
        try
        {
            return convert();
        }
        catch (Exception failure) when (failure is not TekaFirebaseException)
        {
            throw new TekaFirebaseException(ApiErrorCode.Unknown, failure);
        }
    }
}
