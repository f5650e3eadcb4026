using System.Collections;

namespace Vorsk.Client;

// Small parts of scenes and templates, each of which does one thing when it is made or called.

/// <summary>Switches its object off when an animation or a button says so.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class SelfDisable : Component
{
    public void ToDisable() => Object.ActiveSelf = false;
}

/// <summary>Parts from what it belongs to, and goes by itself.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class GoUIHandler : Component
{
    public void DetachFromParent() => Object.SetParent(null, keepWorld: true);

    public void SelfDestruct() => Object.Destroy();
}

/// <summary>Turns the window upright for its scene.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class RotateScreenHandler : Component
{
    protected override void Created() => Interface.Current.Turn?.Invoke(ScreenOrientation.Portrait);
}

/// <summary>Tells the game that the scene it stands in has come, and that it goes.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class CoreUISceneNotifier : Component
{
    protected override void Started() => Tell(ConstEvents.Core_SceneLoaded);
    protected override void Removed() => Tell(ConstEvents.Core_SceneUnloaded);

    void Tell(ConstEvents happening) => EventSystem.Instance?.Broadcast(happening, this, Scene.Loaded);
}

/// <summary>Stands in a scene behind a battle: lets go of what the battle showed, and leads on.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class TransitionSceneScript : Component
{
    public string SceneName { get; set; } = "SplashScene";

    protected override void Started() => Run(LeadOn());

    IEnumerator LeadOn()
    {
        BattleAssetManager.Instance.Clear();
        yield return null;
        yield return Scene.Load(SceneName, inBackground: true);
    }
}

/// <summary>Stands in a scene before a battle: loads what the chosen mission shows, and then the scene that shows it.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class LoadingScene : Component
{
    public string SceneName { get; set; } = "";
    public ProgressBarUI? ProgressBar { get; set; }

    protected override void Activated() => Run(Load());

    IEnumerator Load()
    {
        yield return ClientMstDataManager.Instance.LoadVisualAsync(BattleRoomInfoDataManager.Instance.Data, ProgressBar,
            loadingInbackground: false);
        yield return Scene.Load(SceneName, inBackground: true);
    }
}
