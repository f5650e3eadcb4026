using System.Collections;

namespace Core.UI;

/// <summary>
/// Shows pages on seven layers over the game, each made anew from the template of its key, and gives the back key to the topmost
/// that wants it.
/// </summary>
public sealed partial class CoreUI : MonoSingletonBase
{
    static readonly string[] LayerNames = Enum.GetNames<Layers>();
    readonly SceneObject?[] layers = new SceneObject?[LayerNames.Length];
    readonly Dictionary<string, PageTemplate> pageTemplates = [];
    readonly Dictionary<Type, object> kept = [];
    SceneObject? closing;
    bool isCancelShortcutInvoked;
    Routine? cancelShortcut;

    /// <summary>From the lowest to the highest.</summary>
    public enum Layers { Menu, Loading, Overlay, Dialogue, Tutorial, Error, Debug }

    public static CoreUI? Instance => SingleInstances.Find<CoreUI>();

    /// <summary>Whether the back key was released in this frame and no page wanted it.</summary>
    public static bool IsCancelShortcutInvoked => Instance?.isCancelShortcutInvoked ?? BackKeyReleased;

    public CoreUIConfig Config { get; set; } = new();

    /// <summary>The layers lie in it.</summary>
    public RectTransform? SafeArea { get; set; }

    /// <summary>The canvas that the safe area belongs to.</summary>
    public RectTransform? RootCanvas { get; private set; }

    public bool EnableCancelShortcut { get; private set; }

    /// <summary>While it says yes, the back key does nothing at all, as during the tutorial.</summary>
    public Func<bool> IsCancelBlocked { get; set; } = static () => false;

    static bool BackKeyReleased => Interface.Current.Input.KeyUp(Key.Escape);

    public void ApplyConfig(CoreUIConfig config)
    {
        EnableCancelShortcut = config.EnableCancelShortcut;
        MessageBox.ApplyConfig(config.MessageBoxConfig);
        LoadingOverlay.ApplyConfig(config.LoadingOverlayConfig);
    }

    protected override void Created()
    {
        if (Instance is not null)
        {
            Log.Warning(
                $"There is already another existing instance of this {nameof(CoreUI)}. This instance will cease to exist.");
            Object.Destroy();
            return;
        }
        SingleInstances.Set(this);
        Object.SurvivesLoads = true;
        if (SafeArea is null)
        {
            Log.Error("There must be a safe area object assigned!");
            return;
        }
        RootCanvas = SafeArea.Object.GetInParents<Canvas>()?.Rect;
        ApplyConfig(Config);
        for (int i = 0; i < layers.Length; i++)
            layers[i] = Scene.Find(LayerNames[i]) ?? MakeLayer(LayerNames[i], SafeArea.Object);
        closing = MakeLayer("Closing", SafeArea.Object);
        Interface.Current.Pointers.Exempt = layers[(int)Layers.Error];
    }

    protected override void Activated()
    {
        if (EnableCancelShortcut) cancelShortcut = Run(WatchBackKey());
    }

    protected override void Deactivated() => cancelShortcut?.Stop();

    static SceneObject MakeLayer(string name, SceneObject safeArea)
    {
        var layer = new SceneObject(name, safeArea);
        layer.Add<RectTransform>();
        return layer;
    }

    IEnumerator WatchBackKey()
    {
        while (EnableCancelShortcut)
        {
            isCancelShortcutInvoked = BackKeyReleased && !GoBack();
            yield return null;
        }
    }
}
