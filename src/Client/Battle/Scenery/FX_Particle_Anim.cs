using System.Numerics;

namespace Vorsk.Client;

/// <summary>Turns each new particle by some quarters.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(Particles))]
public sealed class FX_Particle_Anim : Component
{
    protected override void Update() => Get<Particles>()!.Angle = new Vector2(Random.Shared.Next(4) * 90);
}
