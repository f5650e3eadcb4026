using System.Numerics;

namespace Vorsk.Client;

/// <summary>A trail that grows denser the faster its object moves.</summary>
public sealed class FX_Char_VelocitySpawner : Component
{
    const float Gain = 10;

    Particles? trail;
    Vector3 previous;
    float usualRate;

    public Template? SpawnedTemplate { get; set; }
    public Vector3 PositionOffset { get; set; }

    /// <summary>Share of the trail's own rate from the least to the greatest speed.</summary>
    public Curve VelocityRemapper { get; set; } = Curve.Linear;

    /// <summary>Distances within a frame.</summary>
    public float MinVelocity { get; set; }
    public float MaxVelocity { get; set; } = 1;

    protected override void Started()
    {
        previous = Transform.Position;
        if (SpawnedTemplate?.Create(Object) is not { } spawned) return;
        spawned.Transform.LocalPosition = PositionOffset;
        trail = spawned.GetInChildren<Particles>();
        usualRate = trail?.RateScale ?? 0;
    }

    protected override void Update()
    {
        float moved = Vector3.Distance(previous, Transform.Position);
        previous = Transform.Position;
        float speed = Math.Clamp((moved - MinVelocity) / (MaxVelocity - MinVelocity), 0, 1);
        if (trail.Alive()) trail.RateScale = VelocityRemapper.At(speed) * usualRate * Gain;
    }
}
