using System.Diagnostics.CodeAnalysis;

namespace Vorsk.Engine;

/// <summary>A destroyed object reads as absent: ask these where a reference may have outlived its object.</summary>
public static class Presence
{
    public static bool Alive([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { Destroyed: false };
    public static bool Alive([NotNullWhen(true)] this Component? component) => component is { Destroyed: false };

    /// <summary>The object, or null once it was destroyed, as in <c>target.IfAlive()?.Destroy()</c>.</summary>
    public static SceneObject? IfAlive(this SceneObject? sceneObject) => sceneObject.Alive() ? sceneObject : null;
    public static T? IfAlive<T>(this T? component) where T : Component => component.Alive() ? component : null;
}
