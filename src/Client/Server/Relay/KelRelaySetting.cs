namespace endpoint;

/// <summary>How the game talks with the rooms of battles.</summary>
public sealed class KelRelaySetting
{
    /// <summary>Of servers that name none.</summary>
    public const int ServerPort = 5055;

    public static KelRelaySetting Instance => SingleInstances.Get<KelRelaySetting>();

    /// <summary>Where the rooms are, as the server has told; null if it hasn't, or told nonsense.</summary>
    public static Uri? ServerAddress
    {
        get
        {
            var network = NetworkManager.Instance;
            string scheme = network.Link?.Address.Scheme == Uri.UriSchemeHttps ? Uri.UriSchemeWss : Uri.UriSchemeWs;
            string host = network.RelayServerURL;
            bool hasPort = host.LastIndexOf(':') > host.LastIndexOf(']');
            return Uri.TryCreate($"{scheme}://{host}{(hasPort ? "" : $":{ServerPort}")}/relay", UriKind.Absolute,
                out var address) ? address : null;
        }
    }

    /// <summary>Milliseconds between two times at which orders leave.</summary>
    public int SendInterval { get; private set; } = 50;

    /// <summary>Milliseconds after which they leave in any case.</summary>
    public int SendIntervalOnSerialize { get; private set; } = 100;

    /// <summary>By it signs of life are given and awaited.</summary>
    public TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>Seconds in the background after which a player gives no more signs of life; 0 for never.</summary>
    public float BackgroundTimeout { get; set; } = 240;

    /// <summary>Times in a second. What leaves in any case never does so more often.</summary>
    public int SendRate
    {
        get => 1000 / SendInterval;
        set
        {
            SendInterval = 1000 / value;
            if (value < SendRateOnSerialize) SendRateOnSerialize = value;
        }
    }

    /// <inheritdoc cref="SendRate"/>
    public int SendRateOnSerialize
    {
        get => 1000 / SendIntervalOnSerialize;
        set => SendIntervalOnSerialize = 1000 / Math.Min(value, SendRate);
    }
}
