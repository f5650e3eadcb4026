using System.Collections;

namespace Vorsk.Client;

/// <summary>Loads a bundle with all that it needs, and brings what it holds into the scene.</summary>
public sealed class AssetBundleSampleScript : Diagnostic
{
    public string Bundle { get; set; } = "";

    /// <summary>Bears what was loaded.</summary>
    public SceneObject Place { get; set; } = null!;

    /// <summary>The bundles that are loaded.</summary>
    public IEnumerable<string> Loaded => AssetBundleManager.Instance.CachedList.Select(static bundle => bundle.BundleName);

    public void Load() => Run(LoadBundle());

    IEnumerator LoadBundle()
    {
        var flow = new TemplateBundleLoadingFlow(Bundle);
        yield return flow;
        if (flow.Template is not { } template) yield break;
        foreach (var needed in AssetBundleManager.Instance.GenerateCachingList([Bundle]) ?? []) Log.Info(needed.BundleName);
        Place.DestroyAllChildren();
        template.Create(Place);
    }
}

/// <summary>Begins with the summary that came with the game, and plays the cut scene of a dialogue from a bundle.</summary>
public sealed class AssetBundleTestMain : Diagnostic
{
    /// <summary>A dialogue.</summary>
    public string Bundle { get; set; } = "";

    public void Load() => Run(LoadDialogue());

    /// <summary>The scene once more.</summary>
    public void AssetBundleTestNext() => Scene.Load("gallery/diagnostics/Bundles");

    IEnumerator LoadDialogue()
    {
        Log.Info($"summary url is {Path.Join(GameUtilities.StreamingAssetsFolderPath, AssetBundleSummary.FileName)}");
        string text = LocalFileManager.Load(AssetBundleSummary.FileName, LocalFileManager.RelativePaths.StreamingAssets);
        Log.Info(text);
        Log.Info($"byte count {text.Length}");
        var summary = new AssetBundleSummary { IsFromStreamingAssets = true };
        summary.Read(text, withDataPool: true);
        AssetBundleManager.Instance.Init(summary);
        if (AssetBundleManager.Instance.CreateLoadingFlow<DialogueAsset>(Bundle) is not { } flow) yield break;
        yield return flow;
        if (flow.Output is { TimelineTemplate: { } timeline }) timeline.Create().Get<Timeline>()?.Play();
        else Log.Error("can not find mission visual asset component.");
    }
}
