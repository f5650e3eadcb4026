using System.Collections;

namespace AppStates;

/// <summary>Where the game begins, and begins anew: loads what is needed before anything can be downloaded.</summary>
public sealed class StartAppState : State
{
    public override void OnEnter(Type? previous, object? entry)
    {
        DefaultCallback.Install();
        Run(LoadDefaultContent());
    }

    IEnumerator LoadDefaultContent()
    {
        var summary = new AssetBundleSummary();
        yield return summary.InitWithTutorialData(withDataPool: true);
        AssetBundleManager.Instance.Init(summary);
        var sheets = new ParallelFlow(App.Instance!);
        foreach (var flow in UITextureManager.Instance.GenerateTutorialLoadList()) sheets.Add(flow);
        yield return sheets;
        if (App.IsDebugEditingMode) yield break;
        App.Analytics.TrackEvent("launch", "App");
        EmptyScene.Instance.Load();
        Next<LogoAppState>();
    }
}
