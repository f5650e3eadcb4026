using Microsoft.Data.Sqlite;

namespace Vorsk.Server;

/// <summary>An open connection to the database, with the statements that it has prepared.</summary>
sealed class Connection : IDisposable
{
    const int SecondsToWait = 3;

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    public Connection(string file)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder
        {
            DataSource = file,
            Mode = SqliteOpenMode.ReadWrite,
            DefaultTimeout = SecondsToWait,
            ForeignKeys = true,
            Pooling = false,
        }.ToString());
        try
        {
            connection.Open();
            Prepare($"PRAGMA journal_mode = WAL").ExecuteNonQuery();
        }
        catch
        {
            // Windows lets nobody move a damaged file that is still open.
            Dispose();
            throw;
        }
    }

    public bool IsInTransaction => SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0;

    /// <summary>A statement whose values, written into it in braces, reach the database as values only.</summary>
    public SqliteCommand Prepare(FormattableString sql)
    {
        if (!prepared.TryGetValue(sql.Format, out var command)) prepared[sql.Format] = command = Write(sql);
        for (int i = 0; i < sql.ArgumentCount; i++) command.Parameters[i].Value = sql.GetArgument(i) ?? DBNull.Value;
        return command;
    }

    public void RunScript(string script)
    {
        using var command = connection.CreateCommand();
        command.CommandText = script;
        command.ExecuteNonQuery();
    }

    SqliteCommand Write(FormattableString sql)
    {
        var command = connection.CreateCommand();
        string[] names = [.. Enumerable.Range(0, sql.ArgumentCount).Select(i => $"@value{i}")];
        command.CommandText = string.Format(null, sql.Format, names);
        foreach (string name in names) command.Parameters.Add(new SqliteParameter { ParameterName = name });
        return command;
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values) command.Dispose();
        connection.Dispose();
    }
}
