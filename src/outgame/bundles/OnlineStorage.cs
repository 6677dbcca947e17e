using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace ABSystem;

/// <summary>The folder of bundles on the server.</summary>
static class OnlineStorage
{
    /// <summary>An answer that says "no such file" needs some room too.</summary>
    const int roomForErrors = 1 << 16;

    /// <summary>Successful without a response if the server has no such file. No failure goes to the player from here.</summary>
    /// <param name="onSent">Gets the request, to watch its progress.</param>
    public static ApiResult<byte[]> Fetch(string fileName, long longest, Action<WebRequest>? onSent = null)
    {
        return ApiResult<byte[]>.Start(Steps);

        IEnumerator<Wait> Steps(ApiResult<byte[]> result)
        {
            ApiResult<string> token = (TekaFirebase.Instance.CurrentUser ?? throw new InvalidOperationException("there is no session")).GetToken();
            yield return token.Done;
            var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase) { [Routes.AuthorizationHeader] = Routes.Bearer + token.OrThrow() };
            var request = new WebRequest("GET", Routes.Storage + Routes.Archives + fileName, headers, []) { Longest = longest + roomForErrors };
            onSent?.Invoke(request);
            ApiResult<WebAnswer> sent = FirebaseFunctionsTeka.SendWebRequest(request);
            yield return sent.Done;
            result.Succeed(sent.OrThrow() switch
            {
                { Status: 200 } answer => answer.Body,
                { Status: 404 } => null,
                var answer => throw new IOException($"status {answer.Status}"),
            });
        }
    }
}
