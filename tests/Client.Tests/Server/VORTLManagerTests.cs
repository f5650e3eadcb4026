using System.Net;
using Tamrel.VORTL.Plugins;
using static Tamrel.VORTL.Plugins.VORTLManager;

namespace Vorsk.Client.Tests;

public sealed class VORTLManagerTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task TheServersThatAreKnownStayInUseWhileNobodyCanBeAsked()
    {
        Assert.Equal((Source.Default, "usual"), await Ask(null));
        Assert.Equal((Source.Remote, "a"), await Ask("""{"id":"1","environmentId":"a"}"""));
        Assert.Equal((Source.Cached, "a"), await Ask(null));
        Assert.Equal((Source.Cached, "a"), await Ask("no answer at all"));
    }

    [Fact]
    public async Task OtherServersAreRefusedAndTheKnownOnesKept()
    {
        await Ask("""{"id":"1","environmentId":"a"}""");
        var refusal = await Assert.ThrowsAsync<EnvironmentMismatchException>(() => Ask("""{"id":"2","environmentId":"b"}"""));
        Assert.Equal("b", refusal.Fetched.EnvironmentId);
        Assert.Equal("a", GetCachedEnvironment()!.EnvironmentId);
    }

    [Fact]
    public async Task OnlyAnAnswerOfTheServiceCanRefuseALaterOne()
    {
        CacheEnvironment(new() { EnvironmentId = "usual" });
        Assert.Equal((Source.Remote, "a"), await Ask("""{"id":"1","environmentId":"a"}"""));
        File.WriteAllText(DataFolder.Get("vortl-cached-environment.bin"), "{");
        Assert.Equal((Source.Remote, "b"), await Ask("""{"id":"2","environmentId":"b"}"""));
    }

    static async Task<(Source, string?)> Ask(string? answer)
    {
        var configuration = new VORTLConfiguration { BaseUrl = "http://service/env/", DefaultEnvironmentId = "usual" };
        var (source, environment) = await new VORTLManager(configuration, new Service(answer)).GetEnvironment("1");
        return (source, environment.EnvironmentId);
    }

    sealed class Service(string? answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            Assert.StartsWith("/env/1/buildConfig.json", request.RequestUri!.AbsolutePath);
            return Task.FromResult(answer is null ? new HttpResponseMessage(HttpStatusCode.BadGateway)
                : new(HttpStatusCode.OK) { Content = new StringContent(answer) });
        }
    }
}
