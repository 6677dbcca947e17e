/*
 * Keeps the server's SQLite file open and, unless the options say it is shared, guards it against
 * damage. Open is the way in: it tries the file, then the last copy, then an empty store, while
 * the constructor migrates, inspects and loads the keys. From then on Begin, Read, KeepCopy and
 * Dispose share one Database, which gate keeps to one thread at a time. KeepCopy has to run before
 * a call's transaction has begun, as SQLite does not vacuum inside one.
 */
using System.Security.Cryptography;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>The server's file in the data folder and, for an embedded server, yesterday's copy of it.</summary>
sealed class Store : IDisposable
{
    public const string FileName = "server.db", CopyName = "server.yesterday.db", LatestTimeFact = "latest time";

    /// <summary>
    /// These are keys in the facts table: under a changed name an existing store would read as 0.
    /// </summary>
    const string copiedFact = "day of the copy", mendedFact = "went back to the copy at";
    const int readOnly = 8, inputOutput = 10, corrupt = 11, full = 13, cannotOpen = 14, notADatabase = 26;

    readonly Database database;
    readonly BackendOptions options;
    readonly Lock gate = new();
    long dayOfCopy;

    Store(BackendOptions options, bool isMended)
    {
        this.options = options;
        database = new Database(Private(Path.Combine(options.DataFolder, FileName)));
        try
        {
            database.Migrate();
            if (!options.IsShared)
                Inspect();
            // OR IGNORE keeps the rows that exist, so the keys of the first start stay and those
            // drawn at later starts are dropped.
            database.Execute($"""
                INSERT OR IGNORE INTO facts VALUES ({LatestTimeFact}, 0), ('token key', {NewKey()}), ('device salt', {NewKey()}), ('cache key', {NewKey()})
                """);
            LatestTime = database.Fact<long>(LatestTimeFact);
            if (isMended)
                database.SetFact(mendedFact, Math.Max(LatestTime, options.Clock.GetUtcNow().ToUnixTimeMilliseconds()));
            (dayOfCopy, MendedAt) = (database.Fact<long>(copiedFact), database.Fact<long>(mendedFact));
            (TokenKey, DeviceSalt) = (database.Fact<byte[]>("token key")!, database.Fact<byte[]>("device salt")!);
            CacheKey = Convert.ToHexStringLower(database.Fact<byte[]>("cache key")!);
        }
        catch
        {
            // The connection must be closed before SetAside moves the file and the copy takes its
            // place.
            database.Dispose();
            throw;
        }
    }

    public long LatestTime { get; }

    /// <summary>When a damaged file was last set aside; 0 if never.</summary>
    public long MendedAt { get; }

    public byte[] TokenKey { get; }
    public byte[] DeviceSalt { get; }

    /// <summary>The password of the clients' master-data caches.</summary>
    public string CacheKey { get; }

    public static Store Open(BackendOptions options)
    {
        Directory.CreateDirectory(options.DataFolder);
        string file = Path.Combine(options.DataFolder, FileName), copy = Path.Combine(options.DataFolder, CopyName);
        if (options.IsShared)
            return new Store(options, isMended: false);

        // SQLite would make a missing file anew, and an empty one would pass for a whole store, so
        // both count as lost while a copy exists. Exists is asked first because Length throws for
        // a missing file.
        bool isLost = File.Exists(copy) && new FileInfo(file) is { Exists: false } or { Length: 0 };
        if (!isLost && OpenIfWhole(options, isMended: false) is { } whole)
            return whole;
        SetAside(file, options);
        if (File.Exists(copy))
        {
            File.Copy(copy, file);
            if (OpenIfWhole(options, isMended: true) is { } yesterdays)
            {
                options.Log("server: going on from yesterday's copy");
                return yesterdays;
            }
            SetAside(file, options);
        }
        options.Log("server: there is no whole copy; beginning anew");
        return new Store(options, isMended: true);
    }

    /// <summary>Whether the disk is full, or refuses for another reason.</summary>
    public static bool IsOfTheDisk(Exception fault) =>
        fault is SqliteException { SqliteErrorCode: readOnly or inputOutput or full or cannotOpen } or IOException or UnauthorizedAccessException;

