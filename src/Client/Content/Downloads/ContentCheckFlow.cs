/*
 * Three steps run in order, each only if the one before succeeded: the tables are fetched, then a
 * JSON document for this platform and build number, then the summary of bundles. The version in
 * that document goes to NetworkManager before the summary's address is read from it. At the end
 * App.UserData gets the installed and the offered summary together. HasFailed starts as true and
 * is cleared only as the last step of a successful path, so an early exit or an exception leaves
 * it set.
 */
using System.Collections;
using KelGameLogic;
using Tamrel.Network;

namespace Vorsk.Client;

/// <summary>Learns what content the server has, and what of it is missing here.</summary>
/// <param name="host">Runs the downloads.</param>
public sealed class ContentCheckFlow(Component host) : Flow
{
    const string VersionKey = "latestAssetBundleBuildNumber";

    /// <summary>Something could not be fetched. Nothing on this machine has changed then.</summary>
    public bool HasFailed { get; private set; } = true;

    /// <inheritdoc cref="DownLoadFlow.Trouble"/>
    public string Trouble { get; private set; } = DownLoadFlow.TroubleOf(isDisk: false);

    protected override IEnumerator Main()
    {
        var tables = UIDatamanager.CreateInitFlow();
        yield return tables;
        Trouble = tables.Trouble;
        if (tables.DownloadFailed) yield break;

        var network = NetworkManager.Instance;
        string folder = $"{network.BundleManifesetBaseURL}assetBundles/versions/{GameUtilities.Platform}";
        var versions = new WebRequestFlow($"{folder}/{BuildInfo.Current.BuildNumber}.json");
        yield return versions;
        if (versions.Error.Length > 0 || JsonText.FromJson(versions.DataStr) is not { } document) yield break;
        if (document.GetValueOrDefault(VersionKey)?.ToString() is { Length: > 0 } version)
        {
            network.InitBundleVersion(version);
            yield return CompareArchives(network.BUNDLEDLCURL);
            yield break;
        }
        // An answer without a version counts as success, but InitDLCInfo isn't called, so nothing
        // is compared.
        Log.Error($"can not find key {VersionKey} in {versions.Url}, so the content at hand stays in use");
        HasFailed = false;
    }

    /// <summary>What is here can't be looked through or tidied up.</summary>
    protected override void HandleException(Exception exception)
    {
        Trouble = DownLoadFlow.TroubleOf(DownLoadFlow.IsDiskTrouble(exception));
        base.HandleException(exception);
    }

    IEnumerator CompareArchives(string address)
    {
        // Must finish before the download starts: LoadInstalled falls back to the summary in
        // DLCFolderPath, the very file that the download replaces. Read later, the offered summary
        // could pass for the installed one.
        var installed = Task.Run(AssetBundleSummary.LoadInstalled);
        yield return installed;
        var offered = new AssetBundleSummaryLoadingTaskInfo(GameUtilities.DLCFolderPath, withDataPool: true);
        var fetching = new DownLoadFlow(host, withUI: false);
        fetching.AddDownload(new(address, AssetBundleSummary.FileName, GameUtilities.DLCFolderPath)
        {
            IsWhole = AssetBundleSummary.IsWhole,
        });
        fetching.AddThreadTaskInfo(offered);
        yield return fetching;
        Trouble = fetching.Trouble;
        if (fetching.DownloadFailed) yield break;
        App.UserData.InitDLCInfo(installed.Result, offered.Summary);
        HasFailed = false;
    }
}
