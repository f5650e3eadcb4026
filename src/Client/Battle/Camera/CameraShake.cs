using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// Shakes the object it sits on, which carries a camera. Of several shakes at a time the youngest one counts. When the last one
/// ends, the camera is back in its place.
/// </summary>
public sealed class CameraShake : Component
{
    const int MaxShakeCount = 100;
    readonly List<Shake> shakes = new(MaxShakeCount);

    public int Count => shakes.Count;

    /// <param name="intensities">The greatest offset along each axis.</param>
    /// <param name="ttl">Seconds.</param>
    /// <param name="xCurve">The share of the intensity over the time of the shake; all of it without a curve.</param>
    public void AddShake(Vector3 intensities, float ttl, Curve? xCurve = null, Curve? yCurve = null, Curve? zCurve = null)
    {
        if (shakes.Count >= MaxShakeCount) Log.Warning("Cannot add new shake because shake list is full!");
        else shakes.Add(new(intensities, ttl, ttl, xCurve, yCurve, zCurve));
    }

    /// <summary>Ends all shakes and puts the camera back.</summary>
    public void EndShake()
    {
        shakes.Clear();
        Transform.LocalPosition = Vector3.Zero;
    }

    protected override void LateUpdate()
    {
        if (shakes.Count == 0) return;
        for (int i = shakes.Count - 1; i >= 0; i--)
        {
            shakes[i] = shakes[i] with { Left = shakes[i].Left - Time.Delta };
            if (shakes[i].Left <= 0) shakes.RemoveAt(i);
        }
        Transform.LocalPosition = shakes.Count > 0 ? RandomWithin(shakes[^1].Strength) : Vector3.Zero;
    }

    static Vector3 RandomWithin(Vector3 reach) => new(Jump(reach.X), Jump(reach.Y), Jump(reach.Z));

    static float Jump(float reach) => reach > 0 ? (Random.Shared.NextSingle() * 2 - 1) * reach : 0;

    readonly record struct Shake(Vector3 Intensities, float Seconds, float Left, Curve? X, Curve? Y, Curve? Z)
    {
        public Vector3 Strength => Intensities * new Vector3(Share(X), Share(Y), Share(Z));

        float Share(Curve? curve) => curve is { Keys.Count: > 0 } ? curve.At(Math.Clamp(1 - Left / Seconds, 0, 1)) : 1;
    }
}

/// <summary>Keeps the camera trembling for as long as it is switched on, as in a cut scene.</summary>
[Needs(typeof(CameraShake))]
public sealed class ActivateCameraShake : Component
{
    const float Tail = 1;

    public bool ShakeCamera { get; set; }
    public Vector3 Strength { get; set; }

    protected override void Update()
    {
        if (ShakeCamera) Get<CameraShake>()!.AddShake(Strength, Tail);
    }
}
