namespace KelGameLogic;

/// <summary>
/// The common way to move: walking, charges and shots that fly to a point or after a unit. A hero whom the player
/// walks goes on in the commanded direction instead.
/// </summary>
public class MoveWithSpeedStateData : MoveStateData
{
    /// <summary>Units per second.</summary>
    [StorageKey("move_spd")] public FInt Speed { get; init; }

    /// <summary>The move goes to where the target stood in the first step.</summary>
    [StorageKey("lock_target_position_at_start")] public bool LocksTargetPosition { get; init; }

    /// <summary>The most that a mover turns in a step while it follows a unit, in degrees; 0 turns at once.</summary>
    [StorageKey("turn_rate")] public FInt TurnRate { get; init; }

    public override FInt TravelDistance => FInt.MaxValue;

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Speed ? DescriptionText.RoundToHalf(Speed) : null;

    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState)
    {
        bool isSteered = context.IsCreatedByPlayer && owner is HeroEntity hero && hero.Model.MoveActionId == context.ActionId;
        return isSteered
            ? Create<DirectedSpeedMoveState>(startStep, owner, context, isFirstState)
            : Create<MoveWithSpeedState>(startStep, owner, context, isFirstState);
    }
}

public partial class MoveWithSpeedState : DataActionStateInstance<MoveWithSpeedStateData>
{
    /// <summary>The mover came to the point that it was to go to.</summary>
    [Dump("IsReachedTarget")] public bool HasArrived { get; private set; }

    /// <summary>What was left of the way as the step began. Not measured while a unit is in sight.</summary>
    [Fresh, Dump("distance")] public FInt Distance { get; private set; }

    /// <summary>The target was lost; the mover goes on to where it was last.</summary>
    [Dump("AimLastPos")] bool isTargetLost;

    [Dump("LastTargetPos")] FVector lastTargetPosition;

    public override FInt SpeedPerSecond(GameState state) => AtPace(Data.Speed, state);
    public override FInt SpeedPerStep(GameState state) => GameLogicFacade.PerStep(SpeedPerSecond(state));

    public override StateInstance? Next(GameState state)
    {
        var mover = state.Find(Owner.Id)!;
        if (state.Tag == StartStep) Begin(mover, state);
        if (Type > ObjectStateType.UNSELECTED) (mover as UnitState)?.Ai?.RunAI(state);
        if (Context.TargetId == 0) return MoveToPoint(Context.TargetPosition, mover, state);

        if (state.Find<UnitState>(Context.TargetId) is { } target)
        {
            if (Data.LocksTargetPosition)
            {
                if (state.Tag == StartStep) lastTargetPosition = target.Position.Start;
                return MoveToPoint(lastTargetPosition, mover, state);
            }
            // Most creeps leave the battle as they fall, so it is too late to look when they are lost.
            if (Data.ContinuesToLastTargetPosition) lastTargetPosition = target.Position.Start;
            if (target is { IsDead: false, IsUnselected: false, Running: not HeroSwitchState })
                return Chase(target, mover, state);
            isTargetLost = Data.ContinuesToLastTargetPosition;
        }
        Context.TargetId = 0;
        Context.TargetPosition = lastTargetPosition;
        return MoveToPoint(lastTargetPosition, mover, state);
    }

    void Begin(EntityState mover, GameState state)
    {
        Enter(state);
        // It may have fallen since the mover was sent after it.
        if (state.Find(Context.TargetId) == null) lastTargetPosition = Context.TargetPosition;
        var speed = SpeedPerStep(state);
        if (mover is not UnitState unit || speed <= 0) return;
        var way = Context.TargetId == 0 || state.Find(Context.TargetId) is UnitState
            ? Context.TargetPoint(state) - mover.Position.Start
            : FVector.Zero;
        unit.CollisionOverride.SetOverride(Data.CollisionFlags, StartStep, (way.Length / speed).ToUInt());
    }

    StateInstance? MoveToPoint(FVector point, EntityState mover, GameState state)
    {
        if (Data.UsesPathfinding && mover is UnitState walker && HasGround(state))
        {
            walker.UpdatePathToPoint(state, Goal(point, walker));
            return walker.HasPath ? FollowPath(walker, state) : GoOn(state);
        }
        var way = point - mover.Position.Start;
        var speed = SpeedPerStep(state);
        Distance = way.Length;
        bool isThere = way == FVector.Zero;
        if (!isThere && (!Context.TowardsTarget || way.SqrLength > speed * speed))
            return Walk(Heading(way), speed, mover, state);
        HasArrived = true;
        return isThere ? Finish(state) : Arrive(point, way.Normalized, mover, state);
    }

    StateInstance? Chase(UnitState target, EntityState mover, GameState state)
    {
        if (Data.UsesPathfinding && mover is UnitState { DidLostLineOfSight: true } walker && HasGround(state))
        {
            if (SeesAgain(target, walker, state)) return GoOn(state);
            walker.UpdatePath(state, Goal(target.Position.Start, walker), walker.CollisionRadius);
            return walker.HasPath ? FollowPathAfter(target, walker, state) : GoOn(state);
        }
        var way = target.Position.Start - mover.Position.Start;
        var speed = SpeedPerStep(state);
        var direction = TurnTo(Heading(way), mover);
        if (Data.UsesPathfinding && mover is UnitState seeker) LookForWalls(seeker, direction, speed, state);

        // One that passes through others goes right to the target, any other until they touch.
        var contact = ContactDistance(mover, target);
        if (!Context.TowardsTarget || FInt.Square(speed + contact) < way.SqrLength) return Walk(direction, speed, mover, state);
        var end = PassesThroughUnits ? target.Position.Start : mover.Position.Start + direction * (way.Length - contact);
        return Arrive(end, direction, mover, state);
    }

    bool PassesThroughUnits => (Data.CollisionFlags & CollisionFlags.Models) != 0;

    FInt ContactDistance(EntityState mover, EntityState target) =>
        PassesThroughUnits ? FInt.Zero : target.CollisionRadius + mover.CollisionRadius;

    /// <summary>Along the way, or against it in flight.</summary>
    FVector Heading(FVector way) => Context.TowardsTarget ? way.Normalized : -way.Normalized;

    FVector TurnTo(FVector wanted, EntityState mover)
    {
        var facing = mover.Facing.Start.Normalized;
        return Data.TurnRate == 0 || facing == FVector.Zero ? wanted : FVector.RotateTowards(facing, wanted, Data.TurnRate);
    }

    StateInstance? Walk(FVector direction, FInt speed, EntityState mover, GameState state)
    {
        mover.MoveTo(mover.Position.Start + direction * speed, direction);
        RequestAvoidance(state);
        return GoOn(state);
    }

    StateInstance? Arrive(FVector point, FVector direction, EntityState mover, GameState state)
    {
        mover.MoveTo(point, direction);
        RequestAvoidance(state);
        return Finish(state);
    }
}
