using System.Numerics;

namespace Vorsk.Client;

/// <summary>Lets figures dissolve while they stand between the camera and the player's hero.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(Camera))]
public sealed class FX_Dissolve_PlayerInput : Component
{
    /// <summary>Who is to be seen in place of the player's hero.</summary>
    public Transform? Hero { get; set; }
    public List<Figure> Figures { get; set; } = [];

    /// <summary>How near they come to him in the picture, which reaches from -1 to 1 in its height.</summary>
    public float Radius { get; set; } = 0.3f;
    public float Dissolve { get; set; } = 0.7f;

    protected override void LateUpdate()
    {
        if (FindHero() is not { } hero) return;
        var camera = Get<Camera>()!;
        var at = Locate(camera, hero);
        foreach (var figure in Figures)
        {
            var away = Locate(camera, figure.Transform.Position) - at;
            bool covers = away.Z < 0 && new Vector2(away.X * camera.Aspect, away.Y).Length() < Radius;
            figure.Dissolve = covers ? Dissolve : 0;
        }
    }

    /// <summary>
    /// A point in the picture from -1 to 1, and its depth from 0 for the nearest to 1 for the farthest that can be seen.
    /// </summary>
    internal static Vector3 Locate(Camera camera, Vector3 point)
    {
        var seen = camera.ToViewport(point);
        return new(2 * seen.X - 1, 2 * seen.Y - 1, (seen.Z - camera.Near) / (camera.Far - camera.Near));
    }

    Vector3? FindHero() => Hero.Alive() ? Hero.Position
        : ClientManager.Instance?.CurrentSelectedHeroState is { } hero
        ? MapSingleton.Instance?.GetWorldPos(hero.Position.OnGround(1)) : null;
}
