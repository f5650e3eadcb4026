using System.Numerics;

namespace Vorsk.Engine;

/// <summary>How a figure stands when no clip moves it: degrees by which its joints are turned.</summary>
[Authored]
public sealed class Stance
{
    public Vector3 Hips { get; set; }
    public Vector3 Torso { get; set; }
    public Vector3 Head { get; set; }
    public Vector3 ArmL { get; set; }
    public Vector3 ArmR { get; set; }
    public Vector3 HandL { get; set; }
    public Vector3 HandR { get; set; }

    public Vector3 Turn(Joint joint) => joint switch
    {
        Joint.Hips => Hips,
        Joint.Torso => Torso,
        Joint.Head => Head,
        Joint.ArmL => ArmL,
        Joint.ArmR => ArmR,
        Joint.HandL => HandL,
        Joint.HandR => HandR,
        _ => default,
    };

    public void CopyTo(Pose pose)
    {
        for (var joint = Joint.Root; (int)joint < Joints.Count; joint++) pose.Set(joint, Turn(joint));
    }
}
