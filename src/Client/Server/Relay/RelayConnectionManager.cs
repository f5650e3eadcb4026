namespace endpoint;

/// <summary>One connection for whoever needs no room of his own: all who use it meet in the same one.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class RelayConnectionManager : MonoSingletonLazy<RelayConnectionManager>
{
    const string RoomName = "KadostrandRoom";

    byte maxPlayersPerRoom = 1;

    public RelayConnectionInstance? Connection { get; private set; }

    public void Init(byte maxPlayers) => maxPlayersPerRoom = maxPlayers;

    /// <returns>False if the server's address isn't known.</returns>
    public bool Connect()
    {
        Connection?.Disconnect();
        var connection = Connection = new();
        connection.Peer.OnConnectedToMaster += () => connection.JoinOrCreateRoom(new(RoomName, "", maxPlayersPerRoom));
        return connection.ConnectUsingSettings();
    }
}
