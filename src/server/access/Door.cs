using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>Signing in, and the check of everybody who calls. An account is a user id that is bound to one device.</summary>
sealed class Door(Desk desk)
{
    const int shortestDeviceId = 16, longestDeviceId = 128;

    readonly Tokens tokens = new(desk.Store.TokenKey);

    public SignIn.Anonymous.Response SignInAnonymously(Letter letter)
    {
        string uid = AccountFor(HashOf(letter.Read<SignIn.Anonymous.Request>().device_id));
        return new() { uid = uid, restored = desk.Store.Read(store => StoredPlayer.Find(store, uid)) != null };
    }

    public GetCustomToken.Response GetCustomToken(Letter letter)
    {
        var request = letter.Read<GetCustomToken.Request>();
        var pass = new Pass(request.uid ?? "", HashOf(request.device_id), request.public_key ?? "");
        Refusal.Unless(letter.IsSignedBy(pass.Key), "the signature is false", ApiErrorCode.Unauthorized);
        if (!desk.Options.IsShared && StandingOf(pass) == Standing.Stranger)
            pass = pass with { Uid = AccountFor(pass.Device) };
        return new() { token = tokens.Issue(Bound(pass), Purpose.SignIn, desk.Clock.Now()) };
    }

    public SignIn.Tokens SignInWithCustomToken(Letter letter) => Trade(letter.Read<SignIn.CustomToken.Request>().token, Purpose.SignIn);

    public SignIn.Tokens Renew(Letter letter) => Trade(letter.Read<SignIn.Renew.Request>().refresh_token, Purpose.Renewal);

    /// <returns>The caller's user id.</returns>
    public string Admit(Letter letter, bool mustBeSigned)
    {
        Pass pass = tokens.Read(letter.Token, Purpose.Calls, desk.Clock.Now());
        Refusal.Unless(!mustBeSigned || letter.IsSignedBy(pass.Key), "the signature is false", ApiErrorCode.Unauthorized);
        return Bound(pass).Uid;
    }

    /// <summary>A take-over: the account belongs to another device from now on, and the old one is told to forget it.</summary>
    public void Move(Transaction store, string uid, string? deviceId)
    {
        store.Execute($"INSERT OR IGNORE INTO former_devices SELECT uid, device FROM accounts WHERE uid = {uid}");
        Bind(store, uid, HashOf(deviceId));
    }

    SignIn.Tokens Trade(string? token, Purpose purpose)
    {
        long now = desk.Clock.Now();
        Pass pass = Bound(tokens.Read(token, purpose, now));
        return new()
        {
            uid = pass.Uid,
            id_token = tokens.Issue(pass, Purpose.Calls, now),
            refresh_token = tokens.Issue(pass, Purpose.Renewal, now),
            expires_in = (int)(Purpose.Calls.Lifetime / 1000),
        };
    }

    /// <summary>
    /// The account that this device has. If it has none, an embedded server gives it the one that was last played here, and a shared one a new one.
    /// </summary>
    string AccountFor(string device)
    {
        using Transaction store = desk.Store.Begin(desk.Clock.Now());
        if (store.Value<string>($"SELECT uid FROM accounts WHERE device = {device} ORDER BY bound_at DESC") is { } own)
            return own;
        string? lost = desk.Options.IsShared ? null : store.Value<string>($"SELECT uid FROM accounts JOIN players USING (uid) ORDER BY bound_at DESC");
        string uid = lost ?? RandomNumberGenerator.GetHexString(32, lowercase: true);
        Bind(store, uid, device);
        store.Commit();
        return uid;
    }

    static void Bind(Transaction store, string uid, string device) => store.Execute($"INSERT OR REPLACE INTO accounts VALUES ({uid}, {device}, {store.Now})");

    /// <summary>The error for an invalid device makes a client wipe itself, so a mere stranger never gets it.</summary>
    Pass Bound(Pass pass) => StandingOf(pass) switch
    {
        Standing.Bound => pass,
        Standing.TakenOver => throw new Refusal(ApiErrorCode.InvalidDevice, "the account has moved to another device"),
        _ => throw new Refusal(ApiErrorCode.Unauthorized, "there is no such account on this device"),
    };

    Standing StandingOf(Pass pass) => desk.Store.Read(store =>
        store.Value<bool>($"SELECT 1 FROM accounts WHERE uid = {pass.Uid} AND device = {pass.Device}") ? Standing.Bound
        : store.Value<bool>($"SELECT 1 FROM former_devices WHERE uid = {pass.Uid} AND device = {pass.Device}") ? Standing.TakenOver
        : Standing.Stranger);

    /// <summary>A device id is random and long, so a quick hash hides it; one salt serves all, because accounts are looked up by it.</summary>
    string HashOf(string? deviceId)
    {
        Refusal.Unless(deviceId is { Length: >= shortestDeviceId and <= longestDeviceId }, "that is no device id");
        return Convert.ToBase64String(HMACSHA256.HashData(desk.Store.DeviceSalt, Encoding.UTF8.GetBytes(deviceId)));
    }

    enum Standing { Bound, TakenOver, Stranger }
}
