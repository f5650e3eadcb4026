using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>What all requests to one server share.</summary>
sealed class Realm(GameServerOptions options, Database database)
{
    public Database Database => database;
    public string Version => options.Version;
    public bool Developer => options.Developer;
    public ProtocolLog Log => options.Log;

    /// <summary>Milliseconds since 1970.</summary>
    public long Now => options.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Changes exactly when the tables and texts change that clients fetch.</summary>
    public string AssetVersion => "00000000";
}
