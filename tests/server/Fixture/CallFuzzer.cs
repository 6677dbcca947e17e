/*
 * Sends random but correctly signed requests to a backend and reports the first one that breaks a
 * rule. The constructor signs in, registers and enriches a player; Run then picks a target, MakeUp
 * fills its request type by reflection, Bend damages about a third of the bodies, and Judge sends
 * each and weighs the answer. Number and Judge share hasBadCount, which Run must clear before each
 * request. The log has to be the list the backend writes to.
 */
using System.Collections;
using System.Diagnostics;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using Protocol;
using Server;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Tests.Backends;

/// <summary>
/// A rich player who signs her calls truly and means no good: she sends every function made-up requests, and cuts and bends their bytes.
/// Nothing may break, a refusal may change nothing, and no count below one or beyond all measure may be taken.
/// </summary>
sealed partial class CallFuzzer
{
    /// <summary>
    /// All of these fit an int, since Convert.ChangeType would throw on a long that its target type
    /// cannot hold.
    /// </summary>
    static readonly long[] extremes = [-1, 0, int.MinValue, int.MaxValue, 2_000_000_000];
    static readonly string?[] texts = [null, "", " ", "1", "座長", "../../server.db", "'; DROP TABLE players; --", "\0", new string('あ', 5000)];

    readonly Backend backend;
    readonly Caller caller;
    readonly Random chance;
    readonly List<string> log;
    readonly long[] ids;
    readonly (string Path, Type? Request)[] targets;
    /// <summary>
    /// Set by Number when a count field of the current request got an extreme value; such a request
    /// must not be accepted.
    /// </summary>
    bool hasBadCount;

    /// <param name="log">What the server has logged.</param>
    public CallFuzzer(Backend backend, List<string> log, int seed)
    {
        (this.backend, this.log, chance) = (backend, log, new(seed));
        caller = new((method, path, headers, body) => backend.Handle(method, path, headers, body), new Signature());
        caller.SignIn();
        caller.Call(ApiName.UserRegister, new UserRegister.Request { name = "いたずら" });
        // Act needs a registered player, so this comes after signing in and registering.
        ids = backend.Desk.Act(caller.Uid!, Enrich);
        // A function without a known request type gets null here and is sent a null request. The
        // sign-in routes are no functions and are added by hand.
        targets =
        [
            .. ApiNameExtensions.Served.Select(name => (Routes.Function(name), Function.All.GetValueOrDefault(name)?.Request ?? (name == ApiName.GetCustomToken ? typeof(GetCustomToken.Request) : null))),
            (Routes.SignInAnonymously, typeof(SignIn.Anonymous.Request)), (Routes.SignInWithCustomToken, typeof(SignIn.CustomToken.Request)), (Routes.RenewToken, typeof(SignIn.Renew.Request)),
        ];
    }

    public int Taken { get; private set; }
    public int Refused { get; private set; }

    /// <summary>Gives her something of every item. Answers every id that the tables have.</summary>
    public static long[] Enrich(Server.Call call)
    {
        // Each table is read as rows of nothing but an ID, so ids of any kind are gathered, not
        // just those of items.
        long[] ids = [.. call.Tables.Served.SelectMany(table => table.As<Numbered>().Rows).Select(row => row.ID).Where(id => id > 0).Distinct()];
        // Items whose class lies from Icon to Talisman are given once, others 5000 times, so that
        // requests with real ids find something to spend.
        foreach (long item in ids.Where(id => PackedId.FetchClassification(id) == 1 && call.Tables.HasItem(id)))
            call.Purse.Grant(item, PackedId.ClassOf(item) is < DataClass.Icon or > DataClass.Talisman ? 5000 : 1);
        return ids;
    }

    /// <returns>The first fault, if there is one.</returns>
    public string? Run(int calls, TimeSpan atMost)
    {
        // Ends at whichever limit comes first. On a slow machine the time may run out before the
        // calls do, so the same seed can cover fewer requests.
        for (var watch = Stopwatch.StartNew(); calls > 0 && watch.Elapsed < atMost; calls--)
        {
            var (path, request) = targets[chance.Next(targets.Length)];
            hasBadCount = false;
            byte[] body = WireJson.WriteRequest(request == null ? null : MakeUp(request, ""));
            // Bending may destroy the bad count, so the flag is dropped: a bent body that is
            // accepted proves nothing about counts.
            if (chance.Next(3) == 0)
                (body, hasBadCount) = (Bend(body), false);
            if (Judge(path, body) is { } fault)
                return $"{path} {Encoding.UTF8.GetString(body, 0, Math.Min(body.Length, 600))}: {fault}";
        }
        return null;
    }

