namespace KelGameLogic;

/// <summary>After a while the owner is somewhere else: at the aimed point, or right before its target.</summary>
public sealed class TeleportStateData : ActionStateData<TeleportState>
{
    /// <summary>Milliseconds until the owner gets there.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    [StorageKey("next_state_data")] public ActionStateData? NextState { get; init; }

    public uint DurationSteps => GameLogicFacade.ToOneOrMoreSteps(Duration);

    public override FInt TravelDistance => FInt.MaxValue;

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(NextState)];
}

public sealed partial class TeleportState : ActionStateInstance
{
    [Dump("TargetPos")] public FVector Destination { get; private set; }

    public new TeleportStateData Data => (TeleportStateData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        var owner = state.Find(Owner.Id)!;
        if (state.Tag == StartStep)
        {
            if (Context.TargetId == 0) Destination = Context.TargetPosition;
            else if (state.Find(Context.TargetId) is { } target && TargetRules.IsTargetable(target))
                Destination = Before(target, owner);
            else return Owner.CreateDefaultState(state);
            Enter(state);
        }
        if (state.Tag + 1 < StartStep + Data.DurationSteps) return this;
        owner.JumpTo(Destination, Destination - owner.Position.Start);
        End(state);
        return StateAfterEnd(state);
    }

    /// <summary>A unit touches its target, also when it stood nearer before. Projectiles land on it.</summary>
    static FVector Before(EntityState target, EntityState owner)
    {
        if (owner is not UnitState) return target.Position.Start;
        var direction = (target.Position.Start - owner.Position.Start).Normalize(out var distance);
        return owner.Position.Start + direction * (distance - (target.CollisionRadius + owner.CollisionRadius));
    }

    public override StateInstance? StateAfterEnd(GameState state) => Follow(Data.NextState, state);
}
