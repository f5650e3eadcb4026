using System.Numerics;

namespace Vorsk.Client;

/// <summary>Keeps its object at a distance from another one, and may circle it and spin. Angles are degrees.</summary>
public sealed class FX_Anim_OffsetObjectWithParent : Component
{
    public Transform? Parent { get; set; }
    public Vector3 PositionOffset { get; set; }

    /// <summary>Turns the way to the distance, and how much farther in a second.</summary>
    public Vector3 RotationBeforeOffset { get; set; }
    public Vector3 RotSpeedBefore { get; set; }

    /// <summary>Turns the object in its place, and how much farther in a second.</summary>
    public Vector3 RotationAfterOffset { get; set; }
    public Vector3 RotSpeedAfter { get; set; }

    protected override void Update()
    {
        float time = (float)Time.Now;
        if (Parent.Alive()) (Transform.Position, Transform.Rotation) = (Parent.Position, Parent.Rotation);
        Transform.Rotate(RotationBeforeOffset + RotSpeedBefore * time);
        Transform.Move(PositionOffset);
        Transform.Rotate(RotationAfterOffset + RotSpeedAfter * time);
    }
}
