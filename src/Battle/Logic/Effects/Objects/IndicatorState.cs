namespace KelGameLogic;

/// <summary>Marks the ground where a skill is going to land.</summary>
public class IndicatorEffectData : SkillEffectData;

/// <summary>The mark while it is shown.</summary>
public sealed partial class IndicatorState : EntityStateInstance<IndicatorEntity>
{
    ActionContext context;

    public IndicatorState() => Type = ObjectStateType.IDLE;

    public void Init(uint startStep, IndicatorEntity owner, in ActionContext actionContext)
    {
        Init(startStep, owner);
        context = actionContext;
    }

    /// <summary>The mark goes with the one who set it.</summary>
    public override StateInstance? Next(GameState state) =>
        state.Find(context.SourceId) is null or UnitState { IsDead: true } or UnitState { IsDisabled: true }
            ? Owner.CreateDefaultState(state)
            : this;
}
