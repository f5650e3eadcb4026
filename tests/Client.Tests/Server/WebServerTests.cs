using System.Net;
using System.Net.Http.Headers;
using System.Text;
using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.user;
using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;
using Task = System.Threading.Tasks.Task;

namespace Vorsk.Client.Tests;

public sealed class WebServerTests : IDisposable
{
    static readonly EnvelopeKeys Keys = EnvelopeKeys.Generate();

    readonly ClientFixture game = new();
    readonly Replies replies = new();
    readonly ChangeName message;
    readonly List<string> heard = [];

    /// <summary>On a busy machine an answer can take longer than the game waits for it, which would ask again.</summary>
    static WebServerTests() => WebServer.RetryDelay = TimeSpan.FromMinutes(1);

    public WebServerTests()
    {
        game.AddRoot();
        NetworkManager.Instance.Connect(new(new("http://server/"), Keys, replies));
        NetworkManager.Instance.Token = "me";
        NetworkManager.Instance.OnError = (_, code) => heard.Add($"refused {code}");
        message = new("Kim") { OnWWWError = (_, info) => heard.Add(info.Error!) };
        message.OnResponse += answer => heard.Add(answer.Name);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ARequestIsPackedForTheServerAndItsAnswerUnpacked()
    {
        replies.Next(request =>
        {
            Assert.Equal(("http://server/api/change-name", "vk=me"),
                (request.RequestUri!.ToString(), request.Headers.GetValues("Cookie").Single()));
            string form = request.Content!.ReadAsStringAsync(TestContext.Current.CancellationToken).Result;
            byte[] table = Keys.UnpackRequest(Convert.FromBase64String(WebUtility.UrlDecode(form["data=".Length..])));
            string name = PlainTable.Read<RequestChangeNameT>(table, NetworkManager.Log)!.NewName;
            return Good(new ResponseChangeNameT { Name = name });
        });
        Send();
        Assert.Equal(["Kim"], heard);
    }

    [Fact]
    public void ABodyInLettersIsReadLikeOneInBytes()
    {
        replies.Next(_ =>
        {
            byte[] body = Good(new ResponseChangeNameT { Name = "Lou" }).Content
                .ReadAsByteArrayAsync(TestContext.Current.CancellationToken).Result;
            var text = new StringContent(Convert.ToBase64String(body), Encoding.ASCII, "text/plain");
            return new(HttpStatusCode.OK) { Content = text };
        });
        Send();
        Assert.Equal(["Lou"], heard);
    }

    [Theory]
    [InlineData("no server", "#NETWORK_UNREACHABLE")]
    [InlineData("error page", "#NETWORK_UNREADABLE")]
    [InlineData("full disk", "#NETWORK_FULL_DISK")]
    [InlineData("no body", "#NETWORK_UNREADABLE")]
    [InlineData("unknown type", "#NETWORK_UNREADABLE")]
    [InlineData("broken table", "#NETWORK_UNREADABLE")]
    [InlineData("wrong signature", "#NETWORK_UNREADABLE")]
    [InlineData("wrong table", "#NETWORK_UNREADABLE")]
    public void WhatCannotBeUsedIsAskedForOnceMoreAsTheSameRequest(string trouble, string told)
    {
        var table = new ResponseChangeNameT { Name = "Kim" };
        Func<HttpRequestMessage, HttpResponseMessage> spoilt = trouble switch
        {
            "no server" => _ => throw new HttpRequestException(HttpRequestError.ConnectionError),
            "error page" => _ => new(HttpStatusCode.InternalServerError),
            "full disk" => _ => new(HttpStatusCode.ServiceUnavailable),
            "no body" => _ => Reply([]),
            "unknown type" => _ =>
                new(HttpStatusCode.OK) { Content = new StringContent("{}", Encoding.UTF8, "application/json") },
            "broken table" => _ => Reply([1, 2, 3, 4, 5]),
            "wrong signature" => _ => Good(table, EnvelopeKeys.Generate()),
            _ => _ => Pack([1, 2, 3], Keys),
        };
        replies.Next(spoilt);
        replies.Next(spoilt);
        Send();
        Assert.Equal([told], heard);
        replies.Next(_ => Good(table));
        Send();
        Assert.Equal([told, "Kim"], heard);
        Assert.Single(replies.Ids.Distinct());
        replies.Next(_ => Good(table));
        Send();
        Assert.Equal(2, replies.Ids.Distinct().Count());
    }

    [Fact]
    public void WhatWasCancelledIsNotAskedForOnceMore()
    {
        replies.Next(_ => new(HttpStatusCode.InternalServerError));
        message.Send();
        game.Until(() => message.Failures == 1);
        message.Cancel();
        for (int i = 0; i < 3; i++) game.Frame((float)WebServer.RetryDelay.TotalSeconds);
        replies.Next(_ => Good(new ResponseChangeNameT { Name = "Lou" }));
        var next = new ChangeName("Lou");
        string[] wanted = [message.Id, next.Id];
        next.Send();
        game.Until(() => !next.IsUnderWay);
        Assert.Equal(wanted, replies.Ids);
    }

    [Fact]
    public void ARefusalIsToldAtOnceAndCountsAsAnAnswer()
    {
        replies.Next(_ => Reply(PlainTable.Write(new BaseMessageResponseT { Result = 101, AssetVersion = "1" })));
        Send();
        Assert.Equal(["refused INVALID_NAME"], heard);
        Assert.Single(replies.Ids);
    }

    [Fact]
    public void NewContentOnTheServerIsToldOnce()
    {
        var table = new ResponseChangeNameT { Name = "Kim" };
        replies.Next(_ => Good(table));
        Send();
        replies.Next(_ => Good(table, version: "2"));
        Send();
        replies.Next(_ => Good(table, version: "2"));
        Send();
        Assert.Equal(["Kim", "refused DATA_VERSION_MISSMATCH", "Kim"], heard);
        Assert.Equal([null, "1", "2"], replies.Contents);
    }

    [Fact]
    public void AnAnswerThatWasOvertakenBringsBackNoOldNumbers()
    {
        var told = new List<(long, long)>();
        NetworkManager.Instance.ItemDiffCallBack = change => told.Add((change.ItemId, change.Number));
        var gate = new ManualResetEventSlim();
        replies.Next(_ =>
        {
            gate.Wait(TestContext.Current.CancellationToken);
            return Good(new ResponseChangeNameT { Name = "Kim" }, notes: Notes(1, (ItemIds.Gold, 10), (ItemIds.Diamonds, 5)));
        });
        replies.Next(_ => Good(new ResponseChangeNameT { Name = "Lou" }, notes: Notes(2, (ItemIds.Gold, 30))));
        message.Send();
        game.Until(() => replies.Ids.Count == 1);
        var newer = new ChangeName("Lou");
        newer.Send();
        game.Until(() => !newer.IsUnderWay);
        gate.Set();
        game.Until(() => !message.IsUnderWay);
        Assert.Equal([(ItemIds.Gold, 30), (ItemIds.Diamonds, 5)], told);
        Assert.Equal(["Kim"], heard);
        Assert.Equal(2, replies.Ids.Count);
    }

    [Fact]
    public void ARestartEndsWhatIsUnderWay()
    {
        // Whoever waits at it may do so for longer than the test lasts.
        var gate = new ManualResetEventSlim();
        replies.Next(_ =>
        {
            gate.Wait(TestContext.Current.CancellationToken);
            return Good(new ResponseChangeNameT { Name = "Kim" });
        });
        message.Send();
        App.Instance!.Reset();
        gate.Set();
        game.Frames(3);
        Assert.False(message.IsUnderWay);
        Assert.Empty(heard);
    }

    void Send()
    {
        message.Send();
        game.Until(() => !message.IsUnderWay, 1);
    }

    static HttpResponseMessage Good(ResponseChangeNameT table, EnvelopeKeys? keys = null, string version = "1",
        DiffResultMessageT? notes = null) => Pack(PlainTable.Write(table), keys ?? Keys, version, notes);

    static DiffResultMessageT Notes(long order, params (long Item, long Number)[] items) =>
        new() { Order = order, Item = [.. items.Select(item => new UserItemDiffMessageT { ItemId = item.Item, Number = item.Number })] };

    static HttpResponseMessage Pack(byte[] table, EnvelopeKeys keys, string version = "1", DiffResultMessageT? notes = null) =>
        Reply(PlainTable.Write(new BaseMessageResponseT
        {
            AssetVersion = version,
            Diff = notes,
            Data = [.. keys.PackResponse(table).Select(part => (sbyte)part)],
        }));

    static HttpResponseMessage Reply(byte[] body) => new(HttpStatusCode.OK)
    {
        Content = new ByteArrayContent(body) { Headers = { ContentType = new MediaTypeHeaderValue("application/octet-stream") } },
    };

    /// <summary>Answers one request after the other as the test says.</summary>
    sealed class Replies : HttpMessageHandler
    {
        readonly Queue<Func<HttpRequestMessage, HttpResponseMessage>> next = new();

        /// <summary>Under which ids the server was asked.</summary>
        public List<string> Ids { get; } = [];

        /// <summary>Which content the game said that it has.</summary>
        public List<string?> Contents { get; } = [];

        public void Next(Func<HttpRequestMessage, HttpResponseMessage> reply) => next.Enqueue(reply);

        protected override System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(HttpRequestMessage request,
            CancellationToken cancellationToken)
        {
            var reply = next.Dequeue();
            Contents.Add(request.Headers.TryGetValues("a", out var content) ? content.Single() : null);
            Ids.Add(request.Headers.GetValues("r").Single());
            return Task.Run(() => reply(request), cancellationToken);
        }
    }
}
