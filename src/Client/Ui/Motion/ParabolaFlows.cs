using System.Numerics;

namespace Vorsk.Client;

/// <summary>Throws an object: it goes evenly along the ground while it rises and falls.</summary>
/// <param name="rotate">Whether the object looks where it flies.</param>
public abstract class ParabolaFlow(SceneObject traveller, bool rotate) : TravelFlow(traveller)
{
    Vector3 direction;
    float baseAccelerationY;

    /// <summary>By how much the object loses speed upward in a second, at the present speed of the flow.</summary>
    public float AccelerationY { get; private set; }

    /// <summary>Units per second upward.</summary>
    public float SpeedY { get; protected set; }

    /// <summary>Throws so that the object comes down at the end of its way under a given deceleration.</summary>
    /// <param name="fixedAxis">Right or forward to measure the speed along that axis; any other for the way itself.</param>
    /// <returns>How far it is along the ground.</returns>
    protected float ThrowUnder(float acceleration, Vector3 way, float speed, Vector3 fixedAxis)
    {
        var level = Level(way);
        float measured = LengthAlong(fixedAxis == Vector3.UnitY ? default : fixedAxis, level);
        float time = measured / Math.Abs(speed), flight = time / FlowSpeed;
        Throw(way, level.Length() / time, acceleration);
        SpeedY = (way.Y + AccelerationY * flight * flight * 0.5f) / flight;
        return level.Length();
    }

    /// <summary>Sets all but the speed upward.</summary>
    protected void Throw(Vector3 way, float speed, float acceleration)
    {
        direction = Vector3.Normalize(Level(way));
        Speed = speed;
        baseAccelerationY = acceleration;
        AccelerationY = acceleration * FlowSpeed * FlowSpeed;
    }

    protected override Vector3 Step(float seconds)
    {
        float former = AccelerationY;
        AccelerationY = baseAccelerationY * FlowSpeed * FlowSpeed;
        var along = direction * (Speed * FlowSpeed);
        var way = along * seconds + Vector3.UnitY * (SpeedY * seconds - 0.5f * seconds * seconds * AccelerationY);
        if (rotate) Traveller.Rotation = Angles.Look(along with { Y = SpeedY }, Vector3.UnitY);
        if (AccelerationY != former) SpeedY *= FlowSpeed;
        SpeedY -= AccelerationY * seconds;
        return way;
    }

    /// <returns>The way along the ground, without its height.</returns>
    protected static Vector3 Level(Vector3 way) => way with { Y = 0 };
}

/// <summary>Throws an object by an offset.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class ParabolaByFlow(
    SceneObject traveller, float speed, float acceleration, Vector3 offset, Vector3 fixedAxis, bool rotate)
    : ParabolaFlow(traveller, rotate)
{
    protected override (Vector3, float) Begin(Vector3 start) =>
        (start + offset, ThrowUnder(acceleration, offset, speed, fixedAxis));
}

/// <summary>Throws an object to a point.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class ParabolaToFlow : ParabolaFlow
{
    readonly Vector3 target;
    readonly Func<Vector3, float> aim;

    /// <param name="peakOffset">How high it rises above the higher one of start and target.</param>
    public ParabolaToFlow(SceneObject traveller, Vector3 target, float peakOffset, float speed, bool rotate)
        : base(traveller, rotate) =>
        (this.target, aim) = (target, start => ThrowOver(peakOffset, start, speed));

    public ParabolaToFlow(SceneObject traveller, float acceleration, float speed, Vector3 target, Vector3 fixedAxis, bool rotate)
        : base(traveller, rotate) =>
        (this.target, aim) = (target, start => ThrowUnder(acceleration, target - start, speed, fixedAxis));

    protected override (Vector3, float) Begin(Vector3 start) => (target, aim(start));

    float ThrowOver(float peakOffset, Vector3 start, float speed)
    {
        float distance = Level(target - start).Length(), time = distance / speed;
        float peak = peakOffset + Math.Max(start.Y, target.Y), rise = peak - start.Y, drop = peak - target.Y;
        // Rise and fall together take the time that the way along the ground does.
        float root = (MathF.Sqrt(2 * rise) + MathF.Sqrt(2 * drop)) / time;
        Throw(target - start, speed, root * root);
        SpeedY = MathF.Sqrt(2 * rise * AccelerationY);
        return distance;
    }
}
