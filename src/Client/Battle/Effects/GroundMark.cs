namespace Vorsk.Client;

/// <summary>An area marked on the ground. It fades away when it is ended.</summary>
public sealed class GroundMark : Component
{
    GroundMarks home = null!;
    GroundShape shape = null!;
    MarkColors colors;
    float fade, fadeSeconds;

    internal void Begin(GroundMarks marks, in MarkColors look)
    {
        (home, colors, fade, fadeSeconds) = (marks, look, 1, 0);
        shape = Get<GroundShape>()!;
        shape.Fill = 0;
        Paint();
        Object.ActiveSelf = true;
    }

    /// <param name="grown">The part of its size that the mark has.</param>
    /// <param name="filled">How far the second shape inside has grown: the blow lands when it is full.</param>
    public void Show(in HitArea area, float grown = 1, float filled = 0)
    {
        area.Shape(shape, grown);
        shape.Fill = filled;
    }

    public void End(float seconds = 0.2f)
    {
        if (fadeSeconds == 0) fadeSeconds = seconds;
    }

    protected override void Update()
    {
        if (fadeSeconds == 0 || home.IsPaused) return;
        fade -= Time.Delta / fadeSeconds;
        if (fade > 0) Paint();
        else home.TakeBack(this);
    }

    void Paint()
    {
        shape.Color = colors.Ground.Faded(fade);
        shape.FillColor = colors.Fill.Faded(fade);
        shape.Edge = colors.Edge.Faded(fade);
    }
}

/// <summary>The colours of a mark: danger is never mistaken for what one's own side does.</summary>
public readonly record struct MarkColors(Color Ground, Color Fill, Color Edge)
{
    public static MarkColors Danger { get; } = new(Color.Parse("#FF4A3C4D"), Color.Parse("#FF4A3C66"), Color.Parse("#FFE3D0F2"));
    public static MarkColors Own { get; } = new(Color.Parse("#4FE0EE40"), Color.Parse("#4FE0EE57"), Color.Parse("#E9FFFFD0"));

    /// <summary>The ground lights up where a blow has landed.</summary>
    public static MarkColors Blow(Color color) => new(color.Faded(0.34f), Color.Clear, color.Faded(0.8f));
}
