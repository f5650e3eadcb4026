using System.Numerics;

namespace Vorsk.Client;

/// <summary>Lets waves run over a surface.</summary>
[Needs(typeof(HeightField))]
public sealed class FX_Environment_WaterPlane_Anim : Component
{
    /// <summary>The height of the highest waves.</summary>
    public float Scale { get; set; } = 1;
    public float Speed { get; set; } = 1;
    /// <summary>How long they are.</summary>
    public float Resolution { get; set; } = 1;

    protected override void Activated() => Get<HeightField>()!.HeightAt = HeightAt;

    float HeightAt(Vector2 place)
    {
        var origin = Transform.Position;
        double moved = Time.Now * -0.5 * Speed;
        return Noise.At((place.X + origin.X) / Resolution + moved, (place.Y + origin.Z) / Resolution - moved) * Scale;
    }
}
