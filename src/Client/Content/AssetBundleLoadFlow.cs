using System.Collections;

namespace Vorsk.Client;

/// <summary>
/// Delivers the main asset of a bundle once that is loaded. That of a scene is the scene itself, which begins to load.
/// </summary>
/// <param name="dependenciesFlow">Loads the bundle and what it needs; without it the flow waits for a load started
/// elsewhere.</param>
public sealed class AssetBundleLoadFlow<T>(AssetBundleCache cache, AssetBundleCacheFlow? dependenciesFlow) : Flow where T : class
{
    AssetBundleCache? cache = cache;

    /// <summary>Null until it is there, and if the bundle has none of this type.</summary>
    public T? Output { get; private set; }
    public string BundleName => cache?.BundleName ?? "";

    public void SyncLoad()
    {
        dependenciesFlow?.SyncLoad();
        if (cache?.Bundle is { } bundle && bundle.Prepare()) Output = bundle.LoadAsset<T>();
    }

    /// <summary>Lets go of the bundle and of what it needs.</summary>
    public void Unload()
    {
        Output = null;
        cache?.Unload();
        cache = null;
    }

    protected override IEnumerator Main()
    {
        if (dependenciesFlow is not null) yield return dependenciesFlow;
        while (cache is { IsCaching: true }) yield return null;
        if (cache?.Bundle is not { } bundle) yield break;
        var preparing = Task.Run(bundle.Prepare);
        yield return preparing;
        if (!preparing.Result) yield break;
        if (bundle.LoadAsset<Template>() is { IsScene: true }) Scene.Current.Load(BundleName, inBackground: true);
        else Output = bundle.LoadAsset<T>();
    }
}
