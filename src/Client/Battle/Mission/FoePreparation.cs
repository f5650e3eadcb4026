using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// While the heroes take their places, the shapes and portraits of the level's foes are made, one in a frame. Else the battle
/// would falter whenever a new kind appears.
/// </summary>
sealed class FoePreparation
{
    const float Invisible = 0.001f;

    readonly Queue<FigureModel> waiting = [];
    readonly SceneObject place;
    readonly Task shaping;
    SceneObject? shown;
    int lastFrame;

    public FoePreparation(LevelData level, BattleActors actors)
    {
        place = actors.Object;
        // The first picture of the level doesn't wait for any of them.
        lastFrame = place.Scene.Clock.Frame;
        foreach (uint id in level.Nodes.Values.OfType<SpawnCreepNodeData>().SelectMany(node => node.Creeps)
            .Select(creep => creep.CreepId).Distinct())
            if (actors.Looks.Fighter<CreepMstData>(id).Figure is { } figure) waiting.Enqueue(figure);
        shaping = Task.Run(() =>
        {
            foreach (var figure in waiting) figure.PreparePortrait();
        });
    }

    public void Update()
    {
        // A long frame is several of the battle.
        if (lastFrame == place.Scene.Clock.Frame) return;
        lastFrame = place.Scene.Clock.Frame;
        shown?.Destroy();
        shown = null;
        if (!shaping.IsCompleted || !waiting.TryDequeue(out var figure)) return;
        shown = new SceneObject(figure.Name, place);
        shown.Transform.LocalScale = new(Invisible);
        shown.Add<Figure>(made => made.Model = figure);
        Portraits.Find(figure);
    }
}
