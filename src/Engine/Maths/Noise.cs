namespace Vorsk.Engine;

/// <summary>Smooth random values that depend on a place, for swaying and rippling.</summary>
public static class Noise
{
    /// <summary>A value from 0 to 1, the same every time for the same place; 0.5 on whole numbers.</summary>
    public static float At(double placeX, double placeY)
    {
        int cellX = (int)Math.Floor(placeX), cellY = (int)Math.Floor(placeY);
        float x = (float)(placeX - cellX), y = (float)(placeY - cellY);
        float low = float.Lerp(Slope(cellX, cellY, x, y), Slope(cellX + 1, cellY, x - 1, y), Fade(x));
        float high = float.Lerp(Slope(cellX, cellY + 1, x, y - 1), Slope(cellX + 1, cellY + 1, x - 1, y - 1), Fade(x));
        return Math.Clamp(0.5f + 0.7f * float.Lerp(low, high, Fade(y)), 0, 1);
    }

    static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    /// <summary>How far a point lies along the random direction of a corner.</summary>
    static float Slope(int cornerX, int cornerY, float x, float y)
    {
        uint hash = unchecked((uint)cornerX * 0x9E3779B1u ^ (uint)cornerY * 0x85EBCA77u);
        hash = (hash ^ hash >> 15) * 0x2C1B3C6Du;
        hash ^= hash >> 13;
        var (sin, cos) = MathF.SinCos((hash & 0xFFFF) * (MathF.Tau / 0x10000));
        return cos * x + sin * y;
    }
}
