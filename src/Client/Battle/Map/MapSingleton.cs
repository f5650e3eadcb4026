using System.Numerics;

namespace Vorsk.Client;

/// <summary>The map of the battle scene: where its models stand, and the camera that shows them.</summary>
public sealed class MapSingleton : Component
{
    [ThreadStatic]
    static MapSingleton? instance;

    /// <summary>The map of the present scene; null where there is none.</summary>
    public static MapSingleton? Instance =>
        instance.Alive() && instance.Scene == Scene.Current ? instance : instance = Scene.Current.Find("MapObject")?.Get<MapSingleton>();

    /// <summary>The battle's camera.</summary>
    [Child] public Camera GameplayCamera { get; set; } = null!;

    /// <summary>Parent of everything that stands on the field. Its own space is that of the battle, with y as z.</summary>
    [Child] public SceneObject ModelContainer { get; set; } = null!;

    /// <summary>A point of the world in the map's space.</summary>
    public Vector3 GetTouchPos(Vector3 worldPoint) => Transform.ToLocal(worldPoint);

    /// <summary>A point of the models' space in the world.</summary>
    public Vector3 GetWorldPos(Vector3 localPoint) => ModelContainer.Transform.ToWorld(localPoint);
}
