using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Red, green, blue and alpha in one number, as the shaders take them.</summary>
static class PackedColor
{
    public static uint From(Vector4 color)
    {
        var bytes = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }

    public static uint Multiplied(Color color) => From(new(color.R * color.A, color.G * color.A, color.B * color.A, color.A));
}
