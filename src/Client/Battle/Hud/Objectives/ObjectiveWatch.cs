using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Finds the conditions of victory in a level's script and keeps the list of objectives up to date with them. It asks what the
/// battle asks and changes nothing.
/// </summary>
public sealed class ObjectiveWatch(
    MissionLook mission, ObjectiveLooks looks, ObjectivePanel panel, Func<ObjectiveKind, int> countArrived)
{
    /// <summary>By its id, each condition on the way to victory with the answer that leads there.</summary>
    readonly Dictionary<uint, bool> answers = [];
    readonly List<Line> lines = [];
    LevelData? level;
    string goal = "";

    public void Update(GameState state)
    {
        if (level != state.Mission.Level) Begin(state.Mission);
        foreach (var line in lines) line.Write(panel, state, countArrived);
        Report(level!.FinishCondition, state);
    }

    void Begin(MissionState state)
    {
        (level, goal) = (state.Level, mission.Level(state.LevelIndex).Objective);
        answers.Clear();
        lines.Clear();
        panel.Clear();
        LeadsToVictory(level.FinishCondition);
    }

    bool LeadsToVictory(AINodeData? node)
    {
        switch (node)
        {
            case MissionEndData end:
                return end.IsVictory;
            case TargetingNodeData targeting:
                return LeadsToVictory(Find(targeting.NextNodeId));
            case TriggerNodeData condition:
                bool answer = LeadsToVictory(Find(condition.PositiveNodeId));
                if (!answer && !LeadsToVictory(Find(condition.NegativeNodeId))) return false;
                Watch(condition, answer);
                return true;
            default:
                return false;
        }
    }

    void Watch(TriggerNodeData condition, bool answer)
    {
        answers[condition.Id] = answer;
        // A text of the level's own tells of the whole list.
        if (condition is ListTriggerData list && goal.Length == 0)
        {
            foreach (uint id in list.TriggerIds)
                if (Find(id) is TriggerNodeData listed) Watch(listed, answer);
        }
        else if (looks.Find(condition) is { } look)
            lines.Add(new(condition, answer, look, goal.Length > 0 ? goal : look.Text));
    }

    /// <summary>Goes the way of the script as far as it has come.</summary>
    void Report(AINodeData? node, GameState state)
    {
        if (node is TargetingNodeData targeting) Report(Find(targeting.NextNodeId), state);
        if (node is not TriggerNodeData condition || !answers.TryGetValue(condition.Id, out bool answer)) return;
        bool holds = condition.Holds(state, state.Mission.Ai);
        if (condition is ListTriggerData list)
            foreach (uint id in list.TriggerIds) Report(Find(id), state);
        panel.UpdateTriggeredState(condition.Id, holds);
        if (holds == answer) Report(Find(answer ? condition.PositiveNodeId : condition.NegativeNodeId), state);
    }

    AINodeData? Find(uint id) => level!.Nodes.GetValueOrDefault(id);

    /// <summary>The text of a condition.</summary>
    sealed class Line(TriggerNodeData condition, bool answer, ObjectiveLook look, string key)
    {
        (int Reached, int Wanted)? written;

        /// <summary>Writes it anew whenever its numbers have changed.</summary>
        public void Write(ObjectivePanel panel, GameState state, Func<ObjectiveKind, int> countArrived)
        {
            var numbers = look.ShowTrackingNumbers ? Count(state, countArrived) : default;
            if (written == numbers) return;
            written = numbers;
            string text = Interface.Current.Translate(key);
            if (numbers.Wanted > 1) text = $"{text} {numbers.Reached}/{numbers.Wanted}";
            else if (numbers.Wanted == 0 && look.ShowTrackingNumbers) text = $"{text} {numbers.Reached}";
            var kind = (condition as ObjectiveCountTriggerData)?.Kind ?? default;
            panel.AddUIData(condition.Id, text, answer, look.ShowOnlyPreConditionTriggered, kind);
        }

        (int Reached, int Wanted) Count(GameState state, Func<ObjectiveKind, int> countArrived) => condition switch
        {
            UnitKilledTriggerData kills =>
                (kills.CountKills(state),
                    kills.UsesKillCount ? kills.RequiredKills : (int)state.Mission.ExpectedCreeps(kills.GroupId)),
            UnitLeftTriggerData => (CountCreeps(state), 0),
            ObjectiveCountTriggerData gathered =>
                (gathered.Holds(state, state.Mission.Ai) ? (int)gathered.TriggerCount : countArrived(gathered.Kind),
                    (int)gathered.TriggerCount),
            _ => default,
        };

        static int CountCreeps(GameState state)
        {
            int count = 0;
            foreach (var item in state.Objects)
                if (item is CreepState { Ended: false }) count++;
            return count;
        }
    }
}
