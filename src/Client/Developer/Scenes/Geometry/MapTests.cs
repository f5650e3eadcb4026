using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>How the map keeps somebody inside: whether he stands in it, or where a way that leads out of it ends.</summary>
public sealed class MapTest : Diagnostic
{
    public SceneObject StartPoint { get; set; } = null!;
    public float Radius { get; set; } = 1;
    public SceneObject EndPoint { get; set; } = null!;
    public Vector2 MapSize { get; set; } = Vector2.One;

    /// <summary>Off, it shows the way.</summary>
    public bool CheckInsideMap { get; set; }
    public FInt MapWidth => FInt.FromFloat(MapSize.X);
    public FInt MapHeight => FInt.FromFloat(MapSize.Y);

    protected internal override void Draw(Guides guides)
    {
        var (w, h) = (MapSize.X / 2, MapSize.Y / 2);
        guides.Loop([new(w, 0, h), new(w, 0, -h), new(-w, 0, -h), new(-w, 0, h)], GuideColors.Blue);
        var map = new BattleMap(new(MapWidth, MapHeight));
        FVector start = StartPoint.Transform.Position.OnField(), end = EndPoint.Transform.Position.OnField();
        FInt radius = FInt.FromFloat(Radius);
        if (CheckInsideMap)
            guides.Circle(start.OnGround(), Radius, map.IsInsideMap(start, radius) ? GuideColors.Green : GuideColors.Red);
        else DrawWay(guides, start, end, map.ClampToMap(start, end, radius));
    }

    void DrawWay(Guides guides, FVector start, FVector end, FVector stop)
    {
        guides.Circle(stop.OnGround(), Radius, GuideColors.Yellow);
        if (start != stop) guides.Circle(start.OnGround(), Radius, GuideColors.Green);
        if (end != stop) guides.Circle(end.OnGround(), Radius, GuideColors.Red);
        guides.Line(start.OnGround(), end.OnGround(), Color.White);
    }
}

/// <summary>Gives its object the size of a map, five units of which are one of its own.</summary>
public sealed class CameraMapTest : Diagnostic
{
    const float UnitsPerScale = 5;

    public uint Width { get; set; }
    public uint Height { get; set; }

    /// <summary>Has the battle's camera fit the map once more.</summary>
    public void CameraZoomOut() => MapSingleton.Instance?.CameraZoomOut();

    protected override void Update() => Transform.LocalScale = new(Width / UnitsPerScale, 0, Height / UnitsPerScale);
}
