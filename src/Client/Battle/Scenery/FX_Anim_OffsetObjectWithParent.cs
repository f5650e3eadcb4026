using System.Numerics;

namespace Vorsk.Client;

/// <summary>Keeps beside something else, and may circle it and spin on the way.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class FX_Anim_OffsetObjectWithParent : Component
{
    /// <summary>What it follows; itself if left out.</summary>
    public Transform? Pivot { get; set; }
    public Vector3 PositionOffset { get; set; }

    /// <summary>Degrees, and degrees in a second, by which it turns about what it follows.</summary>
    public Vector3 RotationBeforeOffset { get; set; }
    public Vector3 RotSpeedBefore { get; set; }

    /// <summary>The same about itself.</summary>
    public Vector3 RotationAfterOffset { get; set; }
    public Vector3 RotSpeedAfter { get; set; }

    protected override void Update()
    {
        float time = (float)Time.Now;
        var pivot = Pivot ?? Transform;
        (Transform.Position, Transform.Rotation) = (pivot.Position, pivot.Rotation);
        Transform.Rotate(RotationBeforeOffset + RotSpeedBefore * time);
        Transform.Move(PositionOffset);
        Transform.Rotate(RotationAfterOffset + RotSpeedAfter * time);
    }
}
