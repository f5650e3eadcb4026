using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Marks the areas that the heroes have to reach: the goal of a level as long as the mission points the way there, and one after
/// the other those that a script tells of, which are rings.
/// </summary>
sealed class ZoneIndicators(Template? template)
{
    readonly List<(ZoneEnterTriggerData Trigger, bool IsGoal, SceneObject Mark)> marks = [];

    public void Show(LevelData level, SceneObject terrain)
    {
        Clear();
        if (template == null) return;
        foreach (var trigger in level.Nodes.Values.OfType<ZoneEnterTriggerData>())
        {
            var reached = level.Nodes.GetValueOrDefault(trigger.PositiveNodeId);
            bool isGoal = reached is MissionEndData { IsVictory: true };
            if (trigger.Kind != TargetKind.Hero || trigger.AreaIndex >= level.LogicAreas.Length) continue;
            if (!isGoal && reached is not BroadcastLogicEventNodeData) continue;
            var (low, high) = FieldPoints.Bounds(level.LogicAreas[trigger.AreaIndex].Points);
            var mark = template.Create(terrain);
            mark.Transform.LocalPosition = new((low.X + high.X) / 2, 0, isGoal ? low.Y : (low.Y + high.Y) / 2);
            if (mark.Get<GroundShape>() is { } shape)
                (shape.Form, shape.Size, shape.Radius) =
                    (isGoal ? GroundForm.Rectangle : GroundForm.Circle, high - low, (high.X - low.X) / 2);
            marks.Add((trigger, isGoal, mark));
        }
    }

    public void Update(GameState state)
    {
        var mission = state.Mission;
        foreach (var (trigger, isGoal, mark) in marks)
            mark.ActiveSelf = mission.IsLevelRunning && (isGoal ? mission.GoFlag : mission.Ai.CurrentNode == trigger);
    }

    public void Clear()
    {
        foreach (var (_, _, mark) in marks) mark.Destroy();
        marks.Clear();
    }
}
