using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Sky, ambient light and fog of a scene, or a look that a scene can take on.</summary>
public class Surroundings : Asset
{
    public static Surroundings Of(Scene scene) => Stage.Of(scene).Surroundings;

    public Sky? Sky { get; set; }

    public AmbientMode AmbientMode { get; set; }
    public float AmbientIntensity { get; set; } = 1;
    /// <summary>The light from everywhere in flat mode.</summary>
    public Color AmbientLight { get; set; } = Color.White;
    public Color AmbientSky { get; set; } = Color.White;
    public Color AmbientEquator { get; set; } = Color.White;
    public Color AmbientGround { get; set; } = Color.White;

    public bool Fog { get; set; }
    public Color FogColor { get; set; } = Color.White;
    public FogMode FogMode { get; set; } = FogMode.Linear;
    public float FogDensity { get; set; } = 0.01f;
    public float FogStart { get; set; }
    public float FogEnd { get; set; } = 300;

    /// <summary>Takes over what others have. A sky stays where they have none, and the look of the fog where they have no fog.</summary>
    public void Take(Surroundings others)
    {
        Sky = others.Sky ?? Sky;
        (AmbientMode, AmbientIntensity, AmbientLight) = (others.AmbientMode, others.AmbientIntensity, others.AmbientLight);
        (AmbientSky, AmbientEquator, AmbientGround) = (others.AmbientSky, others.AmbientEquator, others.AmbientGround);
        Fog = others.Fog;
        if (!Fog) return;
        (FogColor, FogMode, FogDensity) = (others.FogColor, others.FogMode, others.FogDensity);
        (FogStart, FogEnd) = (others.FogStart, others.FogEnd);
    }

    internal void Apply(ShaderProgram shader)
    {
        bool flat = AmbientMode == AmbientMode.Flat;
        shader.Set("ambientUp", Light(flat ? AmbientLight : AmbientSky));
        shader.Set("ambientSide", Light(flat ? AmbientLight : AmbientEquator));
        shader.Set("ambientDown", Light(flat ? AmbientLight : AmbientGround));
        if (!Fog) return;
        shader.Set("fog", new Vector3(FogColor.R, FogColor.G, FogColor.B));
        shader.Set("fogRange", FogRange);
    }

    /// <summary>
    /// Where fog begins and where it hides everything. The curved kinds are drawn as the straight one that is most like them.
    /// </summary>
    Vector2 FogRange => FogMode switch
    {
        FogMode.Exponential => new(0, 2.3f / FogDensity),
        FogMode.ExponentialSquared => new(0.3f / FogDensity, 1.6f / FogDensity),
        _ => new(FogStart, FogEnd),
    };

    Vector3 Light(Color color) => new Vector3(color.R, color.G, color.B) * AmbientIntensity;
}

public enum AmbientMode
{
    /// <summary>The same light from everywhere.</summary>
    Flat,
    /// <summary>Different light from above, from the sides and from below.</summary>
    Gradient,
}

public enum FogMode
{
    Exponential,
    ExponentialSquared,
    Linear,
}
