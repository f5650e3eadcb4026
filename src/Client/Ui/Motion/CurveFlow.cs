using System.Collections;
using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// Leads a value of an object along three curves. It advances by one physics step per frame, however long that lasts.
/// </summary>
/// <param name="relative">Whether the curves start from the present value.</param>
public abstract class CurveFlow(SceneObject? owner, CurveData3D? data, bool relative) : Flow
{
    protected abstract Vector3 Value { get; set; }

    protected SceneObject Owner => owner!;

    protected override IEnumerator Main()
    {
        if (data is null || !owner.Alive()) yield break;
        data.Init();
        float length = data.Length, elapsed = 0;
        var value = (relative ? Value : default) + data.GetStartPosition();
        if (!relative) Value = value;
        while (elapsed <= length)
        {
            float step = Time.FixedStep * FlowSpeed;
            Value = value += data.GetDeltaValue(elapsed, step);
            elapsed += step;
            yield return null;
        }
        Value = value + data.GetDeltaValue(elapsed, length - elapsed);
    }
}

/// <summary>Moves an object along curves.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class CurveMoveFlow(SceneObject? owner, CurveData3D? data, bool relativeStartPos, bool isLocal)
    : CurveFlow(owner, data, relativeStartPos)
{
    protected override Vector3 Value
    {
        get => isLocal ? Owner.Transform.LocalPosition : Owner.Transform.Position;
        set
        {
            if (isLocal) Owner.Transform.LocalPosition = value;
            else Owner.Transform.Position = value;
        }
    }
}

/// <summary>Scales an object along curves.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class CurveScaleFlow(SceneObject? owner, CurveData3D? data, bool relativeScaling)
    : CurveFlow(owner, data, relativeScaling)
{
    protected override Vector3 Value { get => Owner.Transform.LocalScale; set => Owner.Transform.LocalScale = value; }
}
