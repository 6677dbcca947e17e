using TekaFirebaseApi;

namespace TekaFirebaseWrapper;

/// <summary>A user who is signed in. She hands out her token, and renews it before it expires.</summary>
sealed class CloudUser
{
    /// <summary>The part of a token's life after which it is renewed. The rest is for slow roads and clocks that differ.</summary>
    const double usedUpAfter = 0.75;

    readonly string deviceId;
    SignIn.Tokens tokens;
    DateTime receivedAt;
    long receivedAtCount;
    ApiResult<string>? renewal;

    CloudUser(SignIn.Tokens first, string device)
    {
        (UserId, deviceId, tokens) = (first.uid!, device, first);
        NoteTime();
    }

    public string UserId { get; }

    /// <summary>The date goes on while the machine sleeps, the counter while somebody sets the date back: either may say so.</summary>
    bool NeedsRenewal => WallClock.UtcNow < receivedAt
        || Math.Max((WallClock.UtcNow - receivedAt).TotalSeconds,
            WallClock.Provider.GetElapsedTime(receivedAtCount).TotalSeconds) >= tokens.expires_in * usedUpAfter;

    public static ApiResult<CloudUser> SignInWithCustomToken(string? token, string deviceId) =>
        ApiResult<CloudUser>.Start(result => SigningIn(token, deviceId, result));

    /// <summary>Done at once, unless the token has to be renewed. Calls that come meanwhile share that renewal.</summary>
    public ApiResult<string> GetToken() => renewal is { IsDone: false } ? renewal : renewal = ApiResult<string>.Start(Token);

    static IEnumerator<Wait> SigningIn(string? token, string deviceId, ApiResult<CloudUser> result)
    {
        ApiResult<SignIn.Tokens> signIn = Trade(token);
        yield return signIn.Done;
        result.Succeed(new CloudUser(Complete(signIn), deviceId));
    }

    IEnumerator<Wait> Token(ApiResult<string> result)
    {
        if (NeedsRenewal)
        {
            var renewed = FirebaseFunctionsTeka.Post<SignIn.Tokens>(Routes.RenewToken, new SignIn.Renew.Request { refresh_token = tokens.refresh_token });
            yield return renewed.Done;
            if (renewed.Failure is TekaFirebaseException { ErrorCode: ApiErrorCode.Unauthorized })
            {
                // Away for so long that the refresh token has expired too. The device can still prove itself, as it did at the start.
                var custom = TekaFirebase.AskForToken(UserId, deviceId);
                yield return custom.Done;
                renewed = Trade(custom.OrThrow().token);
                yield return renewed.Done;
            }
            tokens = Complete(renewed);
            NoteTime();
        }
        result.Succeed(tokens.id_token);
    }

    void NoteTime() => (receivedAt, receivedAtCount) = (WallClock.UtcNow, WallClock.Provider.GetTimestamp());

    static ApiResult<SignIn.Tokens> Trade(string? customToken) =>
        FirebaseFunctionsTeka.Post<SignIn.Tokens>(Routes.SignInWithCustomToken, new SignIn.CustomToken.Request { token = customToken });

    /// <summary>A token goes into a header, so it may hold nothing that would end one.</summary>
    static SignIn.Tokens Complete(ApiResult<SignIn.Tokens> answer) =>
        answer.OrThrow() is { uid.Length: > 0, id_token: { Length: > 0 } token } whole && !token.AsSpan().ContainsAnyExceptInRange('!', '~')
            ? whole
            : throw new TekaFirebaseException(ApiErrorCode.Unknown, "a sign-in without a user or a token");
}
