using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Finds the look of whatever the battle holds.</summary>
public sealed class BattleLooks
{
    const string Folder = "effects/fighters/";

    static readonly FighterLook UnknownFighter = new();
    static readonly SkillLook PlainSkill = new();
    static readonly StateLook Resting = new();

    readonly Dictionary<uint, FighterLook> fighters = [];
    readonly Dictionary<uint, SkillLook> skills = [];
    readonly Dictionary<string, StateLook> states = [];
    readonly Dictionary<Type, StateLook?> statesByClass = [];

    public BattleLooks(Templates templates)
    {
        foreach (string name in templates.Names)
        {
            if (!name.StartsWith(Folder, StringComparison.Ordinal)) continue;
            var fighter = templates.Load<FighterLook>(name);
            foreach (uint id in fighter.Ids) fighters[id] = fighter;
            foreach (var skill in fighter.Skills)
                foreach (uint action in skill.Actions) skills[action] = skill;
        }
        foreach (var state in templates.Load<StateLooks>("effects/states").States) states[state.Of] = state;
    }

    /// <param name="id">Of the battle record of a hero or creep.</param>
    public FighterLook Fighter(uint id) => fighters.GetValueOrDefault(id, UnknownFighter);

    public SkillLook Skill(uint actionId) => skills.GetValueOrDefault(actionId, PlainSkill);

    /// <summary>How a unit in this state looks. What runs inside another state is seen where the outer one has no look of its own.</summary>
    /// <param name="shown">The state whose progress the figure shows.</param>
    public StateLook State(StateInstance? running, out StateInstance? shown)
    {
        for (shown = running; shown != null; shown = (shown as WrappingActionState)?.Inner)
            if (Find(shown.GetType()) is { } look)
            {
                while (shown is WrappingActionState { Inner: { } inner }) shown = inner;
                return look;
            }
        return Resting;
    }

    /// <summary>The look of a class or of the nearest one that it is derived from.</summary>
    StateLook? Find(Type type)
    {
        if (statesByClass.TryGetValue(type, out var known)) return known;
        StateLook? look = null;
        for (var at = type; at != null && look == null; at = at.BaseType) look = states.GetValueOrDefault(at.Name);
        return statesByClass[type] = look;
    }
}
