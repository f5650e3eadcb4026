using Tamrel.Network;

namespace endpoint;

/// <summary>What all talk with the server shares.</summary>
public sealed class NetworkManager
{
    internal static readonly ProtocolLog Log = new(Vorsk.Engine.Log.Info, Vorsk.Engine.Log.Warning);

    public static NetworkManager Instance => SingleInstances.Get<NetworkManager>();

    /// <summary>Who answers.</summary>
    public IServer Server { get; set; } = new NoServer();

    /// <summary>What new messages do when the server refuses them.</summary>
    public ErrorHandler? OnError { get; set; }

    /// <summary>What new messages do when no answer comes.</summary>
    public WWWErrorHandler? OnWWWError { get; set; }

    sealed class NoServer : IServer
    {
        public void Send(MessageBase message) => message.Fail(new("There is no server.", IsHttpError: false, IsNetworkError: true));
    }
}
