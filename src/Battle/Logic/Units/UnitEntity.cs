namespace KelGameLogic;

/// <summary>A hero or a creep.</summary>
public abstract class UnitEntity(GameLogicFacade logic, ModelMstData model, uint id, uint playerId, uint teamId)
    : Entity(logic, id, playerId, teamId)
{
    public ModelMstData Model { get; } = model;

    /// <summary>The model's own, unless whoever brings the unit in gives it another.</summary>
    public ModelType ModelType { get; init; } = model.ModelType;

    /// <summary>Selects the unit's base values in its model's tables.</summary>
    public abstract GrowthIndices Growth { get; }

    /// <summary>The graph that plays the unit; 0 for none.</summary>
    public uint AiId { get; init; }

    /// <summary>Every action that the unit may come to perform, each once.</summary>
    public virtual ActionData[] Actions => Logic.ActionsOf(Model, AiId);

    public override StateInstance? CreateDefaultState(GameState state)
    {
        var idle = state.Pool.Take<UnitIdleState>();
        idle.Init(state.Tag + 1, this);
        return idle;
    }
}
