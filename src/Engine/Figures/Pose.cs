using System.Numerics;

namespace Vorsk.Engine;

/// <summary>How far each joint is turned (degrees) and moved from its place.</summary>
public sealed class Pose
{
    readonly Vector3[] turns = new Vector3[Joints.Count];
    readonly Vector3[] shifts = new Vector3[Joints.Count];

    /// <summary>Rises whenever the pose may have changed.</summary>
    internal int Version { get; private set; }

    public Vector3 Turn(Joint joint) => turns[(int)joint];
    public Vector3 Shift(Joint joint) => shifts[(int)joint];

    public void Set(Joint joint, Vector3 turn, Vector3 shift = default)
    {
        turns[(int)joint] = turn;
        shifts[(int)joint] = shift;
        Version++;
    }

    public void Set(Pose other)
    {
        other.turns.CopyTo(turns, 0);
        other.shifts.CopyTo(shifts, 0);
        Version++;
    }

    /// <summary>Where the joints of a body stand. Hands stay upright: they undo the turn of their arm.</summary>
    internal void Place(Body body, in Matrix4x4 root, Span<Matrix4x4> joints)
    {
        for (var joint = Joint.Root; (int)joint < Joints.Count; joint++)
        {
            int index = (int)joint, parent = (int)joint.Parent();
            var turn = Angles.FromEuler(turns[index]);
            if (joint is Joint.HandL or Joint.HandR)
                turn = Quaternion.Conjugate(Angles.FromEuler(turns[parent])) * turn;
            var place = Matrix4x4.CreateFromQuaternion(turn);
            place.Translation = body.Place(joint) + shifts[index];
            joints[index] = place * (index == 0 ? root : joints[parent]);
        }
    }
}
