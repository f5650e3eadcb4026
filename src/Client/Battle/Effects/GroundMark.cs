namespace Vorsk.Client;

/// <summary>An area marked on the ground. It fades away when it is ended.</summary>
public sealed class GroundMark : PoolObject
{
    /// <summary>Farther than this from the edges the ground shows through the more, the larger the area is.</summary>
    const float FullReach = 2.6f, LeastMiddle = 0.42f;

    /// <summary>The edge of a small area, and how much broader that of a large one is.</summary>
    const float EdgeWidth = 0.09f, Broader = 0.09f;

    static readonly Color DangerRim = Color.Parse("#2A214099");

    GroundMarks home = null!;
    GroundShape shape = null!;
    float fadeSeconds;

    internal void Begin(GroundMarks marks, in MarkColors look)
    {
        (home, fadeSeconds) = (marks, 0);
        shape = Get<GroundShape>()!;
        (shape.Color, shape.FillColor, shape.Edge, shape.Fill, shape.Alpha) = (look.Ground, look.Fill, look.Edge, 0, 1);
        (shape.Joined, shape.Rim) = (look.IsDanger, look.IsDanger ? DangerRim : Color.Clear);
    }

    /// <param name="grown">The part of its size that the mark has.</param>
    /// <param name="filled">How far the second shape inside has grown: the blow lands when it is full.</param>
    public void Show(in HitArea area, float grown = 1, float filled = 0)
    {
        area.Shape(shape, grown);
        shape.Fill = filled;
        shape.Middle = Math.Clamp(FullReach / area.Size, LeastMiddle, 1);
        shape.EdgeWidth = EdgeWidth + Broader * (1 - shape.Middle);
    }

    public void End(float seconds = 0.2f)
    {
        if (fadeSeconds == 0) fadeSeconds = seconds;
    }

    protected override void Update()
    {
        if (fadeSeconds == 0 || home.IsPaused) return;
        shape.Alpha -= Time.Delta / fadeSeconds;
        if (shape.Alpha <= 0) Death();
    }
}
