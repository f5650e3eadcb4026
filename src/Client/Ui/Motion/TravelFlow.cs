using System.Collections;
using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// Takes an object through the world in physics steps and leaves it exactly at its target. Other moves of the object meanwhile
/// add to this one.
/// </summary>
/// <remarks>Spare: for code.</remarks>
public abstract class TravelFlow(SceneObject traveller) : Flow
{
    protected Transform Traveller => traveller.Transform;

    /// <summary>Units per second along the ground, or along the line.</summary>
    protected float Speed { get; set; }

    protected override IEnumerator Main()
    {
        var (target, distance) = Begin(Traveller.Position);
        // At no speed, or in no time, there is no way between start and target.
        if (!float.IsFinite(Speed) || Speed <= 0) distance = 0;
        for (float travelled = 0; travelled < distance;)
        {
            travelled += Speed * Time.Delta * FlowSpeed;
            Traveller.Position += Step(Time.Delta);
            yield return Wait.PhysicsStep;
        }
        Traveller.Position = target;
        yield return Wait.PhysicsStep;
    }

    /// <summary>Sets the speed and what <see cref="Step"/> needs.</summary>
    /// <returns>The target and how far it is at that speed.</returns>
    protected abstract (Vector3 Target, float Distance) Begin(Vector3 start);

    /// <returns>The way for a piece of time.</returns>
    protected abstract Vector3 Step(float seconds);

    /// <summary>The length of a way as seen along a fixed axis; the whole length for any other vector.</summary>
    protected static float LengthAlong(Vector3 fixedAxis, Vector3 way) =>
        fixedAxis == Vector3.UnitX ? Math.Abs(way.X)
        : fixedAxis == Vector3.UnitY ? Math.Abs(way.Y)
        : fixedAxis == Vector3.UnitZ ? Math.Abs(way.Z)
        : way.Length();
}
