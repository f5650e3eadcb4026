using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Where figures are on the screen.</summary>
static class FigureOnScreen
{
    /// <summary>A figure's height and half its breadth, by the radius of the unit's body.</summary>
    const float Height = 3.2f, Breadth = 1.3f;

    /// <summary>
    /// How far a point of the screen is from the middle of a figure, in parts of half its breadth: below 1 it is on it.
    /// </summary>
    public static float DistanceTo(MapSingleton map, UnitState unit, float fraction, Vector2 point)
    {
        var camera = map.GameplayCamera;
        var place = unit.Position.OnGround(fraction);
        float radius = unit.HitRadius.ToFloat();
        Vector2 feet = At(place), head = At(place + new Vector3(0, radius * Height, 0));
        float breadth = Vector2.Distance(feet, At(place + new Vector3(radius * Breadth, 0, 0)));
        var up = head - feet;
        float along = Math.Clamp(Vector2.Dot(point - feet, up) / Math.Max(up.LengthSquared(), 1e-3f), 0, 1);
        return Vector2.Distance(point, feet + up * along) / Math.Max(breadth, 1e-3f);

        Vector2 At(Vector3 local) => camera.ToScreen(map.GetWorldPos(local)) is var screen ? new(screen.X, screen.Y) : default;
    }
}
