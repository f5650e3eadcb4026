using System.Runtime.CompilerServices;

namespace Vorsk.Engine;

/// <summary>All that cameras can see of a scene. Components enter and leave it as they begin and cease to run.</summary>
sealed class Stage
{
    static readonly ConditionalWeakTable<Scene, Stage> Stages = [];

    public static Stage Of(Scene scene) => Stages.GetValue(scene, static _ => new());

    public Surroundings Surroundings { get; } = new();
    public List<Camera> Cameras { get; } = [];
    public List<CameraView> Views { get; } = [];
    public List<Figure> Figures { get; } = [];
    public List<Scenery> Scenery { get; } = [];
    public List<Floor> Floors { get; } = [];
    public List<Flat> Flats { get; } = [];
}
