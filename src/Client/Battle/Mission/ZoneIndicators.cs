using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Marks the areas that the heroes have to reach, as long as the mission points the way there.</summary>
sealed class ZoneIndicators(Template? template)
{
    readonly List<SceneObject> marks = [];

    public void Show(LevelData level, SceneObject terrain)
    {
        Clear();
        if (template == null) return;
        foreach (var trigger in level.Nodes.Values.OfType<ZoneEnterTriggerData>())
        {
            if (trigger.Kind != TargetKind.Hero || trigger.AreaIndex >= level.LogicAreas.Length || !IsGoal(trigger, level)) continue;
            var (low, high) = FieldPoints.Bounds(level.LogicAreas[trigger.AreaIndex].Points);
            var mark = template.Create(terrain);
            mark.Transform.LocalPosition = new((low.X + high.X) / 2, 0, low.Y);
            if (mark.Get<GroundShape>() is { } shape) shape.Size = high - low;
            marks.Add(mark);
        }
    }

    /// <summary>The level is won there.</summary>
    static bool IsGoal(ZoneEnterTriggerData trigger, LevelData level) =>
        level.Nodes.GetValueOrDefault(trigger.PositiveNodeId) is MissionEndData { IsVictory: true };

    public void Update(GameState state)
    {
        foreach (var mark in marks) mark.ActiveSelf = state.Mission is { IsLevelRunning: true, GoFlag: true };
    }

    public void Clear()
    {
        foreach (var mark in marks) mark.Destroy();
        marks.Clear();
    }
}
