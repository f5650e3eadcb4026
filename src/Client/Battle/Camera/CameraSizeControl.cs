using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Lets a camera without perspective see the whole map. All lengths are units of the map.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(Camera))]
public sealed class CameraSizeControl : Component, IBattleView
{
    const float ZoomWay = 5, ZoomSeconds = 1.5f;

    public int TopMargin { get; set; }
    public int BottomMargin { get; set; }
    public int SideMargin { get; set; }

    /// <summary>How much farther back the camera stands than where it would look at the middle of the map.</summary>
    public float YOffset { get; set; }

    /// <summary>Width and height; a battle brings its own.</summary>
    public Vector2 MapSize { get; set; }

    /// <summary>Fits the map, and comes closer to it from a little farther away.</summary>
    public void UpdateSize()
    {
        float fitted = Fit();
        Zoom(fitted + ZoomWay, fitted);
    }

    public void ZoomOutCamera()
    {
        float present = Get<Camera>()!.OrthographicSize;
        Zoom(present, present + ZoomWay);
    }

    void IBattleView.OnPhase(LevelPhase phase, GameState state)
    {
        var size = state.Mission.Map.Size.OnGround();
        if (MapSize == new Vector2(size.X, size.Z)) return;
        MapSize = new(size.X, size.Z);
        Fit();
    }

    protected override void Created()
    {
        float slope = MathF.Tan(Transform.LocalEuler.X * MathF.PI / 180);
        Transform.Move(new(0, 0, -(Transform.LocalPosition.Y / (slope == 0 ? 1 : slope) + YOffset)));
    }

    protected override void Started() => Fit();

    float Fit()
    {
        var camera = Get<Camera>()!;
        if (MapSize == default) return camera.OrthographicSize;
        float size = (TopMargin + BottomMargin) / 2 + (int)MapSize.Y / 2;
        float seen = 2 * size * camera.Aspect, needed = MapSize.X + 2 * SideMargin;
        if (seen > 0 && seen < needed) size = MathF.Ceiling(size * needed / seen);
        return camera.OrthographicSize = size;
    }

    void Zoom(float from, float to)
    {
        var camera = Get<Camera>()!;
        Object.StopTweens();
        camera.OrthographicSize = from;
        Object.Tween(from, to, ZoomSeconds, size => camera.OrthographicSize = size).With(Ease.Linear);
    }
}
