namespace Tamrel.VORTL.Plugins;

/// <summary>A document that tells all addresses of an environment and the versions that it runs.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class EnvironmentData(IReadOnlyDictionary<string, object?> document)
{
    public string EnvironmentType { get; } = Text(document, "id");
    public string MetaURL { get; } = Text(document, "meta", "url");
    public string CdnURL { get; } = Text(document, "cdn", "url");
    public string RelayServerURL { get; } = Text(document, "relay", "serverAddress");
    public GameVersionData Version { get; } =
        new(document.GetValueOrDefault("versions") as IReadOnlyDictionary<string, object?> ?? new Dictionary<string, object?>());

    internal static string Text(IReadOnlyDictionary<string, object?> document, params ReadOnlySpan<string> path)
    {
        object? value = document;
        foreach (string key in path) value = (value as IReadOnlyDictionary<string, object?>)?.GetValueOrDefault(key);
        string text = $"{value}";
        Log.Info($"{string.Join(' ', path)} {text}");
        return text;
    }
}

/// <summary>The versions of what an environment runs. Requests are made for this game data from now on.</summary>
public sealed class GameVersionData
{
    public GameVersionData(IReadOnlyDictionary<string, object?> versions)
    {
        MinClientVersion = EnvironmentData.Text(versions, "minClientVersion");
        AssetBundleVersion = EnvironmentData.Text(versions, "assetBundleVersion");
        GameDataVersion = EnvironmentData.Text(versions, "gameDataVersion");
        ClientDataVersion = EnvironmentData.Text(versions, "clientDataVersion");
        if (GameDataVersion.Length > 0) NetworkManager.Instance.AssetVersion = GameDataVersion;
    }

    public string MinClientVersion { get; }
    public string AssetBundleVersion { get; }
    public string GameDataVersion { get; }
    public string ClientDataVersion { get; }
}
