using System.Collections;

namespace AppStates;

/// <summary>The player is at home, or in a screen that he comes to from there.</summary>
public sealed class HomeAppState : State
{
    const string SceneName = "scenes/MainScreen";

    public override void OnEnter(Type? previous, object? entry) => Run(Open());

    /// <summary>What was there before goes once home stands.</summary>
    static IEnumerator Open()
    {
        var scene = App.Instance!.Scene;
        yield return scene.Load(SceneName, inBackground: true);
        App.UI.HideAllPagesByLayer(CoreUI.Layers.Menu);
        scene.Get<MainScreen>()!.Open(nameof(HomeUI));
    }
}
