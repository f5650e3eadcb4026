namespace KelGameLogic;

/// <summary>Units push each other apart and are held back by walls and the border of the field.</summary>
public abstract partial class UnitState
{
    /// <summary>Even a slight touch pushes by so much.</summary>
    static readonly FInt leastPush = FInt.FromParts(0, 100);

    /// <summary>Walls stop units without a size too.</summary>
    static readonly FInt leastRadius = FInt.FromParts(0, 100);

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
        if (IsCollidable(state)) collisionForce = PushIntoField(state);
    }

    /// <summary>For who falls on his way: nothing holds him back after that.</summary>
    public void StayInField(GameState state) => Position.End += PushIntoField(state);

    FVector PushIntoField(GameState state)
    {
        var push = CrossesWalls ? FVector.Zero : PushFromWalls(state);
        return push + state.Mission.Map.GetBoundaryCorrection(Position.End + push, CollisionRadius);
    }

    FVector PushFromWalls(GameState state) =>
        GoAlongWalls(HasJumped ? Position.End : Position.Start, Position.End, state) - Position.End;

    /// <summary>
    /// The unit goes its way in pieces too short to pass a wall, and each wall puts it beside itself. So it runs along walls at
    /// full speed, round their corners, and stands still where two of them meet.
    /// </summary>
    internal FVector GoAlongWalls(FVector from, FVector to, GameState state)
    {
        FVector way = to - from, half = way / 2;
        FInt radius = FInt.Max(CollisionRadius, leastRadius);
        var walls = state.Space.ObstaclesInRange(from + half, half.Length + radius * 2);
        if (walls.Length == 0) return to;

        int pieces = 1 + (way.Length / radius).ToInt();
        var place = from;
        for (int i = 0; i < pieces; i++)
        {
            place += way / pieces;
            foreach (ref readonly var wall in walls) place = CollisionGeometry.BesideWall(place, radius, wall.Start, wall.End);
        }
        return place;
    }
}
