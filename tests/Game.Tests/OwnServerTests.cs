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
}
