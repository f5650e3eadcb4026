using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Small help for the whole client. This half leads from the battle, whose ground is a plane of fixed-point numbers, to the
/// scene, where that plane lies at height 0, and holds interpolations.
/// </summary>
public static partial class GameUtilities
{
    public static Vector3 Convert3D(FVector input) => new(input.XFloat, 0, input.YFloat);

    public static Vector2 Convert(FVector input) => new(input.XFloat, input.YFloat);

    /// <summary>The point of the battle's ground below a point of the scene.</summary>
    public static FVector Convert(Vector3 input) => FVector.FromFloat(input.X, input.Z);

    public static FVector Convert(Vector2 input) => FVector.FromFloat(input.X, input.Y);

    /// <summary>Where to draw a unit between its places at the start and at the end of a step.</summary>
    /// <param name="percent">The share of the step that is over.</param>
    public static Vector3 GetPosition(EntityState? snapshot, float percent) => snapshot is null ? default
        : Vector3.Lerp(Convert3D(snapshot.Position.Start), Convert3D(snapshot.Position.End), Math.Clamp(percent, 0, 1));

    // Beyond 0 and 1 these go on in the same direction, as curves that overshoot want it.

    public static Vector2 RTSLerp(Vector2 startPos, Vector2 endPos, float progress) => startPos + (endPos - startPos) * progress;

    public static Vector3 RTSLerp(Vector3 startPos, Vector3 endPos, float progress) => startPos + (endPos - startPos) * progress;

    public static float RTSLerp(float start, float end, float progress) => start + (end - start) * progress;

    public static Color RTSLerp(Color startColor, Color endColor, float progress) => new(
        RTSLerp(startColor.R, endColor.R, progress), RTSLerp(startColor.G, endColor.G, progress),
        RTSLerp(startColor.B, endColor.B, progress), RTSLerp(startColor.A, endColor.A, progress));

    /// <summary>
    /// Reads a curve over its length, whatever that is. The curve is read from time 0 on, even if its first key stands elsewhere.
    /// </summary>
    public static float GetCurveProgress(Curve? curve, float progress) => curve is null ? 0 : curve.At(curve.Length * progress);

    public static void Reset(Transform transform)
    {
        transform.LocalPosition = Vector3.Zero;
        transform.LocalRotation = Quaternion.Identity;
        transform.LocalScale = Vector3.One;
    }

    public static void SetLayerRecursively(SceneObject? target, int layerNumber) =>
        target?.SetLayer(layerNumber, withChildren: true);

    /// <summary>Players 0 to 2 are the first team.</summary>
    public static int GetTeamID(uint playerID) => playerID < 3 ? 1 : 2;

    /// <summary>The id of a player's hero among the units of a battle.</summary>
    public static uint GetHeroID(uint playerID) => playerID + 4;
}
