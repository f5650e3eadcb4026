namespace Vorsk.Client;

/// <summary>Draws the interface that stands in the world, and sees as wide as the battle's camera.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(Camera))]
public sealed class WorldSpaceUICamera : Component
{
    protected override void LateUpdate()
    {
        if (MapSingleton.Instance is { } map) Get<Camera>()!.FieldOfView = map.GameplayCamera.FieldOfView;
    }
}
