using System.Diagnostics;
using System.Net;
using System.Net.NetworkInformation;
using Core;
using endpoint;
using Vorsk.Client;
using Vorsk.Engine;

namespace Vorsk.Game.Tests;

public sealed class OwnServerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>The run of the tests fails if the first fault counts as one that nobody looked at.</summary>
    [Fact]
    public async Task WhoeverNeedsAServerThatDidNotStartHearsWhyAndCanTryAgain()
    {
        DataFolder.Root = folder;
        File.WriteAllText(Path.Join(folder, "server"), "in the way");
        await using var server = new OwnServer(developer: false);
        ((IAsyncResult)server.Find()).AsyncWaitHandle.WaitOne();
        Assert.Equal("#MBOX_MSG_DISKACCESSERROR", (await Assert.ThrowsAsync<NoServerException>(server.Find)).TextKey);
        File.Delete(Path.Join(folder, "server"));
        Assert.True((await server.Find()).IsOwn);
    }

    /// <summary>With another key, the log-ins that are stored for friends' servers could not be read.</summary>
    [Fact]
    public void AllServersKnowThisMachineByOneKey()
    {
        SingleInstances.Isolate();
        DataFolder.Root = folder;
        GuestPass.Parse($"friend.example/{new string('a', 32)}").EnterFolder();
        Assert.True(MachineKey.Current.CanBeUsed);
        Assert.True(File.Exists(Path.Join(folder, "machine.key")));
    }

    /// <summary>The file alone would lack the latest players, and hosts copy it alone.</summary>
    [Fact]
    public async Task AHostWhoClosesTheTerminalHasAllPlayersInOneFile()
    {
        if (await Host(IPAddress.Loopback) is null) return;
        Assert.Equal("vorsk.db", Path.GetFileName(Assert.Single(Directory.GetFiles(Path.Join(folder, "server")))));
    }

    /// <summary>By the name localhost a friend would look for the server on his own machine.</summary>
    [Fact]
    public async Task FriendsAreToldAnotherWayThanWhoeverPlaysOnTheHostsMachine()
    {
        // Without a network a machine may know itself only as localhost, and no friend finds it.
        if (!NetworkInterface.GetIsNetworkAvailable() || await Host(IPAddress.IPv6Any) is not { } told) return;
        var ways = told.Split('\n').Where(static line => line.Contains("--connect"));
        Assert.Equal(2, ways.Select(static line => line.Split(' ')[^1]).Distinct().Count());
    }

    /// <summary>Runs a server until its terminal is closed.</summary>
    /// <returns>What its host reads there; null where nobody can close a terminal.</returns>
    async Task<string?> Host(IPAddress address)
    {
        // Tests that were begun with nohup don't hear of it, nor does any program that they start.
        if (OperatingSystem.IsWindows() || !HangUp("$$")) return null;
        DataFolder.Root = folder;
        var (terminal, told) = (Console.Out, new StringWriter());
        Console.SetOut(told);
        try
        {
            var run = HostedServer.Run(new(address, 0), developer: false);
            HangUp($"{Environment.ProcessId}");
            await run;
        }
        finally { Console.SetOut(terminal); }
        return $"{told}";
    }

    /// <returns>Whether the shell that tells the process has ended by it.</returns>
    static bool HangUp(string process)
    {
        using var shell = Process.Start("sh", ["-c", $"kill -HUP {process}"]);
        shell.WaitForExit();
        return shell.ExitCode != 0;
    }
}
