namespace KelGameLogic;

/// <summary>A run along two circles that touch, away in the aimed direction and back to the start.</summary>
public sealed class Figure8MovementStateData : MoveStateData<Figure8MovementState>
{
    /// <summary>Milliseconds for the whole figure.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    [StorageKey("first_radius")] public uint FirstRadius { get; init; }
    [StorageKey("second_radius")] public uint SecondRadius { get; init; }

    /// <summary>The first circle turns counter-clockwise.</summary>
    [StorageKey("first_loop_positive")] public bool IsFirstLoopPositive { get; init; }

    /// <summary>Started where the circles touch, both times, and at the far end.</summary>
    [StorageKey("checkpoint_setups")] public SkillSetupData[] CheckpointSetups { get; init; } = [];

    public uint DurationSteps => GameLogicFacade.ToSteps(Duration);

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. CheckpointSetups];
}

public sealed partial class Figure8MovementState : DataActionStateInstance<Figure8MovementStateData>
{
    [Dump] static FInt half => FInt.Half;
    [Dump] static FInt quarter => FInt.Half / 2;
    [Dump("aThird")] static FInt threeQuarters => half + quarter;

    [Dump("startPosFirstHalf")] FVector startPosition;
    [Dump("startPosSecondHalf")] FVector farEnd;
    [Dump] FVector direction;
    [Dump("firstCircleCenter")] FVector firstCentre;
    [Dump("secondCircleCenter")] FVector secondCentre;
    [Dump("leftVector")] FVector back;
    [Dump] FVector rightVector => direction;

    public override StateInstance? Next(GameState state)
    {
        var mover = state.Find(Owner.Id)!;
        if (state.Tag == StartStep) Begin(mover, state);
        if (state.Tag + 1 >= StartStep + Data.DurationSteps)
        {
            mover.MoveTo(startPosition);
            return Finish(state);
        }
        var progress = (FInt)(state.Tag - StartStep) / Data.DurationSteps;
        var next = PositionAt(progress);
        mover.MoveTo(next, mover.Position.Start - next);
        if (progress == quarter || progress == half || progress == threeQuarters)
            foreach (var setup in Data.CheckpointSetups) setup.Start(state, Context);
        return this;
    }

    void Begin(EntityState mover, GameState state)
    {
        startPosition = mover.Position.Start;
        direction = state.Mission.Map.DirectionOf(Context.TargetPoint(state) - startPosition, startPosition,
            mover.CollisionRadius);
        back = FVector.Rotate(direction, FInt.Pi);
        farEnd = startPosition + direction * (2 * (Data.FirstRadius + Data.SecondRadius));
        firstCentre = startPosition + direction * Data.FirstRadius;
        secondCentre = startPosition + direction * (Data.SecondRadius + 2 * Data.FirstRadius);
        Enter(state);
    }

    /// <summary>Each quarter of the time leads along half a circle: out, out, back, back.</summary>
    FVector PositionAt(FInt progress)
    {
        bool isPositive = Data.IsFirstLoopPositive;
        if (progress < quarter)
            return OnFirst(back, isPositive ? HalfTurns(progress) : 2 * FInt.Pi - HalfTurns(progress));
        if (progress < half)
            return isPositive ? OnSecond(direction, HalfTurns(half - progress)) : OnSecond(back, HalfTurns(progress - quarter));
        if (progress < threeQuarters)
            return isPositive
                ? OnSecond(back, HalfTurns(threeQuarters - progress))
                : OnSecond(direction, HalfTurns(progress - half));
        return isPositive ? OnFirst(direction, HalfTurns(progress - threeQuarters)) : OnFirst(back, HalfTurns(1 - progress));
    }

    static FInt HalfTurns(FInt progress) => progress / quarter * FInt.Pi;

    FVector OnFirst(FVector from, FInt angle) => firstCentre + FVector.Rotate(from, angle) * Data.FirstRadius;

    FVector OnSecond(FVector from, FInt angle) => secondCentre + FVector.Rotate(from, angle) * Data.SecondRadius;
}
