namespace Vorsk.Client;

/// <summary>Tries whether the rooms of the server can be reached at all.</summary>
public sealed class RelayInstanceTest : Diagnostic
{
    const string RoomName = "test1";
    const byte MaxPlayersPerRoom = 4;

    RelayConnectionInstance? instance;

    public ClientState State => instance?.ConnectionStateDetailed ?? ClientState.PeerCreated;
    public int Ping => instance?.GetPing() ?? 0;

    /// <summary>Of the connection that all share.</summary>
    public ClientState Shared =>
        SingleInstances.Find<RelayConnectionManager>()?.Connection?.ConnectionStateDetailed ?? ClientState.PeerCreated;

    public void Connect()
    {
        instance?.Disconnect();
        NetworkManager.Instance.UseOwnRooms();
        var connection = instance = new();
        connection.Peer.OnConnectedToMaster += () => connection.JoinOrCreateRoom(new(RoomName, "", MaxPlayersPerRoom));
        if (!connection.ConnectUsingSettings()) Log.Warning("There is no server with rooms.");
    }

    public void ConnectShared()
    {
        NetworkManager.Instance.UseOwnRooms();
        RelayConnectionManager.Instance.Init(MaxPlayersPerRoom);
        if (!RelayConnectionManager.Instance.Connect()) Log.Warning("There is no server with rooms.");
    }

    protected override void Removed() => instance?.Disconnect();
}
