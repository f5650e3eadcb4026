namespace KelGameLogic;

/// <summary>
/// The lasting identity of one participant of a battle. What changes from step to step is in its <see cref="EntityState"/>.
/// </summary>
/// <param name="id">Key of its state in every world.</param>
[Shared]
public abstract class Entity(GameLogicFacade logic, uint id, uint playerId, uint teamId)
{
    public GameLogicFacade Logic { get; } = logic;
    public uint Id { get; } = id;
    public uint PlayerId { get; } = playerId;
    public uint TeamId { get; } = teamId;

    /// <summary>The entity's state as it enters the world.</summary>
    public abstract EntityState CreateInitialState(GameState state);

    /// <summary>What the entity goes on with when a state has ended. Without a rule of its own it leaves the battle.</summary>
    public virtual StateInstance? CreateDefaultState(GameState state)
    {
        if (state.Find(Id) is { } own) own.Ended = true;
        return null;
    }
}
