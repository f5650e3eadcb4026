namespace KelGameLogic;

/// <summary>A dash over a fixed distance that grows faster, or slower, with every step.</summary>
public sealed class MoveWithAccelerationStateData : MoveStateData<MoveWithAccelerationState>, IAimedMove
{
    /// <summary>Units per second.</summary>
    [StorageKey("initial_speed")] public FInt InitialSpeed { get; init; }

    /// <summary>Added in every step, the first one too; units per second.</summary>
    [StorageKey("acceleration")] public FInt Acceleration { get; init; }

    [StorageKey("move_distance")] public FInt Distance { get; init; }

    public FInt DistanceForLevel(int levelIndex) => Distance;
}

public sealed partial class MoveWithAccelerationState : DataActionStateInstance<MoveWithAccelerationStateData>
{
    [Dump("currentSpeed")] FInt speed;
    [Dump("endPos")] FVector endPosition;
    [Dump] FVector direction;
    [Dump("startPos")] FVector startPosition;
    [Dump("distSq")] FInt sqrDistance;

    /// <summary>Measured by squared distances, so it runs ahead of the way covered. 1 at the end.</summary>
    [Dump] FInt progress;

    /// <summary>What the steps add up to, also when something holds the mover.</summary>
    FInt run;

    public override StateInstance? Next(GameState state)
    {
        var mover = state.Find(Owner.Id)!;
        if (state.Tag == StartStep) Prepare(mover, state);
        speed += GameLogicFacade.PerStep(Data.Acceleration);
        // One that has slowed down to a stop would run back.
        if (speed <= 0) return Finish(state);

        var pace = Pace(state);
        run += speed * pace;
        // Held by a wall, it gives up soon after the time at which it would have arrived.
        if (run > Data.Distance + speed) return Finish(state);

        var position = mover.Position.Start;
        var next = position + direction * speed * pace;
        if (sqrDistance == 0 || sqrDistance < FVector.SqrDistance(startPosition, next))
        {
            progress = FInt.One;
            mover.MoveTo(endPosition);
            return Finish(state);
        }
        progress = 1 - FVector.SqrDistance(next, endPosition) / sqrDistance;
        mover.MoveTo(next, next - position);
        return GoOn(state);
    }

    void Prepare(EntityState mover, GameState state)
    {
        speed = GameLogicFacade.PerStep(Data.InitialSpeed);
        startPosition = mover.Position.Start;
        direction = state.Mission.Map.DirectionOf(Context.TargetPoint(state) - startPosition, startPosition,
            mover.CollisionRadius);
        endPosition = state.Mission.Map.ClampToMap(startPosition, startPosition + direction * Data.Distance,
            mover.CollisionRadius);
        sqrDistance = FVector.SqrDistance(startPosition, endPosition);
    }
}
