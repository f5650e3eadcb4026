namespace KelGameLogic;

/// <summary>A run towards the aimed point and back again, in a fixed time.</summary>
public sealed class ToAndFroMovementStateData : MoveStateData<ToAndFroMovementState>
{
    /// <summary>Milliseconds for both ways.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    /// <summary>One way.</summary>
    [StorageKey("move_distance")] public FInt Distance { get; init; }

    public uint DurationSteps => GameLogicFacade.ToSteps(Duration);

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.Speed when Duration != 0 =>
            DescriptionText.RoundToHalf(Distance / ((FInt)Duration / 1000)) + "/s",
        DescriptionVariableType.Duration => DescriptionText.Seconds(Duration),
        DescriptionVariableType.Distance => DescriptionText.RoundToHalf(Distance),
        _ => null,
    };
}

public sealed partial class ToAndFroMovementState : DataActionStateInstance<ToAndFroMovementStateData>
{
    [Dump] static FInt half => FInt.Half;
    [Dump("startPos")] FVector startPosition;
    [Dump("endPos")] FVector turningPoint;

    public override StateInstance? Next(GameState state)
    {
        var mover = state.Find(Owner.Id)!;
        if (state.Tag == StartStep) Begin(mover, state);
        if (state.Tag + 1 >= StartStep + Data.DurationSteps)
        {
            mover.MoveTo(startPosition);
            return Finish(state);
        }
        var next = PositionAt((FInt)(state.Tag - StartStep + 1) / Data.DurationSteps * Pace(state));
        mover.MoveTo(next, next - mover.Position.Start);
        return this;
    }

    void Begin(EntityState mover, GameState state)
    {
        startPosition = mover.Position.Start;
        turningPoint = startPosition + (Context.TargetPoint(state) - startPosition).Normalized * Data.Distance;
        Enter(state);
    }

    /// <param name="progress">0 at the start, 1 back there again. A fast owner runs on beyond.</param>
    FVector PositionAt(FInt progress) => progress < half
        ? FVector.Lerp(startPosition, turningPoint, progress / half)
        : FVector.Lerp(turningPoint, startPosition, (progress - half) / half);
}
