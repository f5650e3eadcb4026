using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>A running server of the game. Several may run at once, also on the same data.</summary>
public sealed class GameServer : IAsyncDisposable
{
    const int MostBytesOfRequest = 64 * 1024;

    readonly WebApplication web;
    readonly Realm realm;

    GameServer(WebApplication web, Realm realm, JoinCode? code, EnvelopeKeys keys)
    {
        (this.web, this.realm, JoinCode, Keys) = (web, realm, code, keys);
        var listening = web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!;
        var found = new Uri(listening.Addresses.First());
        Address = found.Host is "[::]" or "0.0.0.0" ? new UriBuilder(found) { Host = "localhost" }.Uri : found;
    }

    /// <summary>Where clients on this machine find it.</summary>
    public Uri Address { get; }

    /// <summary>What clients need to talk with it.</summary>
    public EnvelopeKeys Keys { get; }

    /// <summary>Battles of several players that run or are about to.</summary>
    public int Battles => realm.Rooms.Count;

    /// <summary>The players' file.</summary>
    internal Database Database => realm.Database;

    /// <summary>Lets guests in; it stays as long as the players do. Null for a server without guests.</summary>
    public JoinCode? JoinCode { get; }

    /// <exception cref="IOException">The address or the players' file can't be used; the message says why.</exception>
    public static async Task<GameServer> StartAsync(GameServerOptions options)
    {
        if (!options.HasGuests && !IPAddress.IsLoopback(options.Address.Address))
            throw new ArgumentException("Only a server with a join code may be open to other machines.", nameof(options));
        var database = Database.Open(Path.Combine(options.DataFolder, "server"), options.Log);
        try
        {
            var code = options.HasGuests ? JoinCode.Parse(database.Keep("join", JoinCode.Generate().Text)) : null;
            var keys = code?.Keys ?? EnvelopeKeys.Generate();
            var web = Build(options, code);
            web.UseWebSockets(new()
            {
                KeepAliveInterval = LineTimes.BetweenSigns,
                // A game's own server is silent only while the whole machine hangs.
                KeepAliveTimeout = options.HasGuests ? LineTimes.LongestSilence : Timeout.InfiniteTimeSpan,
            });
            var realm = new Realm(options, database);
            realm.Change(0, Fees.GiveAllBack);
            web.Run(Answers(realm, keys));
            await web.StartAsync();
            return new GameServer(web, realm, code, keys);
        }
        catch (Exception e)
        {
            database.Dispose();
            if (e is SocketException) throw new IOException($"The server can't listen on {options.Address}: {e.Message}", e);
            throw;
        }
    }

    static WebApplication Build(GameServerOptions options, JoinCode? code)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            if (options.Address.Address.Equals(IPAddress.IPv6Any)) kestrel.ListenAnyIP(options.Address.Port, Secure);
            else kestrel.Listen(options.Address, Secure);
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = MostBytesOfRequest;
        });
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        return builder.Build();

        void Secure(ListenOptions address)
        {
            address.Protocols = HttpProtocols.Http1;
            if (code is not null) address.UseHttps(ServerCertificate.Make(code));
        }
    }

    static RequestDelegate Answers(Realm realm, EnvelopeKeys keys)
    {
        var requests = new RequestHandler(realm, keys);
        return context => context.Request.Path.Value!.Split('/') switch
        {
            ["", "api" or "debug", ..] => requests.Answer(context),
            ["", "content", ..] => realm.Content.Answer(context),
            ["", "env", _, "buildConfig.json"] => ContentFiles.AnswerBuildConfig(context, realm.Environment),
            ["", "connector"] when context.WebSockets.IsWebSocketRequest => realm.Connector.Answer(context),
            ["", "party"] when context.WebSockets.IsWebSocketRequest => realm.PartyHub.Answer(context),
            ["", "relay"] when context.WebSockets.IsWebSocketRequest => realm.Rooms.Answer(context),
            _ => NotFound(context),
        };
    }

    static Task NotFound(HttpContext context)
    {
        context.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    public async ValueTask DisposeAsync()
    {
        await realm.Rooms.Close();
        // Without a deadline it waits half a minute for connections that are open.
        using var deadline = new CancellationTokenSource(TimeSpan.FromSeconds(0.5));
        await web.StopAsync(deadline.Token);
        await web.DisposeAsync();
        realm.Database.Dispose();
    }

    /// <summary>Leaves the signals that end a program to the program.</summary>
    sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
