using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>What one call does in the store. It begins with the first statement and has the store to itself from then on; without a commit it is undone.</summary>
sealed class Transaction(Database database, Lock gate, long now) : IQueries, IDisposable
{
    bool hasBegun, hasWritten;

    public long Now => now;

    /// <returns>How many rows it changed.</returns>
    public int Execute(FormattableString sql)
    {
        hasWritten = true;
        return Begun().Execute(sql);
    }

    public List<T> Query<T>(FormattableString sql, Func<SqliteDataReader, T> row) => Begun().Query(sql, row);

    public void Commit()
    {
        if (!hasBegun)
            return;
        if (hasWritten)
            database.Execute($"UPDATE facts SET value = {now} WHERE name = {Store.LatestTimeFact} AND value NOT BETWEEN {now} AND {now + ForwardClock.LongestHalt}");
        database.Execute($"COMMIT");
        Dispose();
    }

    Database Begun()
    {
        if (!hasBegun)
        {
            gate.Enter();
            hasBegun = true;
            database.Execute($"BEGIN IMMEDIATE");
        }
        return database;
    }

    public void Dispose()
    {
        if (!hasBegun)
            return;
        try
        {
            if (database.IsInTransaction)
                database.Execute($"ROLLBACK");
        }
        finally
        {
            hasBegun = hasWritten = false;
            gate.Exit();
        }
    }
}
