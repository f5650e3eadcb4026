namespace KelGameLogic;

/// <summary>A dash straight ahead, or backwards with a negative distance.</summary>
public sealed class MoveFacingDirectionStateData : MoveStateData<MoveFacingDirectionState>, IAimedMove
{
    /// <summary>Units per second.</summary>
    [StorageKey("move_spd")] public FInt Speed { get; init; }
    [StorageKey("move_spd_lvl_values")] public SkillProgressionData<FInt>? SpeedByLevel { get; init; }
    [StorageKey("move_distance")] public FInt Distance { get; init; }
    [StorageKey("move_distance_lvl_values")] public SkillProgressionData<FInt>? DistanceByLevel { get; init; }

    /// <summary>The dash takes as long as its whole distance would, also when the border of the field cuts it short.</summary>
    [StorageKey("use_predetermined_duration")] public bool HasFixedDuration { get; init; }

    public override FInt TravelDistance => Distance;

    public FInt SpeedForLevel(int levelIndex) => SpeedByLevel.At(levelIndex, Speed);

    public FInt DistanceForLevel(int levelIndex) => DistanceByLevel.At(levelIndex, Distance);

    /// <summary>How long the whole distance takes, in seconds.</summary>
    public FInt SecondsForLevel(int levelIndex)
    {
        var speed = SpeedForLevel(levelIndex);
        return speed == 0 ? FInt.Zero : FInt.Abs(DistanceForLevel(levelIndex) / speed);
    }

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.Speed => DescriptionText.RoundToHalf(SpeedForLevel(levelIndex)),
        DescriptionVariableType.Duration => DescriptionText.RoundToHalf(SecondsForLevel(levelIndex)),
        DescriptionVariableType.Distance => DescriptionText.RoundToHalf(DistanceForLevel(levelIndex)),
        _ => null,
    };
}

public sealed partial class MoveFacingDirectionState : DataActionStateInstance<MoveFacingDirectionStateData>
{
    [Dump] FVector direction;
    [Dump("targetPos")] FVector targetPosition;
    [Dump] FInt totalDistance;
    [Dump] FInt remainingDistance;
    [Dump("predeterminedDruationInTag")] uint fixedSteps;

    /// <summary>The share of the time of the whole distance that has passed.</summary>
    public TrackedValue<FInt> Progress;

    public override FInt SpeedPerStep(GameState state) =>
        GameLogicFacade.PerStep(AtPace(Data.SpeedForLevel(Context.LevelIndex), state));

    public override StateInstance? Next(GameState state)
    {
        var mover = state.Find(Owner.Id)!;
        OverrideCollision(state);
        if (state.Tag == StartStep) Begin(mover, state);
        return Data.SpeedForLevel(Context.LevelIndex) == 0 || Advance(mover, state) ? Finish(state) : this;
    }

    void Begin(EntityState mover, GameState state)
    {
        var position = mover.Position.Start;
        var distance = Data.DistanceForLevel(Context.LevelIndex);
        direction = state.Mission.Map.DirectionOf(distance > 0 ? mover.Facing.End : -mover.Facing.End, position, mover.HitRadius);
        targetPosition = state.Mission.Map.ClampToMap(position, position + direction * FInt.Abs(distance), mover.HitRadius);
        // The states that follow aim at where this one ends.
        Context.TargetPosition = targetPosition;
        totalDistance = remainingDistance = (targetPosition - position).Length;
        if (Data.HasFixedDuration)
            fixedSteps = GameLogicFacade.ToSteps((Data.SecondsForLevel(Context.LevelIndex) * 1000).ToUInt());
        Enter(state);
    }

    /// <returns>Whether the dash is over.</returns>
    bool Advance(EntityState mover, GameState state)
    {
        var speed = SpeedPerStep(state);
        var way = targetPosition - mover.Position.Start;
        remainingDistance -= speed;
        Progress.End += ProgressPerStep();
        bool isOnItsWay = way.Length > speed && FVector.Dot(way, direction) > 0;
        if (isOnItsWay)
        {
            mover.MoveTo(mover.Position.Start + direction * speed, mover.Facing.Start);
            if (remainingDistance > 0) return false;
        }
        // One that comes early waits just before its end.
        if (Data.HasFixedDuration) return StartStep + fixedSteps < state.Tag;
        if (!isOnItsWay) mover.MoveTo(targetPosition, mover.Facing.Start);
        return true;
    }

    FInt ProgressPerStep()
    {
        var milliseconds = Data.SecondsForLevel(Context.LevelIndex) * 1000;
        return milliseconds == 0 ? FInt.One : GameLogicFacade.StepMilliseconds / milliseconds;
    }
}
