using System.Numerics;

namespace Vorsk.Client;

/// <summary>Lets its object rise.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class LabelMoveAnimation : Component
{
    const float UnitsPerSecond = 3;

    protected override void Update() => Transform.Position += new Vector3(0, UnitsPerSecond * Scene.Clock.Delta, 0);
}
