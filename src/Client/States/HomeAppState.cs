using System.Collections;

namespace AppStates;

/// <summary>The player is at home. A <see cref="NavigateTo"/> names the screen that he finds there.</summary>
public sealed class HomeAppState : State
{
    const string SceneName = "MainScreen";

    public override void OnEnter(Type? previous, object? entry)
    {
        Listen(ConstEvents.Home_BattlePressed, (_, _, param) => { if (MissionEntry.Of(param) is { } mission) Next<PreBattleAppState>(mission); });
        Listen(ConstEvents.Home_NeedLazyDLC, (_, _, param) => Next<DlcDownloadAppState>(new LazyDownload(param[0])));
        IAPManager.Instance.Restore();
        Run(Open(entry as NavigateTo? ?? NavigateTo.Main));
    }

    IEnumerator Open(NavigateTo target)
    {
        // What was there stays until home stands.
        yield return Scene.Current.Load(SceneName, inBackground: true);
        BattleWindow.Restore();
        App.UI.HideAllPagesByLayer(CoreUI.Layers.Menu);
        Scene.Current.Get<MainScreen>()!.Open(target.Path());
    }
}
