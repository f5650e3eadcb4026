using Microsoft.Data.Sqlite;

namespace Vorsk.Server.Tests;

public sealed class DatabaseTests
{
    /// <param name="from">Where the damage begins; SQLite opens a file whose beginning is sound.</param>
    [Theory]
    [InlineData(0), InlineData(20_000)]
    public async Task ADamagedFileIsSetAsideAndCountsAsLost(int from)
    {
        await using var world = new TestServer();
        await (await world.Start()).DisposeAsync();
        byte[] damaged = await File.ReadAllBytesAsync(world.Database, TestContext.Current.CancellationToken);
        damaged.AsSpan(from).Fill((byte)'x');
        await File.WriteAllBytesAsync(world.Database, damaged, TestContext.Current.CancellationToken);
        await world.Start();
        using var player = await world.Join();
        string kept = Directory.GetFiles(Path.GetDirectoryName(world.Database)!, "*.damaged-*").Order().First();
        Assert.Equal(damaged, await File.ReadAllBytesAsync(kept, TestContext.Current.CancellationToken));
        Assert.Contains("damaged", world.Log);
    }

    /// <summary>Windows moves no file that is open. By the time a server runs, garbage collection may have closed it.</summary>
    [Fact]
    public async Task ADamagedFileIsClosedBeforeItIsSetAside()
    {
        if (!OperatingSystem.IsLinux()) return;
        await using var world = new TestServer();
        await File.WriteAllTextAsync(Path.Combine(world.Folder, "vorsk.db"), "damaged", TestContext.Current.CancellationToken);
        using var database = Database.Open(world.Folder, world.ProtocolLog);
        string kept = Assert.Single(Directory.GetFiles(world.Folder, "*.damaged-*"));
        Assert.DoesNotContain(kept, Directory.GetFiles("/proc/self/fd").Select(static open => new FileInfo(open).LinkTarget));
    }

    [Fact]
    public async Task AFileOfANewerVersionIsLeftAlone()
    {
        await using var world = new TestServer();
        await (await world.Start()).DisposeAsync();
        using (var connection = new SqliteConnection($"Data Source={world.Database};Pooling=False"))
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = "PRAGMA user_version = 1000";
            command.ExecuteNonQuery();
        }
        string before = world.Dump();
        Assert.Contains("newer version", (await Assert.ThrowsAsync<NewerDataException>(world.Start)).Message);
        Assert.Equal(before, world.Dump());
    }

    [Fact]
    public async Task AFullDiskIsToldAsSuchAndCostsNoConnection()
    {
        await using var world = new TestServer();
        using var database = Database.Open(world.Folder, world.ProtocolLog);
        var fault = Assert.Throws<SqliteException>(() =>
        {
            using var transaction = database.Begin(changes: true);
            transaction.RunScript("PRAGMA max_page_count = 1");
            transaction.Run($"INSERT INTO meta (name, value) VALUES ({"much"}, {new string('x', 1 << 20)})");
        });
        Assert.Contains("full", fault.Message);
        // By its limit one knows the connection again.
        using var next = database.Begin(changes: true);
        Assert.InRange(next.Number($"PRAGMA max_page_count")!.Value, 1, 1000);
    }

    /// <summary>A backup may hold it for a while. A game that heard of another fault would not ask again.</summary>
    [Fact]
    public async Task AFileThatIsInUseIsAFaultThatMayPass()
    {
        await using var world = new TestServer();
        using var database = Database.Open(world.Folder, world.ProtocolLog);
        using var first = database.Begin(changes: true);
        Assert.True(Database.MayPass(Assert.Throws<SqliteException>(() => database.Begin(changes: true))));
    }

    /// <summary>Otherwise somebody pays for getting up and stays on the ground, or gets up without paying.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public async Task OnlyWhatWasNotKeptIsUndone(bool isKept)
    {
        await using var world = new TestServer();
        using var database = Database.Open(world.Folder, world.ProtocolLog);
        bool isUndone = false;
        using (var transaction = database.Begin(changes: true))
        {
            transaction.Undone += () => isUndone = true;
            if (isKept) transaction.Commit();
        }
        Assert.Equal(!isKept, isUndone);
    }

    [Fact]
    public async Task AFileThatCannotBeOpenedIsToldByItsName()
    {
        await using var world = new TestServer();
        Directory.CreateDirectory(world.Database + "-wal");
        Assert.Contains(world.Database, (await Assert.ThrowsAsync<IOException>(world.Start)).Message);
    }

    [Fact]
    public async Task OnlyItsOwnerCanReadTheFile()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        if (OperatingSystem.IsWindows()) return;
        foreach (string file in Directory.GetFiles(Path.Combine(world.Folder, "server")))
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }
}
