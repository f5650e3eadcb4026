namespace KelGameLogic;

/// <summary>The same high above the ground. Its tether breaks when the target can't be aimed at any more.</summary>
public sealed class ProjectileIdleWithHeightData : ProjectileIdleStateData
{
    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<ProjectileIdleWithHeightState>(startStep, owner, context, isFirstState);
}

public sealed partial class ProjectileIdleWithHeightState : ProjectileIdleState
{
    /// <summary>The target as the state began.</summary>
    [Dump("FollowID")] public uint FollowedId { get; private set; }

    /// <summary>Part of the digest, though nothing ever sets it.</summary>
    [Dump("facingDirection")] static FVector FacingDirection => FVector.Zero;

    public override StateInstance? Next(GameState state)
    {
        if (state.Tag == StartStep) FollowedId = Context.TargetId;
        return base.Next(state);
    }

    protected override bool IsTargetThere(GameState state) =>
        state.Find<UnitState>(Context.TargetId) is { } target && !target.HasStatus(StatusKind.UNTARGETABLE);
}
