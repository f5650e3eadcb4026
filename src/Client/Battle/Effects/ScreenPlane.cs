using System.Numerics;

namespace Vorsk.Client;

/// <summary>Which ways on the field are right and up for the player.</summary>
readonly record struct ScreenPlane(Vector3 Right, Vector3 Up, bool IsUpright)
{
    static readonly ScreenPlane FromAbove = new(Vector3.UnitX, Vector3.UnitZ, IsUpright: false);

    /// <summary>As the battle's camera stands now.</summary>
    public static ScreenPlane OfBattle => MapSingleton.Instance?.GameplayCamera is { } camera
        ? new(camera.Transform.Right, camera.Transform.Up, camera.Aspect < 1) : FromAbove;

    public Vector3 Way(Vector2 onScreen) => Right * onScreen.X + Up * onScreen.Y;
    public Vector2 Across(Vector3 way) => new(Vector3.Dot(way, Right), Vector3.Dot(way, Up));
}
