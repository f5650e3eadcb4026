using System.Net;
using System.Text;
using Microsoft.Data.Sqlite;
using net.tamrel.vorsk.schema.debug;
using Tamrel.Network;

namespace Vorsk.Server.Tests;

/// <summary>Servers on a database of their own, which goes with them.</summary>
sealed class TestServer : IAsyncDisposable
{
    public const string Version = "1.0";

    readonly List<GameServer> started = [];
    readonly StringBuilder log = new();

    public TestServer() => ProtocolLog = new(Write, Write);

    public string Folder { get; } = Directory.CreateTempSubdirectory("vorsk-").FullName;

    public TestClock Clock { get; init; } = new();

    public Random Chance { get; init; } = Random.Shared;

    public bool Developer { get; init; } = true;

    public bool HasGuests { get; init; }

    public ProtocolLog ProtocolLog { get; }

    /// <summary>All that was logged.</summary>
    public string Log
    {
        get { lock (log) return log.ToString(); }
    }

    void Write(string line)
    {
        lock (log) log.AppendLine(line);
    }

    public async Task<GameServer> Start()
    {
        var server = await GameServer.StartAsync(new()
        {
            DataFolder = Folder,
            ContentFolder = ContentFolder.Roots[^1],
            Version = Version,
            Developer = Developer,
            HasGuests = HasGuests,
            Clock = Clock,
            Chance = Chance,
            Log = ProtocolLog,
        });
        started.Add(server);
        return server;
    }

    /// <summary>Somebody who has logged in, on the server that was started last.</summary>
    public async Task<Player> Join(string device = "device")
    {
        var player = new Player(this, started.LastOrDefault() ?? await Start());
        var account = await player.Ask(new Register(device));
        (player.Id, player.Token) = ((long)account.UserId, account.Token);
        return player;
    }

    /// <summary>Somebody who lacks nothing but heroes.</summary>
    public async Task<Player> JoinRich(string device = "rich")
    {
        var player = await Join(device);
        await player.Ask(new AnyMessage<RequestDebugAddDiamondT>("debug-add-diamond", new() { Quantity = 100_000 }));
        await player.Ask(new AnyMessage<RequestDebugAddGoldT>("debug-add-gold", new() { Quantity = 10_000_000 }));
        await player.Ask(new AnyMessage<RequestDebugAddPlayerLevelT>("debug-add-player-level", new() { Level = 35 }));
        return player;
    }

    /// <summary>Asks for something until the disk is full, and for the last one again when there is room.</summary>
    /// <param name="ask">Gets the id of the request.</param>
    /// <returns>How often it was granted.</returns>
    public async Task<int> FillDisk(Func<string, Task> ask)
    {
        LimitDatabase(pages: 1);
        for (int granted = 0; granted < 2000; granted++)
        {
            try { await ask($"{granted}"); }
            catch (HttpRequestException fault)
            {
                Assert.Equal(HttpStatusCode.ServiceUnavailable, fault.StatusCode);
                LimitDatabase(pages: 1_000_000);
                await ask($"{granted}");
                return granted + 1;
            }
        }
        throw new InvalidOperationException("The disk never gets full.");
    }

    /// <summary>For each connection that the server has.</summary>
    void LimitDatabase(int pages)
    {
        var all = Enumerable.Range(0, 10).Select(_ => started[^1].Database.Begin(changes: false)).ToList();
        foreach (var one in all) one.RunScript($"PRAGMA max_page_count = {pages}");
        foreach (var one in all) one.Dispose();
    }

    public string Database => Path.Combine(Folder, "server", "vorsk.db");

    /// <summary>All that the database holds.</summary>
    public string Dump()
    {
        using var connection = new SqliteConnection($"Data Source={Database};Mode=ReadOnly;Pooling=False");
        connection.Open();
        var all = new StringBuilder();
        foreach (object[] table in Rows("SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite_%'"))
            foreach (object[] row in Rows($"SELECT * FROM {table[0]}"))
                all.Append(table[0]).Append(' ')
                    .AppendJoin(' ', row.Select(value => value is byte[] bytes
                        ? Convert.ToHexString(bytes) : value)).AppendLine();
        return all.ToString();

        List<object[]> Rows(string sql)
        {
            using var command = connection.CreateCommand();
            command.CommandText = sql;
            using var reader = command.ExecuteReader();
            var rows = new List<object[]>();
            while (reader.Read())
            {
                rows.Add(new object[reader.FieldCount]);
                reader.GetValues(rows[^1]);
            }
            return rows;
        }
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var server in started) await server.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
    }
}
