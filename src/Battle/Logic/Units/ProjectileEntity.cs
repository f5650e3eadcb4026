namespace KelGameLogic;

/// <summary>Something that was shot or thrown. What it does on its way is the business of its states.</summary>
/// <param name="direction">Zero for the way its shooter faces.</param>
public sealed class ProjectileEntity(
    Entity shooter, uint id, ProjectileEffectData data, FVector startPosition, in ActionContext context, in AttackData attackData,
    FVector direction)
    : Entity(shooter.Logic, id, shooter.PlayerId, shooter.TeamId)
{
    readonly ActionContext context = context;
    readonly AttackData attackData = attackData;

    public Entity Shooter { get; } = shooter;
    public ProjectileEffectData Data { get; } = data;
    public FVector StartPosition { get; } = startPosition;

    /// <summary>The shooter's numbers at the shot. Whatever becomes of it, the projectile hits with these.</summary>
    public ref readonly AttackData AttackData => ref attackData;

    public override EntityState CreateInitialState(GameState state)
    {
        var projectile = state.Pool.Take<ProjectileState>();
        projectile.Init(this, direction == FVector.Zero ? state.Find(Shooter.Id)?.Facing.End ?? FVector.Up : direction);
        projectile.PushState(Data.State!.CreateState(state.Tag, this, context, isFirstState: false), state);
        return projectile;
    }
}
