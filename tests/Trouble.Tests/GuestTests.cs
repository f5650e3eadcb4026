using System.Net;
using Tamrel.Network;
using Vorsk.Engine;
using Vorsk.Engine.Tests;
using Vorsk.Game;
using Vorsk.Server;

namespace Vorsk.Trouble.Tests;

/// <summary>Whoever plays on a friend's server reads what is wrong with it. Once it is mended, a press or two go on.</summary>
[Collection("Window")]
public sealed class GuestTests(OffscreenWindow screen) : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("nobody", "Nobody is there.")]
    [InlineData("a stranger's server", "The code does not fit this server.")]
    [InlineData("a newer game", "This version is too old to play.")]
    public void AGuestReadsWhatIsWrongAndGoesOnOnceItIsMended(string found, string told) => screen.Run(window =>
    {
        int port;
        GuestPass pass;
        using (var first = Host("friend"))
        {
            port = first.Server.Address.Port;
            pass = new(first.Server.Address.Host, port, first.Server.JoinCode!);
        }
        using var game = new PlayedGame(window, Path.Join(folder, "guest"), pass.Connect());
        using (found == "nobody"
            ? null : Host(found == "a newer game" ? "friend" : "stranger", port, found == "a newer game" ? "2" : null))
        {
            game.Until(() => game.Box is not null, "a box");
            Assert.Contains(told, game.Box);
        }
        using var mended = Host("friend", port);
        game.ComeHome();
    });

    RunningServer Host(string name, int port = 0, string? version = null) => new(new()
    {
        Address = new(IPAddress.Loopback, port),
        HasGuests = true,
        DataFolder = Path.Join(folder, name),
        ContentFolder = ContentFolder.Roots[^1],
        Version = version ?? BuildInfo.Current.Version,
    });

    sealed class RunningServer(GameServerOptions options) : IDisposable
    {
        public GameServer Server { get; } = Task.Run(() => GameServer.StartAsync(options)).Result;

        public void Dispose() => Task.Run(async () => await Server.DisposeAsync()).Wait();
    }
}
