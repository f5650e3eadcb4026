using System.Net;
using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Tamrel.Network;

namespace Vorsk.Server.Tests;

/// <summary>A server that others may join from their machines.</summary>
public sealed class GuestTests
{
    [Fact]
    public async Task WhoHasTheCodeIsLetIn()
    {
        await using var world = new TestServer { HasGuests = true };
        using var guest = await world.Join();
        Assert.Equal("https", guest.Address.Scheme);
        string connector = (await guest.Ask(new HomeInfoMessage())).ConnectorServer;
        Assert.StartsWith("wss://", connector);
        using var socket = await TestSocket.OpenRegistered(guest, connector);

        var server = await world.Start();
        Assert.Equal(JoinCode.Parse(server.JoinCode!.Text.ToUpperInvariant())!.Keys.ClientSignKey, server.Keys.ClientSignKey);
        using var later = new Player(world, server) { Token = guest.Token };
        await later.Ask(new MyInfo());
        Assert.DoesNotContain(server.JoinCode.Text, world.Log);
    }

    [Theory]
    [InlineData("http://localhost:5055", "ws://localhost:5055/party")]
    [InlineData("https://http-box:5055", "wss://http-box:5055/party")]
    public void SocketsAreWhereTheServerIs(string host, string address) =>
        Assert.Equal(address, Turn.SocketAddress(host, "party"));

    [Fact]
    public async Task AnotherCodeIsRefusedBeforeAnythingIsSaid()
    {
        await using var world = new TestServer { HasGuests = true };
        var server = await world.Start();
        var wrong = JoinCode.Generate();
        using var guest = new Player(world, server.Address, wrong.Keys, wrong.Connect());
        var refusal = await Assert.ThrowsAsync<HttpRequestException>(() => guest.Ask(new Register("device")));
        Assert.Equal(HttpRequestError.SecureConnectionError, refusal.HttpRequestError);
    }

    [Fact]
    public void NobodyCanPoseAsTheServerWithItsNameAlone()
    {
        var code = JoinCode.Generate();
        using ECDsa own = ECDsa.Create(), strangers = ECDsa.Create();
        string name = code.NameFor(new PublicKey(own));
        Assert.True(IsTrusted(own));
        Assert.False(IsTrusted(strangers));

        bool IsTrusted(ECDsa key)
        {
            using var shown = new CertificateRequest($"CN={name}", key, HashAlgorithmName.SHA256)
                .CreateSelfSigned(DateTimeOffset.UtcNow, DateTimeOffset.UtcNow.AddDays(1));
            using var way = code.Connect();
            return way.SslOptions.RemoteCertificateValidationCallback!(way, shown, null, SslPolicyErrors.None);
        }
    }

    [Fact]
    public async Task NobodyElseMayComeFromOtherMachines() =>
        await Assert.ThrowsAsync<ArgumentException>(() => GameServer.StartAsync(new()
        {
            Address = new(IPAddress.IPv6Any, 0),
            DataFolder = "",
            ContentFolder = "",
            Version = "",
        }));
}
