namespace Vorsk.Server.Tests;

public sealed class AccountTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorsk-").FullName;

    [Fact]
    public async Task A_device_finds_its_account_again()
    {
        ulong first;
        await using (var server = await TestServer.Start(folder))
        {
            using var player = new Player(server);
            Assert.NotEqual(0, (await player.Ask(new GetServerTime()))!.Server);
            first = (await player.Ask(new Register("device")))!.UserId;
        }
        await using (var server = await TestServer.Start(folder))
        {
            using var player = new Player(server);
            Assert.Equal(first, (await player.Ask(new Register("device")))!.UserId);
            Assert.NotEqual(first, (await player.Ask(new Register("another")))!.UserId);
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
