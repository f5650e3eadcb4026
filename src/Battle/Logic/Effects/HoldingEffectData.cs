namespace KelGameLogic;

/// <summary>The record of effects that take a unit out of its own control by putting it into a state.</summary>
public abstract class HoldingEffectData<TState> : SkillEffectData where TState : EffectStateInstance<UnitEntity>, new()
{
    protected TState Create(GameState state, UnitEntity owner, in ActionContext context, uint startStep)
    {
        var holding = state.Pool.Take<TState>();
        holding.Init(startStep, owner, this, context);
        return holding;
    }

    public override EffectStateInstance<UnitEntity>? Resume(GameState state, in StackedState interrupted) =>
        state.Find(interrupted.Context.TargetId) is UnitState target
            ? Create(state, target.Entity, interrupted.Context, interrupted.StartStep)
            : null;
}
