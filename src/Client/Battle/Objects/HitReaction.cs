using System.Numerics;

namespace Vorsk.Client;

/// <summary>What a figure does when it is struck, whatever else it is doing: it turns white for a moment, swells, and leans away from the blow.</summary>
sealed class HitReaction(Figure figure)
{
    const float FlashStrength = 0.5f, FlashSeconds = 0.3f, Swelling = 0.07f, SwellSeconds = 0.05f, LeanDegrees = 14, LeanSeconds = 0.07f;
    float left;

    /// <summary>The way of the last blow over the ground; none before the first.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>Where the blow presses the figure to, in degrees.</summary>
    public Vector3 Push => left > FlashSeconds - LeanSeconds ? Way * LeanDegrees : default;

    public void Begin(Vector3 way)
    {
        left = FlashSeconds;
        if (way.LengthSquared() > 1e-3f) Way = Vector3.Normalize(way);
    }

    public void Clear()
    {
        (left, Way) = (0, default);
        Show();
    }

    public void Advance(float seconds)
    {
        if (left <= 0) return;
        left = Math.Max(left - seconds, 0);
        Show();
    }

    void Show()
    {
        figure.Highlight = FlashStrength * left / FlashSeconds;
        figure.Swell = FlashSeconds - left < SwellSeconds && left > 0 ? 1 + Swelling : 1;
    }
}
