using System.Security.Cryptography;
using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What all requests to one server share.</summary>
sealed class Realm(GameServerOptions options, Database database)
{
    public Database Database => database;
    public MasterTables Tables { get; } = MasterTables.Load(Path.Combine(options.ContentFolder, MasterTables.Folder));
    public ServerRules Rules => Tables.Of<ServerRules>()[0];
    public ContentFiles Content { get; } = new(Path.Combine(options.ContentFolder, "download"));

    public Connector Connector => field ??= new(this);

    /// <summary>Names this server's players to clients: other ones are there after the database was lost.</summary>
    public string Environment { get; } = FindEnvironment(database);

    public string Version => options.Version;
    public bool Developer => options.Developer;
    public ProtocolLog Log => options.Log;

    /// <summary>Days begin and end where this machine is.</summary>
    public TimeZoneInfo Zone => options.Clock.LocalTimeZone;

    /// <summary>Milliseconds since 1970.</summary>
    public long Now => options.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    static string FindEnvironment(Database database)
    {
        using var transaction = database.Begin(changes: true);
        string id = RandomNumberGenerator.GetString("0123456789", 8);
        transaction.Run($"INSERT OR IGNORE INTO meta (name, value) VALUES ('environment', {id})");
        string found = transaction.First($"SELECT value FROM meta WHERE name = 'environment'", row => row.GetString(0))!;
        transaction.Commit();
        return found;
    }
}
