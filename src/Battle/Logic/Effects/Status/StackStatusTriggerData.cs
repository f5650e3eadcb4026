namespace KelGameLogic;

/// <summary>Goes on with one of two effects, by how many stacks of a status the target has.</summary>
public sealed class StackStatusTriggerData : SkillEffectData
{
    [StorageKey("bool_status_effect_enum")] public StatusKind Kind { get; init; }

    /// <summary>Only multiples of this number count; 0 for any.</summary>
    [StorageKey("every")] public uint Every { get; init; }

    /// <summary>The stack that comes with the same hit isn't counted yet and is added.</summary>
    [StorageKey("count_this_application")] public bool CountsThisApplication { get; init; }
    [StorageKey("on_multiple_effect")] public SkillEffectData? OnMultiple { get; init; }
    [StorageKey("otherwise_effect")] public SkillEffectData? Otherwise { get; init; }

    public override IEnumerable<BaseActionData> Children => Present(OnMultiple, Otherwise);

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is not UnitState target) return;
        uint stacks = (uint)target.GetStackCount(Kind);
        bool hits = stacks != 0 && (Every == 0 || (CountsThisApplication ? stacks + 1 : stacks) % Every == 0);
        (hits ? OnMultiple : Otherwise)?.Apply(state, context);
    }
}
