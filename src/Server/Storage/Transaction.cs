using Microsoft.Data.Sqlite;

namespace Vorsk.Server;

/// <summary>Reads and writes that count together or not at all: what isn't committed at its end never was.</summary>
sealed class Transaction : IDisposable
{
    readonly Connection connection;
    readonly Action<Connection> giveBack;

    public Transaction(Connection connection, bool changes, Action<Connection> giveBack)
    {
        (this.connection, this.giveBack) = (connection, giveBack);
        try
        {
            Run(changes ? $"BEGIN IMMEDIATE" : (FormattableString)$"BEGIN");
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>None of it counts. Whoever has changed something outside the database along with it takes that back.</summary>
    public event Action? Undone;

    /// <returns>How many rows it changed.</returns>
    public int Run(FormattableString sql) => connection.Prepare(sql).ExecuteNonQuery();

    /// <summary>Runs statements that hold no values from elsewhere.</summary>
    public void RunScript(string script) => connection.RunScript(script);

    /// <summary>The whole number in the first column of the first row.</summary>
    public long? Number(FormattableString sql) => connection.Prepare(sql).ExecuteScalar() as long?;

    public T? First<T>(FormattableString sql, Func<SqliteDataReader, T> row)
    {
        using var reader = connection.Prepare(sql).ExecuteReader();
        return reader.Read() ? row(reader) : default;
    }

    public List<T> All<T>(FormattableString sql, Func<SqliteDataReader, T> row)
    {
        var rows = new List<T>();
        using var reader = connection.Prepare(sql).ExecuteReader();
        while (reader.Read()) rows.Add(row(reader));
        return rows;
    }

    public void Commit()
    {
        Run($"COMMIT");
        Undone = null;
    }

    public void Dispose()
    {
        Undone?.Invoke();
        // After some faults, as with a full disk, the database has ended it by itself.
        if (connection.IsInTransaction) Run($"ROLLBACK");
        giveBack(connection);
    }
}
