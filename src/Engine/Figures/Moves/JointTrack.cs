using System.Numerics;

namespace Vorsk.Engine;

/// <summary>What a move does with one joint, or alike with one on each side.</summary>
[Authored("Joint")]
public sealed class JointTrack
{
    public Joint Of { get; set; }
    public JointKeys? Turn { get; set; }
    public JointKeys? Shift { get; set; }
    public bool Mirror { get; set; }

    /// <summary>Changes the pose, which holds the stance or what earlier tracks made of it.</summary>
    internal void Apply(float time, Span<Vector3> turns, Span<Vector3> shifts)
    {
        int joint = (int)Of;
        if (Turn is not null) turns[joint] = Turn.At(time, turns[joint]);
        if (Shift is not null) shifts[joint] = Shift.At(time, shifts[joint]);
        if (!Mirror) return;
        int other = (int)Of.OtherSide();
        // A turn looks the same on the other side when it goes the other way about y and z.
        var turned = new Vector3(1, -1, -1);
        if (Turn is not null) turns[other] = Turn.At(time, turns[other] * turned) * turned;
        var shifted = new Vector3(-1, 1, 1);
        if (Shift is not null) shifts[other] = Shift.At(time, shifts[other] * shifted) * shifted;
    }
}
