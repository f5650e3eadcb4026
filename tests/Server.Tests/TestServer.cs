using Tamrel.Network;
using Vorsk.Engine;

namespace Vorsk.Server.Tests;

/// <summary>A server with a database of its own, which goes with it.</summary>
sealed class TestServer : IAsyncDisposable
{
    public const string Version = "1.0";

    readonly List<IAsyncDisposable> started = [];

    public string Folder { get; } = Directory.CreateTempSubdirectory("vorsk-").FullName;

    public TestClock Clock { get; init; } = new();

    public bool Developer { get; init; }

    /// <summary>All that the servers wrote into their logs.</summary>
    public List<string> Log { get; } = [];

    /// <summary>Another one on the same data.</summary>
    public async Task<GameServer> Start()
    {
        var server = await GameServer.StartAsync(new()
        {
            DataFolder = Folder,
            ContentFolder = ContentFolder.Roots[^1],
            Version = Version,
            Developer = Developer,
            Clock = Clock,
            Log = new ProtocolLog(Write, Write),
        });
        started.Add(server);
        return server;
    }

    void Write(string line)
    {
        lock (Log) Log.Add(line);
    }

    /// <summary>Somebody new, who has logged in.</summary>
    public async Task<Player> Join(string device = "device")
    {
        var player = new Player(started.Count > 0 ? (GameServer)started[^1] : await Start());
        player.Token = (await player.Ask(new Register(device)))!.Token;
        return player;
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var server in started) await server.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
    }
}
