namespace KelGameLogic;

/// <summary>An obstacle that a skill has put into the battle.</summary>
public sealed class ObstacleEntity(Entity creator, uint id, ObstacleEffectData data, ActionContext context)
    : Entity(creator.Logic, id, creator.PlayerId, creator.TeamId)
{
    readonly ActionContext context = context;

    public Entity Creator { get; } = creator;
    public ObstacleEffectData Data { get; } = data;
    public ref readonly ActionContext Context => ref context;

    public override EntityState CreateInitialState(GameState state)
    {
        var obstacle = state.Pool.Take<ObstacleState>();
        obstacle.Init(this, context.TargetPoint(state), state);
        return obstacle;
    }
}
