using System.Diagnostics;
using System.Net;
using endpoint;
using Vorsk.Engine;

namespace Vorsk.Game.Tests;

public sealed class OwnServerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>The run of the tests fails if the first fault counts as one that nobody looked at.</summary>
    [Fact]
    public async Task WhoeverNeedsAServerThatDidNotStartHearsWhy()
    {
        DataFolder.Root = folder;
        File.WriteAllText(Path.Join(folder, "server"), "in the way");
        await using var server = new OwnServer(developer: false);
        ((IAsyncResult)server.Find()).AsyncWaitHandle.WaitOne();
        Assert.Equal("#MBOX_MSG_DISKACCESSERROR", (await Assert.ThrowsAsync<NoServerException>(server.Find)).TextKey);
    }

    /// <summary>The file alone would lack the latest players, and hosts copy it alone.</summary>
    [Fact]
    public async Task AHostWhoClosesTheTerminalHasAllPlayersInOneFile()
    {
        // Tests that were begun with nohup don't hear of it, nor does any program that they start.
        if (OperatingSystem.IsWindows() || !HangUp("$$")) return;
        DataFolder.Root = folder;
        var run = HostedServer.Run(new(IPAddress.Loopback, 0), developer: false);
        HangUp($"{Environment.ProcessId}");
        await run;
        Assert.Equal("vorsk.db", Path.GetFileName(Assert.Single(Directory.GetFiles(Path.Join(folder, "server")))));
    }

    /// <returns>Whether the shell that tells the process has ended by it.</returns>
    static bool HangUp(string process)
    {
        using var shell = Process.Start("sh", ["-c", $"kill -HUP {process}"]);
        shell.WaitForExit();
        return shell.ExitCode != 0;
    }
}
