using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// What a figure does when it is struck, whatever else it is doing: it turns white for a moment, swells, and leans away from the
/// blow. Blows that follow each other turn it only half white, as it would lose its colours for as long as they last.
/// </summary>
sealed class HitReaction(Figure figure)
{
    const float FlashSeconds = 0.4f, FollowingFlash = 0.5f, Swelling = 0.07f, SwellSeconds = 0.05f,
        LeanDegrees = 14, LeanSeconds = 0.07f;
    const float BracedStrength = 0.34f, BracedSwelling = 0.1f;
    float left, flash, braced;

    float Whiteness => flash * left / FlashSeconds;

    /// <summary>The way of the last blow over the ground; none before the first.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>Where the blow presses the figure to, in degrees.</summary>
    public Vector3 Push => left > FlashSeconds - LeanSeconds ? Way * LeanDegrees : default;

    public void Begin(Vector3 way)
    {
        flash = left > 0 ? Math.Max(FollowingFlash, Whiteness) : 1;
        left = FlashSeconds;
        if (way.LengthSquared() > 1e-3f) Way = Vector3.Normalize(way);
    }

    /// <summary>The figure brightens and swells before it strikes itself.</summary>
    /// <param name="nearness">From 0 to 1.</param>
    public void Brace(float nearness)
    {
        braced = nearness * nearness;
        Show();
    }

    public void Clear()
    {
        (left, braced, Way) = (0, 0, default);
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
        figure.Highlight = Math.Max(Whiteness, BracedStrength * braced);
        figure.Swell = 1 + (FlashSeconds - left < SwellSeconds && left > 0 ? Swelling : BracedSwelling * braced);
    }
}
