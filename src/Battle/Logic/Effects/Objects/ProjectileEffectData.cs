namespace KelGameLogic;

/// <summary>Fires a projectile at the target.</summary>
public class ProjectileEffectData : SkillEffectData
{
    /// <summary>Where the projectile appears, seen from the shooter: y runs ahead, x to the right.</summary>
    [StorageKey("spawn_offset")] public FVector SpawnOffset { get; init; }

    /// <summary>The projectile flies to where the target stands, not after it.</summary>
    [StorageKey("ignore_target_object")] public bool IgnoresTargetObject { get; init; }

    /// <summary>What the projectile does; without it nothing is fired.</summary>
    [StorageKey("projectile_state")] public ActionStateData? State { get; init; }

    public override bool IsProjectile => true;

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(State)];

    public override void Apply(GameState state, in ActionContext context)
    {
        if (State == null || state.Find(context.SourceId) is not IAttackDataSource source) return;
        if (source is UnitState { IsDead: true } or UnitState { IsUnselected: true }) return;
        uint targetId = IgnoresTargetObject && state.Find(context.TargetId) != null ? 0 : context.TargetId;
        Fire(state, context, (EntityState)source, targetId, context.TargetPoint(state));
    }

    protected virtual void Fire(GameState state, in ActionContext context, EntityState shooter, uint targetId, FVector aim) =>
        FireOne(state, context, shooter, targetId, aim);

    /// <summary>What the projectile hits, it hits as itself.</summary>
    protected void FireOne(GameState state, in ActionContext context, EntityState shooter, uint targetId, FVector aim)
    {
        uint id = state.NextObjectId();
        var spawn = shooter.LocalToWorld(SpawnOffset);
        // From there it would fly back to a point that is nearer.
        if ((aim - shooter.Position.End).SqrLength < SpawnOffset.SqrLength) spawn = shooter.Position.End;
        var direction = aim == spawn ? shooter.Facing.End : (aim - spawn).Normalized;
        var flight = context.FromCommander(state, targetId, aim) with { SourceId = id };
        var attack = ((IAttackDataSource)shooter).GetAttackData(state);
        state.AddObject(new ProjectileEntity(shooter.Entity, id, this, spawn, flight, attack, direction));
    }
}
