using System.Collections;

namespace Vorsk.Client;

/// <summary>Loads bundles with all that they need, for as long as somebody uses them.</summary>
public sealed class AssetBundleManager : MonoSingletonLazy<AssetBundleManager>
{
    /// <summary>Bytes from which a bundle is read on another thread.</summary>
    const long BundleSizeThreshold = 1_000_000;

    OrderedDictionary<string, AssetBundleCache>? cachePool;

    public AssetBundleSummary? Summary { get; private set; }
    public bool IsInited { get; private set; }

    /// <summary>The loaded bundles, in the order in which they were first asked for.</summary>
    public List<AssetBundleCache> CachedList => [.. All.Where(static cache => cache.IsCached)];

    protected override string HolderName => nameof(AssetBundleManager);
    IEnumerable<AssetBundleCache> All => cachePool?.Values ?? Enumerable.Empty<AssetBundleCache>();

    public static void Remove() => DestroyInstance();

    /// <summary>Begins with a summary. Only that of the game itself is replaced by a later one.</summary>
    public void Init(AssetBundleSummary? summary)
    {
        if (IsInited)
        {
            if (summary is not { IsFromStreamingAssets: false } || Summary is not { IsFromStreamingAssets: true }) return;
            Clear();
        }
        (cachePool, Summary, IsInited) = ([], summary, true);
    }

    /// <summary>Reads the summary of what is installed, and leaves everything else as it is.</summary>
    public IEnumerator InitSummaryAsync()
    {
        Summary = new();
        Summary.Init(withDataPool: true);
        yield return null;
    }

    /// <summary>A flow that delivers the main asset of a bundle; null if the bundle or one that it needs isn't there.</summary>
    /// <param name="withDependencyLoading">Otherwise it waits for a load started elsewhere.</param>
    /// <param name="backgroundLoading">Reads small bundles on another thread too.</param>
    public AssetBundleLoadFlow<T>? CreateLoadingFlow<T>(string name, bool withDependencyLoading = true,
        bool backgroundLoading = false) where T : class
    {
        if (GetCache(name) is not { } cache) return null;
        return new(cache, withDependencyLoading ? new(cache.CacheList, backgroundLoading ? 0 : BundleSizeThreshold) : null);
    }

    /// <summary>Loads a bundle within this call.</summary>
    public T? SyncLoad<T>(string name) where T : class
    {
        var flow = CreateLoadingFlow<T>(name);
        flow?.SyncLoad();
        return flow?.Output;
    }

    /// <summary>Ends one use of a bundle and of what it needs.</summary>
    public void Unload(string name) => GetCache(name)?.Unload();

    public void Unload() => UnloadExcept([]);

    public void UnloadExcept(IReadOnlyCollection<string> exceptionList)
    {
        foreach (var cache in All)
            if (!exceptionList.Contains(cache.BundleName)) cache.Unload();
    }

    public void ForceUnload()
    {
        foreach (var cache in All) cache.ForceUnload();
    }

    /// <summary>All that the bundles need, each once; null for no bundles.</summary>
    public List<AssetBundleCache>? GenerateCachingList(IReadOnlyCollection<string> names) => names.Count == 0 ? null
        : [.. names.SelectMany(name => GetCache(name)?.CacheList ?? []).Distinct()];

    protected override void Clear()
    {
        Unload();
        (IsInited, Summary, cachePool) = (false, null, null);
    }

    /// <summary>A bundle that is needed by one which it needs itself is taken as it is.</summary>
    AssetBundleCache? GetCache(string bundleName, HashSet<string>? open = null)
    {
        if (cachePool is null) return null;
        if (!cachePool.TryGetValue(bundleName, out var cache))
        {
            cache = new(bundleName, Summary?.GetFolderName(bundleName), Summary is { IsFromStreamingAssets: true });
            if (!cache.Init()) return null;
            cachePool.Add(bundleName, cache);
        }
        open ??= [];
        if (cache.IsDependenciesInited || !open.Add(bundleName)) return cache;
        foreach (string name in Summary?.GetAllDependencies(bundleName) ?? [])
        {
            if (GetCache(name, open) is not { } needed) return null;
            if (!cache.Dependencies.Contains(needed)) cache.Dependencies.Add(needed);
        }
        cache.IsDependenciesInited = true;
        return cache;
    }
}
