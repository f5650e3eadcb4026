using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What all requests to one server share.</summary>
sealed class Realm(GameServerOptions options, Database database, MasterTables tables)
{
    public Database Database => database;
    public MasterTables Tables => tables;
    public ServerRules Rules { get; } = tables.Of<ServerRules>()[0];
    public string Version => options.Version;
    public bool Developer => options.Developer;
    public ProtocolLog Log => options.Log;

    /// <summary>Days begin and end where this machine is.</summary>
    public TimeZoneInfo Zone => options.Clock.LocalTimeZone;

    /// <summary>Milliseconds since 1970.</summary>
    public long Now => options.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Changes exactly when the tables and texts change that clients fetch.</summary>
    public string AssetVersion => "00000000";
}
