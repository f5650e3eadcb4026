namespace KelGameLogic;

/// <summary>A run around a unit or a point, as long as the distance to it stays within a band.</summary>
public sealed class MoveAroundStateData : MoveStateData<MoveAroundState>
{
    /// <summary>Units per second.</summary>
    [StorageKey("move_spd")] public FInt Speed { get; init; }

    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    /// <summary>Degrees between the way to the centre and the way of the run: 90 circles, less leads inwards.</summary>
    [StorageKey("orbit_angle")] public FInt OrbitAngle { get; init; }

    /// <summary>The share of the turn to the wanted direction that a step makes; 1 turns at once.</summary>
    [StorageKey("turn_blend")] public FInt TurnBlend { get; init; }

    [StorageKey("min_distance")] public FInt MinDistance { get; init; }
    [StorageKey("max_distance")] public FInt MaxDistance { get; init; }

    public uint DurationSteps => GameLogicFacade.ToSteps(Duration);

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Speed ? DescriptionText.RoundToHalf(Speed) : null;
}

public sealed partial class MoveAroundState : DataActionStateInstance<MoveAroundStateData>
{
    /// <summary>Shorter than 1 while it turns, so the mover slows down in a bend.</summary>
    [Dump("currDirection")] FVector direction;

    public override FInt SpeedPerStep(GameState state) => AtPace(GameLogicFacade.PerStep(Data.Speed), state);

    public override StateInstance? Next(GameState state)
    {
        var mover = state.Find(Owner.Id)!;
        if (Context.TargetId != 0 && state.Find(Context.TargetId) == null) return Finish(state);

        var position = mover.Position.Start;
        var toCentre = Context.TargetPoint(state) - position;
        var distance = toCentre.Length;
        if (distance < Data.MinDistance || distance > Data.MaxDistance) return Finish(state);

        var wanted = FVector.RotateDegrees(toCentre, Data.OrbitAngle).Normalized;
        if (direction == FVector.Zero && wanted != FVector.Zero)
        {
            direction = wanted;
            return this;
        }
        if (state.Tag >= StartStep + Data.DurationSteps) return Finish(state);

        direction = FVector.Lerp(direction, wanted, Data.TurnBlend);
        var next = state.Mission.Map.ClampToMap(position, position + direction * SpeedPerStep(state), mover.CollisionRadius);
        mover.MoveTo(next, next - position);
        return this;
    }
}