    /// <summary>
    /// Nothing is locked yet: the Transaction enters gate with its first statement and must end on
    /// the same thread, as a Lock belongs to the thread that entered it.
    /// </summary>
    public Transaction Begin(long now) => new(database, gate, now);

    /// <summary>Looks something up without holding the store for the rest of a call.</summary>
    public T Read<T>(Func<IQueries, T> look)
    {
        lock (gate)
            return look(database);
    }

    /// <summary>Before the first call of a day changes anything, copies the file as the last day left it.</summary>
    public void KeepCopy(long now)
    {
        if (options.IsShared)
            return;
        lock (gate)
        {
            if (Days.Of(now) == dayOfCopy)
                return;
            // Noted before the work, so a failed copy is not tried again with each call of the
            // day. The fact in the file is set only on success, so a restart does try again.
            dayOfCopy = Days.Of(now);
            if (database.Value<long>($"SELECT count(*) FROM players") == 0)
                return;
            string copy = Path.Combine(options.DataFolder, CopyName), unfinished = copy + ".new";
            try
            {
                // A damaged store stops here and does not replace the older copy.
                Inspect();
                File.Delete(unfinished);
                // VACUUM INTO refuses a target that has content, hence the deletion before it; an
                // empty file from Private is accepted.
                database.Execute($"VACUUM INTO {Private(unfinished)}");
                // The content has to reach the disk before the rename, or a power cut could leave
                // the copy's name on an incomplete file.
                using (var written = new FileStream(unfinished, FileMode.Open))
                    written.Flush(flushToDisk: true);
                File.Move(unfinished, copy, overwrite: true);
                database.SetFact(copiedFact, dayOfCopy);
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or SqliteException || IsDamage(fault))
            {
                // The older copy stays, and playing goes on.
                options.Log($"server: no copy could be made today: {fault.Message}");
            }
        }
    }

    /// <summary>
    /// Null means damage alone. A full disk or a store from a later version still throws, so Open
    /// does not set the file aside for those.
    /// </summary>
    static Store? OpenIfWhole(BackendOptions options, bool isMended)
    {
        try
        {
            return new Store(options, isMended);
        }
        catch (Exception fault) when (IsDamage(fault))
        {
            options.Log($"server: the store is damaged: {fault.Message}");
            return null;
        }
    }

    static bool IsDamage(Exception fault) => fault is SqliteException { SqliteErrorCode: corrupt or notADatabase } or InvalidDataException or JsonException;

    /// <summary>An embedded server holds a player or two, so it can afford to read all of them.</summary>
    void Inspect()
    {
        if (database.Value<string>($"PRAGMA integrity_check") is not "ok" and var finding)
            throw new InvalidDataException(finding);
        // The integrity check does not look into the records, so each one is unpacked just for the
        // exception it may throw. Unpack does not use the revision, so 0 will do.
        database.Query($"SELECT record FROM players", row => new StoredPlayer(0, row.GetFieldValue<byte[]>(0)).Unpack());
    }

    static void SetAside(string file, BackendOptions options)
    {
        // Turns server.db into server.damaged-1.db, or damaged-2 if the first name is taken.
        string aside = Enumerable.Range(1, int.MaxValue).Select(count => Path.ChangeExtension(file, $"damaged-{count}.db"))
            .First(name => !File.Exists(name) && !File.Exists(name + "-wal"));
        // A -wal left behind could be taken for the log of the next file of this name.
        foreach (string ending in (string[])["-wal", "-shm", ""])
        {
            if (!File.Exists(file + ending))
                continue;
            File.Move(file + ending, aside + ending, overwrite: true);
            options.Log($"server: kept as {aside + ending}");
        }
    }

    /// <summary>Makes the file, if it is not there, so that only its owner can read the keys in it.</summary>
    static string Private(string file)
    {
        // Append makes a missing file but does not empty one that appears after the check. The
        // mode counts only at creation, so an existing file keeps its rights.
        if (!OperatingSystem.IsWindows() && !File.Exists(file))
            File.Open(file, new FileStreamOptions
            {
                Mode = FileMode.Append, Access = FileAccess.Write,
                UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite
            }).Dispose();
        return file;
    }

    static byte[] NewKey() => RandomNumberGenerator.GetBytes(32);

    public void Dispose()
    {
        lock (gate)
            database.Dispose();
    }
}
