using System.Collections;

namespace Vorsk.Client;

/// <summary>A bundle that was asked for, and how many use it.</summary>
/// <param name="useStreamingAssets">It came with the game.</param>
public sealed class AssetBundleCache(string bundleName, string? folderName, bool useStreamingAssets)
{
    /// <summary>Null while it isn't loaded.</summary>
    public AssetBundle? Bundle { get; private set; }
    public string BundleName => bundleName;

    /// <summary>Bytes on the disk; 0 for what came with the game.</summary>
    public long BundleSize { get; private set; }

    public bool IsDependenciesInited { get; internal set; }
    public List<AssetBundleCache> Dependencies { get; } = [];

    /// <summary>Itself and all that it needs; null while that isn't known.</summary>
    public List<AssetBundleCache>? CacheList => IsDependenciesInited ? [this, .. Dependencies] : null;

    public bool IsCaching { get; private set; }
    public bool IsCached => Bundle is not null;
    public int RefCount { get; private set; }

    public string FilePath => Path.Join(
        useStreamingAssets ? GameUtilities.StreamingAssetBundleFolderPath : GameUtilities.BundleFolder, folderName, bundleName);

    /// <returns>False if the bundle isn't on this device.</returns>
    public bool Init()
    {
        if (!useStreamingAssets && Directory.Exists(FilePath))
        {
            BundleSize = new DirectoryInfo(FilePath).EnumerateFiles("*", SearchOption.AllDirectories)
                .Sum(static file => file.Length);
            return true;
        }
        useStreamingAssets = AssetBundle.IsInContent(bundleName);
        if (!useStreamingAssets) Log.Error($"[ERROR]AssetBundleCache->Init: can't find file {FilePath}");
        return useStreamingAssets;
    }

    public void Acquire() => RefCount++;

    /// <summary>One user less; the last one takes the bundle along.</summary>
    public void Release()
    {
        if (RefCount == 1) Drop();
        RefCount = Math.Max(0, RefCount - 1);
    }

    public void Unload()
    {
        Release();
        foreach (var needed in Dependencies) needed.Release();
    }

    /// <summary>Drops the bundle, whoever uses it.</summary>
    public void ForceRelease()
    {
        Drop();
        RefCount = 0;
    }

    public void ForceUnload()
    {
        ForceRelease();
        foreach (var needed in Dependencies) needed.ForceRelease();
    }

    public void LoadBundleToCache()
    {
        if (!IsCached && !IsCaching) Keep(Open(Scene.Current.Templates));
    }

    /// <summary>Reads the bundle on another thread. A load that is under way is waited for.</summary>
    public IEnumerator LoadBundleToCacheEnumerator()
    {
        // On the manager, since whoever asked may go away while others wait.
        if (!IsCached && !IsCaching) AssetBundleManager.Instance.Run(ReadBundle());
        while (IsCaching) yield return null;
    }

    IEnumerator ReadBundle()
    {
        IsCaching = true;
        var templates = Scene.Current.Templates;
        var opening = Task.Run(() => Open(templates));
        while (!opening.IsCompleted) yield return null;
        IsCaching = false;
        Keep(opening.Result);
    }

    public override string ToString() => $"[AssetBundleCache: Bundle={Bundle}, BundleName={BundleName}, RefCount={RefCount}]";

    AssetBundle? Open(Templates templates)
    {
        try
        {
            return new(templates, bundleName, useStreamingAssets ? null : FilePath);
        }
        catch (IOException e)
        {
            Log.Error($"[ERROR]AssetBundleCache: can't find bundle at {FilePath}", e);
            return null;
        }
    }

    /// <summary>All users may have gone while it was being read.</summary>
    void Keep(AssetBundle? bundle)
    {
        if (RefCount > 0) Bundle = bundle;
        else bundle?.Unload();
    }

    void Drop()
    {
        Bundle?.Unload();
        Bundle = null;
    }
}
