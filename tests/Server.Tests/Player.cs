using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.debug;
using Tamrel.Network;

namespace Vorsk.Server.Tests;

/// <summary>
/// Someone who plays by requests alone, sent as the game sends them. He notes what he is told, as the game does.
/// </summary>
sealed class Player(TestServer world, Uri address, EnvelopeKeys keys, SocketsHttpHandler? way = null) : IDisposable
{
    readonly HttpClient http = new(way ?? new() { UseCookies = false }) { BaseAddress = address };

    public Player(TestServer world, GameServer server) : this(world, server.Address, server.Keys, server.JoinCode?.Connect()) { }

    public Uri Address => address;
    public HttpMessageInvoker Way => http;
    public long Id { get; set; }
    public string? Token { get; set; }
    public string Version { get; set; } = TestServer.Version;
    public string? AssetVersion { get; set; }

    /// <summary>What the notes of all answers add up to.</summary>
    public Dictionary<long, long> Items { get; } = [];

    /// <summary>The order of all notes, as they came.</summary>
    public List<long> Orders { get; } = [];

    public long Experience { get; set; }
    public long Level { get; set; } = 1;
    public Energy Energy { get; set; }

    /// <summary>Asks for something that the server grants.</summary>
    public async Task<T> Ask<T>(Message<T> message, string? id = null) where T : class
    {
        var (result, table) = await Send(message, id);
        Assert.True(result == NETWORKCONSTANTS.SUCCESS, $"{message.Path}: {result}");
        return typeof(T) == typeof(byte[]) ? (T)(object)table : PlainTable.Read<T>(table, world.ProtocolLog)!;
    }

    /// <summary>Asks for something that the server refuses. Nothing has changed after it.</summary>
    public async Task Refused(NETWORKCONSTANTS code, MessageBase message)
    {
        string before = world.Dump();
        Assert.Equal((message.Path, code), (message.Path, (await Send(message)).Result));
        Assert.Equal(before, world.Dump());
    }

    /// <param name="id">The same for a message that is sent again.</param>
    public async Task<(NETWORKCONSTANTS Result, byte[] Table)> Send(MessageBase message, string? id = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{(message.Debug ? "debug" : "api")}/{message.Path}");
        request.Headers.Add("v", Version);
        if (AssetVersion is not null) request.Headers.Add("a", AssetVersion);
        if (Token is not null) request.Headers.Add("Cookie", $"vk={Token}");
        if (id is not null) request.Headers.Add("r", id);
        string data = Convert.ToBase64String(keys.PackRequest(message.Pack()));
        request.Content = new FormUrlEncodedContent([new("data", data)]);
        using var response = await http.SendAsync(request);
        response.EnsureSuccessStatusCode();
        var answer = PlainTable.Read<BaseMessageResponseT>(await response.Content.ReadAsByteArrayAsync(), world.ProtocolLog)!;
        AssetVersion = answer.AssetVersion;
        if (answer.Result != 0) return ((NETWORKCONSTANTS)answer.Result, []);
        lock (Items) Note(answer.Diff ?? new());
        return (NETWORKCONSTANTS.SUCCESS, keys.UnpackResponse([.. answer.Data.Select(part => (byte)part)]));
    }

    /// <summary>As developers give themselves things.</summary>
    public Task Get(long item, int number) =>
        Ask(new AnyMessage<RequestDebugAddItemT>("debug-add-item", new() { ItemId1 = item, Quantity1 = number }));

    /// <summary>As far as heroes can rise.</summary>
    public async Task Raise(long hero)
    {
        await Get(300_000 + hero, 1000);
        await Get(800003, 1000);
        for (int rank = 2; rank <= 6; rank++) await Ask(new HeroRankUp(hero));
        Assert.Equal(60, (await Ask(new HeroLevel(hero, [(800003, 1000)]))).Level);
    }

    void Note(DiffResultMessageT notes)
    {
        if (notes.Order != 0) Orders.Add(notes.Order);
        foreach (var energy in notes.Energy ?? []) Energy = new(energy.CurValue, energy.LastUpdateTime);
        foreach (var experience in notes.Exp ?? []) Experience = experience.Current;
        foreach (var item in notes.Item ?? []) Items[item.ItemId] = item.Number;
        foreach (var level in notes.Level ?? []) Level = level.Current;
    }

    public void Dispose() => http.Dispose();
}

/// <summary>Any request, for which the game has no message of its own.</summary>
sealed class AnyMessage<T>(string path, T request) : Message<T, byte[]>(path, request) where T : class;
