using TekaFirebaseApi;

namespace TekaFirebaseWrapper;

/// <summary>The session with the server. To be connected means one thing in the whole game: it has a user who is signed in.</summary>
sealed class TekaFirebase
{
    public const string CURRENT_BUNDLE_VERSION = Routes.BundleVersion;

    static TekaFirebase() => ProgramScope.OnReset(static () => Instance = new());

    public static TekaFirebase Instance { get; private set; } = new();

    public CloudUser? CurrentUser { get; private set; }

    public FirebaseFunctionsTeka? Functions { get; private set; }

    /// <summary>Outlasts the session, so that the game's clock goes on while it is down.</summary>
    public NtpClient? Ntp { get; private set; }

    /// <summary>The last bring-up has led to an account that this installation did not know: one that was given back, or another server's.</summary>
    public bool WasRestored { get; private set; }

    public bool IsValidConnection => CurrentUser != null;

    /// <param name="onCompleted">Gets the user id, or null where there is none to be had.</param>
    public void InitAsync(string? uid, string deviceId, Action<string?>? onCompleted, OnErrorEvent? onError)
    {
        ApiResult<string> init = Init(uid, deviceId);
        ApiResult<Unread>.Start(Report, failure => onError?.Invoke(TekaFirebaseException.From(failure)));

        IEnumerator<Wait> Report(ApiResult<Unread> report)
        {
            yield return init.Done;
            if (init.Failure != null)
                report.Fail(init.Failure);
            else
                onCompleted?.Invoke(init.Response);
        }
    }

    /// <summary>Brings the session up; without a user id, as a new user. Its response is the user id, or null where the server gave none.</summary>
    public ApiResult<string> Init(string? uid, string deviceId) => ApiResult<string>.Start(result => BringUp(uid, deviceId, result));

    public void Dispose() => (Functions, CurrentUser) = (null, null);

    IEnumerator<Wait> BringUp(string? uid, string deviceId, ApiResult<string> result)
    {
        (CurrentUser, WasRestored) = (null, false);
        var ntp = new NtpClient();
        yield return Wait.For(ntp.SyncDateTimeAsync());
        Ntp = ntp;
        ApiResult<GetCustomToken.Response>? custom = string.IsNullOrEmpty(uid) ? null : AskForToken(uid, deviceId);
        if (custom != null)
            yield return custom.Done;

        // The user id of another server, or one that this server has lost. What it has for this device counts then.
        if (custom is null or { Failure: TekaFirebaseException { ErrorCode: ApiErrorCode.Unauthorized } })
        {
            var anonymous = FirebaseFunctionsTeka.Post<SignIn.Anonymous.Response>(Routes.SignInAnonymously, new SignIn.Anonymous.Request { device_id = deviceId });
            yield return anonymous.Done;
            (uid, WasRestored) = (anonymous.Response?.uid, custom != null || anonymous.Response?.restored == true);

            // A new player who can't reach the server is told so, like one who comes back.
            if (anonymous.Failure is TekaFirebaseException unreached and ({ ErrorSeverityLevel: ApiErrorSeverityLevel.Reconnection } or { IsOfHerDisk: true }))
                Api.CallTaskException(unreached, null);
            if (string.IsNullOrEmpty(uid))
                yield break;
            custom = AskForToken(uid, deviceId);
            yield return custom.Done;
        }
        if (custom.Failure is { } failure)
        {
            Api.CallTaskException(failure, null);
            yield break;
        }
        ApiResult<CloudUser> user = CloudUser.SignInWithCustomToken(custom.OrThrow().token, deviceId);
        yield return user.Done;

        (CurrentUser, Functions) = (user.OrThrow(), new(this));
        result.Succeed(CurrentUser.UserId);
    }

    /// <summary>The device proves itself by its id and the request's signature.</summary>
    internal static ApiResult<GetCustomToken.Response> AskForToken(string uid, string deviceId) => FirebaseFunctionsTeka.Call<GetCustomToken.Response>(
        ApiName.GetCustomToken.ToApiDefine().name, new GetCustomToken.Request { uid = uid, device_id = deviceId }, user: null);
}
