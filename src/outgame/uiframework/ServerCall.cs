using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Outgame.UI.Core;

/// <summary>
/// The one way in which a screen calls the server. Input is locked and the spinner turns until the call has ended, however it ends,
/// and the same request is not sent again meanwhile. A failure's popup is the error handling's business.
/// </summary>
sealed class ServerCall
{
    const string BlockKey = nameof(ServerCall);

    readonly List<(ApiName Name, byte[] Request)> inFlight = [];

    public static bool IsBusy => Instance.inFlight.Count > 0;

    static ServerCall Instance => OutgameContext.Get<ServerCall>();

    /// <param name="onReply">Runs in a later frame, when everything is unlocked again.</param>
    /// <param name="onFailure">Only for what the screen itself has to take back.</param>
    /// <returns>For a routine to wait until one of the two has run.</returns>
    public static Wait Send<T>(ApiName name, object? request, Action<T> onReply, Action? onFailure = null) where T : class
        => Wait.For(UIManager.Instance.StartRoutine(Instance.Exchange(name, request, onReply, onFailure)));

    /// <summary>For a call whose reply is not read.</summary>
    public static Wait Send(ApiName name, object? request = null, Action? onReply = null, Action? onFailure = null)
        => Send<Unread>(name, request, _ => onReply?.Invoke(), onFailure);

    IEnumerator<Wait> Exchange<T>(ApiName name, object? request, Action<T> onReply, Action? onFailure) where T : class
    {
        (ApiName Name, byte[] Request) sent = (name, WireJson.WriteRequest(request));
        if (inFlight.Exists(other => other.Name == name && other.Request.AsSpan().SequenceEqual(sent.Request)))
            yield break;
        inFlight.Add(sent);
        InputManager.Instance.AddBlockingEvent(InputManager.BlockerType.NetworkCommunication, BlockKey);
        UIManager.Instance.Show(ScreenEnumerations.ScreenNetworkLoading);

        ApiResult<T> call = Api.CallAsync<T>(name, request);
        yield return call.Done;

        inFlight.Remove(sent);
        if (inFlight.Count == 0)
        {
            UIManager.Instance.ForceClose(ScreenEnumerations.ScreenNetworkLoading);
            InputManager.Instance.RemoveBlockingEvents(BlockKey);
        }
        if (call.Response is { } reply)
            onReply(reply);
        else
            onFailure?.Invoke();
    }
}
