using System.Numerics;

namespace Vorsk.Client;

/// <summary>Lets water run over the top of a rock and fall down its side, where two layers of it differ in speed.</summary>
public sealed class FX_Environment_Waterfall_Scrolling : Component
{
    public Floor? Top { get; set; }
    public Floor? Side { get; set; }
    public Floor? Side2 { get; set; }

    /// <summary>In patterns a second.</summary>
    public Vector2 TopScrollSpeed { get; set; } = new(0.25f);
    public float SideScrollSpeed { get; set; } = 0.25f;
    public float SideScrollSpeed2 { get; set; } = 0.25f;

    public bool Scroll { get; set; } = true;

    /// <summary>Stops the water, or lets it run again.</summary>
    public void DoActivateTrigger() => Scroll = !Scroll;

    protected override void Update()
    {
        if (!Scroll) return;
        Top?.Offset = new(Way(TopScrollSpeed.X), Way(TopScrollSpeed.Y));
        Side?.Offset = new(0, Way(SideScrollSpeed));
        Side2?.Offset = new(0, Way(SideScrollSpeed2));
    }

    /// <summary>Patterns repeat, and the way of some days would be too long for a float.</summary>
    static float Way(float speed) => (float)(Time.Now * speed % 1);
}
