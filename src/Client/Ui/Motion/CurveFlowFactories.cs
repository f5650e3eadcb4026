namespace Vorsk.Client;

/// <summary>Makes moves of an object along designed curves.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class MovementFlowFactory : FlowFactory
{
    public bool RelativeStartPos { get; set; }
    public bool IsLocal { get; set; }
    public SceneObject? TargetObj { get; set; }
    public CurveData3D MovementData { get; set; } = new();

    public override Flow CreateFlow() => new CurveMoveFlow(TargetObj, MovementData, RelativeStartPos, IsLocal);
}

/// <summary>Makes changes of an object's size along designed curves.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class ScaleFlowFactory : FlowFactory
{
    public CurveData3D CurveData3D { get; set; } = new();
    public bool RelativeScaling { get; set; }
    public SceneObject? TargetObj { get; set; }

    public override Flow CreateFlow() => new CurveScaleFlow(TargetObj, CurveData3D, RelativeScaling);
}
