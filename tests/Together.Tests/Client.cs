using System.Net.Sockets;
using Vorsk.Client.Tests;

namespace Vorsk.Together.Tests;

/// <summary>A whole client without a window, on a thread of its own.</summary>
sealed class Client : IDisposable
{
    const float FrameSeconds = 1 / 30f;

    /// <summary>Seconds of the common time.</summary>
    const double Patience = 120;

    readonly ClientFixture game = new();
    readonly List<NetworkStream> lines = [];
    readonly CommonTime.Share time;
    readonly SocketsHttpHandler way;

    Client(GameServer server, CommonTime common, Uri? address)
    {
        time = common.Join();
        way = new() { UseProxy = false, UseCookies = false, ConnectCallback = Connect };
        KelRelaySetting.Instance.Clock = common;
        NetworkManager.Instance.Connect(new(address ?? server.Address, server.Keys, way));
    }

    public ClientFixture Game => game;

    /// <summary>Seconds of the common time.</summary>
    public double Now => time.Now;

    /// <summary>Lets somebody play, and ends when nothing is left of him: after the last test all files go at once.</summary>
    /// <param name="address">Of a way to the server; null for the server itself.</param>
    public static Task Run(GameServer server, CommonTime time, Action<Client> play, Uri? address = null)
    {
        var done = new TaskCompletionSource();
        var thread = new Thread(() =>
        {
            try
            {
                using (var client = new Client(server, time, address)) play(client);
                done.SetResult();
            }
            catch (Exception e) { done.SetException(e); }
        });
        (thread.IsBackground, thread.Name) = (true, nameof(Client));
        thread.Start();
        return done.Task;
    }

    public void Frame(float seconds = FrameSeconds)
    {
        time.Pass(seconds);
        game.Frame(seconds);
    }

    /// <param name="patience">Seconds of the common time.</param>
    public void Until(Func<bool> condition, string what, double patience = Patience)
    {
        for (double end = time.Now + patience; !condition(); Frame())
            if (time.Now > end) throw new TimeoutException($"Waited for {what}. {string.Join("; ", game.Errors)}");
    }

    /// <summary>Pulls the plug. The player's own line goes first, or he could still hear of the others at his side.</summary>
    public void LoseConnection()
    {
        lock (lines)
            for (int i = lines.Count - 1; i >= 0; i--) lines[i].Dispose();
    }

    async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken cancel)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        await socket.ConnectAsync(context.DnsEndPoint, cancel);
        var line = new NetworkStream(socket, ownsSocket: true);
        lock (lines) lines.Add(line);
        return line;
    }

    public void Dispose()
    {
        time.Dispose();
        game.Dispose();
        way.Dispose();
    }
}
