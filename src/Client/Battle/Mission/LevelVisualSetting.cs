namespace Vorsk.Client;

/// <summary>Sky, light and haze of a level or of another place.</summary>
public sealed class LevelVisualSetting : Asset
{
    /// <summary>The present one stays without it.</summary>
    public Sky? Sky { get; set; }
    public AmbientMode AmbientMode { get; set; }
    public float AmbientIntensity { get; set; } = 1;
    public Color AmbientLight { get; set; } = Color.White;
    public Color AmbientSky { get; set; } = Color.White;
    public Color AmbientEquator { get; set; } = Color.White;
    public Color AmbientGround { get; set; } = Color.White;
    public bool Fog { get; set; }
    public Color FogColor { get; set; } = Color.White;
    public FogMode FogMode { get; set; } = FogMode.Linear;
    public float FogStart { get; set; }
    public float FogEnd { get; set; } = 300;

    /// <summary>Lights a scene until it is told to end that.</summary>
    /// <returns>Ends it: the scene has the light again that it had before.</returns>
    public Action LightUp(Scene scene)
    {
        var former = ReadFromRenderSettings(scene);
        ApplyToRenderSettings(scene);
        return () =>
        {
            former.ApplyToRenderSettings(scene);
            Surroundings.Of(scene).Sky = former.Sky;
        };
    }

    /// <summary>What a scene has at present.</summary>
    public static LevelVisualSetting ReadFromRenderSettings(Scene scene)
    {
        var at = Surroundings.Of(scene);
        return new()
        {
            Sky = at.Sky,
            AmbientMode = at.AmbientMode,
            AmbientIntensity = at.AmbientIntensity,
            AmbientLight = at.AmbientLight,
            AmbientSky = at.AmbientSky,
            AmbientEquator = at.AmbientEquator,
            AmbientGround = at.AmbientGround,
            Fog = at.Fog,
            FogColor = at.FogColor,
            FogMode = at.FogMode,
            FogStart = at.FogStart,
            FogEnd = at.FogEnd,
        };
    }

    public void ApplyToRenderSettings(Scene scene)
    {
        var at = Surroundings.Of(scene);
        at.Sky = Sky ?? at.Sky;
        (at.AmbientMode, at.AmbientIntensity, at.AmbientLight) = (AmbientMode, AmbientIntensity, AmbientLight);
        (at.AmbientSky, at.AmbientEquator, at.AmbientGround) = (AmbientSky, AmbientEquator, AmbientGround);
        at.Fog = Fog;
        if (Fog) (at.FogColor, at.FogMode, at.FogStart, at.FogEnd) = (FogColor, FogMode, FogStart, FogEnd);
    }
}
