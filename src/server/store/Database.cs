using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>Asks the store. Statements are written as interpolated strings, whose holes become parameters and never text.</summary>
interface IQueries
{
    List<T> Query<T>(FormattableString sql, Func<SqliteDataReader, T> row);
}

static class Queries
{
    /// <summary>The first column of the first row: a long, a string or bytes. The default if there is no row.</summary>
    public static T? Value<T>(this IQueries store, FormattableString sql) =>
        store.Query(sql, row => row.IsDBNull(0) ? default : row.GetFieldValue<T>(0)).FirstOrDefault();

    public static T? Fact<T>(this IQueries store, string name) => store.Value<T>($"SELECT value FROM facts WHERE name = {name}");
}

/// <summary>One connection to SQLite with its prepared statements, for one thread at a time.</summary>
sealed class Database : IQueries, IDisposable
{
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    public Database(string file)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        connection.Open();
    }

    public bool IsInTransaction => connection.Handle is { } handle && SQLitePCL.raw.sqlite3_get_autocommit(handle) == 0;

    /// <returns>How many rows it changed.</returns>
    public int Execute(FormattableString sql) => Prepare(sql).ExecuteNonQuery();

    public List<T> Query<T>(FormattableString sql, Func<SqliteDataReader, T> row)
    {
        using SqliteDataReader reader = Prepare(sql).ExecuteReader();
        List<T> rows = [];
        while (reader.Read())
            rows.Add(row(reader));
        return rows;
    }

    public void SetFact(string name, object value) => Execute($"INSERT OR REPLACE INTO facts VALUES ({name}, {value})");

    /// <summary>Runs, in the order of their names, the migrations that this file has not had.</summary>
    public void Migrate()
    {
        Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; BEGIN IMMEDIATE; CREATE TABLE IF NOT EXISTS migrations (name TEXT PRIMARY KEY)");
        List<string> done = Query($"SELECT name FROM migrations", row => row.GetString(0));
        string[] known = [.. typeof(Database).Assembly.GetManifestResourceNames().Where(name => name.EndsWith(".sql", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal)];
        if (done.Except(known).FirstOrDefault() is { } later)
            throw new NotSupportedException($"{connection.DataSource} was written by a later version of the game ({later})");
        foreach (string name in known.Except(done))
        {
            using var script = new StreamReader(typeof(Database).Assembly.GetManifestResourceStream(name)!);
            Run(script.ReadToEnd());
            Execute($"INSERT INTO migrations VALUES ({name})");
        }
        Run("COMMIT");
    }

    void Run(string script)
    {
        using var command = new SqliteCommand(script, connection);
        command.ExecuteNonQuery();
    }

    SqliteCommand Prepare(FormattableString sql)
    {
        if (!prepared.TryGetValue(sql.Format, out SqliteCommand? command))
        {
            string[] names = [.. Enumerable.Range(0, sql.ArgumentCount).Select(place => $"$p{place}")];
            prepared[sql.Format] = command = new SqliteCommand(string.Format(sql.Format, names), connection);
            command.Parameters.AddRange(names.Select(name => new SqliteParameter { ParameterName = name }));
        }
        for (int place = 0; place < sql.ArgumentCount; place++)
            command.Parameters[place].Value = sql.GetArgument(place) ?? DBNull.Value;
        return command;
    }

    public void Dispose()
    {
        foreach (SqliteCommand command in prepared.Values)
            command.Dispose();
        connection.Dispose();
    }
}
