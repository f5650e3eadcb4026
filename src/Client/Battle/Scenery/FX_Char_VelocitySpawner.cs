using System.Numerics;

namespace Vorsk.Client;

/// <summary>Leaves a trail behind whatever moves, the denser the faster it goes.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class FX_Char_VelocitySpawner : Component
{
    Particles trail = null!;
    Vector3 previousPos;

    public Template? SpawnedTemplate { get; set; }
    public Vector3 PositionOffset { get; set; }

    /// <summary>Units in a second between which the curve goes from its start to its end.</summary>
    public float MinVelocity { get; set; }
    public float MaxVelocity { get; set; } = 5;

    /// <summary>How much of its rate the trail has, over the speed from 0 to 1.</summary>
    public Curve VelocityRemapper { get; set; } = Curve.Linear;

    protected override void Started()
    {
        previousPos = Transform.Position;
        var made = SpawnedTemplate!.Create(Object);
        made.Transform.LocalPosition = PositionOffset;
        trail = made.Get<Particles>()!;
    }

    protected override void Update()
    {
        var place = Transform.Position;
        float speed = Time.Delta > 0 ? Vector3.Distance(place, previousPos) / Time.Delta : 0;
        previousPos = place;
        trail.RateScale = VelocityRemapper.At(Math.Clamp((speed - MinVelocity) / (MaxVelocity - MinVelocity), 0, 1));
    }
}
