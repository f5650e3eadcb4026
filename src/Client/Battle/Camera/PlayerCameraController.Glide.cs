using System.Numerics;

namespace Vorsk.Client;

/// <summary>Taking over from the camera of a cut scene: the picture glides from there to where the battle is seen.</summary>
public sealed partial class PlayerCameraController
{
    const float GlideSeconds = 1.3f;

    Vector3 glidePosition;
    Quaternion glideRotation;
    float glideFieldOfView, glideLeastWidth, glided = 1;
    Backdrop usualBackdrop;

    public void GlideFrom(Camera other)
    {
        glidePosition = other.Transform.Position;
        glideRotation = other.Transform.Rotation * Quaternion.Inverse(gameplayCamera.Transform.LocalRotation);
        (glideFieldOfView, glideLeastWidth, glided) = (other.FieldOfView, other.LeastWidth, 0);
        (usualBackdrop, gameplayCamera.Backdrop) = (gameplayCamera.Backdrop, other.Backdrop);
        Glide(0);
    }

    /// <summary>Every frame, after the camera was put where the battle is seen.</summary>
    void GlideOn()
    {
        if (glided >= 1) return;
        glided = Math.Min(glided + Time.Delta / GlideSeconds, 1);
        Glide(Ease.InOutSine.At(glided));
        if (glided >= 1) gameplayCamera.Backdrop = usualBackdrop;
    }

    void Glide(float way)
    {
        Transform.Position = Vector3.Lerp(glidePosition, Transform.Position, way);
        Transform.Rotation = Quaternion.Slerp(glideRotation, Quaternion.Identity, way);
        gameplayCamera.FieldOfView = float.Lerp(glideFieldOfView, DefaultFieldOfView, way);
        gameplayCamera.LeastWidth = float.Lerp(glideLeastWidth, 0, way);
    }
}
