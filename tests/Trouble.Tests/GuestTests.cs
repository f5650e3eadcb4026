using System.Net;
using Core;
using Microsoft.Data.Sqlite;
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
    [InlineData("a newer game", "The server has a newer version", "2.0")]
    [InlineData("an older game", "The server has another version", "0.1")]
    public void AGuestReadsWhatIsWrongAndGoesOnOnceItIsMended(string found, string told, string? version = null) => screen.Run(window =>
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
            ? null : Host(version is null ? "stranger" : "friend", port, version))
        {
            game.Until(() => game.Box is not null, "a box");
            Assert.Contains(told, game.Box);
        }
        using var mended = Host("friend", port);
        game.ComeHome();
    });

    /// <summary>The energy of a battle that broke down with it, for example, from which the player comes home.</summary>
    [Fact]
    public void WhatAServerGivesBackIsSeenOnceItIsThereAgain() => screen.Run(window =>
    {
        var first = Host("friend");
        var address = first.Server.Address;
        var pass = new GuestPass(address.Host, address.Port, first.Server.JoinCode!);
        using var game = new PlayedGame(window, Path.Join(folder, "guest"), pass.Connect());
        game.ComeHome();
        game.WaitForFriends();
        first.Dispose();
        App.StateManager.GoToState<AppStates.HomeAppState>();
        game.Until(() => game.Box is not null, "a box");
        using (var database = new SqliteConnection($"Data Source={Path.Join(folder, "friend", "server", "vorsk.db")};Pooling=False"))
        {
            database.Open();
            using var command = database.CreateCommand();
            command.CommandText = "UPDATE player SET energy = 7";
            command.ExecuteNonQuery();
        }
        using var second = Host("friend", address.Port);
        game.Until(() =>
        {
            if (game.Box is not null) game.Answer(0);
            return App.Player.Energy == 7;
        }, "the energy");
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
