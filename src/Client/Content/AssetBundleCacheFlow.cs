using System.Collections;

namespace Vorsk.Client;

/// <summary>
/// Loads bundles and counts one user more for each. Small ones are read several per frame, as many as their sizes allow; larger
/// ones on another thread, one after the other.
/// </summary>
/// <param name="bundleSizeThreshold">Bytes from which a bundle is large, and the most that one frame reads.</param>
/// <param name="callBack">Gets the bytes loaded so far and those of all.</param>
public sealed class AssetBundleCacheFlow(List<AssetBundleCache>? cacheList, long bundleSizeThreshold,
    Action<long, long>? callBack = null) : Flow
{
    readonly List<AssetBundleCache> cacheList = [.. (cacheList ?? []).OrderBy(static cache => cache.BundleSize)];
    long cacheLoaded;

    long TotalSpaceNeeded => cacheList.Sum(static cache => cache.BundleSize);

    /// <summary>Loads everything within this call.</summary>
    public void SyncLoad()
    {
        foreach (var cache in cacheList)
        {
            cache.Acquire();
            cache.LoadBundleToCache();
        }
    }

    protected override IEnumerator Main()
    {
        if (cacheList.Count == 0) Log.Warning("[WARNING]AssetBundleCacheFlow: cache list is empty,");
        for (int index = 0; index < cacheList.Count;)
        {
            if (cacheList[index].BundleSize >= bundleSizeThreshold)
            {
                var large = Take(index++);
                if (!large.IsCached) yield return large.LoadBundleToCacheEnumerator();
            }
            else if (LoadSmall(ref index)) yield return null;
            callBack?.Invoke(cacheLoaded, TotalSpaceNeeded);
        }
        // Others may have begun to load some of them.
        foreach (var cache in cacheList)
            while (cache.IsCaching) yield return null;
    }

    /// <returns>Whether there was anything to load.</returns>
    bool LoadSmall(ref int index)
    {
        long spaceLeft = bundleSizeThreshold;
        for (; index < cacheList.Count && cacheList[index].BundleSize <= spaceLeft; index++)
        {
            var small = Take(index);
            if (small.IsCached || small.IsCaching) continue;
            spaceLeft -= small.BundleSize;
            small.LoadBundleToCache();
        }
        return spaceLeft < bundleSizeThreshold;
    }

    AssetBundleCache Take(int index)
    {
        var cache = cacheList[index];
        cache.Acquire();
        cacheLoaded += cache.BundleSize;
        return cache;
    }
}
