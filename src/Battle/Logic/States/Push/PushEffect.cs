namespace KelGameLogic;

/// <summary>The record of an effect that moves a unit against its will.</summary>
public abstract class PushEffectData<TState> : HoldingEffectData<TState> where TState : PushEffect, new()
{
    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find<UnitState>(context.TargetId) is { } target && !Resists(target, state) && !Flinches(target, state, context))
            Push(state, target, context);
    }

    protected abstract void Push(GameState state, UnitState target, in ActionContext context);

    protected static bool Resists(UnitState unit, GameState state) =>
        unit.HasStatus(StatusKind.CC_IMMUNE) || unit.Model.Mass >= state.Logic.GameData.ImmovableMass;

    /// <summary>A boss is held for a moment instead.</summary>
    protected static bool Flinches(UnitState unit, GameState state, in ActionContext context)
    {
        if (!unit.HasStatus(StatusKind.CC_TO_FLINCH)) return false;
        state.Logic.GameData.BossFlinch?.Stun(state, unit, context);
        return true;
    }

    protected static void Begin(TState push, UnitState target, GameState state)
    {
        if (target.Running?.CanBeReplacedBy(push) != false) target.Machine.ForceState(push, state);
    }

    /// <summary>A per-second speed as one of a step; a record without any means one unit a step.</summary>
    protected static FInt SpeedPerStepOrOne(FInt speed) => speed == 0 ? FInt.One : GameLogicFacade.PerStep(speed);
}

/// <summary>The state of a unit that is pushed, pulled or thrown. It notes the stun or fear that it cuts.</summary>
public abstract partial class PushEffect : EffectStateInstance<UnitEntity>
{
    [Dump("internalData")] string DataClass => Data.GetType().Name;

    /// <summary>The share of the way or time that has passed.</summary>
    public TrackedValue<FInt> Progress;

    /// <summary>The pushed unit, which may have walked in this step before it was hit.</summary>
    protected UnitState FindPushed(GameState state)
    {
        var unit = state.Find<UnitState>(Owner.Id)!;
        unit.CancelAvoidance();
        return unit;
    }

    public override bool Resumes(IEffectState interrupted) => true;
}
