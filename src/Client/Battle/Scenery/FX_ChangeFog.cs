namespace Vorsk.Client;

/// <summary>Gives the picture of one camera fog and light of its own.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(Camera))]
public sealed class FX_ChangeFog : Component
{
    bool isFoggy = true;

    /// <summary>Off, the camera sees what all others see.</summary>
    public bool Fog { get; set; }
    public Color FogColor { get; set; } = Color.White;
    public FogMode FogMode { get; set; } = FogMode.Linear;
    public float FogDensity { get; set; } = 0.01f;
    public float FogStartDistance { get; set; }
    public float FogEndDistance { get; set; } = 300;
    public Color AmbientLight { get; set; } = Color.White;

    protected override void Activated()
    {
        var camera = Get<Camera>()!;
        camera.Drawing += Exchange;
        camera.Drawn += Exchange;
    }

    protected override void Deactivated()
    {
        var camera = Get<Camera>()!;
        camera.Drawing -= Exchange;
        camera.Drawn -= Exchange;
    }

    /// <summary>
    /// Puts these values into the scene and keeps the scene's own here, and the other way round after the picture.
    /// </summary>
    void Exchange()
    {
        if (!Fog) return;
        var scene = Surroundings.Of(Scene);
        (scene.Fog, isFoggy) = (isFoggy, scene.Fog);
        (scene.FogColor, FogColor) = (FogColor, scene.FogColor);
        (scene.FogMode, FogMode) = (FogMode, scene.FogMode);
        (scene.FogDensity, FogDensity) = (FogDensity, scene.FogDensity);
        (scene.FogStart, FogStartDistance) = (FogStartDistance, scene.FogStart);
        (scene.FogEnd, FogEndDistance) = (FogEndDistance, scene.FogEnd);
        (scene.AmbientLight, AmbientLight) = (AmbientLight, scene.AmbientLight);
    }
}
