using System.Numerics;

namespace Vorsk.Engine;

/// <summary>The one light. Cameras look along z, so it stands to the left, above and behind them.</summary>
static class Sunlight
{
    public static readonly Vector3 Direction = Vector3.Normalize(new(-0.45f, 0.80f, -0.40f));

    /// <summary>
    /// How far shadows lean for each unit of height: less than the light would have it, so that they don't cover the neighbours.
    /// </summary>
    public static readonly Vector2 Lean = new(-Direction.X / Direction.Y * 0.75f, -Direction.Z / Direction.Y * 0.45f);

    /// <summary>The colour of a level surface in the light, as the shader shows it.</summary>
    public static Color On(Color color) => new(color.R * 1.10f + 0.045f, color.G * 1.10f + 0.035f, color.B * 1.10f + 0.010f);

    /// <summary>Where the shadow of a point falls on the level through the origin.</summary>
    public static Vector2 ShadowOf(Vector3 point) => new Vector2(point.X, point.Z) + Lean * point.Y;
}
