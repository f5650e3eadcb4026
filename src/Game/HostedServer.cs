using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Tamrel.Network;
using Vorsk.Engine;
using Vorsk.Server;

namespace Vorsk.Game;

/// <summary>The server without a game, for friends on other machines. It runs until somebody ends the program.</summary>
static class HostedServer
{
    /// <exception cref="IOException">The address or the players' file can't be used.</exception>
    public static async Task Run(IPEndPoint address, bool developer)
    {
        // Games on this machine delete old logs, and would take that of a server that runs for long.
        using var log = new LogFile(DataFolder.Get("server/logs"));
        var end = new TaskCompletionSource();
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminalClosed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Stop);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        await using var server = await GameServer.StartAsync(new()
        {
            Address = address,
            HasGuests = true,
            DataFolder = DataFolder.Root,
            ContentFolder = ContentFolder.Roots[^1],
            Version = BuildInfo.Current.Version,
            Developer = developer,
            Log = new(Log.Info, Log.Warning),
        });
        Invite(server, isEverywhere: address.Address.Equals(IPAddress.IPv6Any) || address.Address.Equals(IPAddress.Any));
        await end.Task;

        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true;
            end.TrySetResult();
        }
    }

    /// <summary>The code goes to the console alone, never into a log.</summary>
    static void Invite(GameServer server, bool isEverywhere)
    {
        var here = new GuestPass(server.Address.Host, server.Address.Port, server.JoinCode!);
        var there = isEverywhere ? here with { Host = AddressInNetwork()?.ToString() ?? Dns.GetHostName() } : here;
        Console.WriteLine($"""
            Vorsk's server is running; Ctrl+C ends it.
              Your friends type   ./play --connect {there}
              On this machine     ./play --connect {here}
            """);
    }

    /// <summary>The address by which machines nearby know this one; those of cards that lead further come first.</summary>
    static IPAddress? AddressInNetwork() => NetworkInterface.GetAllNetworkInterfaces()
        .Where(card => card.OperationalStatus == OperationalStatus.Up
            && card.NetworkInterfaceType != NetworkInterfaceType.Loopback)
        .Select(card => card.GetIPProperties())
        .OrderByDescending(card => card.GatewayAddresses.Count)
        .SelectMany(card => card.UnicastAddresses)
        .Select(found => found.Address)
        .FirstOrDefault(found => found.AddressFamily == AddressFamily.InterNetwork);
}
