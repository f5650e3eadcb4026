using AppStates;

namespace Vorsk.Client.Tests;

public sealed class HomeConnectionTests : IDisposable
{
    readonly PageFixture home = new();
    readonly SocketServer server = new() { IsSilent = true };

    public void Dispose()
    {
        home.Dispose();
        server.Dispose();
    }

    /// <summary>Nobody else would try again, and no friend could find him.</summary>
    [Fact]
    public void WhoComesHomeWhileAnEarlierTryIsUnderWayIsAskedWhenItFails()
    {
        ClientFixture.ConnectServer();
        NetworkManager.Instance.ConnectorWebsocketIP = server.Address;
        var connection = new HomeConnection();
        connection.Open();
        home.Wait();
        connection.Close();
        connection.Open();
        home.Until(() => home.Box is not null);
        server.IsSilent = false;
        home.Answer(0);
        home.Until(static () => ConnectorManager.Instance.IsReady, seconds: 0);
        connection.Close();
    }
}
