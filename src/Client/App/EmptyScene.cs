using System.Collections;

namespace Core;

/// <summary>
/// Clears the scene between two screens, and tells everyone when the player pressed the back key and no page wanted it.
/// </summary>
public sealed class EmptyScene : MonoSingletonLazy<EmptyScene>
{
    public const string DefaultSceneName = "EmptyScene";
    SceneLoad? sceneLoad;
    VoidFunc? sceneLoadedCallback;

    /// <summary>Loads the empty scene in place of what is there.</summary>
    /// <param name="whenLoaded">Called in the first frame of the empty scene.</param>
    public void Load(VoidFunc? whenLoaded = null)
    {
        sceneLoadedCallback = whenLoaded;
        sceneLoad = Scene.Load(DefaultSceneName);
    }

    /// <summary>As <see cref="Load"/>, for routines that go on when the empty scene is there.</summary>
    public IEnumerator LoadAsync(VoidFunc? whenLoaded = null)
    {
        (sceneLoad, sceneLoadedCallback) = (null, whenLoaded);
        yield return Scene.Load(DefaultSceneName, inBackground: true);
        CallBack();
    }

    protected override void Update()
    {
        if (sceneLoad is not { Done: true } || Scene.Loaded?.Name != DefaultSceneName) return;
        sceneLoad = null;
        CallBack();
    }

    protected override void LateUpdate()
    {
        if (CoreUI.IsCancelShortcutInvoked) EventSystem.Instance?.Broadcast(ConstEvents.Core_BackPressedOnRoot, this);
    }

    void CallBack()
    {
        var callback = sceneLoadedCallback;
        sceneLoadedCallback = null;
        callback?.Invoke();
    }
}
