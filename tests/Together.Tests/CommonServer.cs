using Tamrel.Network;

namespace Vorsk.Together.Tests;

/// <summary>A developers' server in this process, which goes by the time of its clients. Its data go with it.</summary>
sealed class CommonServer : IAsyncDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorsk-").FullName;

    public GameServer Server { get; private set; } = null!;

    public static async Task<CommonServer> Start(CommonTime time)
    {
        var started = new CommonServer();
        started.Server = await GameServer.StartAsync(new()
        {
            DataFolder = started.folder,
            ContentFolder = ContentFolder.Roots[^1],
            Version = BuildInfo.Current.Version,
            Developer = true,
            Clock = time,
        });
        return started;
    }

    public async ValueTask DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }
}
