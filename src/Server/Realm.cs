using System.Net;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;
using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What all requests to one server share.</summary>
sealed class Realm
{
    readonly GameServerOptions options;
    long order;

    public Realm(GameServerOptions options, Database database)
    {
        (this.options, Database) = (options, database);
        // So it goes on rising when the server begins anew.
        order = Now;
        Tables = MasterTables.Load(Path.Combine(options.ContentFolder, MasterTables.Folder));
        Content = new(Path.Combine(options.ContentFolder, "download"));
        BattleFolder = Path.Combine(options.ContentFolder, "gdmstdata");
        Environment = database.Keep("environment", RandomNumberGenerator.GetString("0123456789", 8));
        Connector = new(this);
        PartyHub = new(this);
        Rooms = new(this);
    }

    public Database Database { get; }
    public MasterTables Tables { get; }
    public ServerRules Rules => Tables.Of<ServerRules>()[0];
    public ContentFiles Content { get; }

    /// <summary>The records of battles, as clients get them.</summary>
    public string BattleFolder { get; }

    public Connector Connector { get; }
    public PartyHub PartyHub { get; }
    public PartyList Parties => PartyHub.Parties;
    public RoomList Rooms { get; }

    /// <summary>Names this server's players to clients: other ones are there after the database was lost.</summary>
    public string Environment { get; }

    public string Version => options.Version;
    public bool Developer => options.Developer;
    public ProtocolLog Log => options.Log;

    /// <summary>Days begin and end where this machine is.</summary>
    public TimeZoneInfo Zone => options.Clock.LocalTimeZone;

    /// <summary>Milliseconds since 1970.</summary>
    public long Now => options.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    public TimeProvider Clock => options.Clock;
    public Random Chance => options.Chance;

    /// <summary>Asked for while nobody else changes anything, so that whoever has the greater number knows more.</summary>
    public long NextOrder() => Interlocked.Increment(ref order);

    /// <summary>Whether somebody asks from the server's own machine.</summary>
    public static bool IsHere(HttpContext context) =>
        context.Connection.RemoteIpAddress is { } address && IPAddress.IsLoopback(address);

    /// <summary>Looks at something in the name of a player.</summary>
    public T Read<T>(long player, Func<Turn, T> look) => Do(player, look, changes: false);

    /// <summary>Does something in the name of a player, whole or not at all.</summary>
    public T Change<T>(long player, Func<Turn, T> act) => Do(player, act, changes: true);

    T Do<T>(long player, Func<Turn, T> act, bool changes)
    {
        using var transaction = Database.Begin(changes);
        var result = act(new Turn(this, transaction, player, host: "", Now));
        transaction.Commit();
        return result;
    }

    /// <summary>Who opens a socket; 0 for somebody who hasn't logged in.</summary>
    public long PlayerOf(HttpRequest http) => Read(0, turn => Tokens.PlayerOf(turn.Database, http)) ?? 0;
}
