namespace Vorsk.Engine;

/// <summary>What parts hang on and what clips turn. Left and right are the figure's own.</summary>
public enum Joint
{
    Root,
    Hips,
    LegL,
    LegR,
    Torso,
    Head,
    Back,
    ArmL,
    ArmR,
    HandL,
    HandR,
}

public static class Joints
{
    public const int Count = (int)Joint.HandR + 1;

    /// <summary>A joint's parent always comes before it.</summary>
    public static Joint Parent(this Joint joint) => joint switch
    {
        Joint.Root or Joint.Hips => Joint.Root,
        Joint.LegL or Joint.LegR or Joint.Torso => Joint.Hips,
        Joint.HandL => Joint.ArmL,
        Joint.HandR => Joint.ArmR,
        _ => Joint.Torso,
    };

    public static Joint OtherSide(this Joint joint) => joint switch
    {
        Joint.LegL => Joint.LegR,
        Joint.LegR => Joint.LegL,
        Joint.ArmL => Joint.ArmR,
        Joint.ArmR => Joint.ArmL,
        Joint.HandL => Joint.HandR,
        Joint.HandR => Joint.HandL,
        _ => joint,
    };
}
