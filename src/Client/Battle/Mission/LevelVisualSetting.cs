namespace Vorsk.Client;

/// <summary>Sky, light and haze of a level or of another place. Without a sky the present one stays.</summary>
public sealed class LevelVisualSetting : Surroundings
{
    /// <summary>Lights a scene until it is told to end that.</summary>
    /// <returns>Ends it: the scene has the light again that it had before.</returns>
    public Action LightUp(Scene scene)
    {
        var former = ReadFromRenderSettings(scene);
        ApplyToRenderSettings(scene);
        return () =>
        {
            former.ApplyToRenderSettings(scene);
            Of(scene).Sky = former.Sky;
        };
    }

    /// <summary>What a scene has at present.</summary>
    public static LevelVisualSetting ReadFromRenderSettings(Scene scene)
    {
        var present = new LevelVisualSetting();
        present.Take(Of(scene));
        return present;
    }

    public void ApplyToRenderSettings(Scene scene) => Of(scene).Take(this);
}
