using System.Numerics;

namespace Vorsk.Client;

/// <summary>Which ways on the field are right and up for the player.</summary>
readonly record struct ScreenPlane(Vector3 Right, Vector3 Up)
{
    static readonly ScreenPlane FromAbove = new(Vector3.UnitX, Vector3.UnitZ);

    /// <summary>As the battle's camera stands now.</summary>
    public static ScreenPlane OfBattle =>
        MapSingleton.Instance?.GameplayCamera.Transform is { } camera ? new(camera.Right, camera.Up) : FromAbove;

    public Vector3 Way(Vector2 onScreen) => Right * onScreen.X + Up * onScreen.Y;
    public Vector2 Across(Vector3 way) => new(Vector3.Dot(way, Right), Vector3.Dot(way, Up));
}
