namespace KelGameLogic;

/// <summary>A way onto a circle around a unit or a point, and then round it.</summary>
public sealed class MoveWithCircleStateData : MoveStateData<MoveWithCircleState>
{
    /// <summary>Units per second, and also the degrees by which the place on the circle advances in a step.</summary>
    [StorageKey("move_spd")] public FInt Speed { get; init; }

    [StorageKey("circle_radius")] public FInt Radius { get; init; }

    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    public uint DurationSteps => GameLogicFacade.ToSteps(Duration);

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Speed ? DescriptionText.RoundToHalf(Speed) : null;
}

public sealed partial class MoveWithCircleState : DataActionStateInstance<MoveWithCircleStateData>
{
    /// <summary>The place on the circle to go to. It doesn't wait for the mover.</summary>
    [Dump("initialStopPos")] FVector place;

    /// <summary>Stays where the target was at first.</summary>
    [Dump("centrePos")] FVector centre;

    [Dump("reachFirstPos")] bool isOnCircle;

    public override FInt SpeedPerStep(GameState state) => GameLogicFacade.PerStep(AtPace(Data.Speed, state));

    public override StateInstance? Next(GameState state)
    {
        // A projectile comes from the unit that gave the command.
        var caster = state.Find<UnitState>(Context.Command.OwnerId);
        if (state.Tag == StartStep)
        {
            Enter(state);
            caster?.CollisionOverride.SetOverride(Data.CollisionFlags, StartStep, Data.DurationSteps);
        }
        if (state.Tag + 1 > StartStep + Data.DurationSteps) return Finish(state);
        if (caster == null || (Context.TargetId != 0 && state.Find<UnitState>(Context.TargetId) == null))
            return Owner.CreateDefaultState(state);

        if (state.Tag == StartStep)
        {
            centre = Context.TargetPoint(state);
            place = centre + (caster.Position.Start - centre).Normalized * Data.Radius;
        }
        var mover = state.Find(Owner.Id)!;
        if (isOnCircle)
        {
            place = centre + FVector.RotateDegrees((place - centre).Normalized, Data.Speed) * Data.Radius;
            MoveTowardsPlace(mover, state);
        }
        else isOnCircle = MoveTowardsPlace(mover, state);
        return GoOn(state);
    }

    /// <returns>Whether the mover came there.</returns>
    bool MoveTowardsPlace(EntityState mover, GameState state)
    {
        var position = mover.Position.Start;
        var way = place - position;
        var speed = SpeedPerStep(state);
        bool arrives = way == FVector.Zero || (Context.TowardsTarget && way.SqrLength <= speed * speed);
        var direction = Context.TowardsTarget ? way.Normalized : -way.Normalized;
        mover.MoveTo(arrives ? place : position + direction * speed, direction);
        return arrives;
    }
}
