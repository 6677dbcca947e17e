using TekaFirebaseWrapper;

namespace TekaFirebaseApi;

/// <summary>The server's master tables, kept deflated in one encrypted file. Each start fetches only those that are missing or stale.</summary>
/// <param name="savePath">The file's name in the player's folder.</param>
sealed class MasterData(string savePath = "/data.bin")
{
    /// <summary>The server's tables can change between the question and the download, so one mismatch is no fault yet.</summary>
    const int passes = 2;

    static readonly byte[] salt = Convert.FromHexString("7e1f0a9b3c5d2e4f6a8b0c1d3e5f7a9b");

    OrderedDictionary<string, byte[]> json = [];

    public bool IsInItializing { get; private set; }

    public bool HasData { get; private set; }

    public IReadOnlyList<string> JsonDataNames => json.Keys;

    /// <summary>Without data afterwards, the failure has been to <see cref="Api.OnError"/>.</summary>
    public void Initialize(Action? onCompleted = null, Action? onError = null)
    {
        (IsInItializing, HasData) = (true, false);
        ApiResult<Unread> refresh = ApiResult<Unread>.Start(InitializeInternal, failure => Api.CallTaskException(TekaFirebaseException.From(failure), null));
        Routines.Start(Report());

        IEnumerator<Wait> Report()
        {
            yield return refresh.Done;
            (IsInItializing, HasData) = (false, refresh.Successful);
            (HasData ? onCompleted : onError)?.Invoke();
        }
    }

    public IEnumerator<Wait> WaitForInitialize()
    {
        while (!HasData && IsInItializing)
            yield return default;
    }

    /// <summary>A table's JSON. Any thread may ask, once there is data.</summary>
    /// <exception cref="KeyNotFoundException">There is no such table.</exception>
    public string GetJsonData(string name) => MasterPayload.Inflate(json[name]);

    IEnumerator<Wait> InitializeInternal(ApiResult<Unread> result)
    {
        for (int pass = 0; pass < passes; pass++)
        {
            var check = Api.CallAsync<CheckMasterData.Response>(ApiName.CheckMasterData);
            yield return check.Done;
            if (check.Response is not { } current)
                yield break;
            if (current.json is not { Count: > 0 } digests)
                continue;

            yield return Wait.For(Load(current.key));
            foreach (string unavailable in json.Keys.Except(digests.Keys).ToList())
                json.Remove(unavailable);
            if (UpdateKeys(digests) is { Count: > 0 } updateKeys)
            {
                var download = Api.CallAsync<GetMasterData.Response>(ApiName.GetMasterData, new GetMasterData.Request { json = updateKeys });
                yield return download.Done;
                if (download.Response is not { } tables)
                    yield break;
                if (!updateKeys.All(name => tables.json?.GetValueOrDefault(name) is { } payload && Matches(payload, digests[name])))
                    continue;
                foreach (string name in updateKeys)
                    json[name] = Convert.FromBase64String(tables.json![name]);
                PlayerFolder.Write(savePath, Crypt(tables.key).Encrypt(MasterCacheFile.Write(json)));
            }
            result.Succeed(null);
            yield break;
        }
        throw new InvalidDataException("the master data does not match its digests");
    }

    /// <summary>A file that is damaged, or was written under another key, is as good as none: it is all downloaded again.</summary>
    IEnumerator<Wait> Load(string? key)
    {
        json = [];
        if (PlayerFolder.Read(savePath) is not { } file)
            yield break;
        var reading = Errand.Start(() => MasterCacheFile.Read(Crypt(key).Decrypt(file)));
        yield return reading.Done;
        if (reading.Error is { } error)
            Log.Warning($"{savePath} can't be read: {error.Message}");
        else
            json = reading.Result;
    }

    List<string> UpdateKeys(OrderedDictionary<string, string> digests) =>
        [.. digests.Keys.Where(name => !json.TryGetValue(name, out byte[]? held) || !Matches(Convert.ToBase64String(held), digests[name]))];

    static bool Matches(string payload, string digest) => MasterPayload.Digest(payload).Equals(digest, StringComparison.OrdinalIgnoreCase);

    static AesCrypt Crypt(string? key) => new(salt) { CryptKey = key ?? "" };
}
