using net.tamrel.vorsk.schema.socket;
using static endpoint.ConnectorManager;

namespace Vorsk.Client.Tests;

public sealed class ConnectorTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly SocketServer server = new();
    readonly List<ConnectorResult> results = [];
    readonly List<string> heard = [];

    public ConnectorTests()
    {
        (App.UserData.AccountLogin.UserID, App.UserData.AccountLogin.DisplayName) = (7, "Kim");
        NetworkManager.Instance.Token = "me";
        NetworkManager.Instance.ConnectorWebsocketIP = server.Address;
        ConnectorManager.Instance.OnInvitedToParty += invitation => heard.Add($"{invitation.Message} {invitation.PartyHost}");
        ConnectorManager.Instance.OnFoundParty += party => heard.Add($"{party.PartyId} {party.HostId}");
        ConnectorManager.Instance.OnConnectorError += message => heard.Add($"{message.Result}");
        ConnectorManager.Instance.OnConnectorClosed += (code, _) => heard.Add($"closed {code}");
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void ThePlayerIsReadyOnceTheServerKnowsHim()
    {
        Connect();
        Assert.Equal(("vk=me", "7", "Kim"), (server.Cookie, server.Registered!.PlayerId, server.Registered.PlayerName));
        ConnectorManager.Instance.ConnectAndRegister(results.Add);
        Assert.Equal([ConnectorResult.Ok, ConnectorResult.Ok], results);
    }

    [Fact]
    public void OnlyOneConnectionIsMadeAtATime()
    {
        ConnectorManager.Instance.ConnectAndRegister(results.Add);
        ConnectorManager.Instance.ConnectAndRegister(results.Add);
        game.Until(() => results.Count == 2, seconds: 0);
        Assert.Equal([ConnectorResult.InProgress, ConnectorResult.Ok], results);
    }

    [Fact]
    public void AServerThatDoesNotAnswerIsGivenUpAfterFiveSeconds()
    {
        server.IsSilent = true;
        ConnectorManager.Instance.ConnectAndRegister(results.Add);
        game.Until(() => server.Cookie is not null, seconds: 0);
        Until(() => results.Count == 1);
        Assert.Equal([ConnectorResult.RegisterFailed], results);
        server.IsSilent = false;
        Connect();
    }

    [Theory]
    [InlineData("")]
    [InlineData("http://127.0.0.1:1/connector")]
    [InlineData("ws://127.0.0.1:1/connector")]
    public void WhereNobodyIsNothingConnects(string address)
    {
        NetworkManager.Instance.ConnectorWebsocketIP = address;
        ConnectorManager.Instance.ConnectAndRegister(results.Add);
        Until(() => results.Count == 1);
        Assert.Equal([ConnectorResult.ConnectFailed], results);
    }

    [Fact]
    public void InvitationsForThisPlayerWithAnAddressThatCanBeUsedAreTold()
    {
        Connect();
        Invite(player: "8", host: "ws://party/");
        Invite(player: "7", host: "file:///etc/passwd");
        Invite(player: "7", host: "ws://party/");
        Until(() => heard.Count > 0);
        Assert.Equal(["come ws://party/"], heard);
        Assert.Equal("", NetworkManager.Instance.PartyWebsocketIP);
    }

    [Fact]
    public void APartyThatWasFoundIsToldWithItsAddress()
    {
        Connect();
        server.Send(Command.PARTY_FIND, new ResponseFindPartyT { PartyId = "p", PartyHost = "ws://party/" });
        Until(() => heard.Count > 0);
        Assert.Equal(["p ws://party/"], heard);
    }

    [Fact]
    public void ALostConnectionIsToldAndCanBeMadeAnew()
    {
        Connect();
        server.CloseAll();
        Until(() => heard.Count > 0);
        Assert.Equal(["closed 1000"], heard);
        Assert.False(ConnectorManager.Instance.IsReady);
        Connect();
    }

    [Fact]
    public void AResetEndsWhatHasOnlyBegunToConnect()
    {
        ConnectorManager.Instance.ConnectAndRegister(results.Add);
        ConnectorManager.Instance.Reset();
        game.Frames(5);
        Assert.Empty(results);
        Assert.Empty(game.Errors);
        Connect();
    }

    [Fact]
    public void AfterAResetNobodyHearsOfTheOldConnection()
    {
        Connect();
        Invite(player: "7", host: "ws://party/");
        ConnectorManager.Instance.Reset();
        game.Frames(5);
        Assert.Empty(heard);
        Assert.False(ConnectorManager.Instance.IsReady);
    }

    void Invite(string player, string host) =>
        server.Send(Command.PARTY_INVITE,
            new ResponseInvitePartyT { PartyId = "p", PartyHost = host, PlayerId = player, Message = "come" });

    void Connect()
    {
        results.Clear();
        ConnectorManager.Instance.ConnectAndRegister(results.Add);
        // A busy machine needs longer than the game waits, whose time stands still here.
        game.Until(() => results.Count > 0, seconds: 0);
        Assert.Equal([ConnectorResult.Ok], results);
    }

    void Until(Func<bool> condition) => game.Until(condition, 0.002f);
}
