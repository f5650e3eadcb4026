namespace KelGameLogic;

/// <summary>A unit with nothing to do: its AI looks for something. A creep meanwhile faces the target of its AI.</summary>
public sealed partial class UnitIdleState : EntityStateInstance<UnitEntity>
{
    public UnitIdleState() => Type = ObjectStateType.IDLE;

    public override StateInstance? Next(GameState state)
    {
        if (state.Find<UnitState>(Owner.Id) is not { Ai: { } ai } unit) return this;
        ai.RunAI(state);
        if (unit is CreepState && state.Find(ai.TargetID) is { } target && TargetRules.IsTargetable(target))
            unit.SetFacing((target.Position.Start - unit.Position.Start).Normalized);
        return this;
    }
}
