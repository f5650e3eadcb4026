namespace KelGameLogic;

/// <summary>Keeps its owner on another object until something happens.</summary>
public sealed class ProjectileFollowStateData : ActionStateData<ProjectileFollowState>
{
    [StorageKey("follow_target")] public FollowedObject Followed { get; init; }

    /// <summary>The event that ends the state.</summary>
    [StorageKey("end_listener_data")] public LogEventListenerData? EndListener { get; init; }
}

/// <summary>Any other number follows nothing.</summary>
public enum FollowedObject
{
    Commander = 0,
    Source = 1,
    Target = 2,
}

public sealed partial class ProjectileFollowState : ActionStateInstance
{
    public new ProjectileFollowStateData Data => (ProjectileFollowStateData)base.Data;

    public uint FollowedId { get; private set; }

    public override StateInstance? Next(GameState state)
    {
        if (state.Tag == StartStep) FollowedId = FindFollowedId();
        bool hasEnded = Data.EndListener?.Hear(state).MoveNext() == true;
        if (hasEnded || state.Find(FollowedId) is not { } followed) return StateAfterEnd(state);
        state.Find(Owner.Id)!.MoveTo(followed.Position.End);
        return this;
    }

    uint FindFollowedId() => Data.Followed switch
    {
        FollowedObject.Commander => Context.Command.OwnerId,
        FollowedObject.Source => Context.SourceId,
        FollowedObject.Target => Context.TargetId,
        _ => 0,
    };
}
