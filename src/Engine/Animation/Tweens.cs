using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Starts tweens and delayed calls on objects and components, and ends them.</summary>
public static class Tweens
{
    /// <summary>Takes a value from one end to the other; what moves belongs to the object and ends with it.</summary>
    public static Tween Tween(this SceneObject target, float from, float to, float seconds, Action<float> step) =>
        target.Progress(seconds, t => step(float.Lerp(from, to, t)));

    public static Tween Tween(this SceneObject target, Vector2 from, Vector2 to, float seconds, Action<Vector2> step) =>
        target.Progress(seconds, t => step(Vector2.Lerp(from, to, t)));

    public static Tween Tween(this SceneObject target, Vector3 from, Vector3 to, float seconds, Action<Vector3> step) =>
        target.Progress(seconds, t => step(Vector3.Lerp(from, to, t)));

    public static Tween Tween(this SceneObject target, Color from, Color to, float seconds, Action<Color> step) =>
        target.Progress(seconds, t => step(Color.Lerp(from, to, t)));

    /// <summary>Takes the object to a place relative to its parent.</summary>
    public static Tween MoveTo(this SceneObject target, Vector3 position, float seconds) =>
        target.Tween(target.Transform.LocalPosition, position, seconds, v => target.Transform.LocalPosition = v);

    public static Tween ScaleTo(this SceneObject target, Vector3 scale, float seconds) =>
        target.Tween(target.Transform.LocalScale, scale, seconds, v => target.Transform.LocalScale = v);

    /// <summary>Makes all that is in a group more or less visible.</summary>
    public static Tween FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        group.Object.Tween(group.Alpha, alpha, seconds, v => group.Alpha = v);

    public static Tween FadeTo(this Image image, float alpha, float seconds) =>
        image.Object.Tween(image.Color.A, alpha, seconds, v => image.Color = image.Color with { A = v });

    /// <summary>Calls once after a time; it counts as a tween of the object.</summary>
    public static Tween After(this SceneObject target, float seconds, Action call) =>
        target.Scene.Tweens.Add(new(target, seconds, null)).OnDone(call);

    /// <summary>Calls once after a time unless the component is gone by then.</summary>
    public static Tween After(this Component target, float seconds, Action call) =>
        target.Scene.Tweens.Add(new(target, seconds, null)).OnDone(call);

    /// <summary>Calls again and again, for the first time after <paramref name="first"/> seconds.</summary>
    public static Tween Every(this Component target, float seconds, Action call, float first) =>
        target.After(seconds, call).Repeat().After(first - seconds);

    public static bool IsTweening(this SceneObject target) => target.Scene.Tweens.Any(target);

    /// <summary>Ends all tweens of the object where they are.</summary>
    public static void StopTweens(this SceneObject target) => target.Scene.Tweens.StopAll(target);

    static Tween Progress(this SceneObject target, float seconds, Action<float> step) =>
        target.Scene.Tweens.Add(new(target, seconds, step));
}
