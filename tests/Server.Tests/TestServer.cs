namespace Vorsk.Server.Tests;

static class TestServer
{
    public const string Version = "1.0";

    public static Task<GameServer> Start(string folder) =>
        GameServer.StartAsync(new() { DataFolder = folder, ContentFolder = folder, Version = Version });
}
