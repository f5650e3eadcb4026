namespace KelGameLogic;

/// <summary>One object at one step. <see cref="StateItem.Ended"/> marks it as removed.</summary>
public abstract partial class EntityState : StateItem
{
    /// <summary>Where the object was when the step began, and where the step has brought it so far.</summary>
    public TrackedValue<FVector> Position;
    public TrackedValue<FVector> Facing;

    [Dump("start_pos")] FVector StartPosition => Position.Start;
    [Dump("end_pos")] FVector EndPosition => Position.End;
    [Dump("start_facing")] FVector StartFacing => Facing.Start.Normalized;
    [Dump("end_facing")] FVector EndFacing => Facing.End;

    /// <summary>The object didn't go its way of this step.</summary>
    [Fresh] protected bool HasJumped { get; private set; }

    public Entity Entity { get; private set; } = null!;
    public uint TeamId { get; set; }
    [Dump("MainState")] public ObjectStateMachine Machine { get; private set; } = new();

    [Dump("id")] public uint Id => Entity.Id;
    public uint PlayerId => Entity.PlayerId;

    /// <summary>Who fired the object, when it is a projectile.</summary>
    public virtual uint? ShooterId => null;

    /// <summary>What the object is doing.</summary>
    public StateInstance? Running => Machine.Current;
    public ObjectStateType? RunningType => Machine.Current?.Type;

    /// <summary>Size for aiming and hits.</summary>
    public virtual FInt HitRadius => FInt.Zero;

    /// <summary>Size for pushing and contact.</summary>
    public virtual FInt CollisionRadius => FInt.Zero;

    protected void Init(Entity entity, FVector position, FVector facing)
    {
        Entity = entity;
        TeamId = entity.TeamId;
        Position.Set(position);
        Facing.Set(facing);
    }

    public virtual int GetActionLevelIndex(uint actionId) => 0;

    public virtual bool CanUseAction(uint actionId) => true;

    /// <summary>A point beside the object: the offset's y runs along its facing, x to its right.</summary>
    public FVector LocalToWorld(FVector offset)
    {
        var ahead = Facing.Start.Normalized;
        var right = new FVector(ahead.y, -ahead.x);
        return Position.Start + right * offset.x + ahead * offset.y;
    }

    public void MoveTo(FVector position) => Position.End = position;

    public void MoveTo(FVector position, FVector facing)
    {
        Position.End = position;
        SetFacing(facing);
    }

    /// <summary>Puts the object elsewhere at once, whatever stands in between.</summary>
    public void JumpTo(FVector position, FVector facing = default)
    {
        MoveTo(position, facing);
        HasJumped = true;
    }

    /// <summary>An object that stops keeps looking where it last moved.</summary>
    public void SetFacing(FVector facing)
    {
        if (facing != FVector.Zero) Facing.End = facing;
    }

    /// <summary>Makes the state the running one at once, when the running one gives way.</summary>
    public void PushState(StateInstance next, GameState state) => Machine.PushState(next, state);

    /// <summary>Proposes a state for the next step.</summary>
    public void OfferNext(StateInstance? next, GameState state) => Machine.OfferNext(next, state);

    public virtual void Advance(GameState state) => Machine.Advance(state);

    public virtual void UpdateStatus(GameState state) { }

    public virtual bool IsCollidable(GameState state) => false;

    public virtual FVector GetPushResponse(EntityState other, GameState state, FVector push) => FVector.Zero;

    public virtual void ComputeUnitCollision(GameState state) { }

    public virtual void ComputeObstacleCollision(GameState state) { }

    public virtual void ApplyCollisionForce(GameState state) { }
}
