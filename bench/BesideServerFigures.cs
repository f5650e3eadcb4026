using Vorsk.Engine;
using Vorsk.Server;

/// <summary>The battle of <see cref="MissionFigures"/> with the game's server in the same process.</summary>
static class BesideServerFigures
{
    public static IEnumerable<string> Run()
    {
        string folder = Directory.CreateTempSubdirectory("vorsk-").FullName;
        var server = Start(folder);
        try { return [.. MissionFigures.Measure("battle-frame-server", static _ => { })]; }
        finally
        {
            server.DisposeAsync().AsTask().Wait();
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <param name="folder">For its players.</param>
    public static GameServer Start(string folder) =>
        GameServer.StartAsync(new() { DataFolder = folder, ContentFolder = ContentFolder.Roots[^1], Version = "1" }).Result;
}
