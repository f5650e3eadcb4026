namespace KelGameLogic;

/// <summary>A leap that lands at a fixed time, however far the way: on a point, or on a unit that may run meanwhile.</summary>
public sealed class MoveWithFixTimeStateData : MoveStateData<MoveWithFixTimeState>
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    /// <summary>The leap goes to where the target stood in the first step.</summary>
    [StorageKey("lock_target_position_at_start")] public bool LocksTargetPosition { get; init; }

    public uint DurationSteps => GameLogicFacade.ToOneOrMoreSteps(Duration);

    public override FInt TravelDistance => FInt.MaxValue;
}

public sealed partial class MoveWithFixTimeState : DataActionStateInstance<MoveWithFixTimeStateData>
{
    /// <summary>The target was lost; the leap goes on to where it was last.</summary>
    [Dump("AimLastPos")] bool isTargetLost;

    [Dump("stayLastPos")] bool isPositionLocked;
    [Dump("LastTargetPos")] FVector lastTargetPosition;

    public override StateInstance? Next(GameState state)
    {
        var mover = state.Find(Owner.Id)!;
        if (state.Tag == StartStep)
        {
            Enter(state);
            // Its target may have fallen since the mover was sent after it.
            lastTargetPosition = Context.TargetPosition;
        }
        OverrideCollision(state);
        if (Context.TargetId == 0) lastTargetPosition = Context.TargetPosition;
        else if (!isTargetLost)
        {
            var target = state.Find<UnitState>(Context.TargetId);
            bool isGone = target is not { IsDead: false, IsUnselected: false };
            if (isGone && !Data.ContinuesToLastTargetPosition) return GiveUp(state);
            isTargetLost = isGone;
            // Most creeps leave the battle as they fall.
            if (target != null && !isPositionLocked) lastTargetPosition = target.Position.Start;
            isPositionLocked = Data.LocksTargetPosition;
            if (!isGone && !isPositionLocked) return MoveTowards(BesideTarget(mover, target!), mover, state);
        }
        return Context.TowardsTarget || StepsLeft(state) <= 1
            ? MoveTowards(lastTargetPosition, mover, state)
            : Owner.CreateDefaultState(state);
    }

    StateInstance? GiveUp(GameState state)
    {
        End(state);
        return Owner.CreateDefaultState(state);
    }

    uint StepsLeft(GameState state) => StartStep + Data.DurationSteps - state.Tag;

    /// <summary>Covers the share of the way that falls to this step.</summary>
    StateInstance? MoveTowards(FVector destination, EntityState mover, GameState state)
    {
        var position = mover.Position.Start;
        uint stepsLeft = StepsLeft(state);
        if (stepsLeft > 1) destination = FVector.Lerp(position, destination, FInt.One / stepsLeft);
        mover.MoveTo(destination, destination - position);
        return stepsLeft > 1 ? this : Finish(state);
    }

    /// <summary>A unit that can't pass through others lands where the two touch.</summary>
    FVector BesideTarget(EntityState mover, UnitState target)
    {
        if (mover is not UnitState || Data.CollisionFlags != CollisionFlags.None) return target.Position.Start;
        var way = target.Position.Start - mover.Position.Start;
        return mover.Position.Start + way.Normalized * (way.Length - (target.CollisionRadius + mover.CollisionRadius));
    }
}
