using Tamrel.Network;
using Tamrel.VORTL.Plugins;

namespace endpoint;

/// <summary>What all talk with the server shares: who answers, where, and for which player.</summary>
public sealed partial class NetworkManager
{
    internal static readonly ProtocolLog Log = new(Vorsk.Engine.Log.Info, Vorsk.Engine.Log.Warning);

    /// <summary>Kinds of device, by the numbers that the server knows.</summary>
    public enum PlatformType { None, IOS, Android }

    public static NetworkManager Instance => SingleInstances.Get<NetworkManager>();

    /// <summary>Who answers.</summary>
    public IServer Server { get; set; } = new NoServer();

    /// <summary>Null while there is no server, as in offline mode.</summary>
    public ServerLink? Link { get; private set; }

    /// <summary>Gets a server ready. Asked once more after a failure, it tries again. Null in a game without a server.</summary>
    /// <exception cref="NoServerException">From the task.</exception>
    public Func<Task<ServerLink>>? FindServer { get; set; }

    /// <summary>What new messages do when the server refuses them.</summary>
    public ErrorHandler? OnError { get; set; }

    /// <summary>What new messages do when no answer comes.</summary>
    public WWWErrorHandler? OnWWWError { get; set; }

    public VORTLEnvironment? VortlEnvironment { get; set; }
    public PlatformType Platform { get; set; }
    public string AppVersion { get; set; } = "";

    /// <summary>Shows the server who the player is; empty before he has logged in.</summary>
    public string Token { get; set; } = "";

    /// <summary>The content that the server's last answer named; null before the first one.</summary>
    public string? AssetVersion { get; set; }

    /// <summary>The content whose archives this build uses.</summary>
    public string BundleVersion { get; private set; } = "";

    public string RelayServerURL { get; set; } = "";
    public string ConnectorWebsocketIP { get; set; } = "";
    public string PartyWebsocketIP { get; set; } = "";

    /// <summary>So long without a byte, and a transfer has failed. It is the network's time, not the game's.</summary>
    internal TimeSpan DownloadPatience { get; set; } = TimeSpan.FromSeconds(20);

    /// <summary>Sends messages this way from now on.</summary>
    public void Connect(ServerLink link)
    {
        if (link == Link) return;
        (Link, Server) = (link, new WebServer(link));
    }

    /// <summary>For downloads from the server. Whoever uses it sets its own limits of time.</summary>
    public HttpClient CreateClient() =>
        new(Link?.Handler ?? throw new HttpRequestException("There is no server."), disposeHandler: false)
        {
            Timeout = Timeout.InfiniteTimeSpan,
        };

    /// <summary>Rooms without a party lie on the game's own server.</summary>
    public void UseOwnRooms() => RelayServerURL = Link is { Address: var address } ? $"{address.Host}:{address.Port}" : "";

    public void InitBundleVersion(string version) => BundleVersion = version;

    sealed class NoServer : IServer
    {
        public void Send(MessageBase message) =>
            message.Fail(new("There is no server.", IsHttpError: false, IsNetworkError: true));
    }
}
