using System.Numerics;

namespace Vorsk.Engine;

/// <summary>How values of a type go over into each other; those of unknown types stay and then jump.</summary>
static class Blend<T>
{
    public static readonly Func<T, T, float, T> Mix = (Func<T, T, float, T>)Find();

    static Delegate Find()
    {
        if (typeof(T) == typeof(float)) return new Func<float, float, float, float>(float.Lerp);
        if (typeof(T) == typeof(int))
            return new Func<int, int, float, int>(static (a, b, t) => (int)MathF.Round(float.Lerp(a, b, t)));
        if (typeof(T) == typeof(Vector2)) return new Func<Vector2, Vector2, float, Vector2>(Vector2.Lerp);
        if (typeof(T) == typeof(Vector3)) return new Func<Vector3, Vector3, float, Vector3>(Vector3.Lerp);
        if (typeof(T) == typeof(Vector4)) return new Func<Vector4, Vector4, float, Vector4>(Vector4.Lerp);
        if (typeof(T) == typeof(Quaternion)) return new Func<Quaternion, Quaternion, float, Quaternion>(Quaternion.Slerp);
        if (typeof(T) == typeof(Color)) return new Func<Color, Color, float, Color>(Color.Lerp);
        return new Func<T, T, float, T>(static (a, b, t) => t < 1 ? a : b);
    }
}
