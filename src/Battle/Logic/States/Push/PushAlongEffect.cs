namespace KelGameLogic;

/// <summary>A moving object takes a unit along before it, for one step; each further hit takes it along again.</summary>
public sealed class PushAlongEffectData : PushEffectData<PushAlongEffect>
{
    /// <summary>How far before the pusher the unit is kept, without its own size.</summary>
    [StorageKey("push_along_radius")] public FInt Radius { get; init; }

    protected override void Push(GameState state, UnitState target, in ActionContext context)
    {
        if (state.Find(context.SourceId) != null) Begin(Create(state, target.Entity, context, state.Tag), target, state);
    }
}

public sealed partial class PushAlongEffect : PushEffect
{
    [Dump("Pusher")] uint PusherId => Context.SourceId;

    public override StateInstance? Next(GameState state)
    {
        if (state.Find(PusherId) is { } pusher) TakeAlong(FindPushed(state), pusher, state);
        return ResumeOrDefault(state);
    }

    /// <summary>
    /// The unit keeps its distance from the pusher's line and comes to the front of a circle around the pusher.
    /// </summary>
    void TakeAlong(UnitState unit, EntityState pusher, GameState state)
    {
        var direction = (pusher.Position.End - pusher.Position.Start).Normalize(out var length);
        var offset = unit.Position.Start - pusher.Position.Start;
        var ahead = FVector.Dot(offset, direction);
        var front = FInt.Square(((PushAlongEffectData)Data).Radius + unit.HitRadius) - (offset.SqrLength - ahead * ahead);
        if (front < 0)
        {
            LogicLog.Warning("affected area bigger than the push along radius.");
            return;
        }
        var place = unit.Position.Start + direction * (FInt.Sqrt(front) - ahead + length);
        unit.MoveTo(place, pusher.Position.End - place);
        unit.CollisionOverride.SetOverride(CollisionFlags.Models, state.Tag, 1);
    }
}
