using Tamrel.Network;

namespace endpoint;

public sealed partial class NetworkManager
{
    /// <summary>Requests of players and of developers lie below these.</summary>
    public const string Requests = "api/", DebugRequests = "debug/";

    /// <summary>Where all content lies.</summary>
    public string BaseDLCURL => Address + "content/";

    /// <summary>Tells which content belongs to which build.</summary>
    public string BundleManifesetBaseURL => BaseDLCURL;

    public string BUNDLEDLCURL => $"{BaseDLCURL}assetBundles/{KnownBundleVersion}/{GameUtilities.Platform}/bundles/";
    public string DLCURL => $"{BaseDLCURL}{KnownBundleVersion}/{GameUtilities.Platform}/";
    public string MetaDataBaseURL => $"{BaseDLCURL}gamedata/{AssetVersion}/data/";
    public string MetaManifestBaseURL => $"{BaseDLCURL}gamedata/{AssetVersion}/META-INF/";
    public string LocalizationBaseURL => $"{BaseDLCURL}gamedata/{AssetVersion}/localization/";

    /// <summary>All that somebody who helps players wants to know.</summary>
    public string AppVersionDetails =>
        $"v: {AppVersion} b: {BuildInfo.Current.BuildNumber} bv: {BundleVersion} meta: {AssetVersion} "
        + $"env: {VortlEnvironment?.EnvironmentId}";

    string Address => Link?.Address.AbsoluteUri ?? "";

    string KnownBundleVersion
    {
        get
        {
            if (BundleVersion.Length == 0) Vorsk.Engine.Log.Error("bundle version is not inited");
            return BundleVersion;
        }
    }

    /// <summary>The address below which requests are answered.</summary>
    public string GetBaseUrl() => VortlEnvironment?.MetaServerUrl is { Length: > 0 } address ? address : Address;
}
