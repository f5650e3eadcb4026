namespace KelGameLogic;

/// <summary>A foe, a helper or a boss that the level or a skill brings in.</summary>
public sealed class CreepEntity : UnitEntity
{
    public CreepEntity(GameLogicFacade logic, CreepMstData model, uint id, uint playerId, uint teamId)
        : base(logic, model, id, playerId, teamId) =>
        logic.RegisterCreep(id, model.Id);

    public new CreepMstData Model => (CreepMstData)base.Model;

    /// <summary>The level's script counts creeps by group.</summary>
    public uint GroupId { get; init; }

    public int LevelIndex { get; init; }
    public FVector SpawnPosition { get; init; }
    public FVector SpawnFacing { get; init; }

    public override GrowthIndices Growth => new(LevelIndex);

    public override EntityState CreateInitialState(GameState state)
    {
        var creep = state.Pool.Take<CreepState>();
        creep.Init(this, state);
        return creep;
    }
}
