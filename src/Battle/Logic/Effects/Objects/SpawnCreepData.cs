namespace KelGameLogic;

/// <summary>Calls creeps that fight for the caster and are as strong. They come to the target.</summary>
public sealed class SpawnCreepData : SkillEffectData
{
    [StorageKey("creep_list")] public CreepSpawnData[] Creeps { get; init; } = [];

    /// <summary>Applied to the same target afterwards.</summary>
    [StorageKey("next_effect")] public SkillEffectData? NextEffect { get; init; }

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(NextEffect)];

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.Command.OwnerId) is not { } caster) return;
        int level = caster is UnitState unit ? unit.Entity.Growth.Level : 1;
        foreach (var creep in Creeps)
        {
            state.Mission.Spawned.AnnounceSummoned(creep.GroupId);
            creep.Spawn(state, caster.Entity, state.Mission.Level, context.TargetPosition, level);
        }
        NextEffect?.Apply(state, context);
    }
}
