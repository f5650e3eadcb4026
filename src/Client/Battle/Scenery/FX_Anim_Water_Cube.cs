using System.Numerics;

namespace Vorsk.Client;

/// <summary>Bobs up and down on water or lava; those that stand in a row follow each other like a wave.</summary>
public sealed class FX_Anim_Water_Cube : Component
{
    Vector3 place;
    float offset;

    public float Speed { get; set; } = 5;
    public float Height { get; set; } = 0.5f;

    protected override void Started()
    {
        place = Transform.LocalPosition;
        float yaw = (Transform.LocalEuler.Y % 180 + 180) % 180;
        offset = float.Lerp(place.Z, place.X, MathF.Abs(yaw - 90) / 90) / 10;
    }

    protected override void Update() =>
        Transform.LocalPosition = place with { Y = place.Y + (float)Math.Sin((Time.Now + offset) * Speed) * Height };
}
