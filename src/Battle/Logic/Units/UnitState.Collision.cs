namespace KelGameLogic;

/// <summary>Units push each other apart and are held back by walls and the border of the field.</summary>
public abstract partial class UnitState
{
    /// <summary>Even a slight touch pushes by so much.</summary>
    static readonly FInt leastPush = FInt.FromParts(0, 100);

    /// <summary>Gathered by one pass over all units, applied by the next.</summary>
    [Fresh, Dump("CollisionForce")] FVector collisionForce;

    bool CrossesWalls => (CollisionOverride.Flags & CollisionFlags.Grid) != 0 || HasStatus(StatusKind.NON_EXISTENT);

    bool CrossesUnits => (CollisionOverride.Flags & CollisionFlags.Models) != 0 || HasStatus(StatusKind.NON_EXISTENT);

    /// <summary>A creep that appears amid others is pushed from the next step on.</summary>
    bool HasJustAppeared => this is CreepState { IsNewlySpawned: true };

    public override bool IsCollidable(GameState state) => !IsDead && !IsUnselected;

    public override void ApplyCollisionForce(GameState state) => Position.End += collisionForce;

    public override void ComputeUnitCollision(GameState state)
    {
        if (!IsCollidable(state) || HasJustAppeared) return;
        collisionForce = FVector.Zero;
        if (!CrossesUnits)
            foreach (ref readonly var near in state.Space.UnitsInRange(Position.End,
                CollisionRadius + state.Space.MaxCollisionRadius))
                if (state.Find<UnitState>(near.Id) is { } other && Pushes(other, near.SqrDistance, state))
                    collisionForce += other.GetPushResponse(this, state, PushFrom(other));
        collisionForce += state.Mission.Map.GetBoundaryCorrection(Position.End, CollisionRadius);
    }

    bool Pushes(UnitState other, FInt sqrDistance, GameState state)
    {
        if (other == this || other.CrossesUnits || other.HasJustAppeared || !other.IsCollidable(state)) return false;
        if (this is HeroState && other is HeroState && other.PlayerId == PlayerId) return false;
        var reach = other.CollisionRadius + CollisionRadius;
        return sqrDistance < reach * reach;
    }

    /// <summary>The way out of the other unit; from the very same place the way this unit came, else to the right.</summary>
    FVector PushFrom(UnitState other)
    {
        var offset = Position.End - other.Position.End;
        var overlap = FInt.Max(leastPush, other.CollisionRadius + CollisionRadius - offset.Length);
        var push = offset.Normalized * overlap;
        if (push == FVector.Zero) push = (Position.Start - Position.End).Normalized * overlap;
        return push == FVector.Zero ? FVector.Right * overlap : push;
    }

    /// <summary>How far a push by this unit moves the other one. Of two equally heavy units both give way.</summary>
    public override FVector GetPushResponse(EntityState other, GameState state, FVector push)
    {
        var game = state.Logic.GameData;
        uint mass = ((UnitState)other).Model.Mass;
        if (mass >= game.ImmovableMass) return FVector.Zero;
        if (mass < Model.Mass) return push * game.LowerMassMultiplier;
        if (mass > Model.Mass) return push * game.HigherMassMultiplier;
        var share = push * game.EqualMassMultiplier;
        Position.End -= share;
        return share;
    }

    public override void ComputeObstacleCollision(GameState state)
    {
        if (!IsCollidable(state)) return;
        collisionForce = CrossesWalls ? FVector.Zero : PushFromWalls(state);
        collisionForce += state.Mission.Map.GetBoundaryCorrection(Position.End, CollisionRadius);
    }

    /// <summary>
    /// The nearest wall on the way stops the unit; walls behind it only push where the unit touched them from the start.
    /// </summary>
    FVector PushFromWalls(GameState state)
    {
        FVector start = Position.Start, end = Position.End, half = (end - start) / 2, force = FVector.Zero;
        bool isStopped = false;
        var walls = state.Space.ObstaclesInRange(start + half, CollisionRadius + half.Length);
        for (int i = 0; i < walls.Length; i++)
        {
            ref readonly var wall = ref walls[i];
            if (isStopped)
            {
                CollisionGeometry.CircleSegmentPenetration(start, CollisionRadius, wall.Start, wall.End, out var depth);
                force += CollisionGeometry.WallCorrection(depth, wall.Direction, start, end);
            }
            else if (CollisionGeometry.SweepCircleAgainstSegment(start, end, CollisionRadius, wall.Start, wall.End, out var hit))
            {
                isStopped = true;
                force += SlideOrStop(CollisionGeometry.WallCorrectionFromHit(hit, wall.Direction, start, end), wall.Direction,
                    walls[(i + 1)..]);
            }
        }
        return force;
    }

    /// <summary>Whoever runs along a wall loses no speed by it, unless the way along it leads to another wall.</summary>
    FVector SlideOrStop(FVector stop, FVector wallDirection, ReadOnlySpan<ObstacleEdge> others)
    {
        var slide = stop - wallDirection * FVector.Dot(stop, wallDirection);
        foreach (ref readonly var other in others)
            if (CollisionGeometry.SweepCircleAgainstSegment(Position.Start, Position.End + slide, CollisionRadius, other.Start,
                other.End, out _))
                return stop;
        return slide;
    }
}
