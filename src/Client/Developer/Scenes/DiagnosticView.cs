using System.Numerics;

namespace Vorsk.Client;

/// <summary>Has the diagnostics of its scene drawn beside its panel, and lets the mouse move their points.</summary>
public sealed class DiagnosticView : InterfaceComponent
{
    const float Distance = 50, GripInPixels = 40;

    readonly List<Diagnostic> parts = [];
    readonly List<DiagnosticPoint> points = [];
    readonly HashSet<string> faults = [];
    Camera camera = null!;
    Guides guides = null!;
    Transform? held;
    (Vector2 Low, Vector2 High) fitted;

    /// <summary>How far one sees from the middle to each side; 0 leaves that to the camera.</summary>
    public float Reach { get; set; } = 9;

    /// <summary>What the panel leaves of the window, in pixels.</summary>
    (Vector2 Low, Vector2 High) Free
    {
        get
        {
            var panel = Rect.ToScreen(Rect.Rect.Max);
            return (Interface.IsUpright ? new(0, panel.Y) : new(panel.X, 0), Interface.Screen);
        }
    }

    float PixelsPerUnit => Interface.Screen.Y / 2 / camera.OrthographicSize;

    protected override void Started()
    {
        Scene.GetAll(parts);
        (camera, guides) = (Scene.Get<Camera>()!, Scene.Get<Guides>()!);
    }

    protected override void Update()
    {
        Aim();
        MovePoint();
        guides.Clear();
        foreach (var part in parts) Draw(part);
    }

    /// <summary>Brings the middle of the scene into the middle of what is free.</summary>
    void Aim()
    {
        var free = Free;
        var (low, high) = free;
        // What is shown may bring its camera nearer. In a turned window the panel finds its place a frame later.
        if (Reach > 0 && fitted != free)
            camera.OrthographicSize = Interface.Screen.Y * Reach / Math.Min(high.X - low.X, high.Y - low.Y);
        fitted = free;
        var aside = (low + high - Interface.Screen) / 2 / PixelsPerUnit;
        camera.Transform.Position = InView(-aside) - camera.Transform.Forward * Distance;
    }

    void MovePoint()
    {
        if (Interface.Input.Touches is not [var touch, ..]) return;
        if (touch.Phase == TouchPhase.Began) held = Nearest(touch.Position);
        if (held is not null) held.Position += InView(touch.Delta / PixelsPerUnit);
        if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) held = null;
    }

    /// <summary>A scene may have made points since the last one was moved.</summary>
    Transform? Nearest(Vector2 pixel)
    {
        points.Clear();
        Scene.GetAll(points);
        var (low, high) = Free;
        if (pixel.X < low.X || pixel.Y < low.Y || pixel.X > high.X || pixel.Y > high.Y) return null;
        var nearest = points.MinBy(point => DistanceTo(point, pixel));
        return nearest is not null && DistanceTo(nearest, pixel) < GripInPixels ? nearest.Transform : null;
    }

    float DistanceTo(DiagnosticPoint point, Vector2 pixel)
    {
        var place = camera.ToScreen(point.Transform.Position);
        return Vector2.Distance(new(place.X, place.Y), pixel);
    }

    Vector3 InView(Vector2 way) => camera.Transform.Right * way.X + camera.Transform.Up * way.Y;

    /// <summary>Some values can't be drawn, which is told once.</summary>
    void Draw(Diagnostic part)
    {
        try { part.Draw(guides); }
        catch (Exception e) when (e is ArithmeticException or FormatException)
        {
            if (faults.Add(e.Message)) Log.Warning(e.Message);
        }
    }
}
