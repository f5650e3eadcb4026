using System.Numerics;

namespace Vorsk.Client;

/// <summary>The map of the battle scene: where its models stand, and the camera that shows them.</summary>
public sealed class MapSingleton : Component
{
    [ThreadStatic]
    static MapSingleton? instance;

    [Child("CameraRig")] readonly CameraShake cameraShake = null!;

    /// <summary>The map of the present scene; null where there is none.</summary>
    public static MapSingleton? Instance =>
        instance.Alive() && instance.Scene == Scene.Current
            ? instance : instance = Scene.Current.Find("MapObject")?.Get<MapSingleton>();

    /// <summary>The battle's camera.</summary>
    [Child] public Camera GameplayCamera { get; set; } = null!;
    [Child("CameraControl")] public PlayerCameraController PlayerCameraController { get; set; } = null!;

    /// <summary>Parent of everything that stands on the field. Its own space is that of the battle, with y as z.</summary>
    [Child] public SceneObject ModelContainer { get; set; } = null!;

    /// <summary>A point of the models' space in the world.</summary>
    public Vector3 GetWorldPos(Vector3 localPoint) => ModelContainer.Transform.ToWorld(localPoint);

    /// <summary>Where a point of the models' space is seen on a canvas, measured from the canvas's pivot.</summary>
    public Vector2 GetUIPos(Vector3 localPoint, RectTransform canvas) =>
        canvas.CalculateUIPos(GetWorldPos(localPoint), GameplayCamera);

    /// <param name="intensities">How far the picture jumps each way, in units.</param>
    /// <param name="xCurve">The strength over the time of the shake; even without one.</param>
    public void ShakeCamera(Vector3 intensities, float duration, Curve? xCurve = null,
        Curve? yCurve = null, Curve? zCurve = null) =>
        cameraShake.AddShake(intensities, duration, xCurve, yCurve, zCurve);

    /// <summary>Has a camera without perspective fit the whole map once more.</summary>
    public void CameraZoomOut() => GameplayCamera.Get<CameraSizeControl>()?.UpdateSize();

    /// <summary>Zooms for something that a player's hero does, if it is the player who sits here.</summary>
    public void TweenZoom(CameraZoomTween? zoom, uint playerId)
    {
        if (zoom is not { IsZoomCamera: true } || ClientManager.Instance?.PlayerId != playerId) return;
        var camera = GameplayCamera.Object;
        float usual = PlayerCameraController.DefaultFieldOfView, away = usual * zoom.ToZoomRatio;
        camera.StopTweens();
        camera.Tween(usual, away, zoom.ZoomDuration, ZoomCamera).With(zoom.ZoomType).While(IsBattleOn).OnDone(
            () => camera.Tween(away, usual, zoom.RecoverDuration, ZoomCamera).With(zoom.RecoverType)
                .After(zoom.IdleDuration).While(IsBattleOn));
    }

    /// <summary>Zooms for a gesture of the player.</summary>
    /// <param name="isOverridePrevious">Off, a zoom under way goes on instead.</param>
    public void TweenZoom(float ratio, float duration, Ease ease, bool isOverridePrevious)
    {
        var camera = GameplayCamera.Object;
        if (!isOverridePrevious && camera.IsTweening()) return;
        camera.Tween(GameplayCamera.FieldOfView, PlayerCameraController.DefaultFieldOfView * ratio,
            duration, ZoomCamera).With(ease);
    }

    /// <summary>A zoom shows what the battle does, and waits with it.</summary>
    static bool IsBattleOn() => ClientManager.Instance is not { IsPaused: true };

    void ZoomCamera(float degrees) => GameplayCamera.FieldOfView = degrees;
}
