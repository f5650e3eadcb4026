using System.Numerics;

namespace Vorsk.Client;

/// <summary>Small help for the whole client. This half holds interpolations and the battle's numbering.</summary>
public static partial class GameUtilities
{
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
