namespace KelGameLogic;

/// <summary>The record of effects that give their unit a status while they last.</summary>
public abstract class StatusKindEffectData<TEffect> : SkillEffectData<TEffect> where TEffect : EffectInstance, new()
{
    [StorageKey("bool_status_effect_enum")] public StatusKind Kind { get; init; }

    public override void AddToTarget(GameState state, in ActionContext context, EffectInstance effect)
    {
        uint sourceId = state.Find<UnitState>(context.Command.OwnerId)?.Id ?? 0;
        effect.Bearer(state).AddStatus(state, Kind, effect, sourceId);
    }

    public override string ToString() => $"{GetType().Name} {Kind}";
}
