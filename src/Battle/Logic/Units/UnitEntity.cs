namespace KelGameLogic;

/// <summary>A hero or a creep.</summary>
public abstract class UnitEntity(GameLogicFacade logic, ModelMstData model, uint id, uint playerId, uint teamId)
    : Entity(logic, id, playerId, teamId)
{
    public ModelMstData Model { get; } = model;

    public virtual ModelType ModelType => Model.ModelType;

    public override StateInstance? CreateDefaultState(GameState state)
    {
        var idle = state.Pool.Take<UnitIdleState>();
        idle.Init(state.Tag + 1, this);
        return idle;
    }
}
