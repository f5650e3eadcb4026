using System.Net;
using System.Net.Sockets;

namespace Vorsk.Together.Tests;

/// <summary>A way to a server on which everything can stand still for a while. What was sent meanwhile arrives after that.</summary>
sealed class HoldingProxy : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Uri server;
    volatile TaskCompletionSource? hold;
    int waiting, sent;

    public HoldingProxy(Uri server)
    {
        this.server = server;
        listener.Start();
        Address = new UriBuilder(server) { Port = ((IPEndPoint)listener.LocalEndpoint).Port }.Uri;
        _ = Serve();
    }

    public Uri Address { get; }

    public bool IsHeld => hold is not null;

    /// <summary>The server has just heard a sign of life, so that the silence begins now.</summary>
    public void Hold()
    {
        int before = Volatile.Read(ref sent);
        SpinWait.SpinUntil(() => Volatile.Read(ref sent) != before);
        hold = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    /// <summary>Returns when what was sent before is on its way.</summary>
    public void Release()
    {
        hold?.SetResult();
        hold = null;
        SpinWait.SpinUntil(() => Volatile.Read(ref waiting) == 0);
    }

    async Task Serve()
    {
        try
        {
            while (true) _ = Serve(await listener.AcceptTcpClientAsync());
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // Nobody needs the way any more.
        }
    }

    async Task Serve(TcpClient client)
    {
        using var there = new TcpClient { NoDelay = client.NoDelay = true };
        using (client)
        {
            await there.ConnectAsync(server.Host, server.Port);
            await Task.WhenAny(Carry(client.GetStream(), there.GetStream(), () => Interlocked.Increment(ref sent)),
                Carry(there.GetStream(), client.GetStream(), static () => { }));
        }
    }

    async Task Carry(NetworkStream from, NetworkStream to, Action carried)
    {
        byte[] part = new byte[4096];
        try
        {
            while (await from.ReadAsync(part) is > 0 and var length)
            {
                await Carry(part.AsMemory(0, length), to);
                carried();
            }
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException)
        {
            // One of the two has gone.
        }
    }

    async Task Carry(ReadOnlyMemory<byte> part, NetworkStream to)
    {
        Interlocked.Increment(ref waiting);
        try
        {
            if (hold is { } standstill) await standstill.Task;
            await to.WriteAsync(part);
        }
        finally
        {
            Interlocked.Decrement(ref waiting);
        }
    }

    public void Dispose() => listener.Dispose();
}
