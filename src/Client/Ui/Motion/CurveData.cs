using System.Numerics;

namespace Vorsk.Client;

/// <summary>A curve along which something changes, read piece by piece.</summary>
/// <remarks>Spare: for templates.</remarks>
[Authored]
public class CurveData
{
    public CurveData() { }

    public CurveData(Curve? curve) => Curve = curve;

    public Curve? Curve { get; set; }

    /// <summary>Seconds from the first to the last key, once <see cref="Init"/> has looked.</summary>
    public float Length { get; private set; }

    public virtual void Init() => Length = Curve?.Length ?? 0;

    public virtual float GetStartValue() => Curve is { Keys: [var first, ..] } ? first.Value : 0;

    /// <summary>How much the value changes within a piece of time; after the last key no more.</summary>
    public virtual float GetDeltaValue(float startTime, float timeStep)
    {
        if (Curve is not { Keys: [var first, .., var last] }) return 0;
        float end = startTime + timeStep <= Length ? first.Time + startTime + timeStep : last.Time;
        return Curve.At(end) - Curve.At(first.Time + startTime);
    }
}

/// <summary>A curve for each axis.</summary>
/// <remarks>Spare: for templates.</remarks>
[Authored]
public sealed class CurveData3D
{
    public CurveData3D() { }

    public CurveData3D(CurveData x, CurveData y, CurveData z) => (XData, YData, ZData) = (x, y, z);

    public CurveData3D(Curve? x, Curve? y, Curve? z) : this(new CurveData(x), new(y), new(z)) { }

    public CurveData XData { get; set; } = new();
    public CurveData YData { get; set; } = new();
    public CurveData ZData { get; set; } = new();

    /// <summary>That of the longest axis.</summary>
    public float Length => Math.Max(XData.Length, Math.Max(YData.Length, ZData.Length));

    public void Init()
    {
        XData.Init();
        YData.Init();
        ZData.Init();
    }

    public Vector3 GetStartPosition() => new(XData.GetStartValue(), YData.GetStartValue(), ZData.GetStartValue());

    public Vector3 GetDeltaValue(float startTime, float timeStep) => new(
        XData.GetDeltaValue(startTime, timeStep),
        YData.GetDeltaValue(startTime, timeStep),
        ZData.GetDeltaValue(startTime, timeStep));
}
