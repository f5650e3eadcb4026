using System.Net;
using System.Net.Sockets;
using System.Text;
using net.tamrel.vorsk.schema;
using Tamrel.Network;

namespace Vorsk.Server.Tests;

public sealed class BadInputTests
{
    const int Tries = 2000;

    static readonly KeyValuePair<string, string> Empty = new("data", "");

    static CancellationToken Cancel => TestContext.Current.CancellationToken;

    [Fact]
    public async Task DamagedRequestsAreRefusedAndTheNextGoodOneIsAnswered()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        var server = await world.Start();
        using var http = new HttpClient(new SocketsHttpHandler { UseCookies = false }) { BaseAddress = server.Address };
        var random = new Random(1);
        var requests = RequestTable.All.Where(request => request.Path is not ("register" or "unbind-account"))
            .Select(request => request.Path).ToArray();
        byte[] good = new StartMission(101010101, 0).Pack();
        for (int i = 0; i < Tries; i++)
        {
            byte[] table = [.. good];
            table[random.Next(table.Length)] = (byte)random.Next(256);
            byte[] envelope = server.Keys.PackRequest(random.Next(2) == 0 ? table[..random.Next(table.Length)] : table);
            if (random.Next(3) == 0) envelope[random.Next(envelope.Length)] ^= 1;
            string data = random.Next(10) == 0 ? "no Base64" : Convert.ToBase64String(envelope);
            using var answer = await Post(requests[random.Next(requests.Length)], [new("data", data)]);
            Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
            byte[] body = await answer.Content.ReadAsByteArrayAsync(Cancel);
            Assert.NotEqual((int)NETWORKCONSTANTS.ERROR, PlainTable.Read<BaseMessageResponseT>(body, world.ProtocolLog)!.Result);
        }
        await player.Ask(new MyInfo());

        KeyValuePair<string, string>[][] tooMuch = [[new("data", new('x', 70_000))], [Empty, Empty, Empty]];
        foreach (var form in tooMuch)
        {
            using var answer = await Post("my-info", form);
            Assert.Equal(HttpStatusCode.RequestEntityTooLarge, answer.StatusCode);
        }
        using (var answer = await Post("nothing", [])) Assert.Equal(HttpStatusCode.NotFound, answer.StatusCode);

        string log = world.Log;
        Assert.DoesNotContain(player.Token!, log);
        Assert.DoesNotContain("device", log);
        var keys = server.Keys;
        foreach (string key in new[] { keys.ClientCipherKey, keys.ServerCipherKey, keys.ClientSignKey, keys.ServerSignKey })
            Assert.DoesNotContain(key, log);

        async Task<HttpResponseMessage> Post(string path, KeyValuePair<string, string>[] form)
        {
            using var request =
                new HttpRequestMessage(HttpMethod.Post, $"api/{path}") { Content = new FormUrlEncodedContent(form) };
            request.Headers.Add("v", TestServer.Version);
            request.Headers.Add("Cookie", $"vk={player.Token}");
            return await http.SendAsync(request, Cancel);
        }
    }

    [Theory]
    [InlineData("/content/../server/vorsk.db"), InlineData("/content/%2e%2e/%2e%2e/etc/passwd")]
    [InlineData("/content/gamedata//etc/passwd"), InlineData("/")]
    public async Task NoPathLeadsOutOfTheContent(string path)
    {
        await using var world = new TestServer();
        var server = await world.Start();
        using var socket = new TcpClient();
        await socket.ConnectAsync(server.Address.Host, server.Address.Port, Cancel);
        await using var stream = socket.GetStream();
        string request = $"GET {path} HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n\r\n";
        await stream.WriteAsync(Encoding.ASCII.GetBytes(request), Cancel);
        using var reader = new StreamReader(stream);
        Assert.StartsWith("HTTP/1.1 404", await reader.ReadToEndAsync(Cancel));
    }
}
