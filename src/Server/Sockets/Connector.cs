using System.Collections.Concurrent;
using System.Net.WebSockets;
using Microsoft.AspNetCore.Http;
using net.tamrel.vorsk.schema.socket;

namespace Vorsk.Server;

/// <summary>The socket that every player at home keeps open. Who has one is online.</summary>
sealed class Connector(Realm realm)
{
    readonly ConcurrentDictionary<long, PlayerSocket> online = [];

    public bool IsOnline(long player) => online.ContainsKey(player);

    public async Task Answer(HttpContext context)
    {
        long player;
        using (var transaction = realm.Database.Begin(changes: false)) player = Tokens.PlayerOf(transaction, context.Request)
            ?? 0;
        using var socket = new PlayerSocket(await context.WebSockets.AcceptWebSocketAsync(), realm, player);
        try
        {
            await socket.Run(() => Register(socket), message => Take(socket, message), context.RequestAborted);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException)
        {
            // The player has gone, or never said who he is.
        }
        finally
        {
            online.TryRemove(new(player, socket));
        }
    }

    /// <summary>A newer socket of the same player takes the place of the older one.</summary>
    void Register(PlayerSocket socket)
    {
        online.TryGetValue(socket.Player, out var older);
        online[socket.Player] = socket;
        if (older is not null) _ = older.Close(WebSocketCloseStatus.NormalClosure);
    }

    static Task Take(PlayerSocket socket, BaseMessageT message) => message.Command switch
    {
        Command.PARTY_FIND => socket.Send(message.Handler, message.Command, ResponseCode.PARTY_NOT_EXIST),
        Command.PARTY_INVITE => socket.Send(message.Handler, message.Command, ResponseCode.PARTY_NOT_IN_PARTY),
        _ => Task.CompletedTask,
    };
}
