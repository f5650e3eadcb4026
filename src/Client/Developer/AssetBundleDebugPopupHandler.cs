namespace Core.UI;

/// <summary>Shows developers which bundles are loaded at the moment, and by how many they are used.</summary>
public sealed class AssetBundleDebugPopupHandler : GamePage
{
    [Child] readonly UIListHandler bundles = null!;

    protected override void Update() => bundles.UpdateData(AssetBundleManager.Instance.CachedList);
}

/// <summary>A bundle of that list.</summary>
public sealed class AssetBundleCacheListItemHandler : ListItem<AssetBundleCache>
{
    [Child] readonly Label bundleName = null!;
    [Child] readonly Label path = null!;
    [Child] readonly Label bundleSize = null!;
    [Child] readonly Label refCnt = null!;
    [Child] readonly Label isCached = null!;

    protected override void Show(AssetBundleCache entry)
    {
        bundleName.Text = $"Bundle Name: {entry.BundleName}";
        path.Text = $"Path: {entry.FilePath}";
        bundleSize.Text = $"Bundle Size: {entry.BundleSize}";
        refCnt.Text = $"Reference Count: {entry.RefCount}";
        isCached.Text = $"Is Cached: {entry.IsCached}";
    }
}
