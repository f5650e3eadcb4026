using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Motion that follows a target like a critically damped spring: fast at first, never past it.</summary>
public static class Smooth
{
    /// <param name="velocity">Kept by the caller from one frame to the next.</param>
    /// <param name="smoothTime">About how many seconds the way takes.</param>
    public static float Damp(float current, float target, ref float velocity, float smoothTime, float seconds)
    {
        var speed = new Vector3(velocity, 0, 0);
        float next = Damp(new(current, 0, 0), new(target, 0, 0), ref speed, smoothTime, seconds).X;
        velocity = speed.X;
        return next;
    }

    /// <inheritdoc cref="Damp(float, float, ref float, float, float)"/>
    public static Vector3 Damp(Vector3 current, Vector3 target, ref Vector3 velocity, float smoothTime, float seconds)
    {
        if (seconds <= 0) return current;
        float omega = 2 / MathF.Max(smoothTime, 1e-4f);
        float decay = MathF.Exp(-omega * seconds);
        var away = current - target;
        var pull = (velocity + omega * away) * seconds;
        velocity = (velocity - omega * pull) * decay;
        return target + (away + pull) * decay;
    }
}
