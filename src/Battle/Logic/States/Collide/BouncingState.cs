namespace KelGameLogic;

/// <summary>The record of projectiles that fly from one creep to the next and back to whoever threw them.</summary>
public abstract class BouncingStateData : MoveStateData
{
    /// <summary>Units per second.</summary>
    [StorageKey("move_spd")] public FInt Speed { get; init; }

    /// <summary>Hits before the projectile comes back.</summary>
    [StorageKey("number_of_bounce")] public uint MaxBounces { get; init; }

    /// <summary>How far the next creep may be from the last one.</summary>
    [StorageKey("setup_radius")] public FInt BounceRange { get; init; }

    public override string? Describe(DescriptionVariableType type, int levelIndex) => DescriptionText.RoundToHalf(Speed);
}

public abstract partial class BouncingState<T> : DataActionStateInstance<T> where T : BouncingStateData
{
    [Dump("totalBounced")] public uint Bounces { get; private set; }
    [Dump("isBouncing")] public bool IsBouncing { get; private set; }

    /// <summary>Once on its way back, the projectile hits nobody any more.</summary>
    [Dump("isReturning")] public bool IsReturning { get; private set; }

    /// <summary>The creep chosen last; 0 before the first.</summary>
    [Dump("currTarget")] public uint TargetId { get; private set; }

    public sealed override FInt SpeedPerStep(GameState state) => GameLogicFacade.PerStep(AtPace(Data.Speed, state));

    protected virtual FInt ReturnSpeedPerStep(GameState state) => SpeedPerStep(state);

    public override StateInstance? Next(GameState state)
    {
        // The search begins around the projectile and goes on around the last creep.
        var centre = IsReturning ? null : state.Find(TargetId == 0 ? Context.SourceId : TargetId);
        if (centre == null) return Return(state);
        if (Bounces >= Data.MaxBounces)
        {
            FinishBounces(centre, state);
            return Return(state);
        }
        if (IsBouncing) return Bounce(state);
        TargetId = ChooseTarget(centre, state);
        IsBouncing = TargetId != 0;
        return IsBouncing ? Begin(state) : Return(state);
    }

    /// <returns>0 for none.</returns>
    protected abstract uint ChooseTarget(EntityState centre, GameState state);

    /// <summary>The step in which a creep was chosen.</summary>
    protected abstract StateInstance? Begin(GameState state);

    /// <summary>The last hit is done.</summary>
    protected virtual void FinishBounces(EntityState last, GameState state) { }

    /// <summary>The foes that can be next, the nearest first. A projectile never hits the same one twice in a row.</summary>
    protected ReadOnlySpan<UnitEntity> FindCreeps(EntityState centre, GameState state,
        ReadOnlySpan<UnitEntity> exclude = default) =>
        TargetQueries.UnitsInCircle(state, new FoeFilter(state.Find(Owner.Id)!, centre.Id), centre.Position.Start, Data.BounceRange, exclude);

    protected StateInstance? Bounce(GameState state)
    {
        var target = state.Find(TargetId)!;
        if (!FlyTo(target, SpeedPerStep(state), state)) return this;
        End(state, target.Id, target.Position.Start);
        Bounces++;
        IsBouncing = false;
        return this;
    }

    StateInstance? Return(GameState state)
    {
        IsReturning = true;
        if (state.Find<UnitState>(Context.Command.OwnerId) is not { } thrower) return Owner.CreateDefaultState(state);
        return FlyTo(thrower, ReturnSpeedPerStep(state), state) ? StateAfterReturn(thrower, state) : this;
    }

    protected virtual StateInstance? StateAfterReturn(UnitState thrower, GameState state) => Owner.CreateDefaultState(state);

    /// <returns>Whether the projectile arrived: at the edge of the other one, or in its place when it passes through
    /// units.</returns>
    bool FlyTo(EntityState target, FInt speed, GameState state)
    {
        var projectile = state.Find(Owner.Id)!;
        var position = projectile.Position.Start;
        var way = target.Position.Start - position;
        var direction = (Context.TowardsTarget ? way : -way).Normalized;
        bool passesThrough = (Data.CollisionFlags & CollisionFlags.Models) != 0;
        var contact = passesThrough ? FInt.Zero : target.CollisionRadius + projectile.CollisionRadius;
        if (FInt.Square(speed + contact) >= way.SqrLength)
        {
            projectile.MoveTo(passesThrough ? target.Position.Start : position + direction * (way.Length - contact), direction);
            return true;
        }
        projectile.MoveTo(position + direction * speed, direction);
        OverrideCollision(state);
        return false;
    }

    readonly struct FoeFilter(EntityState projectile, uint centreId) : ITargetFilter
    {
        public bool Accepts(GameState state, UnitState candidate) =>
            candidate is CreepState && candidate.TeamId != projectile.TeamId && candidate.Id != centreId
            && TargetRules.IsTargetable(candidate);
    }
}
