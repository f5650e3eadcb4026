namespace KelGameLogic;

/// <summary>What a creep begins with: it waits for its AI and keeps looking where it appeared.</summary>
public sealed partial class UnitAiIdleState : EntityStateInstance<UnitEntity>
{
    public UnitAiIdleState() => Type = ObjectStateType.IDLE;

    public override StateInstance? Next(GameState state)
    {
        state.Find<UnitState>(Owner.Id)?.Ai?.RunAI(state);
        return this;
    }
}
