using net.tamrel.vorsk.schema;
using Tamrel.Network;

namespace Vorsk.Server.Tests;

/// <summary>Someone who plays by requests alone, sent as the game sends them.</summary>
sealed class Player(GameServer server) : IDisposable
{
    static readonly ProtocolLog NoLog = new(static _ => { }, static _ => { });

    readonly HttpClient http = new(new SocketsHttpHandler { UseCookies = false }) { BaseAddress = server.Address };

    public string? Token { get; set; }

    /// <summary>The code of the last answer.</summary>
    public NETWORKCONSTANTS Result { get; private set; }

    public string? AssetVersion { get; private set; }

    /// <returns>Null for a refusal.</returns>
    public async Task<T?> Ask<T>(Message<T> message) where T : class
    {
        var answer = await Send(message);
        (Result, AssetVersion) = ((NETWORKCONSTANTS)answer.Result, answer.AssetVersion);
        if (Result != NETWORKCONSTANTS.SUCCESS) return null;
        byte[] table = server.Keys.UnpackResponse([.. answer.Data.Select(part => (byte)part)]);
        return typeof(T) == typeof(byte[]) ? (T)(object)table : PlainTable.Read<T>(table, NoLog)!;
    }

    async Task<BaseMessageResponseT> Send(MessageBase message)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{(message.Debug ? "debug" : "api")}/{message.Path}");
        request.Headers.Add("v", TestServer.Version);
        if (Token is not null) request.Headers.Add("Cookie", $"vk={Token}");
        string data = Convert.ToBase64String(server.Keys.PackRequest(message.Pack()));
        request.Content = new FormUrlEncodedContent([new("data", data)]);
        using var response = await http.SendAsync(request);
        response.EnsureSuccessStatusCode();
        return PlainTable.Read<BaseMessageResponseT>(await response.Content.ReadAsByteArrayAsync(), NoLog)!;
    }

    public void Dispose() => http.Dispose();
}
