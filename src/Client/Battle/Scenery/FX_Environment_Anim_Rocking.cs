using System.Numerics;

namespace Vorsk.Client;

/// <summary>Rocks a boat or another prop about its place, never twice in the same way.</summary>
public sealed class FX_Environment_Anim_Rocking : Component
{
    Vector3 place, turn;
    float timingOffset;

    /// <summary>How far it moves along each axis, and how fast.</summary>
    public Vector3 MoveAmp { get; set; }
    public Vector3 MoveFreq { get; set; }
    /// <summary>How fast the distance and the speed of the movement change.</summary>
    public float MoveNoiseAmp { get; set; }
    public float MoveNoiseFreq { get; set; }

    /// <summary>Degrees about each axis, and how fast.</summary>
    public Vector3 RotateAmp { get; set; }
    public Vector3 RotateFreq { get; set; }
    public float RotateNoiseAmp { get; set; }
    public float RotateNoiseFreq { get; set; }

    protected override void Started()
    {
        (place, turn) = (Transform.LocalPosition, Transform.LocalEuler);
        timingOffset = Random.Shared.NextSingle() * MathF.PI / 2;
    }

    protected override void Update()
    {
        Transform.LocalPosition = place
            + Sway(MoveAmp, MoveFreq, MoveNoiseAmp, MoveNoiseFreq, new(0, 0.1f, 0.2f), new(0.6f, 0.7f, 0.8f));
        Transform.LocalEuler = turn
            + Sway(RotateAmp, RotateFreq, RotateNoiseAmp, RotateNoiseFreq, new(0.3f, 0.4f, 0.5f), new(0.9f, 0, 0.1f));
    }

    /// <param name="speedRows">Where each axis reads its noise, so that they differ.</param>
    Vector3 Sway(Vector3 amp, Vector3 freq, float noiseAmp, float noiseFreq, Vector3 speedRows, Vector3 reachRows)
    {
        double time = Time.Now;
        var sway = Vector3.Zero;
        for (int axis = 0; axis < 3; axis++)
        {
            float speed = freq[axis] * Noise.At(time * noiseFreq / 10, speedRows[axis]);
            sway[axis] = (float)Math.Sin((time + timingOffset) * speed) * amp[axis] * Noise.At(time * noiseAmp, reachRows[axis]);
        }
        return sway;
    }
}
