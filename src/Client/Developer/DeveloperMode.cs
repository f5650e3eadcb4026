namespace Vorsk.Client;

/// <summary>
/// Keeps the developers' menu over whatever the game shows. F10 opens it, and brings it back where it was hidden.
/// </summary>
public sealed class DeveloperMode : MonoSingletonAuto<DeveloperMode>
{
    /// <summary>A scene that has no pages gets some.</summary>
    public static void Begin(Scene scene, bool hasPages)
    {
        if (!hasPages) scene.Templates.Create("CoreUI");
        CreateInstance();
    }

    protected override void Update()
    {
        if (CoreUI.Instance is null) return;
        var menu = DebugOverlay.Instance ?? CoreUI.ShowPage<DebugOverlay>();
        if (!Interface.Current.Input.KeyDown(Key.F10)) return;
        if (menu.Object.ActiveSelf) menu.OnDebugButtonOnClick();
        else DebugOverlay.Enable(true);
    }
}
