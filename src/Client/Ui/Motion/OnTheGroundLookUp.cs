using System.Numerics;

namespace Vorsk.Client;

/// <summary>Lies on the ground below another object and faces up.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class OnTheGroundLookUp : Component
{
    public Transform? Parent { get; set; }

    protected override void LateUpdate()
    {
        if (!Parent.Alive())
        {
            Log.Warning($"can not find parent for {Name}");
            return;
        }
        Transform.Rotation = Angles.Look(Vector3.UnitY, Vector3.UnitY);
        Transform.Position = Parent.Position with { Y = 0 };
    }
}
