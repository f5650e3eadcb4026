using endpoint;
using Tamrel.Network;
using Vorsk.Engine;
using Vorsk.Server;

namespace Vorsk.Game;

/// <summary>
/// The server that the game brings along. It runs in the background from the first picture on until the game ends.
/// </summary>
/// <param name="developer">It grants what developers ask for.</param>
sealed class OwnServer(bool developer) : IAsyncDisposable
{
    // A proxy of the system would send requests to this machine elsewhere.
    readonly SocketsHttpHandler handler = new() { UseProxy = false, UseCookies = false };
    readonly string dataFolder = DataFolder.Root;
    GameServer? server;
    Task<ServerLink>? start;

    public HurriedClock Clock { get; } = new();

    /// <summary>The way to the server, once it runs. One that could not start is started again.</summary>
    public Task<ServerLink> Find()
    {
        if (start is not (null or { IsFaulted: true })) return start;
        start = Task.Run(Start);
        // Nobody may wait for the first start. Whoever needs the server then has it started again, and tells why that fails.
        _ = start.ContinueWith(static failed => failed.Exception, TaskContinuationOptions.OnlyOnFaulted);
        return start;
    }

    public async ValueTask DisposeAsync()
    {
        if (start is not null) await start.ContinueWith(static _ => { }, TaskScheduler.Default);
        if (server is not null) await server.DisposeAsync();
        handler.Dispose();
    }

    async Task<ServerLink> Start()
    {
        try
        {
            server = await GameServer.StartAsync(new()
            {
                DataFolder = dataFolder,
                ContentFolder = ContentFolder.Roots[^1],
                Version = BuildInfo.Current.Version,
                Developer = developer,
                Clock = Clock,
                Log = new(Log.Info, Log.Warning),
            });
        }
        catch (NewerDataException e) { throw new NoServerException("#SERVER_NEWER_DATA", e); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new NoServerException("#MBOX_MSG_DISKACCESSERROR", e);
        }
        await Warm(server.Address);
        return new(server.Address, server.Keys, handler) { IsOwn = true };
    }

    /// <summary>The first request of a program takes long, so one is made before anybody waits for it.</summary>
    async Task Warm(Uri address)
    {
        using var client = new HttpClient(handler, disposeHandler: false);
        using var answer = await client.GetAsync(address);
    }
}
