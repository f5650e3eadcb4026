using System.Numerics;

namespace Vorsk.Client;

/// <summary>Moves an object along a straight line.</summary>
public abstract class LinearMoveFlow(SceneObject traveller) : TravelFlow(traveller)
{
    Vector3 direction;

    protected abstract Vector3 Target(Vector3 start);

    /// <returns>The speed for a way.</returns>
    protected abstract float SpeedFor(Vector3 way);

    protected override (Vector3, float) Begin(Vector3 start)
    {
        var target = Target(start);
        var way = target - start;
        Speed = SpeedFor(way);
        direction = Vector3.Normalize(way);
        return (target, way.Length());
    }

    protected override Vector3 Step(float seconds) => direction * (Speed * seconds * FlowSpeed);
}

/// <summary>Moves an object by an offset.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class LinearMoveByFlow : LinearMoveFlow
{
    readonly Vector3 offset;
    readonly Func<Vector3, float> speed;

    /// <param name="duration">Seconds.</param>
    public LinearMoveByFlow(SceneObject traveller, Vector3 offset, float duration) : base(traveller) =>
        (this.offset, speed) = (offset, way => way.Length() / duration);

    /// <param name="fixedAxis">The axis along which the speed is measured: right, up or forward; any other for the line
    /// itself.</param>
    public LinearMoveByFlow(SceneObject traveller, float speed, Vector3 offset, Vector3 fixedAxis) : base(traveller) =>
        (this.offset, this.speed) = (offset, way => way.Length() * Math.Abs(speed) / LengthAlong(fixedAxis, way));

    protected override Vector3 Target(Vector3 start) => start + offset;
    protected override float SpeedFor(Vector3 way) => speed(way);
}

/// <summary>Moves an object to a point.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class LinearMoveToFlow : LinearMoveFlow
{
    readonly Vector3 target;
    readonly Func<Vector3, float> speed;

    /// <param name="duration">Seconds.</param>
    public LinearMoveToFlow(SceneObject traveller, Vector3 target, float duration) : base(traveller) =>
        (this.target, speed) = (target, way => way.Length() / duration);

    public LinearMoveToFlow(SceneObject traveller, float speed, Vector3 target) : base(traveller) =>
        (this.target, this.speed) = (target, _ => speed);

    protected override Vector3 Target(Vector3 start) => target;
    protected override float SpeedFor(Vector3 way) => speed(way);
}
