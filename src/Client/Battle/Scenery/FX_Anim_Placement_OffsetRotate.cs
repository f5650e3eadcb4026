using System.Numerics;

namespace Vorsk.Client;

/// <summary>Goes round something else, or turns where it stands.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class FX_Anim_Placement_OffsetRotate : Component
{
    public Transform? Pivot { get; set; }
    /// <summary>Degrees in a second.</summary>
    public float Speed { get; set; } = 60;
    public Vector3 InputAxis { get; set; } = Vector3.UnitY;

    protected override void Update() => Transform.RotateAround((Pivot ?? Transform).Position, InputAxis, Speed * Time.Delta);
}
