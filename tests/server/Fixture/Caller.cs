/*
 * Speaks the wire protocol over whatever road it is given, so the same client works in process or
 * across a connection. Call and Post write a request, Send signs and carries it, and Accepted
 * turns anything but status 200 into an exception. SignIn must come before calls that need a
 * player, because it fills Uid and Tokens, from which the headers are made.
 */
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Backends;

/// <summary>Carries a request to a server, in this process or another.</summary>
delegate (int Status, byte[] Body) Road(string method, string path, IEnumerable<KeyValuePair<string, string>> headers, byte[] body);

/// <summary>The smallest whole client: it signs in, signs its calls and reads the answers. A refusal is thrown as the game's own exception.</summary>
class Caller(Road road, Signature key)
{
    public string DeviceId { get; set; } = Guid.NewGuid().ToString("N");

    public string? Uid { get; set; }

    public SignIn.Tokens Tokens { get; set; } = new();

    public bool WasRestored { get; private set; }

    public Signature Key => key;

    public void SignIn()
    {
        // A known Uid skips this step, so signing in again renews the tokens for the same account
        // instead of asking for another.
        if (Uid == null)
        {
            var account = Post<SignIn.Anonymous.Response>(Routes.SignInAnonymously, new SignIn.Anonymous.Request { device_id = DeviceId });
            (Uid, WasRestored) = (account.uid, account.restored);
        }
        var request = new GetCustomToken.Request { uid = Uid, device_id = DeviceId, public_key = key.GetPublicKeyAsBase64() };
        // Uses Post, not Call: Call is virtual, and TestPlayer's version signs in when the token
        // is too old, which would lead back here without end.
        string? token = Post<GetCustomToken.Response>(Routes.Function(ApiName.GetCustomToken), request).token;
        Tokens = Post<SignIn.Tokens>(Routes.SignInWithCustomToken, new SignIn.CustomToken.Request { token = token });
        Uid = Tokens.uid;
    }

    public T Call<T>(ApiName name, object? request = null) where T : class => WireJson.ReadResult<T>(Call(name, request));

    /// <summary>
    /// Call with a type argument also runs through this method, so one override reaches both.
    /// </summary>
    public virtual byte[] Call(ApiName name, object? request = null) => Accepted(Send(Routes.Function(name), WireJson.WriteRequest(request)));

    public T Post<T>(string path, object? request) where T : class => WireJson.ReadResult<T>(Accepted(Send(path, WireJson.WriteRequest(request))));

    /// <summary>Any bytes, with her token and a true signature.</summary>
    public (int Status, byte[] Body) Send(string path, byte[] body) => road("POST", path, Headers(body), body);

    /// <summary>
    /// A download has no body, so the signature is made over zero bytes.
    /// </summary>
    public (int Status, byte[] Body) Download(string place) => road("GET", Routes.Storage + place, Headers([]), []);

    /// <summary>
    /// Must be given the very bytes that are sent, as the signature holds for nothing else.
    /// </summary>
    public Dictionary<string, string> Headers(byte[] signed) =>
        new() { [Routes.AuthorizationHeader] = Routes.Bearer + Tokens.id_token, [Routes.SignatureHeader] = key.SignAsBase64(signed) };

    static byte[] Accepted((int Status, byte[] Body) answer) => answer.Status == 200 ? answer.Body : throw WireJson.ReadError(answer.Body);
}
