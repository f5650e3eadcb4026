namespace KelGameLogic;

/// <summary>A dash or charge in the aimed direction, at a steady speed for a number of steps.</summary>
public sealed class DirectionMoveStateData : MoveStateData<DirectionMoveState>, IAimedMove
{
    /// <summary>Units per second.</summary>
    [StorageKey("move_spd")] public FInt Speed { get; init; }
    [StorageKey("move_spd_lvl_values")] public SkillProgressionData<FInt>? SpeedByLevel { get; init; }

    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }
    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? DurationByLevel { get; init; }

    /// <summary>The mover turns whenever the point changes that it is aimed at.</summary>
    [StorageKey("follow_target_point")] public bool FollowsTargetPoint { get; init; }

    /// <summary>A way cut short by the border of the field also takes less time.</summary>
    [StorageKey("stop_at_end_point")] public bool StopsAtEndPoint { get; init; }

    public override FInt TravelDistance => DistanceForLevel(0);

    public FInt SpeedForLevel(int levelIndex) => SpeedByLevel.At(levelIndex, Speed);

    public FInt SpeedPerStepForLevel(int levelIndex) => GameLogicFacade.PerStep(SpeedForLevel(levelIndex));

    public uint DurationStepsForLevel(int levelIndex) => GameLogicFacade.ToSteps(DurationByLevel.At(levelIndex, Duration));

    public FInt DistanceForLevel(int levelIndex) => SpeedPerStepForLevel(levelIndex) * DurationStepsForLevel(levelIndex);

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Speed ? DescriptionText.RoundToHalf(SpeedForLevel(levelIndex)) : null;
}

public sealed partial class DirectionMoveState : DataActionStateInstance<DirectionMoveStateData>
{
    [Dump("durationInTag")] public uint DurationSteps { get; private set; }
    [Dump("direction")] public FVector Direction { get; private set; }

    /// <summary>Fixed in the first step: a later change of pace doesn't count.</summary>
    [Dump("speedInTag")] FInt speed;

    [Dump("targetPos")] FVector targetPosition;
    [Dump("startPos")] FVector startPosition;

    public override FInt SpeedPerStep(GameState state) => AtPace(Data.SpeedPerStepForLevel(Context.LevelIndex), state);

    public override StateInstance? Next(GameState state)
    {
        var mover = state.Find(Owner.Id)!;
        OverrideCollision(state);
        if (state.Tag == StartStep) Begin(mover, state);
        if (Data.FollowsTargetPoint && Context.TargetPosition != targetPosition) TurnToTarget(mover, state);

        var position = mover.Position.Start;
        mover.MoveTo(state.Mission.Map.ClampToMap(position, position + Direction * speed, mover.CollisionRadius), Direction);
        return state.Tag + 1 < StartStep + DurationSteps ? this : Finish(state);
    }

    /// <summary>From where the unit stood when the command was given to the point that it was aimed at.</summary>
    internal FVector AimedWay(GameState state) => Context.TargetPoint(state) - PositionAtSending(Context.SendTag, state);

    void Begin(EntityState mover, GameState state)
    {
        startPosition = IsFirstState ? PositionAtSending(Context.SendTag, state) : mover.Position.Start;
        Direction = state.Mission.Map.DirectionOf(Context.TargetPoint(state) - startPosition, mover.Position.Start,
            mover.CollisionRadius);
        var end = startPosition + Data.DistanceForLevel(Context.LevelIndex) * Direction;
        targetPosition = state.Mission.Map.ClampToMap(startPosition, end, mover.CollisionRadius);
        // The states that follow aim at where this one ends.
        Context.TargetPosition = targetPosition;
        speed = SpeedPerStep(state);
        DurationSteps = Data.StopsAtEndPoint
            ? StepsToCover(targetPosition - startPosition)
            : Data.DurationStepsForLevel(Context.LevelIndex);
        Enter(state);
    }

    uint StepsToCover(FVector way) => speed == 0 ? 0 : (way.Length / speed).ToUInt();

    void TurnToTarget(EntityState mover, GameState state)
    {
        startPosition = mover.Position.Start;
        targetPosition = state.Mission.Map.ClampToMap(startPosition, Context.TargetPosition, mover.CollisionRadius);
        Direction = (targetPosition - startPosition).Normalized;
        DurationSteps = Data.DurationStepsForLevel(Context.LevelIndex);
    }
}
