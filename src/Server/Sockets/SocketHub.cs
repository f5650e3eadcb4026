using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using net.tamrel.vorsk.schema.socket;

namespace Vorsk.Server;

/// <summary>All sockets of one kind. Each player has one at most.</summary>
abstract class SocketHub(Realm realm)
{
    readonly ConcurrentDictionary<long, PlayerSocket> sockets = [];

    protected Realm Realm => realm;

    protected PlayerSocket? Find(long player) => sockets.GetValueOrDefault(player);

    public async Task Answer(HttpContext context)
    {
        long player = realm.PlayerOf(context.Request);
        string host = $"{context.Request.Scheme}://{context.Request.Host}";
        using var socket = new PlayerSocket(await context.WebSockets.AcceptWebSocketAsync(), realm, player, host);
        try
        {
            await socket.Run(() => Register(socket), message => Answer(socket, message), context.RequestAborted);
        }
        finally
        {
            if (sockets.TryRemove(new(player, socket))) Leave(player);
        }
    }

    /// <summary>A newer socket of the same player takes the place of the older one, which he has left.</summary>
    void Register(PlayerSocket socket)
    {
        if (sockets.TryGetValue(socket.Player, out var older)) Leave(socket.Player);
        sockets[socket.Player] = socket;
        older?.Close();
    }

    void Answer(PlayerSocket socket, BaseMessageT message)
    {
        // What comes late from a socket that its player has left would open a party without anybody in it.
        if (Find(socket.Player) != socket) return;
        var refused = ResponseCode.SUCCESS;
        try
        {
            Take(socket, message);
        }
        catch (SocketRefusal refusal)
        {
            refused = refusal.Code;
        }
        catch (Refusal refusal)
        {
            refused = (ResponseCode)refusal.Code;
        }
        catch (Exception e)
        {
            realm.Log.Warning($"{message.Command}: {e}");
            refused = ResponseCode.UNKNOWN_ERROR;
        }
        if (refused != ResponseCode.SUCCESS) socket.Send(message.Handler, message.Command, refused);
    }

    /// <exception cref="SocketRefusal"/>
    /// <exception cref="Refusal"/>
    protected abstract void Take(PlayerSocket socket, BaseMessageT message);

    /// <summary>The player has closed his socket, or begins anew with another one.</summary>
    protected virtual void Leave(long player) { }
}
