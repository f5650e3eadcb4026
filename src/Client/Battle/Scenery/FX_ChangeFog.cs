namespace Vorsk.Client;

/// <summary>Gives one camera fog and light of its own; all others see the scene's.</summary>
[Needs(typeof(Camera))]
public sealed class FX_ChangeFog : Component
{
    Air usual;

    public bool Fog { get; set; }
    public Color FogColor { get; set; } = Color.White;
    public float FogDensity { get; set; } = 0.01f;
    public FogMode FogMode { get; set; }
    public Color AmbientLight { get; set; } = Color.White;
    public float FogStartDistance { get; set; }
    public float FogEndDistance { get; set; } = 300;

    protected override void Activated()
    {
        var camera = Get<Camera>()!;
        camera.Drawing += Change;
        camera.Drawn += Restore;
    }

    protected override void Deactivated()
    {
        var camera = Get<Camera>()!;
        camera.Drawing -= Change;
        camera.Drawn -= Restore;
    }

    void Change()
    {
        var at = Surroundings.Of(Scene);
        usual = new(at.Fog, at.FogColor, at.FogDensity, at.FogMode, at.AmbientLight, at.FogStart, at.FogEnd);
        if (Fog) new Air(true, FogColor, FogDensity, FogMode, AmbientLight, FogStartDistance, FogEndDistance).ApplyTo(at);
    }

    void Restore() => usual.ApplyTo(Surroundings.Of(Scene));

    readonly record struct Air(bool Fog, Color FogColor, float Density, FogMode Mode, Color Light, float Start, float End)
    {
        public void ApplyTo(Surroundings at) =>
            (at.Fog, at.FogColor, at.FogDensity, at.FogMode, at.AmbientLight, at.FogStart, at.FogEnd) = (Fog, FogColor, Density, Mode, Light, Start, End);
    }
}