    string? Judge(string path, byte[] body)
    {
        // The record has to be read before sending, as it is the only measure of whether a refusal
        // left something behind.
        byte[]? before = Record();
        // Send hands back the status, where Call would throw on a refusal.
        var (status, answer) = caller.Send(path, body);
        // Anything logged is a fault, whatever the status. This also catches an entry made before
        // the first request.
        if (log.Count > 0)
            return log[0];
        if (status == 200)
        {
            Taken++;
            return hasBadCount ? "a count that makes no sense was taken" : body.Length > Backend.LargestBody ? "too large a body was taken" : null;
        }
        Refused++;
        ApiErrorCode code = WireJson.ReadError(answer).ErrorCode;
        // A refusal must carry a code that blames the request: negative codes, Internal and
        // InvalidDevice count as faults. Only then is the stored record compared, byte for byte.
        return code is < 0 or ApiErrorCode.Internal or ApiErrorCode.InvalidDevice ? $"the code {code}" : !before.AsSpan().SequenceEqual(Record()) ? "a refusal changed her record" : null;
    }

    byte[]? Record() => backend.Desk.Store.Read(store => StoredPlayer.Find(store, caller.Uid!))?.Record;

    object? MakeUp(Type type, string name)
    {
        // The name is passed on, so a nullable count is still recognised as a count.
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return chance.Next(6) == 0 ? null : MakeUp(inner, name);
        if (type == typeof(string))
            return texts[chance.Next(texts.Length)];
        if (type == typeof(bool))
            return chance.Next(2) == 0;
        // Gives -1 to 7, and so also values that the enum may not define.
        if (type.IsEnum)
            return Enum.ToObject(type, chance.Next(-1, 8));
        if (type.IsPrimitive)
            return Convert.ChangeType(type == typeof(uint) ? Math.Max(0, Number(name)) : Number(name), type);
        // The request itself has an empty name and is never null; anything nested is null one time
        // in six.
        if (name != "" && chance.Next(6) == 0)
            return null;
        int length = chance.Next(4);
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, length);
            for (int i = 0; i < length; i++)
                array.SetValue(MakeUp(type.GetElementType()!, "element"), i);
            return array;
        }
        object made = Activator.CreateInstance(type)!;
        for (int i = 0; i < length; i++)
        {
            // A null cannot be a dictionary key, so that entry is skipped. Numbers in collections
            // are named key, value or element, which the count pattern does not match.
            if (made is IDictionary map && MakeUp(type.GenericTypeArguments[0], "key") is { } key)
                map[key] = MakeUp(type.GenericTypeArguments[1], "value");
            else if (made is IList list and not IDictionary)
                list.Add(MakeUp(type.GenericTypeArguments[0], "element"));
        }
        // Only public instance fields are filled; properties keep what the constructor gave them.
        foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            field.SetValue(made, MakeUp(field.FieldType, field.Name));
        return made;
    }

    long Number(string name)
    {
        bool isCount = Count().IsMatch(name);
        // Three times in four the number is plausible. A count is then 1 to 5; any other number is
        // a real id two times in three, so half of those numbers are ids overall.
        if (chance.Next(4) > 0)
            return isCount || chance.Next(3) == 0 ? chance.Next(1, 6) : ids[chance.Next(ids.Length)];
        hasBadCount |= isCount;
        return extremes[chance.Next(extremes.Length)];
    }

    /// <summary>
    /// Out of twelve draws, four cut the body and four replace about two of its bytes. The others
    /// send noise, very deep nesting, valid JSON of the wrong shape, and a body padded with blanks
    /// beyond the size limit. The body is never empty, which Next and the cut rely on.
    /// </summary>
    byte[] Bend(byte[] body) => chance.Next(12) switch
    {
        < 4 => body[..chance.Next(body.Length)],
        < 8 => [.. body.Select(value => chance.Next(body.Length) < 2 ? (byte)chance.Next(256) : value)],
        8 => [.. Enumerable.Range(0, chance.Next(200)).Select(_ => (byte)chance.Next(256))],
        9 => Encoding.UTF8.GetBytes("{\"data\":" + new string('[', 10_000)),
        10 => Encoding.UTF8.GetBytes(chance.GetItems(["null", "{}", "[]", "{\"data\":[]}", "{\"data\":7}", "{\"data\":{}}"], 1)[0]),
        _ => [.. body, .. Enumerable.Repeat((byte)' ', Backend.LargestBody)],
    };

    /// <summary>The members of requests that say how many of a thing.</summary>
    [GeneratedRegex("^(num|hours|(skip|sell|buy|item)_(num|count))$")] private static partial Regex Count();

    sealed record Numbered(long ID);
}
