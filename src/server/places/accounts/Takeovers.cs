using System.Security.Cryptography;

namespace Server;

/// <summary>Moving an account to another device. An account has one take-over id at most.</summary>
static class Takeovers
{
    /// <summary>None that could be read as another, from a slip of paper.</summary>
    const string Signs = "ACDEFGHJKLMNPQRTUVWXY34679";

    const int HashLength = 32, TriesOfACaller = 20;
    const long Lifetime = TakeoverId.DaysValid * Days.Day;

    [Function(ApiName.GenerateTakeoverId)]
    static GenerateTakeoverId.Response Issue(Call call, GenerateTakeoverId.Request request)
    {
        Refusal.Unless(request.password_hash is { Length: HashLength }, "that is no password's hash");
        byte[] seal = Passwords.Seal(request.password_hash);
        call.Store.Execute($"DELETE FROM takeovers WHERE uid = {call.Uid} OR lapses_at <= {call.Now}");
        string id;
        do
            id = RandomNumberGenerator.GetString(Signs, TakeoverId.Length);
        while (call.Store.Execute($"INSERT OR IGNORE INTO takeovers VALUES ({id}, {call.Uid}, {seal}, {call.Now + Lifetime}, NULL)") == 0);
        call.Store.Execute($"DELETE FROM tries WHERE subject = {SubjectOf(id)}");
        return new() { takeover_id = id };
    }

    /// <summary>An id serves one caller. She may ask again, because the account would be nobody's if the answer were lost on its way to her.</summary>
    [Function(ApiName.Takeover, ForGuests = true)]
    static Takeover.Response Claim(Call call, Takeover.Request request)
    {
        Refusal.Unless(request is { takeover_id.Length: TakeoverId.Length, password_hash.Length: HashLength }, "that is no id with a password",
            ApiErrorCode.FailedTakeover);
        string id = string.Concat(request.takeover_id.Select(sign => char.ToUpperInvariant(PlayerName.Narrow(sign))));
        Demand(call.MayTry($"take-overs by {call.Uid}", TriesOfACaller, Days.Day));
        (string? uid, byte[] seal) = call.Store.Query(
            $"SELECT uid, seal FROM takeovers WHERE id = {id} AND lapses_at > {call.Now}", row => (row.GetString(0), row.GetFieldValue<byte[]>(1))).FirstOrDefault();
        Demand(uid != null && call.MayTry(SubjectOf(id), TakeoverId.Tries, Lifetime) && Passwords.Fits(request.password_hash, seal));
        Demand(call.Store.Execute($"UPDATE takeovers SET taken_by = {call.Uid} WHERE id = {id} AND seal = {seal} AND coalesce(taken_by, {call.Uid}) = {call.Uid}") == 1);
        call.Door.Move(call.Store, uid!, request.device_id);
        return new() { uid = uid };
    }

    /// <summary>Every failure reads the same, so that it tells a guesser nothing.</summary>
    static void Demand(bool holds) => Refusal.Unless(holds, "the id or the password is wrong", ApiErrorCode.FailedTakeover);

    static string SubjectOf(string id) => $"take-over {id}";
}
