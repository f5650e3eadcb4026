using System.Diagnostics;
using System.Globalization;
using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.debug;
using net.tamrel.vorsk.schema.shop;
using Tamrel.Network;
using Vorsk.Engine;
using Vorsk.Server;

/// <summary>How long the game's own server lets players wait.</summary>
static class ServerFigures
{
    const int Purchases = 1000, Gold = 102001;

    static readonly ProtocolLog NoLog = new(static _ => { }, static _ => { });

    public static IEnumerable<string> Run()
    {
        string folder = Directory.CreateTempSubdirectory("vorsk-").FullName;
        try
        {
            return Measure(folder).Result;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static async Task<string[]> Measure(string folder)
    {
        long start = Stopwatch.GetTimestamp();
        await using var server = await GameServer.StartAsync(
            new() { DataFolder = folder, ContentFolder = ContentFolder.Roots[^1], Version = "1", Developer = true });
        using var handler = new SocketsHttpHandler { UseCookies = false, UseProxy = false };
        using var http = new HttpClient(handler) { BaseAddress = server.Address };
        string token = (await Ask<RequestRegisterT, ResponseRegisterT>("register", new() { DeviceId = "bench" })).Token;
        double started = Stopwatch.GetElapsedTime(start).TotalMilliseconds;

        http.DefaultRequestHeaders.Add("Cookie", $"vk={token}");
        await Send("debug-add-diamond", new RequestDebugAddDiamondT { Quantity = 1_000_000 });
        double[] times = new double[Purchases];
        for (int i = 0; i < Purchases; i++)
        {
            start = Stopwatch.GetTimestamp();
            await Ask<RequestShopBuyT, ResponseShopBuyT>("shop-buy", new() { ShopId = Gold });
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return
        [
            string.Create(CultureInfo.InvariantCulture, $"server-start-ms: {started:0} ms"),
            string.Create(CultureInfo.InvariantCulture, $"server-request-ms: {times[Purchases / 2]:0.00} ms"),
        ];

        async Task<TAnswer> Ask<TAsked, TAnswer>(string path, TAsked table) where TAsked : class where TAnswer : class =>
            PlainTable.Read<TAnswer>(await Send(path, table), NoLog)!;

        async Task<byte[]> Send<T>(string path, T table) where T : class
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, $"api/{path}");
            request.Headers.Add("v", "1");
            request.Headers.Add("r", $"{Guid.NewGuid()}");
            string data = Convert.ToBase64String(server.Keys.PackRequest(PlainTable.Write(table)));
            request.Content = new FormUrlEncodedContent([new("data", data)]);
            using var response = await http.SendAsync(request);
            var answer = PlainTable.Read<BaseMessageResponseT>(await response.Content.ReadAsByteArrayAsync(), NoLog)!;
            return answer.Result == 0
                ? server.Keys.UnpackResponse([.. answer.Data.Select(part => (byte)part)])
                : throw new InvalidOperationException($"{path}: {answer.Result}");
        }
    }
}
