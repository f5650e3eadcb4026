using System.Collections.Concurrent;
using System.Globalization;
using Microsoft.Data.Sqlite;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>The file that holds all players. Several servers may use it at once.</summary>
sealed class Database : IDisposable
{
    const int Busy = 5, Unwritable = 10, Damaged = 11, Full = 13, NoDatabase = 26;

    readonly string file;
    readonly ConcurrentBag<Connection> idle = [];

    Database(string file) => this.file = file;

    /// <summary>Makes the file if it isn't there, and brings one from an older version up to date.</summary>
    /// <exception cref="IOException">The file can't be used; the message says why.</exception>
    public static Database Open(string folder, ProtocolLog log)
    {
        string file = Path.Combine(folder, "vorsk.db");
        try
        {
            return OpenOrReplace(file, log);
        }
        catch (SqliteException e)
        {
            throw new IOException($"The players' file {file} can't be used: {e.Message}", e);
        }
    }

    static Database OpenOrReplace(string file, ProtocolLog log)
    {
        try
        {
            return Prepare(file);
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Damaged or NoDatabase)
        {
            string aside = file + DateTime.UtcNow.ToString("'.damaged-'yyyyMMdd-HHmmss", CultureInfo.InvariantCulture);
            log.Warning($"The players' file is damaged ({e.Message}). It was kept as {aside}, and a new one begun.");
            foreach (string end in new[] { "", "-wal", "-shm" })
                if (File.Exists(file + end)) File.Move(file + end, aside + end);
            return Prepare(file);
        }
    }

    static Database Prepare(string file)
    {
        CreateForOwner(file);
        var database = new Database(file);
        try
        {
            using var transaction = database.Begin(changes: true);
            Schema.Update(transaction);
            RequireSound(transaction);
            transaction.Commit();
            return database;
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    /// <summary>Else every request that comes upon the damage would fail, for ever.</summary>
    static void RequireSound(Transaction transaction)
    {
        string finding = transaction.First($"PRAGMA quick_check(1)", row => row.GetString(0))!;
        if (finding != "ok") throw new SqliteException(finding, Damaged);
    }

    static void CreateForOwner(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var options = new FileStreamOptions
        {
            Mode = FileMode.OpenOrCreate,
            Access = FileAccess.ReadWrite,
            Share = FileShare.ReadWrite | FileShare.Delete,
        };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var created = new FileStream(file, options);
    }

    /// <summary>One that changes something is alone among all of its kind; others see what was there when they began.</summary>
    public Transaction Begin(bool changes)
    {
        if (!idle.TryTake(out var connection)) connection = new Connection(file);
        return new Transaction(connection, changes, idle.Add);
    }

    /// <summary>
    /// It may work again later: there is no room, or another program has kept the file to itself for too long, as some do that
    /// copy it.
    /// </summary>
    public static bool MayPass(SqliteException fault) => fault.SqliteErrorCode is Busy or Unwritable or Full;

    /// <summary>A value for the whole server that stays as it was first kept.</summary>
    public string Keep(string name, string value)
    {
        using var transaction = Begin(changes: true);
        transaction.Run($"INSERT OR IGNORE INTO meta (name, value) VALUES ({name}, {value})");
        string kept = transaction.First($"SELECT value FROM meta WHERE name = {name}", row => row.GetString(0))!;
        transaction.Commit();
        return kept;
    }

    public void Dispose()
    {
        while (idle.TryTake(out var connection)) connection.Dispose();
    }
}
