using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// What weight does to a figure in any of its moves: it leans to where it is pressed, and is squeezed where it lands.
/// </summary>
sealed class BodyWeight
{
    const float LeanSeconds = 0.07f, RiseSeconds = 0.22f, SqueezeSeconds = 0.16f, Squeeze = 0.2f;

    /// <summary>Nobody feels a fall from lower than this.</summary>
    const float LeastFall = 0.3f;

    Vector3 lean, leanSpeed;
    float highest, squeezeLeft;

    /// <summary>About the feet.</summary>
    public Quaternion Lean =>
        lean.LengthSquared() < 0.01f ? Quaternion.Identity : Angles.About(Vector3.Cross(Vector3.UnitY, lean), lean.Length());

    /// <summary>Its breadth, height and depth against the usual ones.</summary>
    public Vector3 Shape
    {
        get
        {
            float squeezed = squeezeLeft > 0 ? Squeeze * MathF.Sin(MathF.PI * squeezeLeft / SqueezeSeconds) : 0;
            return new(1 + squeezed / 2, 1 - squeezed, 1 + squeezed / 2);
        }
    }

    public void Clear() => (lean, leanSpeed, highest, squeezeLeft) = (default, default, 0, 0);

    /// <param name="push">Where the figure is pressed to, in degrees.</param>
    /// <param name="height">Of its feet over the ground.</param>
    public void Advance(Vector3 push, float height, float seconds)
    {
        lean = Smooth.Damp(lean, push, ref leanSpeed, push == default ? RiseSeconds : LeanSeconds, seconds);
        squeezeLeft = Math.Max(squeezeLeft - seconds, 0);
        if (height > 0) highest = Math.Max(highest, height);
        else
        {
            if (highest > LeastFall) squeezeLeft = SqueezeSeconds;
            highest = 0;
        }
    }
}
