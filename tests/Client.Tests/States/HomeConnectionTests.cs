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
    public void WhoComesHomeWhileAnEarlierTryIsUnderWayIsAskedHoweverOftenItFails()
    {
        ClientFixture.ConnectServer();
        NetworkManager.Instance.ConnectorWebsocketIP = server.Address;
        var connection = new HomeConnection();
        connection.Open();
        home.Wait();
        connection.Close();
        connection.Open();
        for (int tries = 0; tries < 2; tries++)
        {
            home.Until(() => home.Box is not null);
            server.IsSilent = tries == 0;
            home.Answer(0);
        }
        home.Until(static () => ConnectorManager.Instance.IsReady, seconds: 0);
        connection.Close();
    }
}
